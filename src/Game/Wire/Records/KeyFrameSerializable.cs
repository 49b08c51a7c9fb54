using Quellmark.Engine;

namespace Quellmark.Game.Wire;

/// <summary>One key of an animation curve, as data files store it. Both weights count, whatever they are.</summary>
public record struct KeyFrameSerializable
{
    public float time;
    public float value;
    public float inTangent;
    public float outTangent;
    public float inWeight;
    public float outWeight;

    public readonly CurveKey ToKeyFrame => new(time, value, inTangent, outTangent, inWeight, outWeight);
}
