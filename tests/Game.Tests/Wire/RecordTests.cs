/*
 * Checks how records are turned into bytes and back, with known bytes, random records and damaged
 * input. Write and Read reach the generic methods of Records through Call, because the tests know
 * the type only at run time. Fill makes random records from a seed, and TryRead tells a refusal
 * from a success. Serialized data starts with a length of four bytes, which some tests cut off and
 * put back so that only the content is damaged.
 */
using System.Collections;
using System.Reflection;
using CsCheck;
using MessagePack;
using Quellmark.Game.Board;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Wire;

public sealed class RecordTests
{
    /// <summary>Bytes that other programs rely on; the length in front is left out.</summary>
    public static TheoryData<IRecord, string> KnownBytes => new()
    {
        { new UserBuyChessPacket { pieceId = 12, pieceInstanceId = 300 }, "92 0C CD 01 2C" },
        { new CooldownData { intCooldown = 200, gamePhase = GamePhase.BATTLE, round = -100 }, "93 CC C8 03 D0 9C" },
        { new RerollDataPacket { drawChesses = [], newGold = 70000 }, "92 90 CE 00 01 11 70" },
        { new UserInitBattleDataPacket { pfId = "abc" }, "91 A3 61 62 63" },
        { new UserInitBattleDataPacket(), "91 C0" },
        { new SwapPieceToPoolPacket { lastGridPoint = new(3, 5), oldGridPoint = new(-1, -1) }, "94 00 00 92 03 05 92 FF FF" },
        { new ChessInfoInGame { gridPoint = new Cell(3, 5) }, "96 00 00 00 00 00 92 CA 40 40 00 00 CA 40 A0 00 00" },
        { new BattleRoundResultPacket { battleResult = [BattleResult.NONE] }, "97 C0 C0 C0 C0 91 FF 00 C0" },
        { new BuyBoosterPacket { boosterValue = new() { ["a"] = 2 } }, "93 00 C0 81 A1 61 02" },
        { new RevokeBuyChessPacket { playerGold = 5 }, "93 05 C0 00" },
        { new InvitationReceivePacket { parameters = [], timeLife = 3 }, "94 00 C0 80 CA 40 40 00 00" },
    };

