using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Client.Audio;

/// <summary>
/// Plays the short sounds, each through the bus of its kind. Every call gives the sound back, or none when it is not heard; it ends
/// by itself.
/// </summary>
public sealed class SfxManager : Singleton<SfxManager>
{
    private const string CriticalHit = "SFX_Chess_CritHit", Landing = "SFX_Piece_Down";

    private readonly AudioManager audio = AudioManager.Instance;

    public SfxManager()
    {
        var all = audio.Effects;
        UIBus = new(nameof(UIBus), all, limit: 8);
        InGame = new(nameof(InGame), all, limit: 6) { Gap = 0.03f };
        LandingBus = new(nameof(LandingBus), all, limit: 6) { Gap = 0.08f };

        // Plain blows are the murmur of a fight, so few are heard at once. How loud each sound is stands in its recipe.
        AudioSettings[] uneven = [new KPitch(0.92f, 1.08f), new KVolume(0.7f, 1)];
        AttackBus = new(nameof(AttackBus), all, limit: 2) { Gap = 0.22f, Settings = uneven };
        AttackHitBus = new(nameof(AttackHitBus), all, limit: 2) { Gap = 0.16f, Settings = uneven };
        CriticalBus = new(nameof(CriticalBus), all, limit: 1) { Gap = 0.4f };
        DeathBus = new(nameof(DeathBus), all, limit: 3) { Gap = 0.08f, Settings = [new KPitch(0.9f, 1.1f)] };

        SkillCast = new(nameof(SkillCast), all, limit: 3) { Gap = 0.1f, Settings = [new KVolume(0.8f, 1)] };
        SkillFlying = new(nameof(SkillFlying), all, limit: 2) { Gap = 0.15f };
        SkillHit = new(nameof(SkillHit), all, limit: 3) { Gap = 0.12f, Settings = [new KPitch(0.95f, 1.05f)] };
        SkillBus = new(nameof(SkillBus), all, limit: 3) { Gap = 0.1f };
    }

    public KBusAudio UIBus { get; }

    /// <summary>Hops and merges.</summary>
    public KBusAudio InGame { get; }

    /// <summary>Landings, apart from the rest because a whole army lands within a moment.</summary>
    public KBusAudio LandingBus { get; }

    public KBusAudio AttackBus { get; }

    public KBusAudio AttackHitBus { get; }

    public KBusAudio CriticalBus { get; }

    public KBusAudio DeathBus { get; }

    public KBusAudio SkillCast { get; }

    public KBusAudio SkillFlying { get; }

    public KBusAudio SkillHit { get; }

    public KBusAudio SkillBus { get; }

    /// <summary>A sound without a place: for the player, not for a piece.</summary>
    public AudioSource? Play2D(string fileName) => audio.Play(fileName, UIBus);

    /// <summary>The same, fading out after some seconds.</summary>
    public AudioSource? Play2D(string fileName, float wait, float fadeOutTime)
    {
        var source = Play2D(fileName);
        source?.FadeOut(fadeOutTime, after: wait);
        return source;
    }

    public AudioSource? Play3D(string fileName, Vector3 position, KBusAudio? bus = null) =>
        audio.Play(fileName, bus ?? (fileName == Landing ? LandingBus : InGame), position);

    /// <param name="isCharacter">False for summoned creatures, which have ids and sounds of their own.</param>
    public AudioSource? Play3DAttack(int idLauncher, Vector3 position, bool isCharacter, bool isCrit) =>
        isCrit ? Play3D(CriticalHit, position, CriticalBus) : Play3D(AttackOf(idLauncher, isCharacter), position, AttackBus);

    /// <inheritdoc cref="Play3DAttack"/>
    public AudioSource? Play3DBeHitted(int idLauncher, Vector3 position, bool isCharacter) =>
        Play3D(AttackOf(idLauncher, isCharacter) + "_Hit", position, AttackHitBus);

    public AudioSource? Play3DDeath(Vector3 position) => Play3D("SFX_Piece_Topple", position, DeathBus);

    /// <summary>The sound of an effect: it goes where the object goes, and dies away when that is gone.</summary>
    public AudioSource? Play3DSkill(string skillName, SceneObject objectBeAttached, float delayTime)
    {
        var source = audio.Play(skillName, SwitchBus(skillName), objectBeAttached.Transform.Position, delayTime);

        if (source is not null)
            objectBeAttached.Add(new SoundComponent(source));

        return source;
    }

    private static string AttackOf(int id, bool isCharacter) => $"SFX_Chess_{id}{(isCharacter ? "" : "_Summon")}_Attack";

    private KBusAudio SwitchBus(string fileName)
    {
        return Has("cast") ? SkillCast : Has("hit") ? SkillHit : Has("launch") ? SkillFlying : SkillBus;

        bool Has(string word) => fileName.Contains(word, StringComparison.OrdinalIgnoreCase);
    }
}

/// <summary>Ties a sound to an object.</summary>
public sealed class SoundComponent(AudioSource source) : Component, ILateUpdate
{
    // A bell that is cut off cracks.
    private const float SecondsToDieAway = 0.3f;

    public void LateUpdate() => source.Position = Transform.Position;

    protected override void OnDisabled() => source.FadeOut(SecondsToDieAway);
}
