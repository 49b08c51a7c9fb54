using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Engine;

namespace Quellmark.Client.Resources;

/// <summary>Shows an effect where its object is, for as long as the object is active.</summary>
public sealed class EffectView(Effect effect) : Component, ILateUpdate
{
    private PlayingEffect? playing;

    public void LateUpdate()
    {
        if (playing is not null)
            playing.Position = Transform.Position;
    }

    protected override void OnEnabled() =>
        playing = World.Get<Stage>().Particles.Play(effect, Transform.Position, Transform.Scale.Y);

    protected override void OnDisabled() => playing?.Stop();
}
