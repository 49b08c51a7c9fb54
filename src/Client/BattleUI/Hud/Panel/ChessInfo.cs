/*
 * Builds the details of one piece in two layouts, a narrow one while IsOpen is set and a wide one
 * otherwise. Init takes the piece and rebuilds, and Update rebuilds again when the piece's data
 * changes or it stops or starts being on a card. Build lays out portrait, name, tags, numbers and
 * skills, and notes what it was built from for Update to compare. The panel around it has to set
 * IsForSale and IsOpen, and folds it away when IsAlive turns false. Tooltips are worked out when
 * asked for, while most texts stay as built.
 */
using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>What a piece is and does: its races and classes, its numbers and its skill, each of which a press explains.</summary>
public sealed class ChessInfo(Viewpoint view, SellChess sell) : TwoForms
{
    /// <summary>
    /// The data and the card state that the present content was built from. Build sets both, and
    /// Update compares them with the piece, so a new dependency of the layout on the piece needs
    /// its own check there.
    /// </summary>
    private CharacterData? built;
    private bool isBuiltForCard;
    /// <summary>
    /// Kept beyond Build because OverSkills measures where it lies. Each Build puts a new column
    /// here, and tooltips read the field only when they open, so they find the latest one.
    /// </summary>
    private Column skills = new();

    /// <summary>
    /// Not cleared when the piece goes, so ask Exists() before using it.
    /// </summary>
    public BaseCharacter? curData { get; private set; }

    /// <summary>Neither sold nor merged away, nor fallen in a fight that goes on.</summary>
    public bool IsAlive => curData.Exists()
        && !(curData.IsDied && curData.Controller is AIController piece && piece.gameManager.IsChessPieceOnBoardReadyBattle(piece));

    /// <summary>The piece is not the player's yet: it can be read, but neither sold nor ringed.</summary>
    public bool IsOfCard => curData.Exists() && curData.Controller is AIController { IsOnMainGameUI: true };

    /// <summary>He has tapped the piece, and looked at no other since.</summary>
    public bool IsForSale { get; set; }

    /// <summary>
    /// Rebuilds even for the same piece. It leaves IsForSale alone: whoever calls it decides first
    /// whether the piece was tapped or is only being read about.
    /// </summary>
    public void Init(BaseCharacter info)
    {
        (curData, Name, Width) = (info, "ChessInfo", Length.Fill);
        Rebuild();
    }

    protected override void Update(float seconds)
    {
        // Build needs a living piece with data. Without one the last content stays as it is until
        // the panel folds.
        if (!curData.Exists())
            return;

        // A skill may turn it into another unit, and a purchase into one of the player's.
        if (curData.Data != built || IsOfCard != isBuiltForCard)
            Rebuild();

        base.Update(seconds);
    }

    /// <summary>
    /// Needs curData and its Data to be set. The card state is noted before the layout, which reads
    /// it for the size of the portrait and for the gains.
    /// </summary>
    protected override Element Build()
    {
        var (unit, data) = (curData!, built = curData!.Data!);
        isBuiltForCard = IsOfCard;
        var name = HudLook.Line(14,
            new Label(Explanations.NameOf(data)) { Name = "ChessName", Style = Theme.Heading with { Size = IsOpen ? 48 : 56 } },
            new StarRow(() => data.Star, IsOpen ? 30 : 38));
        name.Width = Length.Fill;

        // A list, because each tag counts it and the gains walk through it once more.
        var synergies = Synergy.Of(data).ToList();
        // Signs are left out when the tags would not fit: three synergies keep theirs in the open
        // form, but lose them in the other, where the letters also shrink from 32 to 28.
        var kin = HudLook.Line(8, [.. synergies.Select(synergy => Tag(synergy, hasSign: synergies.Count <= (IsOpen ? 3 : 2)))]);

        // The type is asked too, so a summoned unit whose Id equals ChessPool.IO gets no joker
        // tag.
        if (data is not SummonData && data.Id == ChessPool.IO)
            kin.Add(Joker());

        skills = HudLook.Stack(8, [.. Explanations.SkillsOf(data).Select(skill => Skill(skill, data.Star))]);

        // Who points at a card cannot press what explains its race and class at the same time.
        if (isBuiltForCard)
            synergies.ForEach(synergy => skills.Add(Gain(synergy)));

        // Open, tags and numbers each get a row of their own below the portrait, and the sell
        // button stands under the name. Otherwise tags and numbers share a row beside the
        // portrait, and the button stands next to the name.
        return IsOpen
            ? HudLook.Stack(14,
                HudLook.FullLine(18, Portrait(data, 150), HudLook.Stack(10, name, SellButton(unit))), kin, Stats(unit), skills)
            : HudLook.Stack(10,
                HudLook.FullLine(20, Portrait(data, isBuiltForCard ? 136 : 170),
                    HudLook.Stack(14, HudLook.FullLine(12, name, SellButton(unit)), HudLook.FullLine(10, kin, Stats(unit)))),
                skills);
    }

