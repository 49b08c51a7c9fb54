using System.Numerics;
using System.Runtime.InteropServices;
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Graphics.Effects;

/// <summary>An effect that is being shown. Whoever started it may move it or end it early.</summary>
public sealed class PlayingEffect(Effect effect, Vector3 position, float scale)
{
    public Effect Effect { get; } = effect;

    public Vector3 Position { get; set; } = position;

    public float Scale { get; set; } = scale;

    /// <summary>Where it looks; only few effects do.</summary>
    public Vector3 Forward { get; set; } = Vector3.UnitZ;

    /// <summary>No new particles come; those in the air finish their way.</summary>
    public bool IsStopped { get; private set; }

    internal float Age { get; set; }

    /// <summary>What hangs on an aura goes with it; 1 while it is there, 0 when it has gone.</summary>
    internal float Presence { get; set; } = 1;

    public void Stop() => IsStopped = true;
}

/// <summary>
/// All particles of a scene, or of the screen. A particle only remembers how it was born; where it is follows from its
/// age, so nothing can drift, and everything is drawn in one call.
/// </summary>
public sealed class Particles
{
    private const int Most = 4096;
    private const float SecondsToGo = 0.2f;

    // Of its own: what is seen must not change what is drawn in the game.
    private readonly GameRandom random = new(7);
    private readonly List<PlayingEffect> effects = [];
    private readonly List<Particle> particles = [];

    public ParticleQuality Quality { get; set; } = new(QualityLevel.Medium);

    public int Count => particles.Count;

    internal ReadOnlySpan<Particle> All => CollectionsMarshal.AsSpan(particles);

    public PlayingEffect Play(Effect effect, Vector3 position, float scale = 1)
    {
        var playing = new PlayingEffect(effect, position, scale);
        effects.Add(playing);
        return playing;
    }

    public void Clear()
    {
        effects.Clear();
        particles.Clear();
    }

    public void Update(float seconds)
    {
        foreach (ref var particle in CollectionsMarshal.AsSpan(particles))
            particle.Age += seconds;

        foreach (var effect in effects)
        {
            if (effect is { IsStopped: true, Effect.IsAura: true })
                effect.Presence -= seconds / SecondsToGo;

            Emit(effect, seconds);
        }

        particles.RemoveAll(static particle => particle.Age >= particle.Life || particle.Presence <= 0);
        effects.RemoveAll(static effect => effect.Effect.IsAura
            ? effect.Presence <= 0
            : effect.IsStopped || effect.Age >= effect.Effect.Seconds);
    }

    private void Emit(PlayingEffect playing, float seconds)
    {
        float from = playing.Age, to = playing.Age += seconds;

        if (playing.IsStopped)
            return;

        foreach (var emitter in playing.Effect.Emitters)
        {
            int count = Quality.CountOf(emitter);

            // An aura begins its rounds anew; the last round may reach into this frame.
            int round = playing.Effect.IsAura ? (int)(from / playing.Effect.Seconds) : 0;
            int lastRound = playing.Effect.IsAura ? (int)(to / playing.Effect.Seconds) : 0;

            for (; round <= lastRound; round++)
            {
                for (int i = 0; i < count; i++)
                {
                    float born = round * playing.Effect.Seconds + emitter.After + emitter.During * i / count;

                    if (born >= from && born < to && particles.Count < Most)
                        particles.Add(Birth(playing, emitter, i, count, to - born));
                }
            }
        }
    }

    private Particle Birth(PlayingEffect playing, Emitter emitter, int number, int count, float age)
    {
        // Those that come together stand evenly around. Those that come one by one turn by the golden angle, which
        // spreads them evenly at any time.
        float angle = float.DegreesToRadians(emitter.From) + (emitter.During > 0 ? number * 2.399963f : MathF.Tau * number / count);

        if (emitter.Spread < 360)
            angle = MathF.Atan2(playing.Forward.X, playing.Forward.Z) + float.DegreesToRadians(emitter.Spread) * random.Range(-0.5f, 0.5f);
        else if (emitter is { Orbit: 0, IsSteady: false })
            angle += random.Range(-2f, 2f) / count;

        var outwards = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
        return new Particle
        {
            Emitter = emitter,
            Effect = playing,
            Age = age,
            Life = Draw(emitter.Life),
            Start = outwards * Draw(emitter.Radius) + Vector3.UnitY * Draw(emitter.Height) + emitter.Beside,
            Speed = outwards * Draw(emitter.Out) + Vector3.UnitY * Draw(emitter.Up),
            Spin = Draw(emitter.Spin) * (emitter.IsSteady || random.Value < 0.5f ? 1 : -1),
            Turn = emitter.Spin == default || emitter.IsSteady ? float.DegreesToRadians(emitter.Turn) : random.Range(0f, MathF.Tau),
            Home = playing.Position,
            Scale = playing.Scale,
        };
    }

    private float Draw(Span range) => range.At(random.Value);

    internal struct Particle
    {
        public Emitter Emitter;
        public PlayingEffect Effect;
        public float Age;
        public float Life;
        public Vector3 Start;
        public Vector3 Speed;
        public float Spin;
        public float Turn;
        public Vector3 Home;
        public float Scale;

        /// <summary>From 1 to 0 as its aura goes. What was left behind finishes its way.</summary>
        public readonly float Presence => Emitter.IsTrail ? 1 : Effect.Presence;

        /// <summary>Where it is, and how fast it moves there.</summary>
        public readonly (Vector3 Place, Vector3 Velocity) Now()
        {
            float drag = Emitter.Drag;
            float way = drag > 0 ? (1 - MathF.Exp(-drag * Age)) / drag : Age;
            var place = Start + Speed * way - Vector3.UnitY * (0.5f * Emitter.Gravity * Age * Age);
            var velocity = Speed * (drag > 0 ? MathF.Exp(-drag * Age) : 1) - Vector3.UnitY * (Emitter.Gravity * Age);

            if (Emitter.Orbit != 0)
            {
                var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(Emitter.Orbit) * Age);
                (place, velocity) = (Vector3.Transform(place, turn), Vector3.Transform(velocity, turn));
            }

            return ((Emitter.IsTrail ? Home : Effect.Position) + place * Scale, velocity);
        }
    }
}
