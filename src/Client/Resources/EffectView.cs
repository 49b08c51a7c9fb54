using System.Numerics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Engine;

namespace Quellmark.Client.Resources;

/// <summary>Shows an effect where its object is, for as long as the object is active.</summary>
public sealed class EffectView(Effect effect, float scale) : Component, ILateUpdate
{
    private PlayingEffect? playing;

    private Vector3 Place => Transform.Position - Vector3.UnitY * effect.Above;

    public void LateUpdate()
    {
        if (playing is not null)
            (playing.Position, playing.Forward) = (Place, Transform.Forward);
    }

    protected override void OnEnabled() => playing = Stage.Of(Object).Particles.Play(effect, Place, scale);

    protected override void OnDisabled() => playing?.Stop();
}
