using Quellmark.Game.Core;
using Quellmark.Game.Resources.Figurines;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>The figurines that stand for the units and the kings.</summary>
public static class FigurineRules
{
    public static IEnumerable<ContentFault> EveryFigurineIsSomebody()
    {
        HashSet<string> models =
        [
            .. configUnitData.Records.Concat(configUnitSummonData.Records).Select(unit => unit.name.Replace(" ", "")),
            .. configKing.Records.Select(king => king.pathModel),
        ];

        return FigurineBook.Names
            .Where(name => !models.Contains(name))
            .Select(name => new ContentFault("FigurineBook", 0, "name", name, "is the model of no unit and no king, so nobody will see it"));
    }
}
