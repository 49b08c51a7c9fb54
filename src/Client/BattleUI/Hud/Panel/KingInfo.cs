using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>The king of the board that is looked at: hit points, level and place, and his gifts with the levels that bring them.</summary>
public sealed class KingInfo : TwoForms
{
    private const int Gifts = 3;

    private readonly Viewpoint view;

    // Whom each gift of the own king has reached in this fight.
    private readonly int?[] targets = new int?[Gifts];
    private (ConfigKingRecord King, int Star) built;
    private Element foot = new();

    public KingInfo(Viewpoint view)
    {
        this.view = view;
        Name = "KingInfo";
        Width = Length.Fill;
        Listen(MessageType.OnPreparePhase, _ => Array.Clear(targets), view.Own.MessageFilter);
        Listen(MessageType.OnKingBuffTarget, gift =>
        {
            if (gift.BuffIndex is >= 0 and < Gifts)
                targets[gift.BuffIndex] = gift.TargetId;
        }, view.Own.MessageFilter);
    }

    /// <summary>In an upright window news may lie over the gifts, which give way.</summary>
    public bool IsFootTaken { get; set; }

    private int playerLevel => view.Shown.playerLevel;

    /// <summary>The id may come from anybody: a king whom the table lacks is shown as its first.</summary>
    private (ConfigKingRecord King, int Star) Shown()
    {
        var player = view.ShownPlayer;
        var king = QMConfigManager.Tables.configKing.GetConfigOrFirst(player?.KingIdEquipped ?? view.Own.defaultKingPlayerId);

        return (king, player is PlayerMeModel me ? QMKingStarClient.FindStar(me.KingStarModel, king.id) : player?.EquippedKingStar ?? 1);
    }

    protected override void Update(float seconds)
    {
        if (Shown() is var now && now != built)
        {
            built = now;
            Rebuild();
        }

        base.Update(seconds);
        foot.Alpha = IsFootTaken && !IsOpen ? 0 : 1;
    }

    protected override Element Build()
    {
        var (king, star) = built;
        var preferences = view.Own.World.Preferences;
        var name = HudLook.FullLine(14,
            new Label(ScriptLocalization.GetLocalizeWithName(king.name)) { Name = "KingName", Style = Theme.Heading },
            new StarRow(() => star, 34));
        var rank = new Label(() => Terms.Translate("UI_RANK_PARA", preferences.GetInt(PlayerCache.MATCH_RANK, 1)))
        {
            Name = "Rank", Style = HudLook.Caption with { Size = IsOpen ? 30 : 36 }, VisibleWhen = () => !view.IsViewing,
        };
        var exp = new Label(() => ExpHpComponent.WayOf(view.Shown)) { Name = "KingExp", Style = Theme.Small with { Size = 30 } };
        Element[] gifts = [.. Enumerable.Range(0, Gifts).Select(Gift)];

        if (IsOpen)
        {
            var standing = HudLook.FullLine(0, rank, new Element { Width = Length.Fill }, exp);
            return HudLook.Stack(10, [HudLook.FullLine(24, Portrait(king, 150), HudLook.Stack(2, name, Health(), standing)), .. gifts]);
        }

        return HudLook.Stack(14,
            HudLook.FullLine(28, Portrait(king, 170),
                HudLook.Stack(10, HudLook.FullLine(14, name, rank), HudLook.FullLine(36, Health(), exp))),
            foot = HudLook.FullLine(12, gifts));
    }

    // The level's bar is always in sight beside the button that fills it; here a badge is enough.
    private KingFrame Portrait(ConfigKingRecord king, float size) => new(king, size)
    {
        Children = { new LevelBadge(() => playerLevel, 60) { Name = "KingLevel", At = Anchor.BottomRight, Offset = new(12, 4) } },
    };

    private UITooltipComponent Health() => new(() => Explanations.HitPoints(view.Shown))
    {
        Name = "KingHealth",
        Width = Length.Fill,
        Children =
        {
            HudLook.FullLine(12,
                HudLook.Sign(Signs.Heart, 42, Theme.Bad),
                new HealthBar(() => view.Shown.playerHP, height: 34, owner: () => view.ShownId),
                new Label(() => $"{view.Shown.playerHP}%") { Style = Theme.Number }),
        },
    };

    private Element Gift(int slot)
    {
        var (king, star) = built;
        int level = king.BuffAtLevels.ElementAtOrDefault(slot);
        var name = new Label(Explanations.GiftName(king, slot)) { Style = Theme.Strong with { Size = 34 }, Color = Theme.Gold };
        // Beside the name there is only room for a short word.
        var from = new Label(IsOpen ? $"{Terms.Translate("UI_HUD_LEVEL")} {level}" : Terms.Translate("UI_REQUIRE_LEVEL", level))
        {
            Style = Theme.Small, Width = Length.Fill, TextAlign = IsOpen ? 1 : 0, VisibleWhen = () => playerLevel < level,
        };

        var words = IsOpen
            ? HudLook.Stack(0, HudLook.FullLine(12, name, from), new Label(Explanations.GiftText(king, slot, star))
            {
                Style = Theme.Small with { Size = 30, Color = Theme.Cream }, Width = Length.Fill, Wraps = true,
            })
            : HudLook.Stack(0, name, from, new Label(Terms.Translate("UI_HUD_GIFT_READY"))
            {
                Style = Theme.Small, Color = Theme.Good, VisibleWhen = () => playerLevel >= level,
            });

        var gift = new UITooltipComponent(Explain)
        {
            Name = $"Gift{slot + 1}",
            Width = Length.Fill,
            Box = Theme.Section,
            Padding = 10,
            Children = { HudLook.FullLine(12, new GiftIcon(Explanations.GiftPicture(king, slot), () => playerLevel < level, Target), words) },
        };

        // Where the text stands in the row already, the tooltip takes its place.
        gift.Tooltip = () => Explain() with { Over = IsOpen ? Display.RectOf(gift).Grow(8) : null };
        return gift;

        Tooltip Explain() => Explanations.Gift(king, slot, star, playerLevel, Target());

        int? Target() => view.IsViewing ? null : targets[slot];
    }

    /// <summary>Grey and locked until its level; in a fight with the face of the unit that has got it.</summary>
    private sealed class GiftIcon : Element
    {
        private readonly Image icon;
        private readonly Func<bool> isLocked;

        public GiftIcon(string sprite, Func<bool> isLocked, Func<int?> target)
        {
            this.isLocked = isLocked;
            Width = Height = 76;
            Add(icon = new Image(sprite));
            Add(new Pictogram(Signs.Locked) { Style = Theme.Strong with { Size = 30 }, At = Anchor.BottomRight, VisibleWhen = isLocked });
            Add(new Image(() => target() is { } id ? Explanations.PortraitOf(id) : "", 54)
            {
                At = Anchor.BottomRight, Offset = new(6, 8),
            });
        }

        protected override void Update(float seconds) => (icon.Grey, icon.Alpha) = isLocked() ? (1, 0.6f) : (0, 1);
    }
}
