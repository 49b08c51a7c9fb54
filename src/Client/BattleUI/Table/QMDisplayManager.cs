/*
 * Puts a row of stars above the head of each upgraded piece on the board being shown. AddNewAIStar
 * and RemoveAI keep the list of entries. Update drops those whose piece is gone, then collects the
 * faces, which Sidestep needs, and only then fills the list of shown rows. Draw and ClearOfStars
 * read that list alone, so both work with the places of the last Update.
 */
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>The stars over merged pieces, shown while their owner arranges them. In a fight the bars tell the star.</summary>
public sealed class QMDisplayManager : Element
{
    private const float StarSize = 25, StarStep = 21, FaceRadius = 26, LongestSidestep = 30, SecondsToPop = 0.3f;

    internal static readonly TextStyle Gold = new()
    {
        Size = StarSize, Outline = 4, Color = Theme.GoldLight, LowerColor = Theme.GoldDeep, OutlineColor = Theme.GoldRim,
    };

    internal static readonly TextStyle Silver = Gold with { Color = Color.White, LowerColor = Theme.Faint, OutlineColor = Theme.Night };

    private readonly MainGameUI screen;
    private readonly List<(AIController Piece, double From)> MappingAIWithStar = [];
    private readonly List<(AIController Piece, Vector2 Point)> faces = [];
    private readonly List<(Rect Place, int Stars, float Age)> shown = [];

    public QMDisplayManager(MainGameUI screen)
    {
        this.screen = screen;
        Width = Height = Length.Fill;
    }

    /// <summary>The pieces whose stars can be seen now.</summary>
    public IEnumerable<AIController> Starred => MappingAIWithStar.Where(IsSeen).Select(bubble => bubble.Piece);

    public void AddNewAIStar(AIController piece, float delay)
    {
        // A piece has one entry at most, so adding it again does not restart its stars. The delay
        // becomes a moment on the clock of the piece's own world, the same clock that IsSeen and
        // the age are measured by.
        if (piece.Exists() && piece.Home.Star >= 2 && !MappingAIWithStar.Exists(bubble => bubble.Piece == piece))
            MappingAIWithStar.Add((piece, piece.World.Clock.Time + delay));
    }

    public void RemoveAI(AIController piece) => MappingAIWithStar.RemoveAll(bubble => bubble.Piece == piece);

    /// <summary>The nearest place above this one that covers no stars.</summary>
    internal Rect ClearOfStars(Rect place)
    {
        // Each pass lifts the place to just above the row it touches, so Y only shrinks until no
        // row is in the way. For a row at Y 100 and a place 40 high, Y becomes 59 and the lower
        // edge 99.
        while (shown.FindIndex(bubble => bubble.Place.Touches(place)) is >= 0 and var index)
            place = place with { Y = shown[index].Place.Y - place.Height - 1 };

        return place;
    }

    protected override void Update(float seconds)
    {
        MappingAIWithStar.RemoveAll(static bubble => !bubble.Piece.Exists());
        FindFaces();
        shown.Clear();

        foreach (var bubble in MappingAIWithStar)
        {
            var (piece, from) = bubble;

            if (!IsSeen(bubble) || PointOf(piece, shareOfHeight: 1) is not { } head)
                continue;

            // Neighbouring stars overlap by 4, as the step is 21 and the size 25: three stars are
            // 25 + 2 * 21 = 67 wide.
            float width = StarSize + (piece.Home.Star - 1) * StarStep;
            var place = new Rect(head.X - width / 2, head.Y - StarSize + 12, width, StarSize);
            shown.Add((place with { X = place.X + Sidestep(piece, place) }, piece.Home.Star, (float)(piece.World.Clock.Time - from)));
        }
    }

    protected override void Draw(Painter painter)
    {
        foreach (var (place, stars, age) in shown)
        {
            // Star i starts 0.09 seconds after the one before it: the third begins at age 0.18 and
            // is fully grown at 0.48.
            for (int i = 0; i < stars; i++)
            {
                // New ones spring up one after another.
                float grown = Ease.OutBack(Math.Clamp(age / SecondsToPop - i * 0.3f, 0, 1));
                var middle = place.From + new Vector2(StarSize / 2 + i * StarStep, StarSize / 2);
                // Scaling comes before moving, so that a star grows about its own middle. The
                // lower bound keeps the scale above zero and the matrix invertible.
                var before = painter.Enter(Matrix3x2.CreateScale(Math.Max(grown, 0.01f)) * Matrix3x2.CreateTranslation(middle), 1, 0);
                painter.Pictogram(default, Signs.Star, stars == 2 ? Silver : Gold);
                painter.Leave(before);
            }
        }
    }

    /// <summary>
    /// Share 0 is the piece's position, 1 the point above its head. A piece without a body gives
    /// null, and callers skip it.
    /// </summary>
    private static Vector2? PointOf(AIController piece, float shareOfHeight) => piece.Get<Bearing>()?.Body is { } body
        ? piece.World.Display.PointOf(Vector3.Lerp(body.Transform.Position, body.AboveHead, shareOfHeight))
        : null;

    private void FindFaces()
    {
        faces.Clear();

        if (screen.ShownSeat.IsBoardBusy)
            return;

        foreach (var piece in screen.ShownSeat.piecesManager.listChessOnBoard)
        {
            if (piece.Exists() && PointOf(piece, shareOfHeight: 0.55f) is { } face)
                faces.Add((piece, face));
        }
    }

    // Over a head is also before the row behind, whose pieces stand half a cell aside: there is room between their faces.
    private float Sidestep(AIController piece, Rect place)
    {
        float way = 0;

        foreach (var (other, face) in faces)
        {
            // How deep the row reaches into the square around a face, on each axis; both must be
            // positive to count. A row 46 wide whose centre is 10 right of and 30 above a face
            // overlaps by 39 and 8.5, and is pushed right by min(39, 25.5) = 25.5. Taking three
            // times the height lets the push grow from zero as a row comes down on a face, instead
            // of jumping.
            var overlap = place.Size / 2 + new Vector2(FaceRadius) - Vector2.Abs(place.Center - face);

            if (other != piece && overlap is { X: > 0, Y: > 0 })
                way += Math.Sign(place.Center.X - face.X) * Math.Min(overlap.X, 3 * overlap.Y);
        }

        return Math.Clamp(way, -LongestSidestep, LongestSidestep);
    }

    /// <summary>
    /// The last condition also keeps the age that Update computes from being negative.
    /// </summary>
    private bool IsSeen((AIController Piece, double From) bubble) =>
        bubble.Piece.Exists() && bubble.Piece.IsActive && bubble.Piece.gameManager == screen.ShownSeat
        && !screen.ShownSeat.IsBoardBusy && bubble.Piece.World.Clock.Time >= bubble.From;
}
