using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Resources;

/// <summary>
/// Shows effects for their time. Every showing is an object of its own that is never used again, so whoever holds one may move or
/// stop it at any time without touching somebody else's.
/// </summary>
public sealed class EffectManager(World world)
{
    private const float LongestEffect = 10;
    private const float Chest = 1;

    private readonly ShotBook shots = new();
    private readonly List<(SceneObject Effect, QMGameManager? Board)> playingParticles = [];

    /// <summary>Plays a record with its sound; none comes back for one that names nothing to be seen.</summary>
    /// <param name="board">On which it plays, if on any. Its replay hears of it.</param>
    public SceneObject? PlayParticle(EffectData dat, Vector3 position, QMGameManager? board)
    {
        var shown = PlayAParticle(dat, position, board);

        if (shown is not null)
            board?.replayRecorder?.NoteEffect(dat, shown, position);

        return shown;
    }

    /// <summary>The same without a word to the replay.</summary>
    public SceneObject? PlayAParticle(EffectData dat, Vector3 position, QMGameManager? board)
    {
        if (dat.AssetPath.Length == 0)
        {
            world.Log.Error($"EffectData null or asset path null at id = {dat.Id}");
            return null;
        }

        string name = NameOf(dat);

        // Where skills land is told now by the feet, now by the body of a piece, and the book counts from the feet.
        if (EffectBook.Knows(name))
            position.Y = Math.Max(0, position.Y - Chest);

        var shown = Show(name, position, dat.ScaleSize > 0 ? dat.ScaleSize : 1, dat.Duration > 0 ? dat.Duration : LongestEffect);
        ForgetEnded();
        playingParticles.Add((shown, board));

        if (dat.SFX.Length > 0)
            world.Sounds.Play3DSkill(dat.SFX, shown, dat.SFXDelay);

        return shown;
    }

    /// <summary>Ends an effect before its time. One that lasts its time does so in a replay too, and needs no word there.</summary>
    public static void StopParticle(SceneObject? effect, QMGameManager? board)
    {
        if (!effect.Exists())
            return;

        board?.replayRecorder?.RecordAnAction(ReplayDataDefine.StopEffectData, new StopEffectData(effect.GetNetId()));
        effect.Destroy();
    }

    /// <summary>Ends the records that play on a board. The player's own also takes those along that belong to none.</summary>
    public void ClearAllPlayingParticles(QMGameManager board)
    {
        board.replayRecorder?.RecordAnAction(ReplayDataDefine.StopAllEffectData, new StopAllEffectData());

        foreach (var (effect, owner) in playingParticles.ToArray())
        {
            if (owner == board || (owner is null && board == QMGameManager.clientMeInstance))
                effect.Destroy();
        }

        ForgetEnded();
    }

    /// <summary>"Effects/fx_heal" is the effect fx_heal.</summary>
    internal static string NameOf(EffectData dat) => dat.AssetPath[(dat.AssetPath.LastIndexOf('/') + 1)..];

    public void ForgetEnded() => playingParticles.RemoveAll(static playing => !playing.Effect.Exists());

    /// <summary>Shows an effect, a rope or a flying thing by its name, whatever happens on the board meanwhile.</summary>
    public SceneObject Show(string name, Vector3 position, float scale, float seconds)
    {
        var shown = new SceneObject(world, name);
        shown.Transform.Position = position;

        if (EffectBook.TryFind(name, out var effect))
            shown.Add(new EffectView(effect, scale));
        else if (shots.TryFindRope(name, out var line, out var end))
            HangRope(shown, isLink: name == "fx_tape", line, end);
        else
            Dress(new SceneObject(world, name, shown), name, isAimedAtFeet: true);

        world.Routines.Start(RoutinePlayParticle(shown, seconds), shown);
        return shown;
    }

    /// <summary>Gives a shot its body and its trail.</summary>
    public void Dress(SceneObject thing, string name, bool isAimedAtFeet = false)
    {
        if (!shots.TryFind(name, out var shot, out var model))
            return;

        if (isAimedAtFeet)
            thing.Add<Aloft>();

        thing.Add(new SolidView(model) { Spin = shot.Spin, Tumble = shot.Tumble });
        thing.Add(new EffectView(shot.Trail, scale: 1));
    }

    /// <summary>The rules move the rope and its end; here they get something to be seen.</summary>
    private static void HangRope(SceneObject shown, bool isLink, Model line, Model end)
    {
        var anchor = new SceneObject(shown.World, "Anchor", shown) { Active = false };
        anchor.Add(new SolidView(end));

        HookEffectComponent rope = isLink ? new LinkedEffectComponent() : new HookEffectComponent();
        rope.AnchorTransform = anchor.Transform;
        shown.Add(rope);
        shown.Add(new RopeView(rope.RopeLineRenderer, line));
    }

    private static IEnumerator<Wait> RoutinePlayParticle(SceneObject shown, float seconds)
    {
        yield return Wait.Seconds(seconds);
        shown.Destroy();
    }
}
