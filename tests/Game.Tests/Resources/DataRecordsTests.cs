/*
 * Checks how JSON records become skills, buffs, effects, projectiles and draw chances. Some tests
 * go through Records, which asks Text for a path such as "BuffData/nap" and keeps what it has
 * found; others hand a text straight to the static DataRecords.Read. The files dictionary plays
 * the content folder, so a test fills it before it asks for a record. The test framework makes a
 * new instance for each test, and with it an empty dictionary, a count of zero and an empty cache.
 */
using System.Text.Json;
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Resources;

public class DataRecordsTests
{
    private readonly Dictionary<string, string> files = [];
    /// <summary>
    /// Counts lookups that found a text, so a miss leaves it as it was.
    /// </summary>
    private int reads;

    [Fact]
    public void A_skill_comes_with_everything_that_its_file_says()
    {
        files["AbilityData/hot_wax_1"] = """
            {
              "AbilityId": "another", "AbilityTypeName": ["BuffGiver", "Mover"], "manacost": 80, "CastPoint": 0.5, "IsChannelingCast": true,
              "EffectAtTarget": [{ "Id": "fx_fire", "Duration": 1.2 }], "TargetBehaviorName": "PointCloseEnemy",
              "Buffs": [{ "BuffTypeName": "TakeDamageMagic", "Attributes": { "radius": "1", "flat": "2.5" } },
                  { "BuffTypeName": "Stunned" }],
              "AbilityTypes": ["Summoner"], "Comment": { "$type": "System.Object", "what": [1, 2] }, "CustomAttributes": null
            }
            """;

        // The id comes from the name asked for, so "another" in the file gives way to "hot_wax_1".
        var skill = Records.Ability("hot_wax_1", Text)!;

        Assert.Equal("hot_wax_1", skill.AbilityId);
        Assert.Equal([AbilityType.BuffGiver, AbilityType.Mover], skill.AbilityTypes);
        // "manacost" fills ManaCost in spite of its case, and Cooldown, which the file leaves out,
        // stays 0.
        Assert.Equal((80, 0.5f, true, 0f), (skill.ManaCost, skill.CastPoint, skill.IsChannelingCast, skill.Cooldown));
        Assert.Equal("fx_fire", Assert.Single(skill.EffectAtTarget).Id);
        Assert.Equal(TargetBehavior.PointCloseEnemy, skill.TargetBehavior);
        Assert.Equal([BuffType.TakeDamageMagic, BuffType.Stunned], skill.Buffs.Select(buff => buff.BuffType));
        Assert.Equal("2.5", skill.Buffs[0].Attributes["flat"]);
        Assert.Empty(skill.Buffs[1].Attributes);
        // A null in the file ends as an empty collection, so users need no null check here.
        Assert.Empty(skill.CustomAttributes);
    }

    [Fact]
    public void A_record_is_read_once_and_a_missing_one_is_looked_for_again()
    {
        files["BuffData/nap"] = """{ "Id": "other" }""";
        files["EffectData/fx"] = """{ "Id": "other" }""";

        // A buff takes the name it was asked by as its id, while an effect keeps the id in its
        // file.
        Assert.Equal("nap", Records.Buff("nap", Text)!.Id);
        Assert.Same(Records.Buff("nap", Text), Records.Buff("nap", Text));
        Assert.Equal("other", Records.Effect("fx", Text)!.Id);
        // Three calls for the buff and one for the effect make two reads.
        Assert.Equal(2, reads);

        // The miss must not be remembered, or the file added next would stay unseen.
        Assert.Null(Records.Buff("nobody", Text));
        files["BuffData/nobody"] = "{}";
        Assert.NotNull(Records.Buff("nobody", Text));
    }

    [Theory]
    [InlineData("""{ "TargetFilter": "Ally" }""", TargetFilter.Ally)]
    [InlineData("""{ "TargetFilter": 2 }""", TargetFilter.EnemyAndAlly)]
    [InlineData("{}", TargetFilter.Enemy)]
    public void A_filter_is_written_as_name_or_number(string text, TargetFilter expected) =>
        Assert.Equal(expected, DataRecords.Read<ProjectileData>(text)!.TargetFilter);

    [Fact]
    public void A_projectile_may_bring_the_curve_of_its_speed()
    {
        var projectile = DataRecords.Read<ProjectileData>(
            """{ "SpeedCurveKeyframes": [{ "time": 1, "value": 2.5, "outWeight": 0.5 }] }""")!;
        // Parts of a key that the text leaves out become 0.
        Assert.Equal([new CurveKey(1, 2.5f, 0, 0, 0, 0.5f)], projectile.SpeedCurve!.Keys);
        Assert.Null(DataRecords.Read<ProjectileData>("{}")!.SpeedCurve);
    }

    [Fact]
    public void Draw_chances_keep_the_order_of_the_file()
    {
        var pool = DataRecords.Read<ChessPoolData>("""{ "ChessDrawChanceByLevel": { "3": { "0": 1, "75": 3, "40": 2 } } }""")!;
        // Sorting the keys would give 0, 40, 75.
        Assert.Equal([0, 75, 40], pool.ChessDrawChanceByLevel[3].Keys);
    }

    [Fact]
    public void A_misspelt_kind_counts_as_the_first_and_is_told()
    {
        // The world must be entered first, since the reader reports to the log of the current one.
        var world = new World();
        using var _ = world.Enter();
        Assert.Equal([AbilityType.BuffGiver], DataRecords.Read<AbilityData>("""{ "AbilityTypeName": ["mover"] }""")!.AbilityTypes);
        Assert.Equal(1, world.Log.Errors);
    }

    /// <summary>
    /// In turn: a list instead of an object, a text cut short, a word where a list belongs, and
    /// null for a plain number.
    /// </summary>
    [Theory]
    [InlineData("[]")]
    [InlineData("{")]
    [InlineData("""{ "Buffs": "none" }""")]
    [InlineData("""{ "ManaCost": null }""")]
    public void A_text_that_is_no_skill_is_an_error(string text) =>
        Assert.Throws<JsonException>(() => DataRecords.Read<AbilityData>(text));

    /// <summary>
    /// Made once per test instance; a new object on each access would lose the cache that the tests
    /// rely on.
    /// </summary>
    private DataRecords Records { get; } = new();

    private string? Text(string path)
    {
        string? text = files.GetValueOrDefault(path);
        reads += text is null ? 0 : 1;
        return text;
    }
}
