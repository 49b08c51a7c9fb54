/*
 * Turns parsed statements into JSON text, one object for each kind of record, with the record's id
 * as the member name. Abilities, Buffs, Effects and Projectiles pair ids with functions from
 * Record, and Album runs these inside the shared SourceFaults. So a SourceLine fault raised while
 * a record is written belongs to that record's turn. Effects are looked up in the dictionary given
 * to the constructor, which must therefore be filled before any text is built.
 */
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Quellmark.ContentBuilder;

/// <summary>
/// Writes the records of skills, buffs, effects and projectiles. All records of a kind share one file, with one record a line,
/// so that a changed number is a changed line.
/// </summary>
internal sealed class Records(IReadOnlyDictionary<string, Effect> effects, SourceFaults faults)
{
    private static readonly JsonWriterOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    // What a skill or a buff says beside the attributes of its record.
    private static readonly string[] skillSettings = ["cast", "point", "perform", "cd"];
    /// <summary>
    /// Buff writes these itself, "every" as the interval and the others as effects, so they are
    /// kept out of the copied attributes. A setting that is handled there but missing here would be
    /// written twice.
    /// </summary>
    private static readonly string[] buffSettings = ["every", "on", "at", "end"];

    /// <summary>
    /// A skill gets a record for each star, named by its key and the star. ManaOf is called inside
    /// the function that Record defers, so a missing piece is found only when Album writes that
    /// record.
    /// </summary>
    public string Abilities(IEnumerable<Skill> skills, IReadOnlyDictionary<int, Unit> pieces) => Album(
        from skill in skills
        from star in Statement.Stars
        select ($"{skill.Key}_{star}", Record(json => Ability(json, skill, ManaOf(skill, pieces), star))));

    /// <summary>
    /// An id that ends in "*" stands for a record at each star, and any other id gives one record,
    /// read at star 1. Gifts of kings follow with names of their own: star 1 has the bare key and
    /// star 2 has the key with "_star_2". A listed buff has its type in word 1, a gift in word 0.
    /// </summary>
    public string Buffs(IEnumerable<(string Id, Statement Buff)> buffs, IEnumerable<King> kings) => Album(
        buffs.SelectMany(buff => (buff.Id.EndsWith('*') ? Statement.Stars : [1])
                .Select(star => (Statement.AtStar(buff.Id, star), Record(json => Buff(json, buff.Buff, firstWord: 1, star)))))
            .Concat(
                from king in kings
                from gift in king.Gifts
                from star in Statement.Stars
                select (star == 1 ? gift.Key : $"{gift.Key}_star_{star}", Record(json => Buff(json, gift.Buff, firstWord: 0, star)))));

    public string Effects(IEnumerable<Effect> effects) =>
        Album(effects.Select(effect => (effect.Id, Record(json => WriteEffect(json, effect)))));

    public string Projectiles(IEnumerable<Projectile> projectiles) => Album(
        projectiles.Select(projectile => (projectile.Id, Record(json =>
        {
            json.WriteString("Id", projectile.Id);

            // A projectile that is seen needs an effect named after it: the id "seed" asks for
            // "fly_seed", and without that effect the record fails.
            if (projectile.IsSeen)
                json.WriteString("ProjectileEffectId", Known($"fly_{projectile.Id}", projectile.Line));

            if (projectile.Hit is not null)
                json.WriteString("OnDestroyEffectId", Known(projectile.Hit, projectile.Line));

            json.WriteNumber("CollisionSize", projectile.Size);
            json.WriteNumber("LifeTime", projectile.Life);
            json.WriteNumber("StartingSpeed", projectile.Speed);
            json.WriteNumber("MaxSpeed", projectile.Speed);

            // The filter is written only together with the flag, so a projectile that touches
            // nothing on its way has neither member.
            if (projectile.TouchesOnTheWay is not null)
            {
                json.WriteBoolean("IsHittingWhenFlying", true);
                json.WriteString("TargetFilter", projectile.TouchesOnTheWay);
            }

            Texts(json, "CustomAttributes", projectile.Attributes);
        }))));

