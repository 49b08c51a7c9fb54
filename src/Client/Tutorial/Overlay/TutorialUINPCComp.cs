/*
 * Puts a figurine, his speech bubble and a catcher of presses on one layer, which starts
 * invisible. SetNPCActive drives the coming and going: it slides and fades him, and for a
 * departure starts a timer whose end runs Leave, which hides the layer and reports to hasLeft.
 * That timer, delayHide, is shared state, since IsLeaving, the press switch and Update all depend
 * on it. SetNPCActive closes the bubble and turns presses off in either direction, so NPCStartTalk
 * and SetBtnNPCActive(true) have to follow it.
 */
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;

namespace Quellmark.Client.Tutorial;

public enum EnumTutorialNPC { TrainerConversation, TrainerGuide }

/// <summary>A figurine who slides in at the foot of the window, talks, and slides out again.</summary>
public sealed class TutorialUINPCComp : Layer
{
    /// <summary>
    /// SecondsToLeave outlasts SecondsToSlide, so with 1.5 against 0.25 he is out of sight 1.25
    /// seconds before the layer is hidden and hasLeft is called.
    /// </summary>
    private const float SecondsToLeave = 1.5f, SecondsToSlide = 0.25f, StandWidth = 1030, FigurineSize = 440, Foot = 90;

    private static readonly Vector2 offStage = new(-500, 0);
    private static readonly BoxStyle footlights = new() { Color = Theme.Night.Fade(0), LowerColor = Theme.Night };

    private readonly LiveFigurine figurine;
    private readonly Element obj_NPC, lights, stand, picture, btn_npc;
    private readonly TutorialUIDialogComp comp_dialog;
    private readonly Action hasLeft;
    private Routine? delayHide;
    private float posY;

    public TutorialUINPCComp(EnumTutorialNPC id, Action hasLeft) : base(id.ToString())
    {
        (Id, this.hasLeft, Visible) = (id, hasLeft, false);
        figurine = new LiveFigurine(id == EnumTutorialNPC.TrainerConversation ? TutorialLook.Host : TutorialLook.Helper);
        picture = new Picture(figurine)
        {
            Width = FigurineSize, Height = FigurineSize, Margin = new Edges(-60, 0, -50, 0), Pivot = Anchor.Bottom,
        };

        btn_npc = new Anywhere(
            id == EnumTutorialNPC.TrainerGuide ? EnumTutorialEvent.PlayerClickToNPCGuide : EnumTutorialEvent.PlayerClickToNPC1);

        // The hint reads btn_npc.Visible itself, so switching the presses on or off switches the
        // hint too.
        comp_dialog = new TutorialUIDialogComp(new Label(() => Terms.Translate("Tutorial/TUT_CLICK_ON"))
        {
            Style = Theme.Small with { Size = 32, Color = Theme.Gold }, At = Anchor.Right, VisibleWhen = () => btn_npc.Visible,
        });

        lights = new Element { Width = Length.Fill, Height = 900, At = Anchor.Bottom, Box = footlights };
        stand = new Row
        {
            Name = "Speaker", Width = StandWidth, At = Anchor.TopLeft, Align = Anchor.Left, Children = { picture, comp_dialog },
        };

        // IgnoresPointer keeps the figurine and the bubble from taking presses meant for btn_npc.
        obj_NPC = new Layer("Guide") { IgnoresPointer = true, Children = { lights, stand } };

        Add(btn_npc);
        Add(obj_NPC);
    }

    public EnumTutorialNPC Id { get; }

    /// <summary>Also on his way out.</summary>
    public bool IsActive => Visible;

    public bool IsLeaving => delayHide is { IsDone: false };

    public void NPCStartTalk(TutorialUIDialogData data)
    {
        comp_dialog.ShowDialog(data);
        figurine.Animator.SetTrigger("StartKingBuff");
        // Two full swings that die away: at t = 0.125 the tilt is 5 * 1 * 0.875 = 4.375, and the
        // factor 1 - t brings him upright at t = 1.
        picture.Animate(0.5f, t => picture.Rotation = 5 * MathF.Sin(t * 2 * MathF.Tau) * (1 - t));
    }

    public void SetNPCActive(bool isActive)
    {
        comp_dialog.HideDialog();

        // Sending away one who is not there starts no timer, so hasLeft is not called.
        if (!isActive && !Visible)
            return;

        // One who has only just been sent away stays where he is.
        if (!Visible)
            (picture.Offset, obj_NPC.Alpha) = (offStage, 0);

        // Without this, one called back within the 1.5 seconds would still be hidden by the old
        // timer. A second dismissal starts the wait afresh.
        Canvas!.World.Routines.Stop(delayHide);
        obj_NPC.StopMoving();
        (Visible, btn_npc.Visible) = (true, false);
        obj_NPC.FadeTo(isActive ? 1 : 0, SecondsToSlide);
        picture.MoveTo(isActive ? Vector2.Zero : offStage, SecondsToSlide).Ease(isActive ? Ease.OutBack : Ease.InBack);

        // Not his own routine: that would end when the overlay changes its layer.
        delayHide = isActive ? null : Canvas.World.Routines.Start(Wait.Seconds(SecondsToLeave).Then(Leave), Canvas);
    }

    /// <summary>One who leaves takes no more presses.</summary>
    public void SetBtnNPCActive(bool isActive) => btn_npc.Visible = isActive && !IsLeaving;

    /// <summary>
    /// A larger value stands him higher; it is applied at the next Update.
    /// </summary>
    public void SetPosYNPC(float posY) => this.posY = posY;

    // What he speaks of is neither behind him nor in the dark at his feet.
    protected override void Update(float seconds)
    {
        // Keeps the last place while he slides out, whatever closing the bubble does to topics and
        // size.
        if (IsLeaving)
            return;

        var (window, topics) = (Canvas!.Size, comp_dialog.Topics);
        var size = new Vector2(StandWidth, Math.Max(FigurineSize, stand.Size.Y));
        // A window of 1920 by 1080, posY 0 and a stand no taller than the figurine give (445,
        // 550).
        var foot = new Vector2((window.X - size.X) / 2, window.Y - Foot - posY - size.Y);

        stand.Offset = Room.Near(new Rect(foot, size), window, topics).From;
        // One topic reaching below the middle of the lights is enough to put them out; without
        // topics they stay lit.
        lights.Visible = !topics.Exists(topic => topic.Bottom > lights.Bounds.Center.Y);
    }

    private void Leave()
    {
        // Hidden first, so that hasLeft already finds IsActive false.
        Visible = false;
        hasLeft();
    }
}
