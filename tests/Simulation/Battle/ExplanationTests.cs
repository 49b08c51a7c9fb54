using System.Globalization;
using System.Text.RegularExpressions;
using Quellmark.Client.BattleUI;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Simulations;

/// <summary>What a newcomer reads is what the records do.</summary>
public sealed partial class ExplanationTests : IDisposable
{
    private readonly Evening evening = new(seed: 1);
    private readonly Player ada;

    public ExplanationTests() => ada = evening.Peek(_ => { });

    public void Dispose() => evening.Dispose();

    [Fact]
    public void Every_skill_is_told_with_the_numbers_of_its_star() => ada.Do(() =>
    {
        List<string> untrue = [];

        var units = QMConfigManager.Tables.configUnitData.Records;

        foreach (var unit in Enumerable.Range(1, 3).SelectMany(_ => units, (star, row) => new CharacterData(row.id, star)))
        {
            Assert.NotEmpty(Explanations.SkillsOf(unit));

            foreach (var (skill, id) in Explanations.SkillsOf(unit).Zip(unit.attribute.abilities))
            {
                var record = QMResourceManager.LoadAbilityData(id)!;

                // What ticks lasts a moment longer or shorter than it is told, so that the number of its ticks is sure.
                decimal[] seconds =
                [
                    (decimal)record.PerformDuration,
                    .. record.Buffs.SelectMany(buff => NumbersIn(buff.Attributes.GetValueOrDefault("duration", ""))),
                ];

                decimal[] values =
                [
                    .. record.Buffs.SelectMany(ValuesOf), .. ValuesOf(record.CustomAttributes), .. ValuesOfGuest(record, unit.Star),
                    (decimal)record.CastingDuration, .. seconds.Select(time => Math.Round(time)),
                ];

                untrue.AddRange(Untrue(id, Explanations.SkillAt(skill, unit.Star), values).Select(number => $"{id}: {number}"));
                Assert.NotEmpty(Explanations.Skill(skill, unit.Star).title);
            }
        }

        Assert.True(untrue.Count == 0, $"No record has {string.Join(", ", untrue)}.");
        Assert.Empty(ada.World.Terms.Unknown);
    });

    [Fact]
    public void Every_gift_of_a_king_is_told_with_its_numbers_and_its_level() => ada.Do(() =>
    {
        foreach (var king in QMConfigManager.Tables.configKing.Records)
        {
            foreach (var (star, slot) in Enumerable.Range(0, 3 * king.maxStar).Select(i => (1 + i / 3, i % 3)))
            {
                string id = ((string[])[king.FindBuff1(star), king.FindBuff2(star), king.FindBuff3(star)])[slot];
                var values = ValuesOf(QMResourceManager.GetBuffData(id)!).Append((decimal)king.FindBuffCoolDown(star)[slot]);
                int level = king.BuffAtLevels[slot];

                Assert.Empty(Untrue(id, Explanations.Gift(king, slot, star, level).text, values).Select(number => $"{id}: {number}"));
                Assert.Equal($"From king level {level}", Explanations.Gift(king, slot, star, level - 1).bottomContent);
                Assert.Equal("Comes by itself when the fight is called", Explanations.Gift(king, slot, star, level).bottomContent);
            }
        }

        Assert.Empty(ada.World.Terms.Unknown);
    });

    // The content check compares the values; here it is the counts.
    [Fact]
    public void Every_synergy_names_the_counts_at_which_it_gives() => ada.Do(() =>
    {
        IEnumerable<Synergy> all =
        [
            .. Enum.GetValues<ERace>().Where(race => race != ERace.None).Select(race => new Synergy(race)),
            .. Enum.GetValues<EClass>().Where(job => job != EClass.None).Select(job => new Synergy(job)),
        ];

        foreach (var synergy in all)
        {
            var tooltip = synergy.Explain([]);
            var named = NumbersIn(tooltip.text);
            Assert.All(synergy.Steps.Where(count => count > 1), count => Assert.Contains(count, named));
            Assert.EndsWith($"takes {synergy.Steps[0]}.", tooltip.bottomContent);
        }

        Assert.Empty(ada.World.Terms.Unknown);
    });

    [Theory]
    [InlineData("Potlid, Chopwell", "")]
    [InlineData("Potlid, Chopwell, Grumbold, Forkfin, Hingebone, Reedwhirl", "Warrior 2/3")]
    [InlineData("Potlid, Tuckshell, Bumblepaw, Foxglove, Prof Hoot, Velvetoe", "Beast 3/3")]
    [InlineData("Impolite", "Demon 1/1")]
    [InlineData("Impolite, Halfhalo", "Demonhunter 1/2")]
    [InlineData("Impolite, Halfhalo, Lanthorn", "Demon 1/1, Demonhunter 2/2")]
    [InlineData("Noonday, Lady Six, Grumbold", "God 2/2")]
    [InlineData("Noonday, Grumbold, Grudge", "Orc 1/2")]
    public void Steps_go_by_different_pieces_with_the_exceptions_of_demons_and_gods(string army, string atWork) => ada.Do(() =>
    {
        var pieces =
            from name in army.Split(", ")
            from star in Enumerable.Range(1, 2)
            select new CharacterData(QMConfigManager.Tables.configUnitData.Records.Single(unit => unit.name == name).id, star);

        var shown = SynergyCount.AtWork(SynergyCount.Of(pieces));
        Assert.Equal(atWork, string.Join(", ", shown.Select(count => $"{count.Synergy.Id} {count.Tier.level}/{count.Tier.max}")));
    });

    /// <summary>A text may tell a share in percent, and a count without the one that it has just named.</summary>
    private static IEnumerable<decimal> Untrue(string id, string text, IEnumerable<decimal> values)
    {
        Assert.NotEmpty(text);

        // What these texts tell has to be reckoned: the time in which nothing is seen of a buff, or for which a shot is charged.
        Func<decimal, decimal> reckon = id.Split("_")[0] switch
        {
            "loaded" => value => value * 1.6m,
            "lights" => value => value - 1.5m,
            "staring" => value => value - 2.5m,
            "lampshade" => value => value - 3.5m,
            _ => value => value - 1,
        };

        return NumbersIn(text).Except(values.Select(Math.Abs).SelectMany(value => (decimal[])[value, value * 100, reckon(value)]));
    }

    private static decimal[] ValuesOfGuest(AbilityData record, int star) =>
        record.CustomAttributes.TryGetValue("id_of_summoning", out string? id)
            && QMConfigManager.Tables.configSummonAttribute
                .GetConfigById(int.Parse(id, CultureInfo.InvariantCulture) + 100 * (star - 1)) is { } guest
                ? [(decimal)guest.maxHP, (decimal)guest.atkDamage] : [];

    private static IEnumerable<decimal> ValuesOf(BuffData buff) => ValuesOf(buff.Attributes);

    /// <summary>With those of the buffs that they name.</summary>
    private static IEnumerable<decimal> ValuesOf(IReadOnlyDictionary<string, string> attributes) => attributes.SelectMany(pair =>
        pair.Key.Contains("buff")
            ? pair.Value.Split(' ', '|').Select(QMResourceManager.GetBuffData).OfType<BuffData>().SelectMany(ValuesOf)
            : NumbersIn(pair.Value));

    private static List<decimal> NumbersIn(string text) =>
        [.. Number().Matches(Markup.Strip(text)).Select(number => decimal.Parse(number.Value, CultureInfo.InvariantCulture))];

    [GeneratedRegex(@"\d+(\.\d+)?")]
    private static partial Regex Number();
}
