using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Gallery;

/// <summary>Reads which figurines a page is to show: nothing for all pieces, "kings", "things", or names with commas.</summary>
internal static class CastList
{
    public static IReadOnlyList<string> Read(string subject) => subject switch
    {
        "" => FigurineBook.Names,
        "kings" => FigurineBook.KingNames,
        "things" => FigurineBook.ThingNames,
        _ => subject.Split(','),
    };
}
