using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Game.Units.Projectiles;

/// <summary>
/// No attack or skill flies by these at present. Makes trajectories by their names, and keeps those that were given back.
/// A name is that of a class, or two with a dot between them: "FollowTrajectory.LinearTrajectory" follows a target along a straight line.
/// </summary>
public sealed class TrajectoryManager
{
    // A trajectory from the shelf starts with this duration, whatever was asked for; those who use them know.
    private const float ReusedDuration = 5;

    private static readonly Dictionary<string, Func<IProjectilePath>> paths = new()
    {
        [nameof(Trajectory)] = static () => new Trajectory(),
        [nameof(LinearTrajectory)] = static () => new LinearTrajectory(),
        [nameof(CurveTrajectory)] = static () => new CurveTrajectory(),
        [nameof(RunARoundTrajectory)] = static () => new RunARoundTrajectory(),
    };

    private static readonly Dictionary<string, Func<IProjectilePath, TrajectoryDecorade>> decorators = new()
    {
        [nameof(TrajectoryDecorade)] = static inner => new TrajectoryDecorade(inner),
        [nameof(FollowTrajectory)] = static inner => new FollowTrajectory(inner),
        [nameof(MoveToWardTrajectory)] = static inner => new MoveToWardTrajectory(inner),
        [nameof(LookAtTrajectory)] = static inner => new LookAtTrajectory(inner),
    };

    private readonly SortedDictionary<string, Queue<IProjectilePath>> TrajectoryFactory = new(StringComparer.Ordinal);

    public static TrajectoryManager Instance => World.Current.Get<TrajectoryManager>();

    /// <summary>A trajectory that is ready to run; none, and a line in the log, for a name that means nothing.</summary>
    public IProjectilePath? Create(
        string name, Vector3 origin, Vector3 targetPosition, SceneObject? owner, SceneObject? target, float timeToFinish)
    {
        if (FindInPool(name) is { } used)
        {
            SetUp(used, ReusedDuration);
            return used;
        }

        string[] parts = name.Split('.', StringSplitOptions.TrimEntries);
        var made = parts switch
        {
            [var path] => Make(path),
            [var decorator, var path] when decorators.TryGetValue(decorator, out var decorate) && Make(path) is { } inner =>
                decorate(inner),
            _ => null,
        };

        if (made is null)
        {
            World.Current.Log.Error($"There is no trajectory {name}");
            return null;
        }

        SetUp(made, timeToFinish);

        if (made is FollowTrajectory follow && parts.Length == 2)
            follow.MovementSpeed = FollowTrajectory.DefaultSpeed;

        if (made is LookAtTrajectory look)
            look.BeFollowed = target;

        return made;

        void SetUp(IProjectilePath path, float duration)
        {
            path.SetUp(owner, target, duration);
            path.SetUp(origin, targetPosition, duration);
        }
    }

    /// <summary>Keeps a trajectory for the next one who asks for its name.</summary>
    public void Return(string name, IProjectilePath path)
    {
        if (!TrajectoryFactory.TryGetValue(name, out var shelf))
            TrajectoryFactory[name] = shelf = [];

        shelf.Enqueue(path);
    }

    public IProjectilePath? FindInPool(string name) =>
        TrajectoryFactory.TryGetValue(name, out var shelf) && shelf.TryDequeue(out var path) ? path : null;

    // A decorator alone runs along a straight line.
    private static IProjectilePath? Make(string name) =>
        paths.TryGetValue(name, out var path) ? path()
        : decorators.TryGetValue(name, out var decorate) ? decorate(new LinearTrajectory())
        : null;
}
