namespace Quellmark.Game.Core;

/// <summary>
/// Something wrong in the content: in which file and line, at which place in it (a column, a member), what stands
/// there and what that breaks. The line is the one that an editor shows, 0 when the fault is not in one line.
/// </summary>
public sealed record ContentFault(string File, int Line, string Place, string Value, string Consequence)
{
    public override string ToString() => $"{File}:{Line}: {Place} \"{Value}\": {Consequence}";
}
