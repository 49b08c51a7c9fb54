/*
 * Listens to the game's sounds as a player would get them and checks loudness, order, number and
 * the music's volume. The first tests use an Ear, which has a world and its audio and lets time
 * pass through Hear. The last two play through an Evening with a whole client, and note what is
 * asked for while the match runs. Handlers have to be attached before the sounds they are to
 * catch.
 */
using System.Numerics;
using Quellmark.Client.Audio;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Client.Tests.Audio;

public sealed class HearingTests
{
    [Fact]
    public void Skills_and_deaths_stand_out_from_the_blows_of_a_fight()
    {
        // Each function names the buses to silence: the first leaves only what is not a skill, a
        // death, a critical hit or in-game sound, the second mutes nothing more.
        var blows = Hear(sfx => [sfx.SkillCast, sfx.SkillFlying, sfx.SkillHit, sfx.DeathBus, sfx.CriticalBus, sfx.InGame]);
        var all = Hear(_ => []);

        Assert.InRange(blows.Median, -50, -30);
        // LUFS are logarithmic, so 6 more means about twice the amplitude.
        Assert.True(all.Greatest > blows.Greatest + 6, $"{all.Greatest} against {blows.Greatest} LUFS");

        // Builds a new Ear for each measurement, so the loudness of one fight does not run into
        // the other. The interface bus is muted in both, which leaves the given buses as the only
        // difference.
        static Loudness Hear(Func<SfxManager, KBusAudio[]> muted)
        {
            var ear = new Ear();
            using var _ = ear.World.Enter();
            Array.ForEach([ear.World.Sounds.UIBus, .. muted(ear.World.Sounds)], bus => bus.IsMuted = true);
            ear.HearAFight(seconds: 10);
            return ear.Loudness;
        }
    }

    [Fact]
    public void Of_pieces_bought_in_a_hurry_one_speaks_at_a_time()
    {
        var ear = new Ear();
        List<string> spoken = [];
        ear.Audio.Asked += spoken.Add;

        Buy(1);
        ear.Hear(0.3f);
        // Both come while the first may still be speaking. Over the next two seconds at most one
        // voice may play at once, and the list of names then shows that none was dropped or moved
        // ahead.
        Buy(2);
        Buy(3);

        for (int i = 0; i < 20; i++)
        {
            ear.Hear(0.1f);
            Assert.InRange(ear.Audio.Mixer.Playing, 0, 1);
        }

        Assert.Equal(["Chess_1_Dialog", "Chess_2_Dialog", "Chess_3_Dialog"], spoken.Where(name => name != "voice_leadin"));

        void Buy(int id) => ear.World.Get<VoiceManager>().PlayBuyChessAction($"Chess_{id}_Dialog");
    }

    [Fact]
    public void The_music_steps_back_for_a_fanfare_and_for_no_other_sound()
    {
        var ear = new Ear();

        Assert.Equal(1, MusicAfter("SFX_Reroll"));
        Assert.InRange(MusicAfter("SFX_Victory"), 0.2f, 0.3f);

        // Five seconds later the fanfare is over and the music must be back at exactly its full
        // volume.
        ear.Hear(5);
        Assert.Equal(1, ear.Audio.Music.Volume);

        // One that nobody hears needs no room.
        ear.Audio.Effects.IsMuted = true;
        Assert.Equal(1, MusicAfter("SFX_Victory"));

        // Reads the volume half a second after the sound was asked for, which gives the music time
        // to step back.
        float MusicAfter(string sound)
        {
            ear.World.Sounds.Play2D(sound);
            ear.Hear(0.5f);
            return ear.Audio.Music.Volume;
        }
    }

    [Fact]
    public void Clearing_a_board_ends_its_effects_with_their_sounds_and_no_others()
    {
        var ear = new Ear();
        using var _ = ear.World.Enter();
        var (own, viewed) = (Seats.Build(ear.World, "Own", SeatRole.Own), Seats.Build(ear.World, "Viewed", SeatRole.Viewed));
        var shown = ear.World.Get<Presentation>();
        var gong = new EffectData { AssetPath = "Effects/fx_gong", SFX = "skill_cast_bell" };
        // Stands on the other board as a control: clearing the own board must leave it alone in
        // each of the five rounds.
        var other = shown.PlayParticle(gong with { SFX = "" }, Vector3.Zero, viewed);

        // More often than its bus has places: a sound that is cut short must give its place back.
        for (int i = 0; i < 5; i++)
        {
            var effect = shown.PlayParticle(gong, Vector3.Zero, own);
            Assert.Equal(1, ear.Audio.Mixer.Playing);

            shown.ClearAllPlayingParticles(own);
            // After 0.4 seconds the cleared effect is gone and nothing plays, while the other one
            // still exists.
            ear.Hear(0.4f);
            Assert.Equal((false, true, 0), (effect.Exists(), other.Exists(), ear.Audio.Mixer.Playing));
        }

        // The rounds took 5 × 0.4 = 2 seconds. With these 8.1 the other effect is over ten seconds
        // old and must have ended by itself.
        ear.Hear(8.1f);
        Assert.False(other.Exists());
    }

    [Fact]
    public void Each_win_has_one_cheer_and_the_match_one_fanfare()
    {
        using var evening = new Evening(seed: 1);
        List<string> heard = [];
        var ada = evening.JoinMatch("Ada");
        evening.Stage(ada, seat => seat.GiveArmy(seat.playerLevel = 6));
        // Set before the battle, so that the win to come continues a streak and its sound is due.
        ada.Do(() => ada.Table.winStreak = 4);
        // Listening starts only here, so what was asked for while joining is not counted.
        ada.World.Get<AudioManager>().Asked += heard.Add;

        ada.WaitForPhase(GamePhase.BATTLE);
        ada.WaitForPhase(GamePhase.PREPARE);
        Assert.Single(heard, name => name.StartsWith("King_") && name.EndsWith("_Victory"));
        Assert.Single(heard, "SFX_Winstreak");

        evening.Finish(ada, place: 1);
        ada.Wait(5);
        Assert.Single(heard, "SFX_Victory");
    }

    [Fact]
    public void The_music_follows_a_player_into_his_match_and_stays_at_the_login()
    {
        using var evening = new Evening(seed: 1);
        List<string?> songs = [];
        // Notes the song after each step, so the list holds long runs of the same name.
        var ada = evening.Join("Ada", world => world.Stepped += () => songs.Add(world.Get<AudioCassette>().Song));

        ada.Press("Play");
        ada.Press("Match");
        ada.WaitForScene(SceneName.Battle);
        ada.Do(() => VNSceneManager.LoadLevel(SceneName.Login));
        ada.WaitForScene(SceneName.Login);

        // Keeps an entry only where it differs from the one before: A A B B A becomes A B A. Since
        // the list must end with Music_Battle, returning to the login may not start another song.
        Assert.Equal(
            ["Music_LoadingScreen", "Music_MainMenu", "Music_Battle"],
            songs.Where((song, i) => i == 0 || song != songs[i - 1]));
    }
}
