namespace Quellmark.Harness;

/// <summary>A player could not do what he was told to; the message says what was in the way.</summary>
public sealed class StuckException(string message) : Exception(message);
