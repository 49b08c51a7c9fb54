/*
 * Watches the own seat's LastLoss and tells each new one once. Update notices a new object, clears
 * away the previous note and starts Tell, which waits until nobody is under fire, then builds the
 * note and lets it fade. NewsDesk reads IsTelling to hold back its waiting note meanwhile.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Match;

namespace Quellmark.Client.BattleUI;

/// <summary>After a fight that has cost hit points, shows for a while who took how many.</summary>
public sealed class LossNote : Element
{
    private const float Seconds = 6;
    private const float WidestShares = 790;

    private readonly Viewpoint view;
    private readonly Func<bool> hasRoom;
    private RoundLoss? told;

    /// <param name="hasRoom">Without it only the sum is told: the rest would lie on the player's own pieces.</param>
    public LossNote(Viewpoint view, Func<bool> hasRoom)
    {
        (this.view, this.hasRoom) = (view, hasRoom);
        IgnoresPointer = true;
        // A loss that is already there when the note is made counts as told, so only later ones
        // appear.
        told = view.Own.LastLoss;
    }

    /// <summary>
    /// True only with exactly one visible child; while Tell still waits there is none, so this is
    /// false.
    /// </summary>
    public bool IsTelling => Children is [{ Visible: true }];

    protected override void Update(float seconds)
    {
        // Compared by reference, so two fights that cost the same are both told if each has its
        // own object.
        if (view.Own.LastLoss is not { } loss || ReferenceEquals(loss, told))
            return;

        told = loss;
        // An earlier Tell may still be waiting; left running, it would add its old note beside the
        // new one.
        StopRoutines();
        Children.Clear();
        StartRoutine(Tell(loss));
    }

    private static Element Share(Element face, int hitPoints) => new()
    {
        Width = Length.Fill,
        Height = 100,
        Children =
        {
            face,
            new Label($"{hitPoints}") { Style = Theme.Number with { Size = 40 }, Color = Theme.Enemy, At = Anchor.BottomRight },
        },
    };

    private IEnumerator<Wait> Tell(RoundLoss loss)
    {
        // It would lie over those who shoot.
        yield return Wait.Until(() => !view.IsUnderFire);
        // The condition is a function, so the shares can come and go with the room while the note
        // is up.
        var shares = new Row { Gap = 4, VisibleWhen = () => !loss.IsDraw && hasRoom() };
        shares.Add(Share(new Image($"ava_king_{view.Own.kingManager?.kingRecordEnemy?.id ?? 0}") { Radius = 24, Margin = 6 }, loss.ByKing));

        // The king's share and each survivor count 100 towards the width: with four survivors it
        // is 500, with seven the 800 are cut to 790.
        foreach (var (unit, hitPoints) in loss.Survivors)
            shares.Add(Share(new Image(Explanations.PortraitOf(unit)), hitPoints));

        // A whole army with its guests has to squeeze.
        shares.Width = Math.Min(shares.Children.Count * 100, WidestShares);

        var note = new Column
        {
            Name = "LossNote",
            Box = Theme.Note(Theme.Danger) with { Radius = 36 },
            Margin = new Edges(0, 6),
            Padding = new Edges(22, 14),
            Gap = 2,
            Align = Anchor.Top,
            VisibleWhen = () => !view.IsViewing,
            Children =
            {
                HudLook.Line(12,
                    HudLook.Sign(Signs.Heart, 40, Theme.Bad),
                    new Label(Terms.Translate("UI_HUD_LOSS", loss.Sum)) { Style = Theme.Strong }),
                new Label(Terms.Translate(loss.IsDraw ? "UI_HUD_LOSS_DRAW" : "UI_HUD_LOSS_WHY"))
                {
                    Style = Theme.Small, VisibleWhen = hasRoom,
                },
                shares,
            },
        };

        // The fade starts after Seconds, and the hiding is set to that delay plus the fade's
        // duration, so it does not cut the fade short. Both sit on a wrapper, apart from the
        // note's own PopIn and visibility.
        var fade = new UITweenAlpha { from = 1, to = 0, delay = Seconds, playOnAwake = true };
        Add(new Element { Habits = { fade, new HideOnStart(Seconds + fade.duration) }, Children = { note } });
        note.PopIn();
    }
}
