namespace Quellmark.Engine;

/// <summary>One message on its way. Who sent it, and to whom, is data: some receivers decide by it.</summary>
public readonly record struct Message(object? Sender, string Type, string? Recipient, object? Data);
