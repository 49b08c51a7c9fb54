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
        public bool Forces => id < EnumTutorialHighlighter.FrameNoForce;

        public bool Drags => id is EnumTutorialHighlighter.HandDrag or EnumTutorialHighlighter.FrameHandDrag or EnumTutorialHighlighter.HandDragNoForce;

        public bool HasBorder => id is EnumTutorialHighlighter.Frame or EnumTutorialHighlighter.FrameHandDrag or EnumTutorialHighlighter.FrameHandTap
            or EnumTutorialHighlighter.FrameNoForce or EnumTutorialHighlighter.FrameHandTapNoForce;

        internal TutorialUIHighlighter Build() => id switch
        {
            _ when id.Drags => new TutorialUIHighlighterSpecialSpine(id),
            EnumTutorialHighlighter.FrameNoBorder => new TutorialUIHighlighter(id),
            EnumTutorialHighlighter.Frame or EnumTutorialHighlighter.FrameNoForce => new TutorialUIHighlighterAnimator(id),
            _ when id.HasBorder => new TutorialUIHighlighterSpineAnimator(id),
            _ => new TutorialUIHighlighterSpine(id),
        };
    }
}
