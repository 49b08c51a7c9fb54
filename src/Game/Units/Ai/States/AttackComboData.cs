using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>
/// Strikes in rows of three, each blow where its clip says. The clips are played for the eye; their times are kept
/// here, so that the blows fall without a window, too.
/// </summary>
public sealed class AttackComboData : Component, IUpdate
{
    private const int None = -1;
    private const float HitTime = 0.5f;
    private const float NextInputTime = 0.71f;
    private const float IdleTime = 0.72f;

    private static readonly string[] clips = ["NormalAttack1", "NormalAttack2", "SuperAttack"];

    private readonly Queue<int> inputs = [];
    private int processingInput = None;
    private bool hasHit;
    private float time;

    /// <summary>Nothing is being played, and nothing waits.</summary>
    public bool IsIdle => processingInput == None && inputs.Count == 0;

    /// <summary>Replaces what waits by other blows, by the numbers of their clips.</summary>
    public void AddToInputQueue(params ReadOnlySpan<int> blows)
    {
        inputs.Clear();

        foreach (int blow in blows)
            inputs.Enqueue(blow);
    }

    public void ClearInputQueue() => inputs.Clear();

    void IUpdate.Update()
    {
        if (processingInput == None)
        {
            StartNextInput();
            return;
        }

        time += World.Clock.DeltaTime;

        if (!hasHit && time >= HitTime)
        {
            hasHit = true;
            Get<BaseController>()?.DeliverAttack();
        }

        if (time >= NextInputTime && inputs.Count > 0)
            StartNextInput();
        else if (time >= IdleTime)
            Stop();
    }

    protected override void Created() => Stop();

    private void Stop()
    {
        processingInput = None;
        World.Get<Presentation>().PlayClip(Object, "Idle", fadeSeconds: 0.1f);
    }

    private void StartNextInput()
    {
        if (!inputs.TryDequeue(out int next))
            return;

        processingInput = next;
        hasHit = false;
        time = 0;
        Get<BaseController>()?.DoAnAttack();
        World.Get<Presentation>().PlayClip(Object, clips[next], fadeSeconds: next == 0 ? 0.1f : 0);
    }
}
