using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Core;

namespace Quellmark.Client.BattleUI;

/// <summary>One player in the list of the match. Pressing the row leads to his board.</summary>
public sealed class PlayerInfoComponent : Button
{
    // In a narrower row the badge alone tells the league, and the name keeps its room.
    private const float WidthWithLeague = 600;

    private static readonly BoxStyle other = Ground(Theme.Quiet, Theme.Edge);
    private static readonly BoxStyle me = Ground(Theme.Primary.Darker(0.5f), Theme.Gold);
    private static readonly BoxStyle foe = Ground(Theme.Danger.Darker(0.45f), Theme.Battle);
    private static readonly TextStyle vip = Theme.Strong with { Color = Theme.GoldLight, LowerColor = Theme.GoldDeep };

    private readonly Viewpoint view;
    private readonly UIMatchInfo list;
    private readonly OutsideLabel nameLabel;
    private readonly Label league = new() { Style = Theme.Small };
    private readonly RankingIcon rankIcon = new(0, 36);
    private int hp, level, streak;

    internal PlayerInfoComponent(Viewpoint view, UIMatchInfo list)
    {
        (this.view, this.list) = (view, list);
        Width = Length.Fill;
        Height = 88;
        Padding = new Edges(8, 0, 18, 0);
        Pressed = OnClickViewBattle;
        league.VisibleWhen = () => Size.X > WidthWithLeague;
        nameLabel = new OutsideLabel(() => playerName) { Name = "PlayerName", Width = Length.Fill };

        var swords = HudLook.Sign(Signs.Swords, 36, Theme.Good);
        (swords.Name, swords.VisibleWhen) = ("Swords", () => IsFought);
        var shield = HudLook.Sign(Signs.Shield, 36, Theme.Battle.Lighter(0.4f));
        (shield.Name, shield.VisibleWhen) = ("Shield", () => IsOpponent);
        var eye = HudLook.Sign(Signs.Eye, 36, Theme.Cream);
        eye.VisibleWhen = () => IsLookedAt;
        var skull = HudLook.Sign(Signs.Skull, 36, Theme.Cream);
        (skull.Name, skull.VisibleWhen) = ("Dead", () => IsOut);

        // All of them lie on the portrait: beside the name they would take its room.
        var flame = new StreakFlame(() => Streak) { At = Anchor.TopLeft, Offset = new(-10, -8) };
        var signs = HudLook.Line(0, eye, swords, shield, skull);
        (signs.At, signs.Offset) = (Anchor.Bottom, new(0, 8));

        Add(HudLook.FullLine(16,
            new AvatarFrame(74) { Of = () => Face, Children = { flame, signs } },
            HudLook.Stack(0,
                HudLook.FullLine(8, nameLabel, rankIcon, league),
                HudLook.FullLine(14,
                    new Label(() => $"{Terms.Translate("UI_HUD_LEVEL")} {(IsMe ? view.Own.playerLevel : level)}")
                    {
                        Style = Theme.Small, Width = 96,
                    },
                    new HealthBar(() => Health, height: 22))),
            new Label(() => $"{Health}") { Name = "Health", Style = Theme.Number with { Size = 48 }, Width = 74, TextAlign = 1 }));
    }

    public string playerId { get; private set; } = "";

    public string playerName { get; private set; } = "";

    public (int Avatar, int Frame, bool HasEffect) Face { get; private set; }

    public bool IsMe => playerId == view.Own.PlayerId;

    /// <summary>The player knows his own before the round's result says so, and those of whoever is looked at are newer, too.</summary>
    public int Health => IsMe ? view.Own.playerHP : Math.Max(0, IsLookedAt ? view.Shown.playerHP : hp);

    public int Streak => IsMe ? view.Own.winsInARow : view.Own.WinsInARow(playerId, streak, hp);

    public bool IsOut => Health < 1;

    /// <summary>His fight was over when the battle server last told the results.</summary>
    public bool HasResult { get; internal set; }

    /// <summary>The own army is at his board.</summary>
    public bool IsFought => view.Own.IsBattlePhase && !view.Own.isWaitingPhase && playerId == list.currentAtkingOp;

    /// <summary>His army is at the own board; that is seldom the same player.</summary>
    public bool IsOpponent => view.Own.IsBoardBusy && playerId == view.Own.currOpponentId;

    public bool IsLookedAt => view.IsViewing && playerId == view.ViewedId;

    public void LoadUI(string playerId, string playerName, int hp, int level, int rank, int avatar, int avaFrame, bool isVip, int streak)
    {
        (this.playerId, this.playerName, this.hp, this.level, this.streak) = (playerId, playerName, hp, level, streak);
        Face = (avatar, avaFrame, isVip);
        nameLabel.Style = (isVip ? vip : Theme.Strong) with { Color = IsMe ? Theme.Gem : isVip ? vip.Color : Color.White };
        league.Text = QMUtils.GetRankNameLocalize(rank);
        rankIcon.SetRank(rank);
        Visible = true;
    }

    public void OnClickViewBattle()
    {
        if (playerId.Length == 0 || view.ViewBoard is not { } viewBoard)
            return;

        list.Hide();
        viewBoard(playerId);
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        Box = IsMe ? me : IsOpponent ? foe : other;
        Grey = IsOut ? 1 : 0;

        // His board and his army are newer than the last results.
        if (IsLookedAt)
            level = view.Shown.playerLevel;
        else if (IsOpponent)
            level = Math.Max(level, view.Own.playerOppLevel);
    }

    private static BoxStyle Ground(Color color, Color edge) => new()
    {
        Color = color, LowerColor = color.Darker(0.45f), Radius = 28, Border = 3, BorderColor = edge, Bevel = 6,
    };
}
