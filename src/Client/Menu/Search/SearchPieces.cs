using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>What a dialog says while its player waits for a match.</summary>
public sealed class SearchNote : Column
{
    public SearchNote(MatchWait wait)
    {
        (Name, Width, Gap, Align, Visible) = ("Searching", Length.Fill, 2, Anchor.Center, false);
        Add(new Label(() => wait.startingMatch ? Terms.Translate("UI_MATCH_FOUND") : (Words)$"{Terms.Translate("UI_SEARCHING")}...")
        {
            Style = Theme.Heading with { Size = 52, Color = Theme.Gold },
            Habits = { new UITweenAlpha { from = 0.6f, duration = 0.8f, loop = -1, pingPong = true, playOnEnable = true } },
        });
        Add(new Label(() => wait.EstimateText) { Name = "Estimate", Style = Theme.Text, VisibleWhen = () => !wait.startingMatch });
    }
}

/// <summary>The line above a dialog's <see cref="BattleButton"/>: a word on how things stand, or the search that is going on.</summary>
public sealed class BattleNote : Element
{
    public BattleNote(MatchWait wait, Func<bool> isSearching, Func<string> term)
    {
        var note = DialogFrame.Sentence("");
        (note.Name, note.Ask, note.VisibleWhen) = ("Note", () => Terms.Translate(term()), () => !isSearching());
        (Width, Height, Align) = (Length.Fill, 110, Anchor.Center);
        Add(note);
        Add(new SearchNote(wait) { VisibleWhen = isSearching });
    }
}

/// <summary>Begins the search from within a dialog.</summary>
public sealed class BattleButton : TextButton
{
    public const float Tall = 150;

    public BattleButton() : base(World.Current.Terms.Translate("UI_BATTLE"), Theme.Primary, Signs.Swords)
    {
        (Name, Width, Height, Box, IsMain) = ("Battle", 600, Tall, Theme.GrandButton with { Radius = 50, Border = 7 }, true);
        Caption.Style = Theme.Grand with { Size = 80, Outline = 4, Drop = 5 };
        ((Pictogram)Caption.Parent!.Children[0]).Style = Caption.Style;
    }
}

/// <summary>Takes the place of the <see cref="BattleButton"/> until a match is found.</summary>
public sealed class GiveUpButton : TextButton
{
    public GiveUpButton(MatchWait wait) : base(World.Current.Terms.Translate("UI_CANCEL"), Theme.Danger)
    {
        (Name, Width, Visible, Enabled) = ("Cancel", MainButton.Wide, false, () => !wait.startingMatch);
    }
}