    private static int ManaOf(Skill skill, IReadOnlyDictionary<int, Unit> pieces) =>
        pieces.TryGetValue(skill.Piece, out var piece)
            ? piece.Mana
            : throw skill.Record.Line.Fault("piece", $"{skill.Piece}", $"there is no such piece, so nobody has {skill.Key}");

    /// <summary>
    /// The words are read by position: 1 holds the modules joined by "+", 2 the rule for the
    /// target, and from 3 on come the flags. Values are taken at the given star, so the records of
    /// one skill differ only where its numbers do.
    /// </summary>
    private void Ability(Utf8JsonWriter json, Skill skill, int mana, int star)
    {
        var record = skill.Record;

        // Modules and rule stand behind the key.
        json.WriteStartArray("AbilityTypeName");

        foreach (string module in record.Word(1, "module").Split('+'))
            json.WriteStringValue(module);

        json.WriteEndArray();
        json.WriteString("TargetBehaviorName", record.Word(2, "rule for its target"));
        json.WriteNumber("ManaCost", mana);
        // An opening skill gets 99 whatever its "cd" says. That "cd" does not reach the custom
        // attributes either, because it is one of the skill settings.
        json.WriteNumber("Cooldown", record.Has("opening") ? 99 : Seconds("cd", 1.5m));
        json.WriteNumber("CastingDuration", Seconds("cast", 0.6m));
        json.WriteNumber("CastPoint", Seconds("point", 0.5m));
        json.WriteNumber("PerformDuration", Seconds("perform", 0.4m));

        // Here "opening" is skipped because the cooldown has already dealt with it. Another
        // unknown word is a fault, so a misspelt flag cannot vanish unnoticed.
        foreach (string flag in record.Words.Skip(3).Where(flag => flag != "opening"))
        {
            json.WriteBoolean(
                flag switch
                {
                    "channelcast" => "IsChannelingCast",
                    "channel" => "IsChannelingPerform",
                    "canmove" => "CanMoveOnPerforming",
                    _ => throw record.Line.Fault("word", flag, "a skill knows no such word, so its record cannot be built"),
                },
                true);
        }

        // The place serves twice: it picks the member to write and is the name under which
        // EffectList finds the effect's id. A new place needs only a new arm here.
        foreach (string place in record.Names.Where(name => name.StartsWith("fx:", StringComparison.Ordinal)))
        {
            string member = place switch
            {
                "fx:tele" => "EffectStartCastingAtTarget",
                "fx:cast" => "EffectStartCasting",
                "fx:perform" => "EffectStartPerforming",
                "fx:target" => "EffectAtTarget",
                "fx:in" => "EffectInCaster",
                _ => throw record.Line.Fault("effect", place, "a skill has no such place for an effect"),
            };

            EffectList(json, member, record, place, star);
        }

        if (skill.Buffs.Count > 0)
        {
            json.WriteStartArray("Buffs");

            foreach (var buff in skill.Buffs)
            {
                json.WriteStartObject();
                Buff(json, buff, firstWord: 0, star);
                json.WriteEndObject();
            }

            json.WriteEndArray();
        }

        // What no member above has used is passed on under its own name. A misspelt setting such
        // as "casts" therefore ends up here, while "cast" keeps its usual value.
        Texts(json, "CustomAttributes",
            from name in record.Names
            where !skillSettings.Contains(name) && !name.StartsWith("fx:", StringComparison.Ordinal)
            select KeyValuePair.Create(name, record.Value(name, star)!));

        // A missing value gives the usual one, and a value that is there is read with the record's
        // line at hand for a fault.
        decimal Seconds(string name, decimal usual) => record.Value(name, star) is { } text ? record.Line.Decimal(name, text) : usual;
    }

