using Quellmark.Client.Showcase;
using Quellmark.Client.UI;


namespace Quellmark.Client.Menu;

/// <summary>One of the emotes that go into a match. It holds still until it is pressed, and shakes while it may be replaced.</summary>
public sealed class EmoteEquipComponent : ItemTile
{
    private const float animPlayTime = 2, ShakeDegrees = 3, ShakeSeconds = 0.3f;

    private float time, playsUntil;

    public EmoteEquipComponent(ItemLook emote, int idx, Func<bool> isShaking, Action<EmoteEquipComponent> pressed)
        : base(emote, UIEmoteTab.PictureHeight, isAlive: true)
    {
        (this.idx, Name, Pressed) = (idx, $"Slot{idx}", () => pressed(this));

        // Each at a pace of its own, or the whole row would seem to be one thing.
        Habits.Add(new RotateSin(-ShakeDegrees, ShakeDegrees, rate: MathF.Tau / ShakeSeconds + idx) { While = isShaking });
    }

    public int idx { get; }

    public void AnimPlay() => playsUntil = time + animPlayTime;

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        time += seconds;
        Face.Figurine?.Animator.Enabled = time < playsUntil;
    }
}
