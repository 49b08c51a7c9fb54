using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Core;
using Quellmark.Game.Units;

namespace Quellmark.Client.Menu;

/// <summary>
/// What the piece of a <see cref="StarParade"/> can do, in a window that has room for it beside the cards. There the parade shows the
/// piece that the pointer rests on.
/// </summary>
public sealed class PieceFacts : Column
{
    private const float SecondsOfRest = 0.25f, SignSize = 92;

    private readonly StarParade parade;
    private UnitInfoData? shown, pointed;
    private float rested;

    public PieceFacts(StarParade parade)
    {
        this.parade = parade;
        (Name, Width, Gap) = ("Facts", Length.Fill, Theme.Gap);
        VisibleWhen = () => Canvas!.IsWide;
    }

    protected override void Update(float seconds)
    {
        Follow(seconds);

        if (shown == parade.Shown)
            return;

        shown = parade.Shown;
        Children.Clear();
        Add(new UIChessStatComponent(shown, star: () => 1));

        foreach (string skill in CharacterData.TryCreate(shown.id, star: 1) is { } unit ? Explanations.SkillsOf(unit) : [])
            Add(Fact(SpriteResource.Instance.GetAbilitySprite(skill), Explanations.SkillName(skill), Explanations.Skill(skill, 1).text));

        foreach (var synergy in Synergy.Of(shown.Pieces, shown.Grade))
            Add(Fact(SpriteResource.Instance.GetSprite(synergy.Sprite), synergy.Title, synergy.Text));
    }

    private static ListRow Fact(UISprite sign, string title, string text) => new(
        new Image(sign, SignSize),
        ListRow.Caption(new Label(title) { Color = Theme.Gold }, new Label(text) { Wraps = true, HasMarkup = true }));

    /// <summary>Who only crosses a card on his way does not mean it.</summary>
    private void Follow(float seconds)
    {
        if (Canvas!.Hovered?.Nearest<UIChessComponent>() is not { Piece: var piece })
        {
            pointed = null;
            return;
        }

        if (piece != pointed)
        {
            StarParade.Prepare(piece);
            (pointed, rested) = (piece, 0);
        }

        if ((rested += seconds) >= SecondsOfRest)
            parade.Show(piece);
    }
}
