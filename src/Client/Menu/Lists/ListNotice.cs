using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;

namespace Quellmark.Client.Menu;

/// <summary>
/// What stands where rows should be. A <see cref="ListView{T}"/> shows it by itself; a page of several lists adds its own.
/// </summary>
public sealed class ListNotice : Column
{
    public const string UsualGuide = "SirPip";

    private ListNotice(string name, Element figure, string sentence)
    {
        (Name, Width, Padding, Gap, Align) = (name, Length.Fill, new Edges(48, 24), Theme.WideGap, Anchor.Center);
        Add(figure);
        Add(new Label(sentence) { Style = Theme.Text with { Size = 42, Color = Theme.Cream }, Wraps = true, TextAlign = 0.5f });
    }

    public static ListNotice Loading() => new("StillLoading", new HoppingMen(), World.Current.Terms.Translate("UI_LOADING"));

    public static ListNotice Empty(string sentence, string guide = UsualGuide) =>
        new("NothingHere", new ModelStand(new LiveFigurine(guide)) { Height = 380, IgnoresPointer = true }, sentence);

    /// <summary>Here the guide holds still: the rows are what matters, and alive he would make each frame a fifth dearer.</summary>
    public static ListNotice End(string sentence, string guide) =>
        new("End", new Picture(new Portrait(guide)) { Width = 380, Height = 380 }, sentence) { Margin = new Edges(0, 40) };

    public static ListNotice Failed(Action tryAgain)
    {
        var terms = World.Current.Terms;

        return new("Failed", new Showpiece("emote_sad", size: 280), terms.Translate("UI_LIST_FAILED"))
        {
            Children =
            {
                new TextButton(terms.Translate("UI_RETRY"), Theme.Confirm, Signs.Reroll) { Name = "TryAgain", Pressed = tryAgain, IsMain = true },
            },
        };
    }
}
