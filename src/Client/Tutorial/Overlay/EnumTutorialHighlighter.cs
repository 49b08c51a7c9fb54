/*
 * Lists the kinds of highlighter and derives from each kind how it behaves and which class shows
 * it.
 */
using static Quellmark.Client.Tutorial.EnumTutorialHighlighter;

namespace Quellmark.Client.Tutorial;

public enum EnumTutorialHighlighter
{
    HandLeft, HandRight, Frame, FrameNoBorder, HandDrag, FrameHandDrag, FrameHandTap, FrameNoForce, FrameHandTapNoForce, HandNoForce,
    HandDragNoForce, HandNoForceRight,
}

/// <summary>What the names of the highlighters promise.</summary>
public static class HighlighterKinds
{
    extension(EnumTutorialHighlighter id)
    {
        // Rests on the order of declaration: the kinds before FrameNoForce force, it and those
        // after it do not.
        public bool Forces => id < FrameNoForce;

        public bool Drags => id is HandDrag or FrameHandDrag or HandDragNoForce;

        public bool HasBorder => id is Frame or FrameHandDrag or FrameHandTap or FrameNoForce or FrameHandTapNoForce;

        // The first match wins: FrameHandDrag has a border too, but goes to the dragging hand, and
        // only FrameHandTap and FrameHandTapNoForce are left for the HasBorder arm.
        internal TutorialUIHighlighter Build() => id switch
        {
            _ when id.Drags => new TutorialUIHighlighterSpecialSpine(id),
            FrameNoBorder => new TutorialUIHighlighter(id),
            Frame or FrameNoForce => new TutorialUIHighlighterAnimator(id),
            _ when id.HasBorder => new TutorialUIHighlighterSpineAnimator(id),
            _ => new TutorialUIHighlighterSpine(id),
        };
    }
}
