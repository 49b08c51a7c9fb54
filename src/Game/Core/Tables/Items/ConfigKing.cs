using System.Globalization;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Core;

/// <summary>
/// The kings: what they are, what they cast in a match, and what another star costs. A new account begins with the first one, and with the
/// first arena and avatar.
/// </summary>
public sealed class ConfigKing(TableText text)
    : VNConfigDataTable<int, ConfigKingRecord>(text, static row => new(row), static row => row.id, needed: 0)
{
    public ConfigKingRecord? GetConfigById(int id) => Find(id);

    public ConfigKingRecord? GetConfigByCatalogId(string id) => Records.FirstOrDefault(king => king.catalogItemId == id);
}

public sealed class ConfigKingRecord(TableRow row)
{
    private static readonly int[] usualLevels = [3, 7, 9];

    public readonly int id = row.Int();
    public readonly string catalogItemId = row.Text();
    public readonly string name = row.Text();

    /// <summary>The picture in lists and popups; the portrait is "ava_king_" and the id.</summary>
    public readonly string avatar = row.Text();

    public readonly string pathModel = row.Text();
    public readonly EClass Class = row.Flags<EClass>();
    public readonly ERace eRace = row.Flags<ERace>("Race");

    /// <summary>The number of an <see cref="ItemRarity"/>.</summary>
    public readonly int rarity = row.Int();

    public readonly int cost = row.Int();

    // Ids of buffs at one star, joined by blanks; further stars add their number to the name.
    private readonly string buff1 = row.Text();
    private readonly string buff2 = row.Text();
    private readonly string buff3 = row.Text();

    /// <summary>As the table has it, such as "0 10 0;0 9 0": a group for each star, in it the seconds for each buff.</summary>
    public readonly string buffCooldown = row.Text();

    private readonly IReadOnlyList<int> buffAtLevels = row.Numbers<int>(' ');

    /// <summary>The star of a king who was never upgraded.</summary>
    public readonly int beginStar = row.Int();

    public readonly int maxStar = row.Int();

    /// <summary>The gold for another star, by the star that the king has.</summary>
    public readonly IReadOnlyList<int> GoldRequireForUpgrade = row.Numbers<int>(' ', "goldRequireForUpgrade");

    /// <summary>The copies of the king for another star, by the star that the king has.</summary>
    public readonly IReadOnlyList<int> KingRequireForUpgrade = row.Numbers<int>(' ', "kingRequireForUpgrade");

    /// <summary>The player's levels at which the king begins to cast his first, second and third buff.</summary>
    public IReadOnlyList<int> BuffAtLevels => buffAtLevels.Count > 0 ? buffAtLevels : usualLevels;

    /// <summary>Seconds until each buff of a king with this star is cast again, 0 for one that is cast once.</summary>
    /// <exception cref="FormatException">The table does not say it for each star, or not in numbers.</exception>
    public float[] FindBuffCoolDown(int star)
    {
        string[] groups = buffCooldown.Split(';');

        if (groups.Length != maxStar)
            throw new FormatException($"WRONG CONFIG KING BUFF COOLDOWN WITH LEVEL, require: {maxStar}, input: {groups.Length}");

        return [.. groups[star - 1].Split(' ').Select(seconds => float.Parse(seconds, NumberStyles.Float, CultureInfo.InvariantCulture))];
    }

    /// <param name="slot">From 0.</param>
    public bool HasBuff(int slot) => (slot switch { 0 => buff1, 1 => buff2, 2 => buff3, _ => "" }).Length > 0;

    public string FindBuff1(int star) => AtStar(buff1, star);

    public string FindBuff2(int star) => AtStar(buff2, star);

    public string FindBuff3(int star) => AtStar(buff3, star);

    private static string AtStar(string buff, int star) => star == 1 || buff.Length == 0 ? buff : $"{buff}_star_{star}";
}
