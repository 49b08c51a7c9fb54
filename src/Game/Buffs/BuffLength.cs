using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// How long a status is said to last. The buff itself ends by its own triggers, so a random length is only told, not kept.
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
