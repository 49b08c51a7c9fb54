/*
 * Checks widgets and their helpers in the simulated client of RootScreen: cleaning of outside
 * text, sprite lookup, long lists, toggles that wait for an answer, tweens, and messages held for
 * a recipient. Widgets are put into the scene layer with Show, time passes with Wait, and the
 * tests compare the state that remains.
 */
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;
using Quellmark.Game.Resources;

namespace Quellmark.Client.Tests.UI;

public sealed class WidgetTests : RootScreen
{
    /// <summary>
    /// The first text is cut after 17 signs and gets an ellipsis. A line feed becomes a blank,
    /// control and direction signs go, a private sign becomes U+FFFD, four stacked accents become
    /// two, and a surrogate pair stays whole. Word joiners are taken out before comparing.
    /// </summary>
    [Theory]
    [InlineData("<color=red>Ada</color>", "<color=red>Ada</c…")]
    [InlineData("A\nd\0\u202Ea", "A da")]
    [InlineData("\uF521 Ada", "\uFFFD Ada")]
    [InlineData("A\u0301\u0301\u0301\u0301da", "A\u0301\u0301da")]
    [InlineData("Ad\U0001F600", "Ad\U0001F600")]
    public void Outside_text_is_one_short_line_that_orders_nothing(string written, string read) =>
        Assert.Equal(read, Markup.Strip(Markup.Plain(written, longest: 17)).Replace("\u2060", ""));

    [Fact]
    public void Every_sprite_has_something_to_show_and_an_unknown_one_is_mentioned_once()
    {
        var sprites = SpriteResource.Instance;
        var warnings = new List<string>();
        // Collects all log texts from here on, so the last check also proves that none of the
        // known names or fallbacks below caused a warning.
        World.Log.Written += (_, _, text) => warnings.Add(text);

        foreach (var (name, recipe) in World.Get<SpriteBook>().Recipes)
        {
            // Asking in capitals shows that the lookup ignores case.
            Assert.False(new Image(name.ToUpperInvariant()).Source is { IsMissing: true }, name);

            // The four kinds are tested together, and then the motif must not be empty: such a
            // recipe needs a glyph for its sign in the pictogram font.
            if (recipe.Kind is SpriteKind.Sign or SpriteKind.Tile or SpriteKind.Medal or SpriteKind.Frame && recipe.Motif.Length > 0)
                Assert.True(Canvas.Fonts[Typeface.Pictograms].Glyph(recipe.Sign) > 0, name);
        }

        Assert.Equal("sp_frame_epic_king", sprites.GetFrameSprite("Epic", isKingSprite: true).Name);
        Assert.Equal("sp_frame_common", sprites.GetAvatarFrame("").Name);
        Assert.Equal("ico_ability_default", sprites.GetAbilitySprite("no_such_skill").Name);
        // Numbers out of range, here -7 and 999, fall back to the first avatar.
        Assert.Equal("avatar_0", Show(new AvatarFrame { Of = () => (-7, 999, true) }).Face.Sprite!.Name);
        // Both spellings share one entry, so the second and third lookups don't warn again.
        Assert.Same(sprites.GetSprite("Nothing"), sprites.GetSprite("nothing"));
        Assert.Equal(["Sprite nothing doesn't cache yet!"], warnings);
    }

