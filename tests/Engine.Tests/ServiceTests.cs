/*
 * Checks the small services around a world: frame actions, log, pools, tweens, preferences,
 * resource names, random numbers and terms. xUnit makes a new instance, and so a new world, for
 * each test case. World time passes when a test calls Step, directly or through Run, so delays and
 * durations give exact results. Preferences work on files in memory, which are opened again to see
 * what was really kept.
 */
using System.Text;
using CsCheck;

namespace Quellmark.Engine.Tests;

public sealed class ServiceTests
{
    private readonly World world = new();

    [Fact]
    public void A_pass_over_the_action_list_sees_the_list_as_it_stood()
    {
        int runs = 0;
        Action count = () => runs++;
        Action clear = world.FrameActions.Clear;

        // The clearing action runs first, yet the other three still run in this pass. The second
        // step finds the list empty, so runs stays 2 and the failure is logged once.
        world.FrameActions.Add(clear);
        world.FrameActions.Add(() => throw new InvalidOperationException("broken on purpose"));
        world.FrameActions.Add(count);
        world.FrameActions.Add(count);
        world.Step(0.1f);
        Assert.Equal(2, runs);

        world.Step(0.1f);
        Assert.Equal((2, 0, 1), (runs, world.FrameActions.Count, world.Log.Errors));
    }

    [Fact]
    public void A_flood_from_one_place_is_counted_and_crowds_nothing_out_of_the_log()
    {
        List<string> lines = [];
        world.Log.Written += (_, _, text) => lines.Add(text);

        for (int i = 0; i < 1000; i++)
            Complain("nonsense");

        Complain("a failure\n   with its trace");
        world.Log.Info("something else");
        world.Step(1);
        Complain("nonsense");

        // Of 1000 equal complaints 50 are written and 950 are just counted, and the next one after
        // the pause tells that count. Errors grows with each: 1000 + 1 + 1 = 1002. Both texts pass
        // through the same Error call, so the calling place alone does not make them one kind.
        Assert.Equal(["a failure\n   with its trace", "something else", "nonsense (after 950 more of this kind)"], lines[50..]);
        Assert.Equal(1002, world.Log.Errors);

        void Complain(string text) => world.Log.Error(text);
    }

    [Fact]
    public void A_planned_return_never_touches_a_later_use()
    {
        var pool = world.Pools["Quellmark"];
        pool.Register("Spark", () => new SceneObject(world, "spark"));

        var spark = pool.Take("Spark");
        // The plain return overtakes the one planned for 0.3 s, and repeating it does no harm.
        // Once the object is taken again the old plan must be void, or it would pull back an
        // object that is in use.
        pool.Return(spark, 0.3f);
        pool.Return(spark);
        pool.Return(spark);
        Assert.Same(spark, pool.Take("Spark"));

        Run(seconds: 0.5f);
        Assert.True(spark!.Active);
        Assert.Equal(1, pool.Taken);

        spark.Destroy();
        pool.Return(spark);
        Assert.NotSame(spark, pool.Take("Spark"));
        Assert.Null(pool.Take("Nobody"));
    }

    [Fact]
    public void Tweens_start_wait_repeat_and_end_as_they_were_told()
    {
        var thing = new SceneObject(world, "thing");
        var diary = new List<string>();
        var yoyo = new List<float>();

        world.Tweens.Run(thing, 0.2f, _ => { })
            .Delay(0.1f).OnStart(() => diary.Add("start")).OnComplete(() => diary.Add("complete"));
        // Two loops of 0.2 s in steps of 0.05 s give four values up and four down, with 1 not
        // repeated at the turn. Linear easing makes them even quarters.
        world.Tweens.Run(thing, 0.2f, yoyo.Add).Ease(Ease.Linear).Loop(2, yoyo: true);
        Assert.True(world.Tweens.IsMoving(thing));
        Run(seconds: 0.4f);

        Assert.Equal(["start", "complete"], diary);
        Assert.Equal([0.25f, 0.5f, 0.75f, 1, 0.75f, 0.5f, 0.25f, 0], yoyo.Select(value => MathF.Round(value, 3)));
        Assert.False(world.Tweens.IsMoving(thing));

        world.Tweens.Run(thing, 0.1f, _ => { }).OnComplete(() => diary.Add("never"));
        world.Tweens.Kill(thing);
        Run(seconds: 0.2f);
        Assert.Equal(2, diary.Count);
    }

