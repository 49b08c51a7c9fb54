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
    private ErrorCode errorCode;
    private bool isAsking, hasAskedForTab;

    private static PlayerMeModel Me => VNPlayersManager.PlayerMe!;

    public void OnExit() => CloseDialog();

    public void OnClickInfo() => UIManager.Instance.ShowDialog(UIDialogName.PopupLeaguesReward);

    protected override void Init()
    {
        toggles = new TabBar(TabOf, Terms.Translate("UI_LEADERBOARD_GLOBAL"), Terms.Translate("UI_LEADERBOARD_LOCAL"));
        toggles.Changed = _ => Open();
        var podium = new Element { Width = Length.Fill, VisibleWhen = () => Canvas!.IsWide };
        list = new ListView<PFLeaderboardInfo>(entry => new UILeaderBoardIndex(entry), Terms.Translate("UI_LEADERBOARD_EMPTY"), "Fernby")
        {
            HeadBeside = podium, LastWord = Terms.Translate("UI_LEADERBOARD_ROOM"),
        };
        list.Rows.Gap = 14;

        var info = new TextButton(Terms.Translate("UI_LEAGUE_REWARDS_SHORT"), Theme.Primary, Signs.Gift)
        {
            Name = "Info", Height = 92, Pressed = OnClickInfo,
        };

        var top = new Row { Width = Length.Fill, Padding = new Edges(10, 0), Children = { (season = new SeasonLine()), info } };
        var itsMe = UILeaderBoardIndex.ItsMe(() => ownPositions[toggles.Chosen]);
        Add(new DialogFrame(Terms.Translate("UI_LEADERBOARD"), top, toggles, podium, list, itsMe)
        {
            IsTall = true, Left = 3, Closed = OnExit,
        });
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
        (toggles.Chosen, hasAskedForTab) = (Global, false);
        Open();
    }

    private static ref PFLeaderboardCollection? Cached(int ranking) =>
        ref ranking == Local ? ref QMDataManager.localLeaderboard : ref QMDataManager.globalLeaderboard;

    private static bool IsTrueToMe(List<PFLeaderboardInfo> entries) => entries.Find(entry => entry.playFabId == Me.Id) is { } own
        ? (own.statValue, own.displayName) == (Me.RankPoint, Me.Nickname)
            && (own.avatarId, own.avatarFrame) == (Me.AvatarIdEquipped, Me.AvatarFrameEquipped)
        : entries is [.., var last] && last.statValue >= Me.RankPoint;

    /// <summary>A tab opens when its page is there; until then the player keeps the page that he has.</summary>
    private ToggleCondition TabOf(int ranking) => new()
    {
        param = ranking,
        Duration = 2 * TimeOutRequest, // the open tab's page may be under way still
        IsWaitForCompletedCondition = () => IsRequested(ranking),
        isCondition = MayOpen,
        callback = _ => ShowError(),
    };

    private bool MayOpen(int ranking) => ranking == toggles.Chosen || Cached(ranking) is not null;

    // Only one page can be under way.
    private bool IsRequested(int ranking)
    {
        if (!MayOpen(ranking) && !isAsking && !hasAskedForTab)
        {
            hasAskedForTab = true;
            Ask(ranking);
        }

        if (!MayOpen(ranking) && isAsking)
            return false;

        hasAskedForTab = false;
        return true;
    }

    private void Open()
    {
        int ranking = toggles.Chosen;
        list.ShowLoading();
        AskForOwnPosition(ranking);

        if (Cached(ranking) is not null)
            SetUpLeaderBoard(ranking);
        else if (!isAsking && !Ask(ranking))
            list.ShowFailed(Open);
    }

    private bool Ask(int ranking) => isAsking = VNNetClient.Instance?.Request<GetCustomLeaderboardResponse>(
        new GetCustomLeaderboardRequest(ranking == Local), (answer, _, _) =>
        {
            // What was asked for before and came too late may come in the place of this page.
            bool isOther = answer.packet is { } page && page.isLocal != (ranking == Local);

            if (!isOther || !Ask(ranking))
                Answered(ranking, answer.ErrorCode);
        }, TimeOutRequest) == true;

    private void Answered(int ranking, ErrorCode code)
    {
        (isAsking, errorCode) = (false, code);

        if (state != DialogState.Shown)
            return;

        if (ranking != toggles.Chosen)
        {
            // It was closed and opened again while the other page was under way.
            if (list.IsLoading)
                Open();
        }
        else if (code == ErrorCode.OK)
        {
            SetUpLeaderBoard(ranking);
        }
        else
        {
            list.ShowFailed(Open);
            ShowError();
        }
    }

    private void ShowError() => UIManager.Instance.ShowMessage(
        $"{Terms.Translate("UI_NETWORK_ERROR")}\n{Terms.Translate("UI_ERROR_CODE")} = {(int)errorCode}", Terms.Translate("UI_WARNING"));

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

        // Where the podium stands beside the list, there is room for somebody who says it.
        if (entries.Count == top.Count)
        {
            var sentence = DialogFrame.Sentence(Terms.Translate("UI_LEADERBOARD_ROOM"));
            sentence.VisibleWhen = () => !Canvas!.IsWide;
            head?.Add(sentence);
        }

        list.Show(entries.Skip(top.Count), head);
    }
}
