using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;

namespace Quellmark.Client.BattleUI;

/// <summary>A word that rises from a place of the scene and fades: a miss, a number, the name of a gift.</summary>
public sealed class FloatingText : Element
{
    private const float Rise = 130;
    private const float PopSeconds = 0.14f;

    // Until then a text is still so low that the next one at the same place has to begin above it.
    private const float SecondsToClear = 0.35f;
    private const float Near = 1.3f;

    private readonly Vector3 at;
    private readonly int fontSize;
    private readonly float duration;
    private readonly float fadeFrom;
    private float age;
    private float lift;

    public FloatingText(string text, FloatingType type, Vector3 at, float duration, float alphaDelay, int fontSize)
    {
        this.at = at;
        this.fontSize = fontSize;

        // The rules speak of the whole life of a text; on a crowded board it has to be shorter.
        this.duration = Math.Min(duration, 1.4f);
        fadeFrom = Math.Min(alphaDelay, this.duration * 0.6f);

        Add(new Label(text)
        {
            HasMarkup = true,
            Style = Theme.Number with { Size = fontSize, Color = ColorOf(type), LowerColor = null },
        });
    }

    /// <summary>Makes room for the texts that are there already.</summary>
    internal void KeepOff(IEnumerable<FloatingText> others)
    {
        foreach (var other in others)
        {
            if (other != this && other.age < SecondsToClear && Vector3.Distance(other.at, at) < Near)
                lift = Math.Max(lift, other.lift + fontSize);
        }
    }

    protected override void Update(float seconds)
    {
        age += seconds;

        if (age >= duration)
        {
            Destroy();
            return;
        }

        float t = age / duration;
        Offset = (((Overhead)Parent!).PlaceOf(at) ?? new Vector2(-1000)) - Size / 2 - new Vector2(0, lift + Rise * Ease.OutCubic(t));
        Scale = new Vector2(age < PopSeconds ? Ease.OutBack(age / PopSeconds) : 1);
        Alpha = age < fadeFrom ? 1 : 1 - (age - fadeFrom) / (duration - fadeFrom);
    }

    private static Color ColorOf(FloatingType type) => type switch
    {
        FloatingType.OK => Theme.Cream,
        FloatingType.WARNING => Theme.Ready,
        FloatingType.GREEN => Theme.Good,
        _ => Theme.Bad,
    };
}
