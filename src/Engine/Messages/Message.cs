namespace Quellmark.Engine;

/// <summary>One message on the bus. The sender is data: some receivers decide by it.</summary>
public readonly record struct Message(object? Sender, string Type, string? Recipient, object? Data);
