/*
 * Checks which enemy a unit chooses and how it gets there, by walking or by an assassin's leap.
 * Thinking sets up a unit that decides for itself through CharacterBTBaked; units placed with
 * arena.Unit serve as targets or as walls. A test lays out the board first, then runs the arena
 * and reads the chosen target, the cells, the messages about moves or the lost hit points. The
 * order in which units are placed matters, since it settles ties.
 */
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Tests.Buffs;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Units;

/// <summary>Whom a unit goes for, and on what way.</summary>
public sealed class DecisionTests : IDisposable
{
    private readonly Arena arena = new();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void A_unit_goes_for_the_nearest_and_among_equals_for_the_first()
    {
        var unit = Thinking(3, 0);
        // Placed first but farther off, so that order alone cannot explain the choice.
        arena.Unit(3, 6, isEnemy: true);
        var first = arena.Unit(5, 2, isEnemy: true);
        arena.Unit(1, 2, isEnemy: true);
        arena.Run(0.2f);
        Assert.Equal(first.Object, unit.Controller.target);
    }

    [Fact]
    public void Ghosts_and_walled_in_units_are_left_alone()
    {
        var unit = Thinking(0, 7);
        // The ghost would be the nearest and the corner unit the next; both have to be passed over
        // for the farther one at 6,0.
        arena.Unit(0, 5, isEnemy: true).IsGhost = true;
        arena.Unit(0, 0, isEnemy: true); // the corner, with everything around it taken

        foreach (var (x, y) in new[] { (1, 0), (0, 1), (1, 1) })
            arena.Unit(x, y);

        var open = arena.Unit(6, 0, isEnemy: true);
        arena.Run(0.2f);
        Assert.Equal(open.Object, unit.Controller.target);
    }

    [Fact]
    public void Whom_no_way_leads_to_is_left_for_the_next_one()
    {
        var unit = Thinking(0, 0);
        arena.Unit(0, 3, isEnemy: true); // behind the wall, with free cells around him

        // Fills row 2 from side to side. The enemy behind it has free neighbours, so only a search
        // for a way can rule him out.
        for (int x = 0; x < 7; x++)
            arena.Unit(x, 2);

        var near = arena.Unit(6, 0, isEnemy: true);
        arena.Run(0.2f);
        Assert.Equal(near.Object, unit.Controller.target);
    }

    [Fact]
    public void A_unit_walks_half_of_the_way_and_looks_again()
    {
        var unit = Thinking(3, 0);
        var enemy = arena.Unit(3, 6, isEnemy: true);
        var steps = new List<int>();
        // Notes the row at which each move ends, not each cell on the way.
        arena.World.Bus.ListenNow(MessageType.OnChessMoveTo, step => steps.Add(step.to.Y));
        arena.Run(8);

        // The second move takes the remaining two cells at once and ends beside the enemy in row
        // 6.
        Assert.Equal([3, 5], steps); // five cells to row 5, of which it takes three first
        Assert.True(arena.Seat.chessBoard.IsTargetInRange(unit.Object, enemy.Object, 1));
        Assert.True(enemy.totalAttr.currentHP < 600);
    }

    [Fact]
    public void An_assassin_leaps_behind_the_farthest_and_then_fights_like_others()
    {
        var assassin = Thinking(3, 0, classes: "Assassin");
        var farthest = arena.Unit(3, 6, isEnemy: true);
        var nearest = arena.Unit(3, 2, isEnemy: true);
        arena.Run(0.2f);

        Assert.Equal(farthest.Object, assassin.Controller.target);
        // The board already counts the assassin on the landing cell, one row behind the target,
        // while the body is still flying.
        Assert.Equal(7, assassin.PosY);
        arena.Run(0.2f);
        Assert.True(assassin.Transform.Position.Y > 1); // in the air

        farthest.OnTakeDamage(1000, DamageType.Pure, null, sendingDmgMessage: true);
        farthest.Controller.Die();
        // Leaves time to land and to choose again; the remaining enemy is now a target like any
        // other.
        arena.Run(3);
        Assert.Equal(nearest.Object, assassin.Controller.target);
    }

    [Fact]
    public void An_assassin_without_a_place_to_land_goes_on_foot()
    {
        var assassin = Thinking(3, 0, classes: "Assassin");
        var enemy = arena.Unit(3, 6, isEnemy: true);

        // Takes four of the cells around the enemy, the one behind him included. A hexagon has six
        // neighbours, so a walker still finds a free one.
        foreach (var (x, y) in new[] { (2, 6), (4, 6), (3, 5), (3, 7) })
            arena.Unit(x, y);

        arena.Run(8);
        Assert.True(arena.Seat.chessBoard.IsTargetInRange(assassin.Object, enemy.Object, 1));
    }

    /// <summary>
    /// The enemy stands on the next cell, so even Rooted is tested as a bar to striking, not to
    /// walking. Silenced leaves ordinary blows alone.
    /// </summary>
    [Theory]
    [InlineData("Stunned", false)]
    [InlineData("Rooted", false)]
    [InlineData("Disarmed", false)]
    [InlineData("Silenced", true)]
    public void Troubles_keep_a_unit_from_striking(string trouble, bool strikes)
    {
        var unit = Thinking(3, 3);
        var enemy = arena.Unit(3, 4, isEnemy: true, change: numbers => numbers.evasion = 0);
        Arena.Give(unit, trouble, "duration=3");
        arena.Run(2);
        Assert.Equal(strikes, enemy.totalAttr.currentHP < 600);
        // By now 6 s have passed and the trouble of 3 s is over, so the unit must have struck in
        // each case.
        arena.Run(4);
        Assert.True(enemy.totalAttr.currentHP < 600);
    }

    // A battle server empties the list of what runs every frame before every round.
    [Fact]
    public void Every_unit_thinks_once_a_frame_in_every_battle()
    {
        var (board, bench) = (Thinking(3, 3), Thinking(4, 3));
        arena.Run(0.1f);
        // Sets up the worst start of a round: nothing runs any more, and one of the two units has
        // lost its CharacterBTBaked.
        arena.World.FrameActions.Clear();
        board.Object.Get<CharacterBTBaked>()!.Destroy();
        arena.World.Bus.Post(null, MessageType.OnBattlePhase, arena.Seat.MessageFilter);
        // The repeated message must not enter a unit twice, which would make it think twice a
        // frame: two units give two actions, not four.
        arena.World.Bus.Post(null, MessageType.OnBattlePhase, arena.Seat.MessageFilter);
        Assert.Equal(2, arena.World.FrameActions.Count);
        Assert.True(bench.Object.Get<CharacterBTBaked>().Exists());
    }

    private BaseCharacter Thinking(int x, int y, string classes = "None")
    {
        var unit = arena.Unit(x, y, classes: classes);
        ((AIController)unit.Controller).characterBTBaked = unit.Object.Add<CharacterBTBaked>();
        return unit;
    }
}
