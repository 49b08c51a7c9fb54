using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Replay;

public enum PlayerState { Wait, Playing, Pause, Done }

/// <summary>
/// Plays recorded actions on a board and a bench of its own, in game time. They come from a text of the content, from a file, or
/// one by one from a battle server.
/// </summary>
public sealed class ReplayPlayer : Component, IUpdate
{
    // Spaces are stored as floats; their sum must not miss its frame by a rounding.
    private const double Leeway = 0.001;

    private const float SamePlace = 0.01f;

    private readonly OrderedDictionary<int, ReplayPiece> pieces = [];
    private readonly Dictionary<int, SceneObject> DebrisObjectByInstanceId = [];
    private readonly Queue<ReplayActionData> ActionQueue = [];
    private double startedAt;

    /// <summary>The path of a text of the content that holds a replay as JSON.</summary>
    public string? ReplayAsset { get; init; }

    /// <summary>Without that: a replay file in the data folder.</summary>
    public string? FileName { get; init; }

    public ReplayBoard Board { get; private set; } = null!;

    public ReplayBench Bench { get; private set; } = null!;

    public PlayerState state { get; private set; }

    /// <summary>Seconds of the replay up to the action that was played last.</summary>
    public double length { get; private set; }

    /// <summary>Seconds from that action to the last one that it has.</summary>
    public double Remaining => ActionQueue.Sum(SpaceOf);

    public IReadOnlyCollection<ReplayPiece> Pieces => pieces.Values;

    public bool HasEnemies { get; private set; }

    /// <summary>Plays the bytes of a replay file. What is none is logged, and the player goes on waiting.</summary>
    public void Play(byte[] file) => Play(() => Records.FromBytes<ReplayData>(file));

    /// <summary>
    /// Begins with what is queued; with nothing, nothing begins. Of a match that is still being recorded it has what the battle server
    /// has sent so far, and stays as far behind it.
    /// </summary>
    public void StartPlay()
    {
        if (ActionQueue.Count > 0)
            (state, length, startedAt) = (PlayerState.Playing, 0, World.Clock.Time);
    }

    /// <summary>Takes an action that the battle server has just recorded.</summary>
    public void ReceiveDataFromServer(ReplayActionData action)
    {
        if (action.Define == ReplayDataDefine.StartRecordReplayData)
            ActionQueue.Clear();

        ActionQueue.Enqueue(action);
    }

    /// <summary>The pieces stay as they are.</summary>
    public void FinishReplay() => state = PlayerState.Done;

    public ReplayPiece? GetCharacter(int id) => pieces.GetValueOrDefault(id);

    /// <summary>Makes a piece in the place of an earlier one of that number; none of an unknown unit, or for no place.</summary>
    public void AddCharacterObject(CharacterData? definition, int id, string tag, Vector3? position, bool isOnBench)
    {
        if (definition is null || position is not { } place)
            return;

        RemoveCharacterObject(id);
        var holder = new SceneObject(World, $"rep_{definition.name}_{id}", Object) { Tag = tag };
        (pieces[id] = holder.Add(new ReplayPiece(this, definition))).Stand(place, isOnBench);
        HasEnemies |= tag == GameTag.Enemy;
    }

    public void RemoveCharacterObject(int id)
    {
        if (!pieces.Remove(id, out var piece))
            return;

        piece.Object.Destroy();
        HasEnemies = pieces.Values.Any(other => other.Object.Tag == GameTag.Enemy);
    }

    /// <summary>Shows an effect. It looks where the piece looks at whose place it begins: breath is no use to one's own back row.</summary>
    public SceneObject? PlayEffect(EffectData dat, Vector3 position, int instanceId)
    {
        if (World.Get<Presentation>().PlayParticle(dat, position) is not { } effect)
            return null;

        if (pieces.Values.FirstOrDefault(piece => Vector3.DistanceSquared(piece.Transform.Position, position) < SamePlace) is { } source)
            effect.Transform.Rotation = source.Transform.Rotation;

        effect.Name = $"rep_{dat.Id}_{instanceId}";
        return DebrisObjectByInstanceId[instanceId] = effect;
    }

    public void StopEffect(int instanceId)
    {
        if (DebrisObjectByInstanceId.Remove(instanceId, out var effect))
            World.Get<Presentation>().StopParticle(effect);
    }

    public void StopAllEffects() => Array.ForEach([.. DebrisObjectByInstanceId.Keys], StopEffect);

    // Every action is due by the sum of all spaces before it: counting from the frame of the last one would lose time with each.
    void IUpdate.Update()
    {
        while (state == PlayerState.Playing && ActionQueue.TryPeek(out var action)
            && length + SpaceOf(action) <= World.Clock.Time - startedAt + Leeway)
        {
            length += SpaceOf(ActionQueue.Dequeue());
            Process(action);
        }
    }

    protected override void Created()
    {
        (Board, Bench) = (Object.Add<ReplayBoard>(), Object.Add<ReplayBench>());
        ProjectileTemplates.Register(World);
    }

    protected override void Started()
    {
        if (ReplayAsset is not null)
            Play(() => ReplayData.FromJson(World.Resources.Read(ReplayAsset) ?? ""));
        else if (FileUtils.LoadBinaryFromFile(FileName ?? "") is { } file)
            Play(file);
    }

    protected override void Destroyed() => StopAllEffects();

    private static double SpaceOf(ReplayActionData action) => float.IsFinite(action.TimeSpace) ? Math.Max(0, action.TimeSpace) : 0;

    private void Play(Func<ReplayData> read)
    {
        try
        {
            var actions = read().DataQueue ?? [];
            ActionQueue.Clear();

            foreach (var action in actions.OfType<ReplayActionData>())
                ActionQueue.Enqueue(action);

            StartPlay();
        }
        catch (WireException failure)
        {
            World.Log.Error(failure.Message);
        }
    }

    // A bad action costs itself and nothing else.
    private void Process(ReplayActionData action)
    {
        if (ReplayDataHandler.GetHandler(action.Define) is not { } handler)
            return;

        try
        {
            handler.ActionData = action.Data ?? [];
            handler.Process(this);
        }
        catch (WireException failure)
        {
            World.Log.Error(failure.Message);
        }
    }
}
