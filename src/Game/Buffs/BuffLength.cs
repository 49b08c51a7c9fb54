using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// The seconds that a status shows above its unit. They end nothing: the buff has triggers for that, and a random length may differ from
/// those.
/// </summary>
public readonly struct BuffLength
{
    private readonly float shortest;
    private readonly float longest;

    public BuffLength(IReadOnlyDictionary<string, string> attributes)
    {
        if (attributes.IsTrue(AttributeKey.IsRandomValue))
            (shortest, longest) = (attributes.RequireFloat(AttributeKey.ValueMin), attributes.RequireFloat(AttributeKey.ValueMax));
        else
            shortest = longest = attributes.RequireFloat(AttributeKey.Duration);
    }

    public float Draw(GameRandom random) => shortest == longest ? shortest : random.Range(shortest, longest);
}
