using System.Numerics;
using Quellmark.Client.Graphics.Interface;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>The stars over merged pieces, shown while their owner arranges them. In a fight the bars tell the star.</summary>
public sealed class QMDisplayManager : Element
{
    private const float StarSize = 26;

    // By then the stars of the merge itself have faded.
    private const float LongestDelay = 1.2f;

    private static readonly TextStyle gold = new()
    {
        Size = StarSize, Outline = 2.5f, Color = Theme.GoldLight, LowerColor = Theme.GoldDeep, OutlineColor = Theme.GoldRim,
    };

    private static readonly TextStyle silver = gold with { Color = Color.White, LowerColor = Theme.Faint, OutlineColor = Theme.Dusk };

    private readonly MainGameUI screen;
    private readonly List<(AIController Piece, double From)> MappingAIWithStar = [];

    public QMDisplayManager(MainGameUI screen)
    {
        this.screen = screen;
        Width = Height = Length.Fill;
    }

    /// <summary>The pieces whose stars can be seen now.</summary>
    public IEnumerable<AIController> Starred => MappingAIWithStar.Where(IsSeen).Select(bubble => bubble.Piece);

    public void AddNewAIStar(AIController piece, float delay)
    {
        if (piece.Exists() && piece.Home.Star >= 2 && !MappingAIWithStar.Exists(bubble => bubble.Piece == piece))
            MappingAIWithStar.Add((piece, piece.World.Clock.Time + Math.Min(delay, LongestDelay)));
    }

    public void RemoveAI(AIController piece) => MappingAIWithStar.RemoveAll(bubble => bubble.Piece == piece);

    protected override void Update(float seconds) => MappingAIWithStar.RemoveAll(static bubble => !bubble.Piece.Exists());

    protected override void Draw(Painter painter)
    {
        foreach (var piece in Starred)
        {
            if (piece.Get<Bearing>()?.Body is not { } body || piece.World.Display.PointOf(body.AboveHead) is not { } head)
                continue;

            int stars = piece.Home.Star;

            for (int i = 0; i < stars; i++)
            {
                var corner = head + new Vector2((i - stars / 2f) * StarSize, -StarSize + 10);
                painter.Pictogram(new Rect(corner, new Vector2(StarSize)), Signs.Star, stars == 2 ? silver : gold);
            }
        }
    }

    private bool IsSeen((AIController Piece, double From) bubble) =>
        bubble.Piece.Exists() && bubble.Piece.IsActive && bubble.Piece.gameManager == screen.ShownSeat
        && (!screen.ShownSeat.IsBoardBusy || bubble.Piece.indexPlace != AIController.NotOnBench)
        && bubble.Piece.World.Clock.Time >= bubble.From;
}
