/*
 * Fills an arena with figurines that play random animations without a fight behind them, to show
 * pieces, bars and battle interface together. The constructor places everything once. From then on
 * a Busy routine drives each piece on the board and bench, while Update moves the made-up match on
 * and keeps the bars over their heads. The number handed to Add settles a piece's name, stars,
 * health and rhythm, so only the states, attack variants and effects are left to chance.
 */
using System.Numerics;
using Quellmark.Client.BattleUI;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Pictures;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Gallery;

/// <summary>
/// A full board in an arena, with bars over 22 pieces that never rest, and the battle interface around it.
/// "battle/ArenaGreenBaize" names the arena.
/// </summary>
public sealed class BattlePage : Page
{
    /// <summary>
    /// Attack stands here twice, so it comes up in two of eight picks on average.
    /// </summary>
    private static readonly string[] states = ["Attack", "Attack", "Move", "Cast", "Perform", "Stun", "Victory", "Idle"];

    /// <summary>
    /// Keyed by the names in states. A state without an entry, such as Move or Stun, plays no
    /// effect.
    /// </summary>
    private static readonly Dictionary<string, string[]> effects = new()
    {
        ["Attack"] = ["HitWood", "HitMetal", "HitMagic", "HitFire", "HitSplash"],
        ["Perform"] = ["fx_fire", "fx_leaf", "fx_heal", "fx_water", "fx_holy", "fx_spark", "fx_gong", "fx_curse"],
        ["Victory"] = ["fx_coins", "UpgradeCharacter", "fx_bonk"],
    };

    private readonly MadeUpMatch match;
    private readonly Element bars = new() { Width = Length.Fill, Height = Length.Fill };
    /// <summary>
    /// Holds the pieces with a bar, which leaves out bench and kings.
    /// </summary>
    private readonly List<(FigurineView View, UnitBar Bar)> units = [];

    public BattlePage(Browser browser, World world) : base(world)
    {
        // A name without a one-star model gets no portrait instead of a broken one.
        match = new MadeUpMatch((name, framing) => FigurineModel.Find(name, 1) is null
            ? null
            : new Portrait(name, Framing: framing));
        Layer.Add(bars);
        Layer.Add(match.Hud);
        Stage.Show(ArenaBook.Find(browser.Subject));

        // The first nine stand in rows 0 to 3, the others in rows 4 to 7. The formula gives no
        // cell twice for these 18 numbers: 9 lands on (28 % 7, 4 + 1), which is (0, 5), and 10 on
        // (32 % 7, 4 + 2), which is (4, 6). Check this again when changing the count.
        for (int i = 0; i < 18; i++)
        {
            bool isEnemy = i >= 9;
            var cell = new Cell((i * 3 + i / 5) % 7, isEnemy ? 4 + i % 4 : i % 4);
            Add(i, 1.5f, isEnemy ? BoardGeometryHexagon.DIR_DOWN : BoardGeometryHexagon.DIR_UP,
                BoardGeometryHexagon.PointFromGrid(cell, Vector3.Zero));
        }

        // Numbers 5 to 8 repeat figurines from the board. The scale of 2 is what keeps Add from
        // giving them bars.
        for (int i = 0; i < 4; i++)
            Add(i + 5, 2, BoardGeometryHexagon.DIR_UP, PlacePutChess.PointOf(i));

        AddKing("Aldwin", Arena.OwnKing.Position, yaw: 160);
        AddKing("Glacinda", Arena.EnemyKing.Position, yaw: 200);
    }

    public override void Update(float seconds)
    {
        match.Update(seconds);
        foreach (var (view, bar) in units)
        {
            // Without a point on the canvas the bar stays where it last stood.
            if (Canvas.PointOf(view.AboveHead, Stage.Camera) is { } place)
                bar.StandAt(place);
        }
    }

    private void Add(int number, float scale, Quaternion rotation, Vector3 place)
    {
        var thing = new SceneObject(World, FigurineBook.Names[number % FigurineBook.Names.Count]);
        thing.Transform.Position = place;
        thing.Transform.Rotation = rotation;
        thing.Transform.Scale = new Vector3(scale);

        var view = thing.Add<FigurineView>();
        // Stars run from 1 to 3: number 5 gives 1 + 5 % 3 = 3.
        view.Model = FigurineModel.Find(thing.Name, 1 + number % 3);
        view.StartRoutine(Busy(view, number));

        if (scale > 1.5f)
            return;

        // Wounds close again, so that there is always something to see.
        float health = 400 + number * 97 % 1900;
        // Works out its values anew whenever the bar asks. The sine swings health between 10 and
        // 100 percent of its maximum in about 16 seconds, shifted by the number so that the bars
        // differ, and the third value fills once every 5 seconds.
        var bar = new UnitBar(() => new(
            health * (0.55f + 0.45f * MathF.Sin(number + (float)World.Clock.Time * 0.4f)), health, (float)World.Clock.Time * 0.2f % 1,
            1 + number % 3, IsFriend: number < 9));
        bars.Add(bar);
        units.Add((view, bar));
    }

    private void AddKing(string name, Vector3 place, float yaw)
    {
        var thing = new SceneObject(World, name);
        thing.Transform.Position = place;
        thing.Transform.Rotation = Transform.Turn(yaw);
        thing.Transform.Scale = new Vector3(Arena.KingScale);
        thing.Add<FigurineView>().Model = FigurineModel.Find(name, 1);
    }

    private IEnumerator<Wait> Busy(FigurineView view, int number)
    {
        // Spreads the starts over 0 to 1.2 seconds, so that the pieces don't all move in step.
        yield return Wait.Seconds(number % 5 * 0.3f);

        while (true)
        {
            string state = World.Random.Pick(states);
            view.Animator.SetFloat("AttackIndex", World.Random.Range(0, 3));
            view.Animator.CrossFade(state, 0.15f);

            foreach (string during in (string[])["IsAttacking", "IsMoving", "IsCastingSkill", "IsPerformingSkill", "IsStun", "IsDead"])
                view.Animator.SetBool(during, state != "Idle");

            // Lets the animation get under way before its effect appears. With the wait at the
            // end, a round takes 0.8 seconds for Attack and Perform and 1.6 for the rest.
            yield return Wait.Seconds(0.35f);

            if (effects.TryGetValue(state, out string[]? names) && EffectBook.TryFind(World.Random.Pick(names), out var effect))
                Stage.Particles.Play(effect, view.Transform.Position);

            yield return Wait.Seconds(state is "Attack" or "Perform" ? 0.45f : 1.25f);
        }
    }
}
