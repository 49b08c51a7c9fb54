
namespace Quellmark.Client.Menu;

/// <summary>One of the emotes that go into a match. It holds still until it is pressed, and shakes while it may be replaced.</summary>
public sealed class EmoteEquipComponent : ItemTile
{
    private const float animPlayTime = 2, ShakeDegrees = 3, ShakeSeconds = 0.3f;

    private readonly Func<bool> isShaking;
    private float time, playsUntil;

    public EmoteEquipComponent(ItemLook emote, int idx, Func<bool> isShaking, Action<EmoteEquipComponent> pressed)
        : base(emote, UIEmoteTab.PictureHeight, isAlive: true)
    {
        (this.idx, this.isShaking, Name, Pressed) = (idx, isShaking, $"Slot{idx}", () => pressed(this));
    }

    public int idx { get; }

    public void AnimPlay() => playsUntil = time + animPlayTime;

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        time += seconds;
        Face.Figurine?.Animator.Enabled = time < playsUntil;
        Rotation = isShaking() ? ShakeDegrees * MathF.Sin(time * MathF.Tau / ShakeSeconds + idx) : 0;
    }
}
