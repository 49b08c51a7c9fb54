/*
 * Lets a Pupil play the tutorial and stops him wherever there is something to picture. The first
 * station creates him and the later ones drive him on, so the stations have to stand in the order
 * in which the tutorial brings its lines and dialogs. At stops at a spoken line, Dialog at an
 * opened dialog, and the last station lets him learn to the end.
 */
using Quellmark.Client.Tutorial;
using Quellmark.Game;
using Quellmark.Harness;

namespace Quellmark.Tour;

/// <summary>A newcomer's first five minutes, one picture for everything that he is told.</summary>
public sealed class TutorialRoute : Route
{
    private Pupil pupil = null!;

    public override IReadOnlyList<Station> Stations =>
    [
        new("welcome", () =>
        {
            pupil = new Pupil(Player = Venue.Newcomer("Ada"));
            pupil.LearnUpTo(0);
        }),
        new("way-out", () => Player.Press("EndTutorial")),
        At("tea", "HELLO_TEA"), At("goal", "GOAL"),
        At("buy", "BUY_FIRST"), At("buy-second", "BUY_SECOND"), At("buy-third", "BUY_THIRD"), At("merge", "MERGE"),
        At("buy-knight", "BUY_TORTOISE"), At("buy-human", "BUY_WOODCUTTER"),
        At("drag", "DRAG_FIRST"), At("drag-second", "DRAG_SECOND"), At("drag-third", "DRAG_THIRD"),
        At("synergy", "SYNERGY"), At("synergy-seen", "SYNERGY_SEEN"), At("first-fight", "FIGHT_FIRST"), At("watch", "WATCH"),
        At("won", "WON"), At("stakes", "STAKES"), At("reroll", "REROLL"), At("copy", "COPY_FIRST"), At("copy-second", "COPY_SECOND"),
        At("sell", "SELL"), At("second-fight", "FIGHT_SECOND"), At("watch-again", "WATCH_AGAIN"),
        At("level", "LEVEL"), At("room", "LEVEL_SEEN"), At("own-choice", "OWN_CHOICE"),
        At("remind-buy", "REMIND_BUY"), At("remind-drag", "REMIND_DRAG"), At("third-fight", "FIGHT_EARLY"),
        At("interest", "INTEREST"), At("copies", "COPIES"), At("fourth-fight", "FIGHT_FOURTH"),
        At("final", "FINAL"), At("humans", "HUMANS"), At("last-fight", "FIGHT_LAST"), At("victory", "VICTORY"),
        Dialog("result", UIDialogName.ResultDialog) with { Settles = 4 },
        At("chest", "CHEST"), Dialog("opening", UIDialogName.PopupOpenChest),
        At("name", "NAME"), Dialog("name-dialog", UIDialogName.PopupChangeName),
        new("through", () => pupil.Learn()) { Settles = 1.5 },
    ];

    /// <summary>
    /// Builds a station for one line of the tutorial: "tea" with HELLO_TEA plays on until the
    /// screen has the translation of "Tutorial/TUT_HELLO_TEA". It waits by itself, hence no
    /// settling afterwards.
    /// </summary>
    private Station At(string name, string line) => new(name, () =>
    {
        pupil.LearnUntil(() => Player.Texts.Contains(Player.World.Terms.Translate($"Tutorial/TUT_{line}")), line);
        Player.Wait(0.7);

        // Looked for only after the wait, when things have had time to slide to their places; the
        // first flaw ends the route.
        if (pupil.Flaws().FirstOrDefault() is { } flaw)
            throw new StuckException(flaw);
    }) { Settles = 0 };

    /// <summary>
    /// The dialog is looked for under its enum name, such as "PopupOpenChest", so the two have to
    /// agree.
    /// </summary>
    private Station Dialog(string name, UIDialogName dialog) => new(name, () => pupil.LearnUntil(() => Player.Sees($"{dialog}"), name));
}