    private void Buff(Utf8JsonWriter json, Statement buff, int firstWord, int star)
    {
        json.WriteString("BuffTypeName", buff.Word(firstWord, "type of buff"));
        EffectList(json, "EffectOnTarget", buff, "on", star);
        EffectList(json, "EffectAtTargetPos", buff, "at", star);
        EffectList(json, "EffectEndBuff", buff, "end", star);

        // Attributes are gathered first because they come from three places: flags, the interval
        // and the remaining names. "start" adds instant_when_cast, while "once" adds that and a
        // duration of 0.
        List<KeyValuePair<string, string>> attributes = [];

        foreach (string flag in buff.Words.Skip(firstWord + 1))
        {
            if (flag is not ("start" or "once"))
                throw buff.Line.Fault("word", flag, "a buff knows no such word, so its record cannot be built");

            attributes.Add(new("instant_when_cast", "true"));

            if (flag == "once")
                attributes.Add(new("duration", "0"));
        }

        if (buff.Value("every", star) is { } interval)
            attributes.Add(new("interval", interval));

        attributes.AddRange(
            from name in buff.Names where !buffSettings.Contains(name) select KeyValuePair.Create(name, buff.Value(name, star)!));
        Texts(json, "Attributes", attributes);
    }

    /// <summary>
    /// Without a value for the place nothing is written, not even an empty array. Otherwise the
    /// array holds one complete effect, copied into the record instead of named by its id.
    /// </summary>
    private void EffectList(Utf8JsonWriter json, string member, Statement statement, string place, int star)
    {
        if (statement.Value(place, star) is not { } id)
            return;

        json.WriteStartArray(member);
        json.WriteStartObject();
        // Known runs before the lookup, so a wrong id is reported with its source line and not as
        // a missing dictionary key.
        WriteEffect(json, effects[Known(id, statement.Line)]);
        json.WriteEndObject();
        json.WriteEndArray();
    }

    /// <summary>
    /// Writes members only, so the caller must have opened the object and must close it.
    /// </summary>
    private static void WriteEffect(Utf8JsonWriter json, Effect effect)
    {
        json.WriteString("Id", effect.Id);
        json.WriteString("AssetPath", $"Effects/{effect.Id}");
        json.WriteNumber("Duration", effect.Seconds);
        json.WriteNumber("ScaleSize", 1);

        if (effect.Sound is not null)
            json.WriteString("SFX", effect.Sound);
    }

    /// <summary>
    /// Values are written as JSON strings even when they are numbers: a duration of 2 becomes "2".
    /// </summary>
    private static void Texts(Utf8JsonWriter json, string member, IEnumerable<KeyValuePair<string, string>> texts)
    {
        json.WriteStartObject(member);

        foreach (var (name, text) in texts)
            json.WriteString(name, text);

        json.WriteEndObject();
    }

    private string Known(string effect, SourceLine line) =>
        effects.ContainsKey(effect) ? effect : throw line.Fault("effect", effect, "there is no such effect, so nothing would be seen");

    /// <summary>
    /// Returns a function and writes nothing yet. The inner using must end before the bytes are
    /// read, since the writer holds back output until it is flushed or disposed.
    /// </summary>
    private static Func<string> Record(Action<Utf8JsonWriter> members) => () =>
    {
        using var bytes = new MemoryStream();

        using (var json = new Utf8JsonWriter(bytes, options))
        {
            json.WriteStartObject();
            members(json);
            json.WriteEndObject();
        }

        return Encoding.UTF8.GetString(bytes.ToArray());
    };

    /// <summary>
    /// The writer does not indent, which keeps each record on one line. The id is set between
    /// quotes unescaped, so it may hold no quote or backslash.
    /// </summary>
    private string Album(IEnumerable<(string Id, Func<string> Record)> records) =>
        "{\n" + string.Join(",\n", faults.Each(records, record => $"\"{record.Id}\": {record.Record()}")) + "\n}\n";
}
