using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// How a piece carries itself for the player's eye: it looks at him until the fight is called, fits its place on the bench,
/// makes room in a crowd, and springs up when it is new. Only the view is touched; the rules know nothing of it.
/// </summary>
public sealed class Bearing(AIController piece) : Component, IUpdate
{
    /// <summary>Of a figurine in the world, on a cell of a quiet board and in the hand.</summary>
    public const float OnBoard = 1.9f;

    private const float OnBench = 1.65f, WidestOnBench = 1.75f, TallestOnBench = 2.05f;

    // At their full size twenty figurines hide each other, and the rings that tell whose they are.
    private const float InCrowd = 1.5f, Few = 4, Crowd = 18;
    private const float TowardsPlayer = 180;

    private FigurineView? body;
    private Spring size;
    private float attention = 1;

    public FigurineView? Body => body.Exists() && body.Object.Parent == Object && body.Object.Active
        ? body
        : body = Object.GetInChildren<FigurineView>();

    public void Update()
    {
        if (Body is not { Model: { } model } view)
            return;

        var seat = piece.gameManager;
        bool isOnBench = piece.indexPlace != AIController.NotOnBench;
        bool isAtEase = piece.Object.Tag != GameTag.Enemy && (isOnBench || !seat.IsBoardBusy);
        float wanted = isOnBench
            ? Math.Min(Math.Min(OnBench, WidestOnBench / (float)model.Recipe.Size), view.ScaleFor(TallestOnBench))
            : SizeAmong(seat.piecesManager.listChessOnBoard.Count);
        float seconds = World.Clock.RealDeltaTime;

        attention = Ease.Towards(attention, isAtEase ? 1 : 0, halfLife: 0.07f, seconds);
        size.Step(wanted, seconds, stiffness: 380);

        // Against the size that the rules give to this place, so that what a skill adds to it stays.
        view.Size = size.Value / view.Get<ChessModelTransformInformation>()!.GetLocalScale(
            isOnBench ? ChessModelTransformInformation.ScaleMode.BENCH : ChessModelTransformInformation.ScaleMode.BOARD);
        view.Turn = attention < 0.001f ? 0 : attention * MathF.IEEERemainder(TowardsPlayer - Transform.Yaw, 360);
    }

    protected override void OnEnabled() => size = new Spring(0.6f);

    private static float SizeAmong(int pieces) => float.Lerp(OnBoard, InCrowd, Math.Clamp((pieces - Few) / (Crowd - Few), 0, 1));
}
