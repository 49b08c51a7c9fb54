/*
 * Turns the calls of the game's rules into scene objects, animator changes, sounds and floating
 * signs. Effects that stand by themselves go through Show, which looks a name up as a particle
 * effect, then as a rope, then as a shot, and starts a routine that destroys the object when its
 * time is up. Pieces get their figurine in ModelLoaded, and later calls find that body again
 * through BodyOf and do nothing where there is none. Bars and words need an Overhead, and without
 * one they are dropped.
 */
using System.Numerics;
using Quellmark.Client.Audio;
using Quellmark.Client.BattleUI;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;

namespace Quellmark.Client.Resources;

/// <summary>
/// The eyes and ears of a client. What the rules want to be seen becomes figurines, shots and particles on
/// the stage, sounds, and signs over the heads of the pieces.
/// </summary>
public sealed class ClientPresentation(World world) : Presentation
{
    /// <summary>
    /// In seconds, for effects whose data give no positive duration.
    /// </summary>
    private const int LongestEffect = 60;
    /// <summary>
    /// Taken off the height of effects that the book knows, but never below the ground: a height of
    /// 1.2 becomes 0.2, and 0.5 becomes 0.
    /// </summary>
    private const float Chest = 1;

    private readonly ShotBook shots = new();
    private readonly Sounds sounds = world.Sounds;

    /// <summary>Where bars and words float. A scene with pieces brings it, and takes it along when it ends.</summary>
    public Overhead? Overhead { get => field.Exists() ? field : null; set; }

    /// <summary>
    /// An empty or unknown id gives null, which StopParticle accepts, so callers can hand the
    /// result back unchecked.
    /// </summary>
    public override SceneObject? PlayParticle(string? effectId, Vector3 position, QMGameManager? board = null) =>
        string.IsNullOrEmpty(effectId) || QMResourceManager.GetEffectData(effectId) is not { } effect
            ? null
            : PlayParticle(effect, position, board);

    public override SceneObject? PlayParticle(EffectData effect, Vector3 position, QMGameManager? board = null)
    {
        // Comes before the position is lowered, so the sound is heard where the caller put it.
        if (effect.SFX.Length > 0)
            sounds.Play(effect.SFX, sounds.Effects, position, delay: effect.SFXDelay);

        // "Effects/fx_heal" is the effect fx_heal.
        string name = effect.AssetPath[(effect.AssetPath.LastIndexOf('/') + 1)..];

        // Where skills land is told now by the feet, now by the body of a piece, and the book counts from the feet.
        if (EffectBook.Knows(name))
            position.Y = Math.Max(0, position.Y - Chest);

        return Show(name, position, effect.ScaleSize > 0 ? effect.ScaleSize : 1, effect.Duration > 0 ? effect.Duration : LongestEffect);
    }

    public override void StopParticle(SceneObject? effect, QMGameManager? board = null) => effect?.Destroy();

    public override void ShowEffect(string name, Vector3 position, float seconds) => Show(name, position, scale: 1, seconds);

    // Marks have one size on all pieces and in all hands: the one that they have in the book.
    public override SceneObject? HangEffect(string name, SceneObject on, Vector3 localPosition, float localScale)
    {
        // Unlike Show, this tries neither ropes nor shots and sets no time limit: the marker stays
        // until somebody destroys it or what it hangs on.
        if (!EffectBook.TryFind(name, out var effect))
            return null;

        var marker = new SceneObject(world, name, on);
        marker.Transform.LocalPosition = localPosition;
        marker.Add(new EffectView(effect, scale: 1));
        return marker;
    }

    public override void Play2D(string sound) => sounds.Play(sound, sounds.Interface);

    public override void PlayMusic(string song) => sounds.PlayMusic(song);

    public override void Play3D(string sound, Vector3 position) => sounds.Play(sound, sounds.Effects, position);

    /// <summary>
    /// Attacker 7 gives "SFX_Chess_7_Attack_Hit", or "SFX_Chess_7_Summon_Attack_Hit" when it is no
    /// unit.
    /// </summary>
    public override void Play3DBeHitted(int attackerId, Vector3 position, bool isUnit) =>
        sounds.Play($"SFX_Chess_{attackerId}{(isUnit ? "" : "_Summon")}_Attack_Hit", sounds.Attacks, position);

    public override void PlayVoice(string clip, Vector3 position) => sounds.Play(clip, sounds.Voices, position);

    public override void AddFloatingText(string text, FloatingType type, Vector3 at, float duration, float alphaDelay, int fontSize) =>
        Overhead?.Say(new FloatingText(text, type, at, duration, alphaDelay, fontSize));

    public override void CreateHPBar(BaseController piece) => Overhead?.Follow(piece);

    public override void ModelLoaded(ChessModelTransformInformation model)
    {
        // "Potlid_2star" is the recipe Potlid at its second star; a king has no stars in its name.
        string name = model.Object.Name;
        // The digit is the fifth character from the end, so only one digit is read: "Potlid_2star"
        // gives '2' - '0' = 2. Names without the ending count as one star.
        int star = name.EndsWith("star", StringComparison.Ordinal) && name.Length > 6 ? name[^5] - '0' : 1;
        var body = model.Object.Add<FigurineView>();
        body.Model = FigurineModel.Find(name.Split('_')[0], star);

        // The height is that of the model just set, so this has to come after it. Without a model
        // the point above the head stays where it was.
        if (body.Model is not null)
            model.DummyAboveAHead.LocalPosition = new Vector3(0, body.Height, 0);
    }

