/*
 * Builds a small 3D scene of three steps and lays flat labels and buttons over it, all in the
 * constructor. One loop over steps makes the block, its number and, where the ranking has an
 * entry, the figurine and his plate; otherwise a question mark takes the plate's place. The same
 * side value places a step in the scene and its button on the page, which keeps the two matched.
 * ArrangeContent then moves each number over its block.
 */
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Menu;

/// <summary>The first three of a ranking on steps of gold, silver and bronze, each as the figurine whose portrait he wears.</summary>
public sealed class WinnersPodium : Element
{
    public const int Places = 3;

    private const float StageHeight = 580, Apart = 1.62f, PlateWidth = 300;

    // By place: where across it stands, how high it is, and its metal.
    private static readonly (int Side, float Height, int Metal)[] steps =
        [(0, 0.85f, 0xF2B632), (-1, 0.6f, 0xB9C4D8), (1, 0.42f, 0xC47A42)];

    /// <summary>
    /// Built once and shared by all podiums. It must stay below steps, which it reads: static
    /// fields are set in the order of the text.
    /// </summary>
    private static readonly Model[] blocks = [.. steps.Select(step => new Model(Block(step.Height, step.Metal)))];

    private readonly Diorama stage;
    private readonly List<FigurineView> winners = [];
    private readonly List<(Label Number, Vector3 Place)> numbers = [];
    private int cheering;

    /// <summary>
    /// The index in best is taken as the place, so the list must come sorted. Entries after the
    /// third are not looked at.
    /// </summary>
    public WinnersPodium(World world, IReadOnlyList<PFLeaderboardInfo> best)
    {
        (Name, Width, Height) = ("Podium", Length.Fill, StageHeight + 150);
        Add(new Element { Width = Length.Fill, Height = 500, Children = { new Sunburst(Theme.Gold, 620) } });
        Add(stage = new Diorama(world) { Width = Length.Fill, Height = StageHeight });
        stage.Stage.Camera = new Camera(new Vector3(0, 3.2f, -11), new Vector3(0, 1.34f, 0), 16);
        // The outer steps reach 1.62 + 0.79 = 2.41 to the side, within the 2.6 here; a larger
        // Apart needs a wider box.
        stage.Stage.ShadowBox = _ => (new(-2.6f, 0, -1), new(2.6f, 3, 1));

        foreach (var (index, (side, height, metal)) in steps.Index())
        {
            var foot = new Vector3(side * Apart, 0, 0);
            new SceneObject(world, "Step", stage.Root).Add(new SolidView(blocks[index]) { IsGround = true }).Transform.Position = foot;
            var number = new Label($"{index + 1}") { Style = Theme.On(metal, Theme.Heading with { Size = 84 - 14 * index }) };
            // The body of a block has its front at -0.65, so -0.7 lies just before it. On the gold
            // step the number sits at 0.85 * 0.46 = 0.391.
            numbers.Add((number, foot + new Vector3(0, height * 0.46f, -0.7f)));
            Add(number);

            if (index >= best.Count)
            {
                Add(new Vacancy(Signs.Question, 64) { Width = PlateWidth, Height = 140, At = new Anchor(0.5f + side * 0.49f, 1) });
                continue;
            }

            var winner = stage.Stand(ItemLook.SitterOf(best[index].avatarId), foot + Vector3.UnitY * height);
            winner.Transform.Scale = new Vector3(winner.ScaleFor(index == 0 ? 1.55f : 1.4f));
            winners.Add(winner);
            Add(Plate(best[index], index + 1, side));
        }

        Habits.Add(new Repeating(() => winners[cheering++ % winners.Count].Animator.PlayOnce("Victory"), period: 2.2f, firstDelay: 0.4f));
    }

    protected override void ArrangeContent()
    {
        // Goes first, since the loop reads number.Size. Half of that size is taken off to centre
        // the number on its point; without a point it is centred on zero.
        base.ArrangeContent();

        foreach (var (number, place) in numbers)
            number.Offset = (stage.PointOf(place) ?? Vector2.Zero) - number.Size / 2;
    }

    /// <summary>
    /// Stands on 0 and ends at height, where the figurine is put. For 0.85 the body spans 0 to 0.79
    /// and the slab 0.75 to 0.85, so no gap shows between them.
    /// </summary>
    private static Part Block(double height, int metal)
    {
        var paint = new Paint(metal, 0.6f);

        return Part.Of(
            Shape.Box(paint.Darker(0.15), 1.46, height - 0.06, 1.3, 0.05).At(0, height / 2 - 0.03, 0),
            Shape.Box(paint, 1.58, 0.1, 1.42, 0.04).At(0, height - 0.05, 0),
            Shape.Box(new Paint(0x9C2440, 0.2f), 1.3, 0.03, 1.16, 0.012).At(0, height, 0));
    }

    /// <summary>The whole of his step is the button that shows his card.</summary>
    private static Button Plate(PFLeaderboardInfo entry, int place, int side)
    {
        var plate = new ListRow(new Column
        {
            Width = Length.Fill,
            Gap = 2,
            Align = Anchor.Center,
            Children =
            {
                new OutsideLabel(entry.displayName) { Name = "Nickname", Style = Theme.Strong },
                new OutsideLabel(entry.clanName) { Style = Theme.Small, Visible = entry.clanName.Length > 0 },
                new Row
                {
                    Gap = 10,
                    Align = Anchor.Center,
                    Children = { new RankingIcon(entry.rank, 60), new RankPoints(() => entry.statValue, 42) },
                },
            },
        })
        {
            // The row ignores the pointer, so that a press on it is left to the button around it.
            At = Anchor.Bottom,
            Padding = new Edges(14, 10),
            IsMarked = entry.playFabId == VNPlayersManager.PlayerMe?.Id,
            IgnoresPointer = true,
        };

        return new Button
        {
            Name = $"Place{place}",
            Width = PlateWidth,
            Height = Length.Fill,
            At = new Anchor(0.5f + side * 0.49f, 0),
            Pressed = UILeaderBoardIndex.OnClickedUI(entry),
            Children = { plate },
        };
    }
}
