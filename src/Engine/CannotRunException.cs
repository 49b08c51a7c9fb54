namespace Quellmark.Engine;

/// <summary>A program cannot start or go on, for a reason that whoever started it can mend. The message is one whole sentence.</summary>
public sealed class CannotRunException(string sentence, Exception? cause = null) : Exception(sentence, cause);