    public override void ProjectileLoaded(BaseProjectile projectile) => Dress(projectile.Object, projectile.Object.Name);

    public override void Animate(BaseController piece)
    {
        // A second controller would subscribe to the same events and play everything twice, so a
        // repeated call adds none.
        if (piece.Get<CharacterAnimatorController>() is null)
            piece.Object.Add<CharacterAnimatorController>().Swung = PlaySwing;
    }

    public override void SetAnimated(BaseController piece, bool isAnimated)
    {
        // While the animator is off, the controller lets no blow make the body flinch; dying turns
        // it on again.
        if (BodyOf(piece.Object) is { } body)
            body.Animator.Enabled = isAnimated;
    }

    public override void SetStoneTexture(ChessModelTransformInformation model, bool isStone)
    {
        if (BodyOf(model.Object) is { } body)
            body.Look = body.Look with { Stone = isStone ? 1 : 0 };
    }

    public override void Tint(SceneObject model, Vector4 colour)
    {
        // Only the tint is replaced: opacity and stone belong to the same look and are set
        // elsewhere.
        if (BodyOf(model) is { } body)
            body.Look = body.Look with { Tint = colour };
    }

    public override void PlayClip(SceneObject piece, string clip, float fadeSeconds) =>
        BodyOf(piece)?.Animator.CrossFade(clip, fadeSeconds);

    public override void SetTrigger(SceneObject king, string trigger) => BodyOf(king)?.Animator.SetTrigger(trigger);

    public override void ResetTrigger(SceneObject king, string trigger) => BodyOf(king)?.Animator.ResetTrigger(trigger);

    /// <summary>
    /// The animator is given whole numbers as floats, as the controller does with "AttackIndex".
    /// </summary>
    public override void SetInteger(SceneObject king, string parameter, int value) => BodyOf(king)?.Animator.SetFloat(parameter, value);

    private static FigurineView? BodyOf(SceneObject thing) => thing.GetInChildren<FigurineView>();

    private void PlaySwing(BaseCharacter attacker, bool isCritical)
    {
        // A critical hit has one sound for all attackers, so the id and the summon's suffix count
        // only for ordinary swings.
        string summon = attacker.Data is SummonData ? "_Summon" : "";
        sounds.Play(isCritical ? "SFX_Chess_CritHit" : $"SFX_Chess_{attacker.Id}{summon}_Attack", sounds.Attacks,
            attacker.Transform.Position, isCritical ? 1 : 0.7f);
    }

    private SceneObject? Show(string name, Vector3 position, float scale, float seconds)
    {
        // Made before the name is looked up: a name that is found nowhere still gives an object,
        // with nothing to see, that lasts its time.
        var shown = new SceneObject(world, name);
        shown.Transform.Position = position;

        if (EffectBook.TryFind(name, out var effect))
            shown.Add(new EffectView(effect, scale));
        else if (shots.TryFindRope(name, out var line, out var end))
            HangRope(shown, isLink: name == "fx_tape", line, end);
        else
            Dress(new SceneObject(world, name, shown), name, isAimedAtFeet: true);

        world.Routines.Start(End(shown, seconds), shown);
        return shown;
    }

    /// <summary>The rules move the rope and its end; here they get something to be seen.</summary>
    private static void HangRope(SceneObject shown, bool isLink, Model line, Model end)
    {
        // The anchor starts inactive, so the end of the rope is not shown until something
        // activates it.
        var anchor = new SceneObject(shown.World, "Anchor", shown) { Active = false };
        anchor.Add(new SolidView(end));

        // The rope gets its anchor before it is added, and the view comes last because it draws
        // the line renderer that the rope holds.
        HookEffectComponent rope = isLink ? new LinkedEffectComponent() : new HookEffectComponent();
        rope.AnchorTransform = anchor.Transform;
        shown.Add(rope);
        shown.Add(new RopeView(rope.RopeLineRenderer, line));
    }

    /// <summary>Gives a shot its body and its trail.</summary>
    private void Dress(SceneObject thing, string name, bool isAimedAtFeet = false)
    {
        // Without an entry in the book the object stays bare, and a projectile still flies, only
        // unseen.
        if (!shots.TryFind(name, out var shot, out var model))
            return;

        // Aloft takes its place from the parent at each late update, so it suits only the child
        // that Show makes. A projectile is moved itself and must go without.
        if (isAimedAtFeet)
            thing.Add<Aloft>();

        thing.Add(new SolidView(model) { Spin = shot.Spin, Tumble = shot.Tumble });
        thing.Add(new EffectView(shot.Trail, scale: 1));
    }

    private static IEnumerator<Wait> End(SceneObject shown, float seconds)
    {
        yield return Wait.Seconds(seconds);
        shown.Destroy();
    }
}
