using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The best players of the world and of the player's country, the season, and where he stands himself.</summary>
public sealed class UILeaderBoard : UIDialog
{
    private const int limitLeaderboard = 50;
    private const float TimeOutRequest = 5;
    private const int Global = 0, Local = 1;

    // The player's own place in each ranking, once the back end has told it.
    private readonly int?[] ownPositions = new int?[2];

    private TabBar toggles = null!;
    private ListView<PFLeaderboardInfo> list = null!;
    private SeasonLine season = null!;
    private bool isAsking;

    private static PlayerMeModel Me => VNPlayersManager.PlayerMe!;

    public void OnExit() => CloseDialog();

    public void OnClickInfo() => UIManager.Instance.ShowDialog(UIDialogName.PopupLeaguesReward);

    protected override void Init()
    {
        toggles = new TabBar(Terms.Translate("UI_LEADERBOARD_GLOBAL"), Terms.Translate("UI_LEADERBOARD_LOCAL")) { Changed = _ => Open() };
        list = new ListView<PFLeaderboardInfo>(entry => new UILeaderBoardIndex(entry), Terms.Translate("UI_LEADERBOARD_EMPTY"));
        list.Rows.Gap = 14;

        var info = new TextButton(Terms.Translate("UI_LEAGUE_REWARDS_SHORT"), Theme.Primary, Signs.Gift)
        {
            Name = "Info", Height = 92, Pressed = OnClickInfo,
        };

        var top = new Row { Width = Length.Fill, Padding = new Edges(10, 0), Children = { (season = new SeasonLine()), info } };
        var itsMe = UILeaderBoardIndex.ItsMe(() => ownPositions[toggles.Chosen]);
        Add(new DialogFrame(Terms.Translate("UI_LEADERBOARD"), top, toggles, list, itsMe) { IsTall = true, Closed = OnExit });
    }

    protected override void Shown()
    {
        // A page is kept as long as the link lasts, but not to tell the player something about himself that is no longer so.
        foreach (int ranking in (int[])[Global, Local])
        {
            if (Cached(ranking)?.collections is { } entries && !IsTrueToMe(entries))
                (Cached(ranking), ownPositions[ranking]) = (null, null);
        }

        season.GetTime();
        toggles.Chosen = Global;
        Open();
    }

    private static ref PFLeaderboardCollection? Cached(int ranking) =>
        ref ranking == Local ? ref QMDataManager.localLeaderboard : ref QMDataManager.globalLeaderboard;

    private static bool IsTrueToMe(List<PFLeaderboardInfo> entries) => entries.Find(entry => entry.playFabId == Me.Id) is { } own
        ? (own.statValue, own.displayName) == (Me.RankPoint, Me.Nickname)
            && (own.avatarId, own.avatarFrame) == (Me.AvatarIdEquipped, Me.AvatarFrameEquipped)
        : entries is [.., var last] && last.statValue >= Me.RankPoint;

    private void Open()
    {
        list.ShowLoading();
        Load();
    }

    private void Load()
    {
        int ranking = toggles.Chosen;
        AskForOwnPosition(ranking);

        if (Cached(ranking) is not null)
        {
            SetUpLeaderBoard(ranking);
            return;
        }

        // Only one page can be under way; its answer looks at which one is wanted by then.
        if (isAsking)
            return;

        var request = new GetCustomLeaderboardRequest(ranking == Local);

        isAsking = VNNetClient.Instance?.Request<GetCustomLeaderboardResponse>(
            request, (response, _, _) => Answered(ranking, response.ErrorCode), TimeOutRequest) == true;

        if (!isAsking)
            list.ShowFailed(Load);
    }

    private void Answered(int ranking, ErrorCode code)
    {
        isAsking = false;

        if (state != DialogState.Shown)
            return;

        if (ranking != toggles.Chosen)
        {
            if (Cached(toggles.Chosen) is null)
                Load();
        }
        else if (code == ErrorCode.OK)
        {
            SetUpLeaderBoard(ranking);
        }
        else
        {
            list.ShowFailed(Load);

            UIManager.Instance.ShowMessage(
                $"{Terms.Translate("UI_NETWORK_ERROR")}\n{Terms.Translate("UI_ERROR_CODE")} = {(int)code}", Terms.Translate("UI_WARNING"));
        }
    }

    private void AskForOwnPosition(int ranking)
    {
        if (ownPositions[ranking] is not null)
            return;

        string statistic = ranking == Local ? $"{PFConstants.STAT_RANK_POINT}_{Me.Country}" : PFConstants.STAT_RANK_POINT;

        BackEnd.Instance.Call(BackEndCalls.GetLeaderboardAroundPlayer, new(statistic), place =>
        {
            if (place.PlayFabId == VNPlayersManager.PlayerMe?.Id)
                ownPositions[ranking] = place.Position;
        });
    }

    private void SetUpLeaderBoard(int ranking)
    {
        var entries = (Cached(ranking)?.collections ?? []).Take(limitLeaderboard).ToList();
        var top = entries.Take(WinnersPodium.Places).ToList();
        var head = top.Count == 0 ? null : new Column { Width = Length.Fill, Gap = 60 };
        head?.Add(new WinnersPodium(Canvas!.World, top));

        if (entries.Count == top.Count)
            head?.Add(DialogFrame.Sentence(Terms.Translate("UI_LEADERBOARD_ROOM")));

        list.Show(entries.Skip(top.Count), head);
    }
}
