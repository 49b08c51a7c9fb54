namespace Quellmark.Client.Platform;

/// <summary>What the graphics card holds for this program, as its driver counts it.</summary>
/// <param name="Targets">What can be drawn on, and the depths and samples behind it.</param>
public readonly record struct CardStock(int Textures, int Meshes, int Buffers, int Targets);
