
namespace Quellmark.Client.Menu;

/// <summary>One of the emotes that go into a match. It holds still until it is pressed, and shakes while it may be replaced.</summary>
public sealed class EmoteSlot : ItemTile
{
    public const float PictureHeight = 220;

    private const float animPlayTime = 2, ShakeDegrees = 3, ShakeSeconds = 0.3f;

    private readonly Func<bool> isShaking;
    private float time, playsUntil;

    public EmoteSlot(ItemLook emote, int idx, Func<bool> isShaking, Action<EmoteSlot> pressed) : base(emote, PictureHeight, isAlive: true)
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
