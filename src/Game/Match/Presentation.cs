using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;

namespace Quellmark.Game.Match;

/// <summary>
/// Everything that the rules want to be seen or heard. They call it where it happens and never look at what comes of
/// it; nothing here decides a fight. This one shows nothing, as a program without a window should; a client installs
/// its own with <see cref="World.Set{T}"/> before its first scene.
/// </summary>
public class Presentation
{
    /// <summary>
    /// Plays an effect record with its sound. The object that comes back may be moved along with a unit until the effect ends.
    /// </summary>
    public virtual SceneObject? PlayParticle(EffectData effect, Vector3 position, QMGameManager? board = null) => null;

    /// <summary>The same by the record's id; no id plays nothing.</summary>
    public virtual SceneObject? PlayParticle(string? effectId, Vector3 position, QMGameManager? board = null) => null;

    /// <summary>The same for an effect that goes along with a unit. Whoever asks for it moves it, and tells a replay of it.</summary>
    public virtual SceneObject? PlayParticleOn(EffectData effect, BaseCharacter unit) => PlayParticle(effect, unit.Transform.Position);

    /// <summary>Ends an effect early. One that has ended is no fault.</summary>
    public virtual void StopParticle(SceneObject? effect, QMGameManager? board = null)
    {
    }

    /// <summary>Ends all that <see cref="PlayParticle(EffectData, Vector3, QMGameManager?)"/> still plays on a board.</summary>
    public virtual void ClearAllPlayingParticles(QMGameManager board)
    {
    }

    /// <summary>Shows a named effect of the main pool for some seconds.</summary>
    public virtual void ShowEffect(string name, Vector3 position, float seconds)
    {
    }

    /// <summary>Hangs a named effect of the main pool on an object, where it stays until it is switched off.</summary>
    public virtual SceneObject? HangEffect(string name, SceneObject on, Vector3 localPosition, float localScale) => null;

    public virtual void Play3D(string sound, Vector3 position)
    {
    }

    /// <summary>The sound of an attack that lands.</summary>
    /// <param name="attackerId">The unit who struck.</param>
    /// <param name="isUnit">False for summoned creatures, which have ids and sounds of their own.</param>
    public virtual void Play3DBeHitted(int attackerId, Vector3 position, bool isUnit)
    {
    }

    public virtual void PlayVoice(string clip, Vector3 position)
    {
    }

    /// <summary>A text that rises from a point of the scene.</summary>
    public virtual void AddFloatingText(string text, FloatingType type, Vector3 at, float duration, float alphaDelay, int fontSize)
    {
    }

    /// <summary>Gives the piece its bar of hit points and mana. It follows the events of the piece from now on.</summary>
    public virtual void CreateHPBar(BaseController piece)
    {
    }

    /// <summary>A unit or king has a new body, which bears the name of its model. The place to give it its looks.</summary>
    public virtual void ModelLoaded(ChessModelTransformInformation model)
    {
    }

    /// <summary>A shot has been made, named after its template. It will be used again and again.</summary>
    public virtual void ProjectileLoaded(BaseProjectile projectile)
    {
    }

    /// <summary>Moves the body of a piece by the events of the piece from now on.</summary>
    public virtual void Animate(BaseController piece)
    {
    }

    /// <summary>A piece of a replay has no controller; its events move its body and its bar all the same.</summary>
    public virtual void ShowReplayPiece(BaseCharacter piece)
    {
    }

    /// <summary>Freezes the body in the middle of its movement, or lets it go on.</summary>
    public virtual void SetAnimated(SceneObject model, bool isAnimated)
    {
    }

    public virtual void SetStoneTexture(ChessModelTransformInformation model, bool isStone)
    {
    }

    /// <summary>Colours the body, as mirror images are; all 0 takes the colour away.</summary>
    public virtual void Tint(SceneObject model, Vector4 colour)
    {
    }

    /// <summary>Plays a named clip on the body of a piece, for pieces that choose their clips themselves.</summary>
    public virtual void PlayClip(SceneObject piece, string clip, float fadeSeconds)
    {
    }

    /// <summary>Sets a trigger of a king's animation.</summary>
    public virtual void SetTrigger(SceneObject king, string trigger)
    {
    }

    /// <summary>Takes back a trigger that has not taken effect yet.</summary>
    public virtual void ResetTrigger(SceneObject king, string trigger)
    {
    }

    public virtual void SetInteger(SceneObject king, string parameter, int value)
    {
    }
}