    private static Element Portrait(CharacterData data, float size) => new()
    {
        Width = size,
        Height = size,
        Children =
        {
            new Image(SpriteResource.Instance.GetRaritySprite(data.info.rarity)),
            new Picture(new Portrait(Likeness.RecipeOf(data), data.Star)) { Width = Length.Fill, Height = Length.Fill },
            new Image(SpriteResource.Instance.GetFrameSprite(data.info.rarity)),
        },
    };

    private static BoxStyle TagOf(Color color) => Theme.Pressable(color, 31) with { Border = 3, Shadow = 0, Bevel = 4 };

    /// <summary>
    /// Who counts for the synergy is gathered when the tooltip is asked for, so it follows the
    /// board without a rebuild.
    /// </summary>
    private UITooltipComponent Tag(Synergy synergy, bool hasSign) => new(() => OverSkills(synergy.Explain(OnBoard(synergy))))
    {
        Name = synergy.Id,
        Height = 62,
        Box = TagOf(synergy.Color),
        Padding = new Edges(12, 0),
        Children =
        {
            HudLook.Line(8,
                new Pictogram(synergy.Sign) { Style = Theme.On(synergy.Color, Theme.Strong with { Size = 34 }), Visible = hasSign },
                new Label(synergy.Title) { Style = Theme.On(synergy.Color, Theme.Strong with { Size = hasSign ? 32 : 28 }) }),
        },
    };

    /// <summary>
    /// The same explanation as on the tag, but written out once: its count stays as it was at the
    /// last Build. Once the piece is bought, IsOfCard changes and the rebuild drops these rows.
    /// </summary>
    private Row Gain(Synergy synergy) => HudLook.FullLine(14,
        HudLook.Sign(synergy.Sign, 34, synergy.Color.Lighter(0.3f)),
        new Label(synergy.Explain(OnBoard(synergy)).text)
        {
            Name = "Gain", Style = Theme.Text with { Size = 28, Color = Theme.Cream }, Width = Length.Fill, Wraps = true, HasMarkup = true,
        });

    private UITooltipComponent Joker() => new("UI_HUD_JOKER", "UI_HUD_JOKER_HELP")
    {
        Name = "Joker",
        Height = 62,
        Box = TagOf(Theme.Primary),
        Padding = new Edges(18, 0),
        Children = { new Label(Terms.Translate("UI_HUD_JOKER")) { Style = Theme.On(Theme.Primary, Theme.Strong with { Size = 32 }) } },
    };

    /// <summary>Name, numbers and the sell button stay in sight, and a skill's full text takes the place of its short one.</summary>
    private Tooltip OverSkills(Tooltip tooltip) =>
        tooltip with { Over = Rect.Between(Display.RectOf(skills).From - new Vector2(22, 6), Display.RectOf(Parent!).To) };