    [Fact]
    public void Preferences_survive_any_text()
    {
        var texts = Gen.Char[(char)0, (char)0x2FF].Array.Select(letters => new string(letters));

        Gen.Select(texts, texts).Sample((key, value) =>
        {
            var files = new MemoryFiles();
            var preferences = new Preferences(files, "chosen", world.Log, world.Clock);
            // The added mark keeps the key from being empty or equal to "volume" or "missing".
            preferences.Set(key + "!", value);
            preferences.Set("volume", 0.5f);
            preferences.Save();

            var again = new Preferences(files, "chosen", world.Log, world.Clock);
            return again.GetText(key + "!") == value && again.GetFloat("volume") == 0.5f && again.GetInt("missing", 7) == 7;
        });
    }

    [Fact]
    public void A_wrong_byte_never_changes_a_kept_text_unnoticed_and_what_is_damaged_is_not_written_over()
    {
        var files = new MemoryFiles();
        Assert.True(Open().TryKeep("key", _ => "9f0c-41"));
        byte[] whole = files.Read("chosen");

        // An editor on Windows changes nothing by ending the lines and writing the letters as it likes.
        foreach (var letters in new[] { Encoding.UTF8, Encoding.Unicode })
        {
            files.Write("chosen", [.. letters.GetPreamble(), .. letters.GetBytes(Encoding.UTF8.GetString(whole).Replace("\n", "\r\n"))]);
            Assert.Equal((true, "9f0c-41"), (Open().IsRead, Open().GetText("key")));
        }

        // The random byte may equal the old one, so two outcomes are right: the text reads back
        // unchanged, or the damage is noticed and Save leaves the spoilt bytes alone. It uses one
        // thread because the samples share the same files.
        Gen.Select(Gen.Int[0, whole.Length - 1], Gen.Byte).Sample((place, wrong) =>
        {
            byte[] spoilt = [.. whole];
            spoilt[place] = wrong;
            files.Write("chosen", spoilt);
            var again = Open();
            again.Set("volume", 1);
            again.Save();

            return again.IsRead ? again.GetText("key") == "9f0c-41" : again.IsDamaged && files.Read("chosen").SequenceEqual(spoilt);
        }, threads: 1);

        Preferences Open() => new(files, "chosen", world.Log, world.Clock);
    }

    [Theory]
    [InlineData("Configs/Share/ConfigKing", true)]
    [InlineData("EffectData/ability 1.hit", true)]
    [InlineData("../secret", false)]
    [InlineData("AbilityData/../../secret", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("C:\\secret", false)]
    [InlineData("AbilityData/", false)]
    [InlineData("", false)]
    public void Only_plain_names_lead_to_a_file(string path, bool isPlain) => Assert.Equal(isPlain, Resources.IsPlain(path));

    [Fact]
    public void Random_numbers_keep_their_range_and_repeat_with_their_seed()
    {
        var random = new GameRandom(7);
        var again = new GameRandom(7);
        var seen = new SortedSet<int>();

        for (int i = 0; i < 1000; i++)
        {
            int number = random.Range(-2, 3);
            Assert.Equal(number, again.Range(-2, 3));
            seen.Add(number);
        }

        Assert.Equal([-2, -1, 0, 1, 2], seen);
        // The upper bound is normally excluded, which is why 3 is not in the set above; an empty
        // range gives its lower bound.
        Assert.Equal(5, random.Range(5, 5));
    }

    [Fact]
    public void Terms_without_a_text_stand_for_themselves()
    {
        // Each line holds a key, a tab and a text. A backslash followed by n in the text becomes a
        // line break.
        world.Terms.Add("UI_OK\tFine\nUI_TWO_LINES\tone\\ntwo {0}\n");

        Assert.Equal("Fine", world.Terms.Translate("UI_OK"));
        Assert.Equal("one\ntwo 3", world.Terms.Translate("UI_TWO_LINES", 3));
        Assert.Equal("UI_NOBODY", world.Terms.Translate("UI_NOBODY"));
        Assert.Equal(["UI_NOBODY"], world.Terms.Unknown);
    }

    private void Run(float seconds)
    {
        // The margin of 0.01 keeps rounding in the summed floats from adding a step: 0.4 s are
        // eight steps.
        for (float time = 0; time < seconds - 0.01f; time += 0.05f)
            world.Step(0.05f);
    }
}
