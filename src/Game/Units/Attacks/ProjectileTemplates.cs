using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>
/// The shots of normal attacks and at kings. How they fly decides fights, so every program has them; what they look
/// like is the client's business (<see cref="Presentation.ProjectileLoaded"/>).
/// </summary>
public static class ProjectileTemplates
{
    public const string Default = "DefaultProjectile";

    // Long enough for the longest way over a board.
    private const float FlightSeconds = 4;

    private static readonly Dictionary<string, Func<BaseProjectile>> templates = new()
    {
        [Default] = static () => new BoltProjectile(),
        ["ArrowShot"] = static () => new ArrowProjectile(),
        ["BoltShot"] = static () => new BoltProjectile(),
        ["PebbleShot"] = static () => new BoltProjectile(),
        ["BoneShot"] = static () => new ArrowProjectile(),
        ["CorkShot"] = static () => new RocketProjectile { delayDestroyTime = 0.3f },
        ["CardShot"] = static () => new ArrowProjectile(),
        ["CoinShot"] = static () => new BoltProjectile(),
        ["LeafShot"] = static () => new OrbProjectile(),
        ["FireShot"] = static () => new OrbProjectile(),
        ["InkShot"] = static () => new OrbProjectile(),
        ["MurkShot"] = static () => new OrbProjectile(),
        ["SoupShot"] = static () => new OrbProjectile(),
        ["BubbleShot"] = static () => new OrbProjectile(),
        ["MoonShot"] = static () => new OrbProjectile(),
        ["SunShot"] = static () => new OrbProjectile(),
        [QM_POOL.TO_KING_PROJECTILE] = static () => new ToKingProjectile(),
        [QM_POOL.TO_KING_PROJECTILE_VIP] = static () => new ToKingProjectile(),
    };

    public static IReadOnlyCollection<string> Names => templates.Keys;

    /// <summary>Makes the templates known to the main pool of a world, as far as it has none of their names.</summary>
    public static void Register(World world)
    {
        var pool = world.Pools[QM_POOL.KEY];

        foreach (var (name, make) in templates)
        {
            if (!pool.Knows(name))
                pool.Register(name, () => Build(world, name, make()));
        }
    }

    private static SceneObject Build(World world, string name, BaseProjectile projectile)
    {
        projectile.timeDestroy = FlightSeconds;
        var shot = new SceneObject(world, name);
        shot.Add(projectile);
        world.Get<Presentation>().ProjectileLoaded(projectile);
        return shot;
    }
}
