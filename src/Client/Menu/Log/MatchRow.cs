using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>
/// How one player did in one match: who he is, his king and what it has brought him, and below that his army. The numbers
/// may come from anybody; what the tables do not know is left out.
/// </summary>
public abstract class MatchRow : ListRow
{
    private const int MostPieces = 10;
    private const float Medal = 72, Cell = 86;

    protected static readonly Color Good = 0xB0FFB6, Bad = 0xFF9797;

    protected MatchRow(BattleLogPacket log)
    {
        var name = new Row
        {
            Width = Length.Fill,
            Gap = 12,
            Align = Anchor.Left,
            Children =
            {
                new OutsideLabel(log.displayName) { Name = "PlayerName", Style = Theme.Strong },
                new OutsideLabel(log.clanName) { Style = Theme.Small, Color = Theme.Faint },
            },
        };

        Padding = new Edges(20, 10, 20, 12);

        var above = new Row
        {
            Width = Length.Fill,
            Gap = 14,
            Align = Anchor.Left,
            Children =
            {
                log.running ? new Pictogram(Signs.Swords) { Style = Theme.Heading, Width = Medal } : new PlaceMedal(log.rank, Medal),
                new AvatarFrame(84) { Of = () => (log.avatar, log.avatarFrame, false) },
                new Column { Width = Length.Fill, Children = { name, Rounds(log) } },
                new KingFrame(QMConfigManager.Tables.configKing.GetConfigOrFirst(log.kingAvatar), Medal),
                new RankingIcon(log.leagueIcon, 76),
                Points(log),
            },
        };
        Line.Add(Lines = new Column { Width = Length.Fill, Gap = 2, Children = { above, Army(log) } });
    }

    protected Column Lines { get; }

    internal static IEnumerable<(int Id, int Star)> PiecesOf(BattleLogPacket log) =>
        (log.chessPies ?? []).Take(MostPieces).Select((id, index) => (id, index < log.chessStars?.Count ? log.chessStars[index] : 1));

    protected static bool IsOwn(BattleLogPacket log) => log.playfabID == VNPlayersManager.PlayerMe?.Id;

    private Label Rounds(BattleLogPacket log) => new(log.running
        ? Terms.Translate("UI_ROUNDS_WON_LOST", "-", "-", "-")
        : Terms.Translate("UI_ROUNDS_WON_LOST", log.totalRound, log.winRound, log.totalRound - log.winRound))
    {
        Name = "Rounds", Style = Theme.Small,
    };

    private static Column Points(BattleLogPacket log) => new()
    {
        Width = 104,
        Align = Anchor.Right,

        // A bot plays for no points. Its column stays, so that the badges stand in line. A beginner has none yet, and wants to see that;
        // but a battle server, which does not date its rows, knows nobody's.
        Alpha = log is not { rankPoint: 0, changeBalancePoint: 0 } || (IsOwn(log) && log.createTime > 0) ? 1 : 0,
        Children =
        {
            new Label($"{log.changeBalancePoint:+0;-0;0}")
            {
                Name = "Change", Style = Theme.Number, Color = log.changeBalancePoint < 0 ? Bad : Good, Visible = !log.running,
            },
            new Label(() => $"{log.rankPoint:N0}") { Name = "Points", Style = Theme.Small },
        },
    };

    private Row Army(BattleLogPacket log)
    {
        var army = new Row { Name = "Army", Height = Cell, Gap = 4, Align = Anchor.Left };

        if (log.running)
        {
            army.Add(new Chip(Terms.Translate("UI_STILL_IN_BATTLE"), Theme.Danger, Signs.Swords) { Name = "StillInBattle" });
            return army;
        }

        foreach (var (id, star) in PiecesOf(log))
        {
            if (QMConfigManager.Tables.configUnitData.GetConfigById(id) is { } unit)
                army.Add(new StatisticChessInfoComp(unit, star, Cell));
        }

        if (army.Children.Count == 0)
            army.Add(new Label(Terms.Translate("UI_NO_ARMY")) { Style = Theme.Small, Color = Theme.Faint });

        return army;
    }
}

/// <summary>A piece's face in the frame of its rarity, with its stars. An Ultimate has none.</summary>
public sealed class StatisticChessInfoComp : Element
{
    private const int MostStars = 3;

    public StatisticChessInfoComp(UnitInfoData unit, int star, float size)
    {
        // So small a picture has no room for legs and pedestal.
        var figure = new Image(Explanations.PortraitOf(unit.id), size * 1.3f) { At = Anchor.Top, Offset = new(0, -0.06f * size) };

        (Name, Width, Height) = ("Piece", size, size);
        Add(new Element { Width = Length.Fill, Height = Length.Fill, Margin = 5, Clips = true, Children = { figure } });
        Add(new Image(SpriteResource.Instance.GetFrameSprite(unit.rarity, isKingSprite: false), size));

        if (star is < 1 or > MostStars || UIChessComponent.IsUltimate(unit))
            return;

        Add(new Label(new string(Signs.Star, star))
        {
            Style = Theme.Strong with { Size = size * 0.3f, Outline = 2, Drop = 0 },
            Color = star switch { 1 => Theme.Bronze.Lighter(0.3f), 2 => Theme.Silver.Lighter(0.5f), _ => Theme.Gold },
            HasMarkup = true,
            At = Anchor.Bottom,
            Offset = new(0, 8),
        });
    }
}
