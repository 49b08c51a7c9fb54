/*
 * Turns the calls by which the rules ask for something to be seen or heard into work for the
 * client's own systems. Particles go to one EffectManager, sounds to the world's SfxManager, bars
 * and words to the Overhead of the present scene. Figurines are not kept here: each call looks for
 * a FigurineView from the scene object that it is given. ModelLoaded puts that view there, so it
 * has to come before calls for clips, triggers, tint or stone, which otherwise pass without
 * effect.
 */
using System.Numerics;
using Quellmark.Client.Audio;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.Resources;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The eyes and ears of a client. What the rules want to be seen becomes figurines, shots and particles on
/// the stage, sounds, and signs over the heads of the pieces.
/// </summary>
public sealed class ClientPresentation : Presentation
{
    private readonly World world;
    private readonly EffectManager effects;
    private readonly SfxManager sounds;

    public ClientPresentation(World world)
    {
        (this.world, effects, sounds) = (world, new EffectManager(world), world.Sounds);

        // A scene has to set its Overhead after this event, since one that is set earlier is
        // dropped here.
        world.Scenes.ActiveChanged += (_, _) =>
        {
            Overhead = null;
            effects.ForgetEnded();
        };
    }

    /// <summary>Where bars and words float. A scene with pieces brings it, and takes it along when it ends.</summary>
    public Overhead? Overhead { get => field.Exists() ? field : null; set; }

    /// <summary>
    /// Null has two meanings here: an empty id is a plain "no effect" and stays silent, while an id
    /// without data is logged as an error.
    /// </summary>
    public override SceneObject? PlayParticle(string? effectId, Vector3 position, QMGameManager? board = null)
    {
        if (string.IsNullOrEmpty(effectId))
            return null;

        if (QMResourceManager.GetEffectData(effectId) is { } effect)
            return PlayParticle(effect, position, board);

        world.Log.Error($"Data Effect Null Id = {effectId}");
        return null;
    }

    public override SceneObject? PlayParticle(EffectData effect, Vector3 position, QMGameManager? board = null) =>
        effects.PlayParticle(effect, position, board);

    public override SceneObject? PlayParticleOn(EffectData effect, BaseCharacter unit) =>
        effects.PlayAParticle(effect, unit.Transform.Position, unit.GameManager);

    public override void StopParticle(SceneObject? effect, QMGameManager? board = null) => EffectManager.StopParticle(effect, board);

    public override void ClearAllPlayingParticles(QMGameManager board) => effects.ClearAllPlayingParticles(board);

    public override void ShowEffect(string name, Vector3 position, float seconds) => effects.Show(name, position, scale: 1, seconds);

    // Marks have one size on all pieces and in all hands: the one that they have in the book.
    public override SceneObject? HangEffect(string name, SceneObject on, Vector3 localPosition, float localScale)
    {
        // Looked up before the object is made, so that an unknown name leaves no empty child on
        // the piece. Unlike an unknown particle id, it is not logged.
        if (!EffectBook.TryFind(name, out var effect))
            return null;

        var marker = new SceneObject(world, name, on);
        marker.Transform.LocalPosition = localPosition;
        marker.Add(new EffectView(effect, scale: 1));
        return marker;
    }

    public override void Play3D(string sound, Vector3 position) => sounds.Play3D(sound, position);

    public override void Play3DBeHitted(int attackerId, Vector3 position, bool isUnit) =>
        sounds.Play3DBeHitted(attackerId, position, isUnit);

    /// <summary>
    /// The VoiceManager is fetched at each call, so it need not be there yet when this object is
    /// constructed.
    /// </summary>
    public override void PlayVoice(string clip, Vector3 position) => world.Get<VoiceManager>().PlayVoice(clip, position);

    /// <summary>
    /// Without a living Overhead the words are dropped, not kept for the next one.
    /// </summary>
    public override void AddFloatingText(string text, FloatingType type, Vector3 at, float duration, float alphaDelay, int fontSize) =>
        Overhead?.Say(new FloatingText(text, type, at, duration, alphaDelay, fontSize));

    public override void CreateHPBar(BaseController piece) => Overhead?.Follow(piece.Character);

    /// <summary>
    /// The view is added even if no model is found; a missing recipe and an unknown figurine both
    /// end in the logged error. The height is read only after the model is set, because it places
    /// the point above the head.
    /// </summary>
    public override void ModelLoaded(ChessModelTransformInformation model)
    {
        var (recipe, star) = model.Recipe;
        var body = model.Object.Add<FigurineView>();
        body.Model = recipe is null ? null : FigurineModel.Find(recipe.Name, star);

        if (body.Model is not null)
            model.DummyAboveAHead.LocalPosition = new Vector3(0, body.Height, 0);
        else
            world.Log.Error($"There is no figurine for {model.Object.Name}, so nobody sees it.");
    }

    /// <summary>
    /// The object's name is the key by which its effect is chosen, so renaming a projectile changes
    /// how it is dressed.
    /// </summary>
    public override void ProjectileLoaded(BaseProjectile projectile) => effects.Dress(projectile.Object, projectile.Object.Name);

    public override void Animate(BaseController piece) => Animate(piece.Object);

    /// <summary>
    /// Does in one call what Animate and CreateHPBar do for a piece with a controller.
    /// </summary>
    public override void ShowReplayPiece(BaseCharacter piece)
    {
        Animate(piece.Object);
        Overhead?.Follow(piece);
    }

    public override void SetAnimated(SceneObject model, bool isAnimated)
    {
        if (BodyOf(model) is { } body)
            body.Animator.Enabled = isAnimated;
    }

    public override void SetStoneTexture(ChessModelTransformInformation model, bool isStone)
    {
        // Only Stone is replaced, so a tint that was set before survives, and the other way round
        // in Tint.
        if (BodyOf(model.Object) is { } body)
            body.Look = body.Look with { Stone = isStone ? 1 : 0 };
    }

    public override void Tint(SceneObject model, Vector4 colour)
    {
        if (BodyOf(model) is { } body)
            body.Look = body.Look with { Tint = colour };
    }

    public override void PlayClip(SceneObject piece, string clip, float fadeSeconds) =>
        BodyOf(piece)?.Animator.CrossFade(clip, fadeSeconds);

    public override void SetTrigger(SceneObject king, string trigger) => BodyOf(king)?.Animator.SetTrigger(trigger);

    public override void ResetTrigger(SceneObject king, string trigger) => BodyOf(king)?.Animator.ResetTrigger(trigger);

    /// <summary>
    /// The animator takes the number as a float: 2 arrives as 2.0.
    /// </summary>
    public override void SetInteger(SceneObject king, string parameter, int value) => BodyOf(king)?.Animator.SetFloat(parameter, value);

    private static void Animate(SceneObject piece)
    {
        // The controller also stands for SkillReach, as both are added together. A second call for
        // the same piece therefore adds nothing twice.
        if (piece.Get<CharacterAnimatorController>() is not null)
            return;

        piece.Add<CharacterAnimatorController>();
        piece.Add<SkillReach>();
    }

    /// <summary>
    /// Searched anew each time, the object itself included, so a body that was exchanged is found
    /// without any notice.
    /// </summary>
    private static FigurineView? BodyOf(SceneObject thing) => thing.GetInChildren<FigurineView>();
}
