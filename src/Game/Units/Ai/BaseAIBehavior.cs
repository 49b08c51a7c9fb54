using Quellmark.Engine;

namespace Quellmark.Game.Units;

/// <summary>What a piece sees, and how it searches, walks and strikes. <see cref="CharacterBTBaked"/> decides when.</summary>
public class BaseAIBehavior : Component
{
}
