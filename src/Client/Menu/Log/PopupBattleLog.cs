/*
 * Asks the log service for the player's matches and shows them as pressable rows below a parade of
 * the newest army. Each showing starts with Shown, which hides the parade, puts the list into its
 * loading state and calls Fetch; the answer arrives in Show. The board kept in VNPlayersManager
 * outlives the dialog: its version goes out with the request, and the rows are drawn from it and
 * not directly from the answer. Each row is a BattleLogItemComp, which adds a line with place, age
 * and a button to what MatchRow builds.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The player's last matches, the newest first, under the army with which he played that one.</summary>
public sealed class PopupBattleLog : UIDialog
{
    private ListView<BattleLogPacket> logContent = null!;
    private Parade lastArmy = null!;

    protected override void Init()
    {
        logContent = new(log => new BattleLogItemComp(log), Terms.Translate("UI_BATTLE_LOG_EMPTY"))
        {
            LastWord = Terms.Translate("UI_BATTLE_LOG_END"),
        };
        lastArmy = new Parade(World.Current) { Width = Length.Fill, Height = 620, Margin = new Edges(0, -90, 0, -30) };
        lastArmy.Habits.Add(new WideForm(isWide => lastArmy.Height = isWide ? 1060 : 620));
        Add(new DialogFrame(Terms.Translate("UI_BATTLE_LOG"), lastArmy, logContent)
        {
            IsTall = true, Left = 1, Closed = CloseDialog,
        });
    }

    protected override void Shown()
    {
        // The parade stays hidden until Show has found a match, so an empty or failed log leaves
        // no bare stage above the list.
        lastArmy.Visible = false;
        logContent.ShowLoading();
        Fetch();
    }

    private void Fetch() => ExternalHttpClient.Instance.FetchBattleLogs(
        VNPlayersManager.PlayerMe!.Id, VNPlayersManager.BattleLogBoardModel.version, WhileOpen<BattleLogBoardModel?>(Show));

    private void Show(BattleLogBoardModel? board)
    {
        // No board means that the request failed; the list then gets Fetch as its way to try
        // again, and the board kept from before stays as it is.
        if (board is null)
        {
            UIManager.Instance.AddFloatingText("board expired!");
            logContent.ShowFailed(Fetch);
            return;
        }

        // The match log leaves out what has not changed.
        if (board.version > VNPlayersManager.BattleLogBoardModel.version)
            VNPlayersManager.BattleLogBoardModel = board;

        // Null entries drop out here. The newest match comes first, so the one called last below
        // is the first of this order.
        var logs = (VNPlayersManager.BattleLogBoardModel.logs ?? []).OfType<BattleLogPacket>().OrderByDescending(log => log.createTime);
        logContent.Show(logs);

        if (logs.FirstOrDefault() is not { } last)
            return;

        // A piece from which no CharacterData can be made is left out, and the parade shows the
        // rest.
        var army = MatchRow.PiecesOf(last).Select(piece => CharacterData.TryCreate(piece.Id, piece.Star)).OfType<CharacterData>();
        lastArmy.Visible = true;
        lastArmy.Present(last.kingAvatar, [.. army], last.rank);
    }
}

/// <summary>One match of the log. Pressing it opens its statistics.</summary>
public sealed class BattleLogItemComp : MatchRow
{
    /// <summary>
    /// The last whole second that a DateTime can hold, 253402300799, at the end of the year 9999.
    /// </summary>
    private static readonly long lastSecond = DateTimeOffset.MaxValue.ToUnixTimeSeconds();

    public BattleLogItemComp(BattleLogPacket log) : base(log)
    {
        (Name, CurLogModel, Pressed) = ("Match", log, OnClickedInfo);
        // An age without any text is worded below as a few seconds ago.
        string age = Utils.GetStringTimeByTimeSpan(ConvertFromUnixTimestamp(log.createTime), GlobalTimer.timeServer, showDay: true);

        Padding = new Edges(20, 12, 20, 22);
        Lines.Children.Insert(0, new Row
        {
            Width = Length.Fill,
            Gap = Theme.Gap,
            Align = Anchor.Left,
            Children =
            {
                new Label(Terms.Translate("UI_RANK_PARA", log.rank))
                {
                    Name = "Result",
                    Width = Length.Fill,
                    Style = Theme.Heading with { Size = 48 },
                    Color = log.rank <= GameConst.PLAYER_RANK_WIN_DEFEATED ? Good : Bad,
                },
                new Label(age.Length > 0 ? age + Terms.Translate("UI_AGO") : Terms.Translate("UI_FEW_SEC_AGO"))
                {
                    Name = "Age", Style = Theme.Small with { Size = 32 },
                },
                new SignButton(Signs.Chart, Theme.Secondary, 72) { Name = "Info", Pressed = OnClickedInfo },
            },
        });
    }

    public BattleLogPacket CurLogModel { get; }

    /// <summary>
    /// AddSeconds throws beyond the range of DateTime, so the value is clamped first: -5 becomes
    /// the start of 1970, and a far too large number the last second of 9999.
    /// </summary>
    public static DateTime ConvertFromUnixTimestamp(long seconds) => DateTime.UnixEpoch.AddSeconds(Math.Clamp(seconds, 0, lastSecond));

    /// <summary>
    /// A missing id is still passed as a string, because ResultStatisticsUI takes a parameter that
    /// is no string for a request to show the match just played.
    /// </summary>
    public void OnClickedInfo() => UIManager.Instance.ShowDialog(UIDialogName.PopupStatistics, CurLogModel.matchInfoID ?? "");
}
