/*
 * Pops up a card about the next opponent and takes it away again after about two seconds. Two
 * messages drive it: one only stores whom the own army attacks, the other calls Show with the
 * opponent's figures as the seat holds them at that moment. Show replaces whatever card is there,
 * builds a new one and starts ComeAndGo, which ends by destroying it. The line about a second
 * fight reads the stored id through a function, so the first message may also come while the card
 * is already up.
 */
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>Introduces the opponent when a fight is called: who he is, how it has gone against him so far, and what his army has.</summary>
public sealed class UICompetitorInfo : Layer
{
    /// <summary>
    /// The wait of 2 seconds begins together with the pop, not after it: 0.4 go into growing, so
    /// the card stands at full size for about 1.6.
    /// </summary>
    private const float Seconds = 2, PopSeconds = 0.4f;

    private static readonly BoxStyle ground = HudLook.Panel with
    {
        Color = Theme.Danger.Mix(Theme.Dusk, 0.6f), BorderColor = Theme.Battle, Border = 6, Radius = 48, Shadow = 30,
    };

    private readonly QMGameManager seat;
    private string? attacked;

    public UICompetitorInfo(Viewpoint view) : base("Competitor")
    {
        seat = view.Own;
        Listen(MessageType.OnAttackingOpponent, playerId => attacked = playerId, seat.MessageFilter);
        Listen(MessageType.UIShowCompetitorInfo, _ => Show(seat.currOpponentId, seat.couterValing, seat.playerOppLevel, seat.playerOppHP));
    }

    public void Show(string oppId, (int Win, int Lose) couterValing, int Level, int HP)
    {
        // Comes before the check below, so an old card goes even if no new one follows. Its
        // routine has to stop as well, or it would go on to animate a card that has been removed.
        StopRoutines();
        Children.Clear();

        if (!IsShown || VNPlayersManager.Instance.GetPlayerModelByID(oppId) is not { } player)
            return;

        // Low, and down at the own bench, so that the army of which it tells stays in sight.
        var card = new Column
        {
            Name = "CompetitorCard",
            At = Anchor.Bottom,
            Width = Length.Fill,
            Box = ground,
            BlocksPointer = false, // it lies on the spare pieces
            Padding = new Edges(28, 18, 32, 24),
            Gap = 12,
            Children =
            {
                HudLook.FullLine(20,
                    new AvatarFrame(124) { Of = () => (player.AvatarIdEquipped, player.AvatarFrameEquipped, player.isVip) },
                    HudLook.Stack(0,
                        HudLook.FullLine(14,
                            new Label(Terms.Translate("UI_AGAINST_PLAYER"))
                            {
                                Style = HudLook.Caption, Color = Theme.Battle, Width = Length.Fill,
                            },
                            new Label(Terms.Translate("UI_HUD_WON", couterValing.Win)) { Style = HudLook.Caption, Color = Theme.Good },
                            new Label(Terms.Translate("UI_HUD_LOST", couterValing.Lose)) { Style = HudLook.Caption, Color = Theme.Enemy }),
                        HudLook.FullLine(10,
                            new OutsideLabel(player.Nickname) { Name = "PlayerName", Style = Theme.Heading, Width = Length.Fill },
                            HudLook.Sign(Signs.Heart, 38, Theme.Bad),
                            new Label($"{HP}") { Name = "HP", Style = Theme.Number, Margin = new Edges(0, 0, 12, 0) },
                            new Label($"{Terms.Translate("UI_HUD_LEVEL")} {Level}") { Name = "KingLevel", Style = Theme.Strong })),
                    new RankingIcon(player.Statistics.Rank, 84)),
                OtherFight(() => attacked == oppId ? null : VNPlayersManager.Instance.GetPlayerModelByID(attacked)),
                ShowCompetitorInfo(seat.listEnemy),
            },
        };

        Add(card);
        StartRoutine(ComeAndGo(card));
    }

    // The same signs stand beside both players in the list. Whose board the own army goes to is told a moment after the call.
    private Row OtherFight(Func<PlayerModel?> host)
    {
        // Hidden while the host is null, which includes the case that the own army attacks the
        // very opponent on the card: then there is no second fight to tell of.
        var line = HudLook.FullLine(10,
            HudLook.Sign(Signs.Shield, 30, Theme.Battle.Lighter(0.4f)),
            new Label(() => Terms.Translate("UI_HUD_TWO_FIGHTS", Markup.Plain(host()?.Nickname ?? "", longest: 16)))
            {
                Style = Theme.Strong with { Size = 32 }, Width = Length.Fill, Wraps = true,
            },
            HudLook.Sign(Signs.Swords, 32, Theme.Good));
        (line.Name, line.VisibleWhen) = ("OtherFight", () => host() is not null);
        return line;
    }

    /// <summary>Classes first. Gods are shown whatever else there is: they are what he has put on the board.</summary>
    private static VNUIGrid ShowCompetitorInfo(IEnumerable<PiecesInfo> pieces)
    {
        // One star will do for all, since copies and stars add nothing to a count: two of one unit
        // and one other of the same race make 2 pieces. Ids that yield no unit drop out.
        var counts = SynergyCount.Of(pieces.Select(piece => CharacterData.TryCreate(piece.id, star: 1)).OfType<CharacterData>());
        // Takes the pointer although the card lets it through, so that a press on a chip can open
        // its explanation.
        var AllBuffHolder = new VNUIGrid
        {
            Columns = 7, Gap = 12, Width = Length.Fill, Visible = counts.Exists(count => count.IsReached), BlocksPointer = true,
        };

        // False sorts before true, which puts classes ahead of races. The sort is stable, so
        // within each group the order in which the units brought them stays.
        foreach (var count in counts.Where(count => count.IsReached).OrderBy(count => count.Synergy.IsRace))
            AllBuffHolder.Add(new UIBuffComponent(count, hasName: false));

        return AllBuffHolder;
    }

    private static IEnumerator<Wait> ComeAndGo(Element card)
    {
        card.Scale = Vector2.Zero;
        card.ScaleTo(Vector2.One, PopSeconds).Ease(Ease.OutBack);
        yield return Wait.Seconds(Seconds);
        // Keeps the card up beyond its time while the tooltip popup still tells of it, so that it
        // does not vanish under a reader.
        yield return Wait.Until(() => !UIManager.Instance.tooltipPopup.TellsOf(card));
        card.ScaleTo(Vector2.Zero, PopSeconds).Ease(Ease.InBack).OnComplete(card.Destroy);
    }
}