    [Theory]
    [InlineData(false, 0, 0)]
    [InlineData(false, 1e6f, 999)]
    [InlineData(true, -100, 999)]
    public void A_long_list_has_few_items_and_shows_the_right_ones(bool isEndless, float position, int seenIndex)
    {
        var list = Show(new UIWrapScrollRect(item => new Label(() => $"{item.DataIndex}"))
        {
            Width = 300, Height = 500, totalItem = 1000, maxPerLine = 3, IsEndless = isEndless,
        });

        Wait(0.1);
        // The far position is capped at the limit, while the endless list may go to -100, above
        // its first line, where the last item must appear.
        list.Position = new Vector2(0, Math.Min(position, list.Limit.Y));
        Wait(0.1);

        var items = list.Children.OfType<UIWrapScrollRectItem>().ToList();
        // At 3 items a line this allows five to seven lines, however many the 1000 items would
        // fill.
        Assert.InRange(items.Count, 15, 21);
        Assert.Single(items, item => item.IsShown && item.DataIndex == seenIndex && Display.RectOf(item).Touches(Display.RectOf(list)));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 5.2)]
    public void A_toggle_with_a_condition_decides_when_its_request_is_back_or_its_time_is_up(bool isAnswered, double seconds)
    {
        bool isBack = false;
        int refusals = 0;
        // Both conditions read isBack, so the test plays the server by setting it after the press.
        var toggle = Show(new ToggleCondition
        {
            Name = "Tab", Width = 100, Height = 100,
            isCondition = _ => isBack, IsWaitForCompletedCondition = () => isBack, callback = _ => refusals++,
        });

        Press("Tab");
        Assert.True(Root.onLoading);
        isBack = isAnswered;
        Wait(seconds);

        // An answer switches the toggle on without the callback. With no answer for 5.2 seconds it
        // stays off and calls back once. The loading cover is gone either way.
        Assert.Equal((isAnswered, isAnswered ? 0 : 1, false), (toggle.IsOn, refusals, Root.onLoading));
    }

    [Fact]
    public void A_sequence_goes_on_from_step_to_step_and_hiding_puts_its_element_back()
    {
        var sequence = new MyTweenSequence(
            new(TweenType.LocalPosition, new(100, 0), 1),
            new(TweenType.ScaleX, new(2, 0), 1, AddType.Join),
            new(TweenType.LocalPosition, new(100, 50), 1)) { playOnEnable = true };
        var element = Show(new Element { Offset = new(10, 0), Habits = { sequence } });

        // The joined scale runs alongside the first move, so both are complete after one second
        // and the second move is halfway. X is 100 and not 110: the target is a place, not a
        // distance from the start at 10.
        Wait(1.5);
        Assert.Equal((100, new Vector2(2, 1)), (element.Offset.X, element.Scale));
        Assert.InRange(element.Offset.Y, 1, 49);

        element.Visible = false;
        Wait(1);
        Assert.Equal((new Vector2(10, 0), Vector2.One), (element.Offset, element.Scale));
    }

    [Fact]
    public void A_move_can_be_rewound_but_only_once()
    {
        int finished = 0;
        // The factor of 2 turns the target of 50 into 100.
        var move = new MyTweenPosition { to = new(50, 0), multiper = 2, playOnAwake = true, onFinish = () => finished++ };
        var element = Show(new Element { Habits = { move } });
        Wait(0.5);
        Assert.Equal(100, element.Offset.X);

        for (int i = 0; i < 2; i++)
        {
            move.Rewind();
            Wait(0.5);
        }

        // The second Rewind does nothing, so onFinish has run once for the way there and once for
        // the way back.
        Assert.Equal((0, 2), (element.Offset.X, finished));
    }

    [Fact]
    public void An_element_listens_until_its_scene_ends_and_hears_what_was_held_for_it()
    {
        var knock = new MessageType<int>("Knock");
        // Counted before the element listens, so the final count shows whether the scene change
        // removed its listener.
        int heard = 0, listeners = World.Bus.ListenerCount;
        Root.SomeInitMessages.Add(this, UIRecipientName.MenuScrollController, knock, 1);
        Root.SomeInitMessages.Add(this, UIRecipientName.DailyTournamentComp, knock, 2);
        Show(new Element()).Listen(knock, number => heard += number);
        Wait(0.1);

        // The second delivery finds nothing left, and the 2 held for the other recipient isn't
        // delivered, so the sum stays 1.
        Root.SomeInitMessages.Deliver(UIRecipientName.MenuScrollController);
        Root.SomeInitMessages.Deliver(UIRecipientName.MenuScrollController);
        World.Scenes.Load(SceneName.Main_Menu);
        Wait(0.1);

        Assert.Equal((1, listeners), (heard, World.Bus.ListenerCount));
    }
}