    /// <summary>
    /// Found by reflection, so a new record is tested without being listed here. The sorting gives
    /// an index from the generator the same type in each run.
    /// </summary>
    private static readonly Type[] recordTypes =
        [.. typeof(IRecord).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(IRecord)) && !type.IsInterface)
            .OrderBy(type => type.Name)];

    /// <summary>
    /// Numbers take the shortest form: in 92 0C CD 01 2C, 92 opens two fields, 0C is 12 and CD 01
    /// 2C is 300. A missing text or list is C0, while an empty list is 90.
    /// </summary>
    [Theory]
    [MemberData(nameof(KnownBytes))]
    public void Records_look_on_the_wire_as_agreed(IRecord record, string bytes) =>
        Assert.Equal(bytes, BitConverter.ToString(Write(record)[4..]).Replace('-', ' '));

    [Fact]
    public void Every_record_survives_a_round_trip()
    {
        // Guards against a search that finds next to nothing and lets the samples below prove
        // little.
        Assert.True(recordTypes.Length > 50);

        // Only an index and a seed are generated, so a failing sample can be repeated from two
        // numbers. The upper bound belongs to the range, hence the - 1.
        Gen.Select(Gen.Int[0, recordTypes.Length - 1], Gen.Int).Sample((type, seed) =>
        {
            // Bytes are compared with bytes, so the records need no equality of their own.
            byte[] bytes = Write((IRecord)Fill(recordTypes[type], new Random(seed))!);
            return Write(Read(recordTypes[type], bytes)).SequenceEqual(bytes);
        });
    }

    /// <summary>
    /// Fill keeps to the same rule: its Entry draws again until a record in a list is not null.
    /// </summary>
    [Fact]
    public void A_list_of_records_with_a_gap_is_refused() =>
        Assert.Throws<WireException>(() => Read(typeof(GlobalLogChat), Write(new GlobalLogChat { logs = [new(), null!] })));

    [Fact]
    public void A_longer_record_is_read_as_a_shorter_one_and_the_other_way_round()
    {
        var init = new BattleInitInfoPacket { round = 3, playerGold = 9, listDrawChess = [1, 2], gamePhase = GamePhase.BATTLE };
        // The shorter record takes the fields that both have at the front and passes over the
        // rest.
        var prepare = (ChangePreparePhasePacket)Read(typeof(ChangePreparePhasePacket), Write(init));
        Assert.Equal((3, 9, 2), (prepare.round, prepare.playerGold, prepare.listDrawChess!.Length));

        var back = (BattleInitInfoPacket)Read(typeof(BattleInitInfoPacket), Write(prepare));
        // BATTLE got lost on the way through the shorter record, so the field that is missing from
        // the bytes reads as INIT.
        Assert.Equal(GamePhase.INIT, back.gamePhase);
    }

    [Fact]
    public void Numbers_that_do_not_fit_become_the_nearest_that_do()
    {
        var report = UserFinishedRoundPacket.Of(playerHP: -5, playerGold: 40_000, playerLevel: 3, playerExp: 1, BattleResult.LOSE);
        // 40,000 is above the largest short and becomes 32767, while -5 fits and stays.
        Assert.Equal("playerHP=-5,playerGold=32767,playerLevel=3,playerExp=1,result=1", report.ToString());
    }

    [Fact]
    public void Cut_off_and_random_bytes_cost_the_message_and_nothing_else()
    {
        var samples = Gen.Select(Gen.Int[0, recordTypes.Length - 1], Gen.Int, Gen.Int[0, 400], Gen.Byte.Array[0, 40]);

        samples.Sample((type, seed, cut, noise) =>
        {
            // Without its old length, as TryRead puts the true one in front. The reader then gets
            // past the length and meets the damage inside the record.
            byte[] good = Write((IRecord)Fill(recordTypes[type], new Random(seed))!)[4..];
            // The cut may lie beyond the end of the record. Then Min keeps all of it and the noise
            // follows as surplus.
            byte[] bad = [.. good[..Math.Min(cut, good.Length)], .. noise];
            // Counted for this thread alone, so tests on other threads do not disturb it. A
            // message of 100 bytes may cost up to 300,000.
            long before = GC.GetAllocatedBytesForCurrentThread();
            // The answer does not matter, since damaged bytes may still form a record. An
            // exception other than WireException gets through and fails the sample.
            TryRead(recordTypes[type], bad);

            // What a message may cost grows with its length; the rest is for exceptions and their traces.
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 200_000 + 1000 * bad.Length);
        });
    }

    /// <summary>
    /// C0 is nothing where a record must stand, and the empty text becomes a block of length 0.
    /// </summary>
    [Theory]
    [InlineData("DD 7F FF FF FF")] // two thousand million fields
    [InlineData("91 DB 7F FF FF FF")] // a text as long
    [InlineData("C0")]
    [InlineData("91 05")] // a number in place of a text
    [InlineData("")]
    public void Impossible_claims_are_refused_before_memory_is_taken(string bytes) =>
        Assert.False(TryRead(typeof(UserInitBattleDataPacket), Convert.FromHexString(bytes.Replace(" ", ""))));

    [Fact]
    public void Deep_nesting_in_a_field_that_nobody_knows_is_refused()
    {
        byte[] deep = new byte[100_000];
        // 0x91 opens a list with one entry, so each of the 100,000 bytes goes one level deeper.
        deep.AsSpan().Fill(0x91);
        // 0x92 announces two fields, but the packet has one. The second must be skipped, and a
        // skip that followed each level by recursion could exhaust the stack, which no catch can
        // stop.
        Assert.False(TryRead(typeof(UserInitBattleDataPacket), [0x92, 0xC0, .. deep]));
    }

    [Fact]
    public void A_length_that_lies_is_refused()
    {
        // Five bytes follow the length. The claims are a negative one, one byte too many, and the
        // largest int, which overflows as soon as something is added to it.
        foreach (int length in new[] { -1, 6, int.MaxValue })
        {
            byte[] message = [.. BitConverter.GetBytes(length), 1, 2, 3, 4, 5];
            Assert.Throws<WireException>(() => new ByteReader(message).GetString());
        }
    }

    [Theory]
    [InlineData("92C081C0A161")] // a key that is nothing
    [InlineData("92C082A161A161A161A162")] // the same key twice
    public void A_map_with_bad_keys_is_no_record(string hex)
    {
        // 92 C0 is a record whose first field is missing. 81 or 82 then opens a map with one or
        // two entries, where C0 is the missing key and A1 61 the text "a".
        byte[] block = Convert.FromHexString(hex);
        // One byte and three zeros make the length, which holds for blocks below 256 bytes. These
        // have 6 and 11.
        var reader = new ByteReader([(byte)block.Length, 0, 0, 0, .. block]);
        Assert.Throws<WireException>(reader.Deserialize<InvitationRequestPacket>);
    }

    /// <summary>
    /// Puts the true length in front and turns only a WireException into false, so that other
    /// failures still reach the test.
    /// </summary>
    private static bool TryRead(Type type, byte[] record)
    {
        try
        {
            Read(type, [.. BitConverter.GetBytes(record.Length), .. record]);
            return true;
        }
        catch (WireException)
        {
            return false;
        }
    }

    private static byte[] Write(IRecord record)
    {
        var writer = new ByteWriter();
        // The type comes from the object itself, because the static type is only the interface.
        Call(nameof(Records.Serialize), record.GetType(), record, writer);
        return writer.Data.ToArray();
    }

    private static IRecord Read(Type type, byte[] data) => (IRecord)Call(nameof(Records.Deserialize), type, new ByteReader(data))!;

    /// <summary>
    /// DoNotWrapExceptions lets a WireException arrive as itself. Wrapped in a
    /// TargetInvocationException, it would slip past TryRead and Assert.Throws. GetMethod goes by
    /// name alone, so each of the two methods must have a single public overload.
    /// </summary>
    private static object? Call(string method, Type type, params object[] arguments) =>
        typeof(Records).GetMethod(method)!.MakeGenericMethod(type).Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null);

    /// <summary>A record, or anything in one, with random values; what may be missing sometimes is.</summary>
    private static object? Fill(Type type, Random random, int depth = 0)
    {
        bool isReference = !type.IsValueType;

        // One reference in five is left out below the top. The outermost object is never null, as
        // there would be nothing to write.
        if (isReference && depth > 0 && random.Next(5) == 0)
            return null;

        // 'é' takes two bytes in UTF-8, so a mix-up of characters and bytes shows. Up to 299 of
        // them make 598 bytes, more than a length of one byte can tell.
        if (type == typeof(string))
            return new string('é', random.Next(300));

        if (type == typeof(bool))
            return random.Next(2) == 0;

        if (type == typeof(float))
            return random.NextSingle();

        if (type.IsEnum)
            return Enum.ToObject(type, random.Next(-1, 3));

        if (type == typeof(Cell))
            return new Cell(random.Next(-1, 7), random.Next(-1, 8));

        if (type == typeof(CellPoint))
            return new CellPoint(random.Next(7), random.Next(8));

        if (type.IsPrimitive)
        {
            // The shift by 0 to 63 bits spreads the sizes, so that small numbers with short forms
            // turn up as well as large ones. The casts below can make them negative.
            long bits = random.NextInt64() >> random.Next(64);
            // The cast to object keeps each value in its own type. Without it the arms would all
            // become long, and setting a byte field would fail. The last arm fits only long, so
            // another primitive type needs an arm of its own.
            return type.Name switch
            {
                "Byte" => (object)(byte)bits,
                "SByte" => (sbyte)bits,
                "Int16" => (short)bits,
                "UInt16" => (ushort)bits,
                "Int32" => (int)bits,
                _ => bits,
            };
        }

        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, random.Next(20));

            // Entry instead of Fill, because a missing record would make the whole list
            // unreadable.
            for (int i = 0; i < array.Length; i++)
                array.SetValue(Entry(type.GetElementType()!), i);

            return array;
        }

        // The actions of a replay are made whole.
        if (type.GetConstructor([]) is null && type.GetConstructors() is [var whole])
            return whole.Invoke([.. whole.GetParameters().Select(field => Fill(field.ParameterType, random, depth + 1))]);

        object thing = Activator.CreateInstance(type)!;

        if (thing is IList list)
        {
            // Lists get shorter with depth: up to 19 entries at depth 0, 9 at depth 1 and 4 at
            // depth 3. This keeps records within records from growing without bound.
            for (int i = random.Next(20 / (depth + 1)); i > 0; i--)
                list.Add(Entry(type.GenericTypeArguments[0]));
        }
        else if (thing is IDictionary map)
        {
            // i differs in each turn and so does the key, as a number or as text. The map
            // therefore gets as many entries as were drawn.
            for (int i = random.Next(20); i > 0; i--)
                map[type.GenericTypeArguments[0] == typeof(int) ? i : $"{i}"] = Fill(type.GenericTypeArguments[1], random, depth + 1);
        }
        else
        {
            // Fields without a KeyAttribute keep their defaults. A boxed struct works too, since
            // SetValue changes the object in the box.
            foreach (var field in type.GetFields().Where(field => field.GetCustomAttribute<KeyAttribute>() is not null))
                field.SetValue(thing, Fill(field.FieldType, random, depth + 1));
        }

        return thing;

        // A list of records has no gaps.
        object? Entry(Type kind) => Fill(kind, random, depth + 1) ?? (kind.IsAssignableTo(typeof(IRecord)) ? Entry(kind) : null);
    }
}
