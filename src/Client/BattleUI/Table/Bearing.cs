using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// How a piece carries itself for the player's eye: it looks at him until the fight is called, and then wears the colour of its side; it
/// fits its place on the bench, makes room in a crowd, springs up when it is new, drops in when it is an opponent's, and hops home from
/// a fight. Only the view is touched; the rules know nothing of it.
/// </summary>
public sealed class Bearing(AIController piece) : Component, IUpdate
{
    /// <summary>Of a figurine in the world, on a cell of a quiet board and in the hand.</summary>
    public const float OnBoard = 1.9f;

    /// <summary>From so far above an opponent's army comes, and there it goes.</summary>
    public const float DropHeight = 9;

    private const float OnBench = 1.65f, WidestOnBench = 1.75f, TallestOnBench = 2.05f, SmallestOnBench = 1.3f;

    // At their full size twenty figurines hide each other, and the rings that tell whose they are.
    private const float InCrowd = 1.5f, Few = 4, Crowd = 18;
    private const float TowardsPlayer = 180;
    private const float SecondsToDrop = 0.25f, SecondsBetweenDrops = 0.04f;

    // Above the eye.
    private const float OutOfSight = 200;

    private FigurineView? body;
    private Spring size;
    private float attention = 1;
    private float untilLanding;
    private bool isFighting;
    private Homecoming? homecoming;

    public FigurineView? Body => body.Exists() && body.Object.Parent == Object && body.Object.Active
        ? body
        : body = Object.GetInChildren<FigurineView>();

    private bool IsArriving => piece is { Object.Tag: GameTag.Enemy, gameManager.IsReadyPhase: true };

    public void Update()
    {
        if (Body is not { Model: { } model } view)
            return;

        var seat = piece.gameManager;
        bool isOnBench = piece.indexPlace != AIController.NotOnBench;
        bool isAtEase = piece.Object.Tag != GameTag.Enemy && (isOnBench || !seat.IsBoardBusy);
        float fitting = Math.Max(SmallestOnBench, view.ScaleFor(TallestOnBench));
        float wanted = isOnBench ? Math.Min(Math.Min(OnBench, WidestOnBench / (float)model.Recipe.Size), fitting) : SizeOn(seat);
        float seconds = World.Clock.RealDeltaTime;

        attention = Ease.Towards(attention, isAtEase ? 1 : 0, halfLife: 0.07f, seconds);
        size.Step(wanted, seconds, stiffness: 380);

        // Against the size that the rules give to this place, so that what a skill adds to it stays.
        view.Size = size.Value / view.Get<ChessModelTransformInformation>()!.GetLocalScale(
            isOnBench ? ChessModelTransformInformation.ScaleMode.BENCH : ChessModelTransformInformation.ScaleMode.BOARD);
        view.Lift = homecoming is { IsOnItsWay: true } ? OutOfSight : Drop(World.Clock.DeltaTime);
        isFighting = seat.IsBoardBusy && !isOnBench && !piece.Character.IsDied;
        view.Look = view.Look with { Livery = SideRings.LiveryOf(piece.Object.Tag, isOnBench ? 0 : 1 - attention) };
        view.Turn = attention < 0.001f ? 0 : attention * MathF.IEEERemainder(TowardsPlayer - Transform.Yaw, 360);
    }

    /// <summary>Of a figurine on this seat's board as it is now.</summary>
    internal static float SizeOn(QMGameManager seat) =>
        float.Lerp(OnBoard, InCrowd, Math.Clamp((seat.piecesManager.listChessOnBoard.Count - Few) / (Crowd - Few), 0, 1));

    protected override void OnEnabled()
    {
        size = new Spring(homecoming is null ? 0.6f : SizeOn(piece.gameManager));
        untilLanding = float.NaN;
        Update(); // or its first picture would show it as the rules have it
    }

    protected override void OnDisabled()
    {
        // The fight is over, and the board is being cleared. An opponent's piece is destroyed by that, and its body with it.
        homecoming = isFighting && !piece.gameManager.IsBoardBusy && body is not null ? Homecoming.Begin(piece, body) : null;
        isFighting = false;
    }

    /// <summary>How high it still is.</summary>
    private float Drop(float seconds)
    {
        if (untilLanding == 0)
            return 0;

        if (float.IsNaN(untilLanding))
            untilLanding = IsArriving ? SecondsToDrop + SecondsBetweenDrops * Turn() : 0;
        else if ((untilLanding = Math.Max(0, untilLanding - seconds)) == 0)
            Land();

        float left = untilLanding / SecondsToDrop;
        return left > 1 ? OutOfSight : DropHeight * left * (2 - left);

        int Turn() => piece.gameManager.piecesManager.listChessOnBoard.TakeWhile(other => other != piece)
            .Count(static other => other.Exists() && other.Object.Tag == GameTag.Enemy);
    }

    private void Land()
    {
        piece.SpawnFxJumpDown(Transform.Position);
        World.Sounds.Play3D("SFX_Piece_Down", Transform.Position);
    }
}
