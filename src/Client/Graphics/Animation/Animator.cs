using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics.Animation;

/// <summary>
/// Moves one figurine. It is in one state at a time and plays that state's clip; others change the state directly
/// (<see cref="CrossFade"/>, <see cref="Play"/>) or by triggers, and switches tell it how long a state lasts. Names that
/// it does not know do nothing: a piece without a swing is no fault.
/// </summary>
/// <param name="figurine">Chooses the clips; without one it moves like any piece.</param>
/// <param name="phase">0 to 1: where its loops begin, so that neighbours neither breathe nor walk nor cheer in step.</param>
public sealed class Animator(Figurine? figurine = null, float phase = 0)
{
    private const float NormalFade = 0.15f;

    // What a state needs to last, how fast it goes, and which trigger leads to it.
    private static readonly Dictionary<string, State> ofPieces = new(StringComparer.Ordinal)
    {
        ["Idle"] = new("StartIdle"),
        ["Move"] = new("StartMove", WhileTrue: "IsMoving"),
        ["Attack"] = new(null, WhileTrue: "IsAttacking", Speed: static animator => animator.GetFloat("AttackSpeed")),
        ["Cast"] = new("StartCastSkill", WhileTrue: "IsCastingSkill", Speed: SpeedOfCast),
        ["ChannelingCast"] = new(null, WhileTrue: "IsCastingSkill", Speed: SpeedOfCast),
        ["Perform"] = new(null, WhileTrue: "IsPerformingSkill"),
        ["ChannelingPerform"] = new(null, WhileTrue: "IsPerformingSkill"),
        ["Stun"] = new("StartStun", WhileTrue: "IsStun"),
        ["Victory"] = new("StartVictory", WhileTrue: "IsDead"),
        ["Dead"] = new("StartDie", WhileTrue: "IsDead"),
        ["DeadToTheLeft"] = new(null, WhileTrue: "IsDead"),
    };

    // Kings cheer and sulk until somebody tells them to stop.
    private static readonly Dictionary<string, State> ofKings = new(ofPieces, StringComparer.Ordinal)
    {
        ["Victory"] = new("StartVictory"),
        ["Lose"] = new("StartLose"),
        ["LevelUp"] = new("StartLevelUp", IsOnce: true),
        ["KingBuff"] = new("StartKingBuff", IsOnce: true),
        ["BeingHit"] = new("StartBeingHit", IsOnce: true),
    };

    private static readonly Dictionary<string, State> ofThings = new(StringComparer.Ordinal)
    {
        ["Idle"] = new("idle1"),
        ["ShowUp"] = new("chest_showup", IsOnce: true),
        ["Peek"] = new("openChest1", IsOnce: true),
        ["Open"] = new("openChest2"),
    };

    private readonly Dictionary<string, State> states =
        figurine?.Rank switch { Rank.King => ofKings, Rank.Thing => ofThings, _ => ofPieces };

    private readonly SortedDictionary<string, float> values = new(StringComparer.Ordinal) { ["AttackSpeed"] = 1, ["CastSpeed"] = 1 };
    private readonly HashSet<string> triggers = new(StringComparer.Ordinal);
    private readonly JointPose[] pose = new JointPose[Skeleton.JointCount];
    private readonly JointPose[] before = new JointPose[Skeleton.JointCount];
    private Clip? over;
    private float fade = 1;
    private float fadeSeconds;
    private bool isShowingOff;

    /// <summary>Off, it holds its pose.</summary>
    public bool Enabled { get; set; } = true;

    public string CurrentState { get; private set; } = "Idle";

    public Clip CurrentClip { get; private set; } = Clips.For("Idle", figurine, isGrand: false).Clip;

    /// <summary>The names of all states that this figurine knows.</summary>
    public IReadOnlyCollection<string> States => states.Keys;

    /// <summary>How much of the clip has been played; a loop counts on beyond 1.</summary>
    public float NormalizedTime { get; private set; }

    /// <summary>All switches and numbers with their present values; a switch is 0 or 1.</summary>
    public IReadOnlyDictionary<string, float> Parameters => values;

    public ReadOnlySpan<JointPose> Pose => pose;

    public float GetFloat(string name) => values.GetValueOrDefault(name);

    public void SetFloat(string name, float value) => values[name] = value;

    public bool GetBool(string name) => GetFloat(name) != 0;

    public void SetBool(string name, bool value) => values[name] = value ? 1 : 0;

    /// <summary>Starts a state with the next update; a trigger that is taken back before does nothing.</summary>
    public void SetTrigger(string name) => triggers.Add(name);

    public void ResetTrigger(string name) => triggers.Remove(name);

    /// <summary>Begins a state from its start while the present pose fades out.</summary>
    public void CrossFade(string state, float seconds)
    {
        if (!states.ContainsKey(state))
            return;

        pose.CopyTo(before, 0);
        fade = 0;
        fadeSeconds = seconds;
        Enter(state, 0);
    }

    /// <summary>Goes through a state's clip once and then rests, whatever the switches say: for a figurine that shows off.</summary>
    public void PlayOnce(string state)
    {
        CrossFade(state, NormalFade);
        isShowingOff = true;
    }

    /// <summary>Is in a state at once, at this part of its clip.</summary>
    public void Play(string state, float normalizedTime = 0)
    {
        if (!states.ContainsKey(state))
            return;

        fade = 1;
        Enter(state, normalizedTime);
        Evaluate();
    }

    public void Update(float seconds)
    {
        if (!Enabled)
            return;

        FollowTriggers();
        var state = states[CurrentState];
        NormalizedTime += seconds * (state.Speed?.Invoke(this) ?? 1) / CurrentClip.Seconds;

        // A blow is finished, a loop just stops.
        bool isOver = isShowingOff || state.IsOnce || state.WhileTrue is not null && !GetBool(state.WhileTrue);

        if (isOver && (CurrentClip.IsLoop && !isShowingOff || NormalizedTime >= 1))
            CrossFade("Idle", NormalFade);

        fade = fadeSeconds > 0 ? Math.Min(1, fade + seconds / fadeSeconds) : 1;
        Evaluate();
    }

    /// <summary>A critical blow, or a king who shows all that he knows.</summary>
    private bool IsGrand =>
        CurrentState == "KingBuff" ? GetFloat("KingBuffLevel") >= 3 : values.TryGetValue("AttackIndex", out float kind) && kind == 0;

    private static float SpeedOfCast(Animator animator) => 1 / Math.Max(0.05f, animator.GetFloat("CastSpeed"));

    private void FollowTriggers()
    {
        if (triggers.Count == 0)
            return;

        foreach (var (name, state) in states)
        {
            if (state.Trigger is not null && triggers.Remove(state.Trigger))
                CrossFade(name, NormalFade);
        }

        triggers.Clear();
    }

    private void Enter(string state, float normalizedTime)
    {
        (CurrentState, isShowingOff) = (state, false);
        (CurrentClip, over) = Clips.For(state, figurine, IsGrand);
        NormalizedTime = normalizedTime;
    }

    private void Evaluate()
    {
        Array.Clear(pose);
        CurrentClip.AddTo(pose, CurrentClip.IsLoop ? NormalizedTime + phase : NormalizedTime);
        over?.AddTo(pose, NormalizedTime);

        if (fade >= 1)
            return;

        float t = fade * fade * (3 - 2 * fade);

        for (int joint = 0; joint < pose.Length; joint++)
            pose[joint] = JointPose.Lerp(before[joint], pose[joint], t);
    }

    private sealed record State(string? Trigger, string? WhileTrue = null, bool IsOnce = false, Func<Animator, float>? Speed = null);
}
