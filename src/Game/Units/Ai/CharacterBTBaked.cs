using Quellmark.Engine;

namespace Quellmark.Game.Units;

/// <summary>Decides, at most twenty times a second, what a piece does next.</summary>
public sealed class CharacterBTBaked : Component
{
    private BaseAIBehavior? owner;

    public BaseAIBehavior? OwnerBaseAI => owner ??= Object.Get<BaseAIBehavior>();
}
