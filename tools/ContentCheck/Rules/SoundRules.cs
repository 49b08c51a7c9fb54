/*
 * Checks that what should be heard can be: that instruments exist, races have voices, and effects
 * and attacks have their sounds. All rules read one SoundBook, which Sounds creates at first use
 * and keeps in the current World, so they need no set order. Units come from Tables and effects
 * from Records.Current.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources.Sounds;
using Quellmark.Game.Wire;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>What players hear.</summary>
public static class SoundRules
{
    /// <summary>
    /// Looks in the current World first and reads the sound resources only if no book is there.
    /// Another World gets its own book, so the rules never mix the sounds of two.
    /// </summary>
    internal static SoundBook Sounds => World.Current.Find<SoundBook>() ?? World.Current.Set(new SoundBook(World.Current.Resources.Read));

    public static IEnumerable<ContentFault> EverySoundCanBeRead() => Sounds.Faults;

    /// <summary>
    /// Instruments consist of strokes like clips do and may name other instruments, so they are
    /// checked along with the clips. Distinct keeps a song with 200 notes on one missing instrument
    /// to a single fault.
    /// </summary>
    public static IEnumerable<ContentFault> EveryInstrumentExists() =>
    [
        .. from sound in Sounds.Clips.Values.Concat(Sounds.Instruments.Values)
           from stroke in sound.Strokes
           where !IsInstrument(stroke.Instrument)
           select Fault(sound.Name, stroke.Instrument),
        .. from song in Sounds.Songs.Values
           from instrument in song.Notes.Select(note => note.Instrument).Distinct()
           where !IsInstrument(instrument)
           select Fault(song.Name, instrument),
        .. from race in Sounds.Voices.Races
           where !IsInstrument(race.Value.Instrument)
           select Fault(race.Key, race.Value.Instrument),
    ];

    /// <summary>
    /// Starts from the names of the enum, since a race without a voice has no entry to find. The
    /// key must be spelt exactly like the enum member, unless the dictionary compares otherwise.
    /// </summary>
    public static IEnumerable<ContentFault> EveryRaceHasAVoice() =>
        from race in Enum.GetNames<ERace>()
        where !Sounds.Voices.Races.ContainsKey(race)
        select new ContentFault("Sounds/Voices", 0, "race", race, "has no voice, so its pieces are silent");

    /// <summary>
    /// An empty SFX means that the effect is meant to be silent, so it passes.
    /// </summary>
    public static IEnumerable<ContentFault> EffectsSoundLikeSomething() =>
        from effect in Records.Current.Effects
        where effect.Value.SFX.Length > 0 && !Sounds.Has(effect.Value.SFX)
        select Records.Current.Fault(effect.Key, "sound", effect.Value.SFX, "is no clip in Sounds/Clips, so the effect is silent");

    /// <summary>
    /// The names are built from the unit id and not read from a column: shop unit 7 needs
    /// SFX_Chess_7_Attack and SFX_Chess_7_Attack_Hit, while a summoned unit has Summon in both.
    /// Changing the pattern means renaming the sounds too. A unit that lacks both gives two faults.
    /// </summary>
    public static IEnumerable<ContentFault> EveryAttackIsHeard() =>
    [
        .. from unit in Tables.configUnitData.Records
           from name in new[] { $"SFX_Chess_{unit.id}_Attack", $"SFX_Chess_{unit.id}_Attack_Hit" }
           where !Sounds.Has(name)
           select Tables.configUnitData.FaultIn(unit, name, "is no sound, so its attacks are silent", "sound"),
        .. from unit in Tables.configUnitSummonData.Records
           from name in new[] { $"SFX_Chess_{unit.id}_Summon_Attack", $"SFX_Chess_{unit.id}_Summon_Attack_Hit" }
           where !Sounds.Has(name)
           select Tables.configUnitSummonData.FaultIn(unit, name, "is no sound, so its attacks are silent", "sound"),
    ];

    /// <summary>
    /// A name is good if it is a wave that SoundBook knows by itself or an instrument defined in
    /// the book.
    /// </summary>
    private static bool IsInstrument(string name) => SoundBook.IsWave(name) || Sounds.Instruments.ContainsKey(name);

    /// <summary>
    /// The sound's name stands where other faults name a column, to show which sound asks for the
    /// missing instrument.
    /// </summary>
    private static ContentFault Fault(string sound, string instrument) =>
        new("Sounds", 0, sound, instrument, "is no instrument, so nothing is heard");
}
