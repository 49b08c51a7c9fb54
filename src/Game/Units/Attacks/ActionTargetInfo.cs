using Quellmark.Engine;

namespace Quellmark.Game.Units;

/// <summary>Who shoots, and at what.</summary>
public readonly record struct ActionTargetInfo(SceneObject self, SceneObject targeted);
