using System.Globalization;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// Gives both sides of a board the synergies of their races and classes, once, when all units are set up for the fight.
/// A later set-up takes them away again; a second call without one would give them twice.
/// </summary>
public sealed partial class RaceClassBuffGiver(ChessManager piecesManager)
{
    private static readonly EClass[] classes = Enum.GetValues<EClass>();
    private static readonly ERace[] races = Enum.GetValues<ERace>();

    private World World => piecesManager.GameManager.World;

    /// <param name="isUnderWay">The fight has begun already: whom the Shamans hexed then is free again, and nobody else is hexed.</param>
    public void StartBuff(bool isUnderWay = false)
    {
        StartBuff(isPlayer: true, isUnderWay);
        StartBuff(isPlayer: false, isUnderWay);
    }

    /// <summary>
    /// Gives one side all that it has. What the owner's side does to the opponents therefore meets them before their own
    /// synergies, and what they do to it comes on top of its own.
    /// </summary>
    private void StartBuff(bool isPlayer, bool isUnderWay)
    {
        var side = SideOf(isPlayer ? GameTag.Player : GameTag.Enemy);

        try
        {
            foreach (var grade in classes.Where(grade => !isUnderWay || grade != EClass.Shaman))
                StartBuffClass(side, side.OfClass(grade), grade);

            hasOtherRaceBuffThanGod = false;

            // In the order of their values, so that God comes last.
            foreach (var race in races)
                StartBuffRace(side, side.OfRace(race), race);
        }
        catch (Exception failure)
        {
            // One bad value costs a side the rest of its synergies, not the fight.
            World.Log.Error($"StartBuff Exception. {failure}");
        }
    }

    private BoardSide SideOf(string tag) => new(UnitsOf(tag), UnitsOf(GameTag.OtherSide(tag)));

    private List<AIController> UnitsOf(string tag) =>
        piecesManager.listChessOnBoard.FindAll(unit => unit.Exists() && unit.Object.Tag == tag);

    /// <summary>A host may have moved a step to a number of units for which there is no value. It gives nothing then.</summary>
    private static string ValueAt(ConfigBuffRecord? row, int step) =>
        row is null ? throw new FormatException("A synergy has no row in its table.") : row.ValueAt(step) ?? ConfigBuffRecord.Nothing;

    // Without separators of thousands, or "1,5" would quietly be 15.
    private static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    private static int WholeNumber(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private static (string First, string Second) Pair(string text)
    {
        string[] parts = text == ConfigBuffRecord.Nothing ? [text, text] : text.Split('/');
        return parts.Length > 1 ? (parts[0], parts[1]) : throw new FormatException($"\"{text}\" is no pair.");
    }

    /// <summary>Reads numbers that are joined by slashes. What is no number counts as 0, and an empty text holds none.</summary>
    private static float[] GetFloatArray(string text) =>
        text.Length == 0 ? [] : Array.ConvertAll(text.Split('/'),
            static part => float.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0);
}
