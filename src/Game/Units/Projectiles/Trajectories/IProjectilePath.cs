using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Game.Units.Projectiles;

/// <summary>A way from one point to another in a given time. Times are in seconds.</summary>
public interface ITrajectoryPath
{
    Vector3 OriginPosition { get; set; }

    Vector3 TargetPosition { get; set; }

    /// <summary>Where the path is after some time, if the whole takes <paramref name="duration"/>.</summary>
    Vector3 Calculate(float time, float duration);

    void Start();

    float GetProgress();

    bool IsComplete();

    IReadOnlyList<Vector3> ImpactPoints { get; }

    bool IsImpactPoint { get; }

    float CurrentTime { get; }

    float TimeToFinish { get; set; }

    /// <summary>Runs once, in the first update after the end.</summary>
    Action? CallbackWhenCompleted { get; set; }

    Vector3 CurrentPosition { get; }

    void Update(float seconds);

    void SetUp(Vector3 origin, Vector3 target, float duration);
}

/// <summary>A way that leads one object to another.</summary>
public interface IProjectilePath : ITrajectoryPath
{
    /// <summary>The object that moves.</summary>
    SceneObject? Owner { get; set; }

    SceneObject? Target { get; set; }

    void SetUp(SceneObject? owner, SceneObject? target, float duration);
}
