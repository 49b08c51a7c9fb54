using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Abilities;

/// <summary>Effects that go along with a unit until they end by themselves or are stopped.</summary>
internal sealed class CarriedEffects(BaseCharacter unit)
{
    // An effect that has ended may serve somebody else by now, so each is carried only for its own time.
    private const float LongestEffect = 10;

    private readonly List<(SceneObject Effect, double End)> effects = [];

    /// <summary>Without anybody to see them there are none.</summary>
    public bool IsEmpty => effects.Count == 0;

    private Presentation Presentation => unit.World.Get<Presentation>();

    public void Play(EffectData[] records)
    {
        foreach (var record in records)
            Play(record);
    }

    public void Play(EffectData record)
    {
        if (Presentation.PlayParticleOn(record, unit) is not { } effect)
            return;

        effects.Add((effect, unit.World.Clock.Time + (record.Duration > 0 ? record.Duration : LongestEffect)));
        unit.GameManager.replayRecorder?.RecordAnAction(
            ReplayDataDefine.PlayEffectWithParentObjectData,
            new PlayEffectWithParentObjectData(
                record.Id, record.AssetPath, record.Duration, record.ScaleSize, record.SFX, record.SFXDelay,
                effect.GetNetId(), unit.Object.GetNetId()));
    }

    /// <summary>Brings the effects to where the unit is by now.</summary>
    public void Follow()
    {
        for (int i = effects.Count - 1; i >= 0; i--)
        {
            if (!effects[i].Effect.Exists() || effects[i].End <= unit.World.Clock.Time)
                effects.RemoveAt(i);
            else
                effects[i].Effect.Transform.Position = unit.Transform.Position;
        }
    }

    public void Stop()
    {
        Follow(); // forgets those that have ended

        foreach (var (effect, _) in effects)
            Presentation.StopParticle(effect, unit.GameManager);

        effects.Clear();
    }
}