    /// <summary>Who counts for a synergy on this piece's side.</summary>
    private List<CharacterData> OnBoard(Synergy synergy) => !curData.Exists() ? [] :
    [
        .. curData.Controller.gameManager.piecesManager.GetChessByTag(curData.Object.Tag, aliveOnly: false)
            .Where(unit => !unit.IsGuest).Select(unit => unit.Home).DistinctBy(unit => unit.Id)
            .Where(unit => Synergy.Of(unit).Contains(synergy)),
    ];

    /// <summary>
    /// The numbers are read from the unit each time the labels ask, so changes in a fight show
    /// without a rebuild. Damage is rounded to a whole number, and range keeps one decimal at most:
    /// 2 stays 2, and 2.5 stays 2.5.
    /// </summary>
    private UITooltipComponent Stats(BaseCharacter unit)
    {
        return new(() => OverSkills(Explanations.Stats(unit)))
        {
            Name = "Attribute",
            Width = Length.Fill,
            Height = 62,
            Box = Theme.Section,
            Padding = new Edges(12, 0),
            Children =
            {
                HudLook.Line(IsOpen ? 36 : 12,
                    Stat(Signs.Heart, Theme.Bad, () => $"{unit.totalAttr.maxHP}"),
                    Stat(Signs.Swords, Theme.Ready, () => $"{unit.totalAttr.atkDamage:0}"),
                    Stat(Signs.Target, Theme.Mana, () => $"{unit.totalAttr.atkRange:0.#}"),
                    HudLook.Sign(Signs.Unknown, 30, Theme.Faint)),
            },
        };

        static Row Stat(char sign, Color color, AskWords value) =>
            HudLook.Line(6, HudLook.Sign(sign, 32, color), new Label(value) { Style = Theme.Strong with { Size = 36 } });
    }

    /// <summary>
    /// Name and text are fixed for the star given here. A piece with other data gets new ones
    /// through the rebuild in Update.
    /// </summary>
    private UITooltipComponent Skill(string skill, int star)
    {
        var icon = new Image(SpriteResource.Instance.GetAbilitySprite(skill), IsOpen ? 56 : 92);
        var name = new Label(Explanations.SkillName(skill)) { Style = Theme.Strong with { Size = 36 }, Color = Theme.Gold };
        var text = new Label(Explanations.SkillAt(skill, star))
        {
            Name = "SkillText", Style = Theme.Text with { Size = 32, Color = Theme.Cream }, Width = Length.Fill, Wraps = true,
            HasMarkup = true,
        };

        // A narrow column has no width to spare for an indent.
        Element told = IsOpen
            ? HudLook.Stack(6, HudLook.Line(14, icon, name), text)
            : HudLook.FullLine(18, icon, HudLook.Stack(0, name, text));

        return new(() => OverSkills(Explanations.Skill(skill, star))) { Name = "Skill", Width = Length.Fill, Children = { told } };
    }

    /// <summary>
    /// Shown only while the player looks at his own board and has tapped a piece of his own that
    /// belongs to it and is no longer on a card. The conditions are asked anew, so the button goes
    /// without a rebuild, but the price is the one read at Build.
    /// </summary>
    private ThemeButton SellButton(BaseCharacter unit)
    {
        // The unit must be steered by an AIController; the cast throws for another kind.
        var piece = (AIController)unit.Controller;
        var letters = Theme.On(Theme.Danger, Theme.Strong with { Size = 36 });

        return new ThemeButton(Theme.Danger, 26)
        {
            Name = "SellButton",
            Height = 72,
            Padding = new Edges(22, 0),
            Visible = false,
            VisibleWhen = () => !view.IsViewing && IsForSale && !IsOfCard && ChessManager.IsOwn(piece) && piece.gameManager == view.Own,
            Pressed = sell.OnClickSell,
            Children =
            {
                HudLook.Line(10,
                    new Label(Terms.Translate("UI_HUD_SELL")) { Style = letters },
                    new Pictogram(Signs.Coins) { Style = letters, Color = Theme.Gold },
                    new Label($"{piece.Home.Cost}") { Name = "Price", Style = letters }),
            },
        };
    }
}
