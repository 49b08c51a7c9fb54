/*
 * Turns the events of one character into a short string of signs, and hands it out with the unit's
 * numbers as a UnitView. Each trouble is kept with the clock time at which it ends, so nothing has
 * to be counted down: Look throws out what has run out before it reads. The string is rebuilt just
 * when the list changes, and every change of the list must therefore be followed by WriteSigns.
 */
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// Keeps an eye on a piece for its bar: how it is doing, where its head is, and what troubles it. It only looks; a
/// trouble whose time is up here may still go on in the fight.
/// </summary>
internal sealed class PieceWatch
{
    /// <summary>
    /// At most one entry for each sign, in the order in which they began; End is a time of the
    /// world's clock, not a length.
    /// </summary>
    private readonly List<(char Sign, double End)> troubles = [];
    private string signs = "";

    public PieceWatch(BaseController piece)
    {
        Piece = piece;
        var character = piece.Character;
        character.OnStartStun += seconds => Begin(Signs.Dizzy, seconds);
        character.OnEndStun += () => End(Signs.Dizzy);
        character.OnStartSilence += seconds => Begin(Signs.Mute, seconds);
        character.OnEndSilence += () => End(Signs.Mute);
        character.OnStartRooted += seconds => Begin(Signs.Anchor, seconds);
        character.OnEndRooted += () => End(Signs.Anchor);
        character.OnStartDisarmed += seconds => Begin(Signs.NoWeapon, seconds);
        character.OnEndDisarmed += () => End(Signs.NoWeapon);
        character.OnStartPetrified += seconds => Begin(Signs.Stone, seconds);
        character.OnEndPetrified += () => End(Signs.Stone);
        character.OnStartSlowed += seconds => Begin(Signs.Slow, seconds);
        character.OnEndSlowed += () => End(Signs.Slow);
        character.OnStartTaunted += (seconds, _) => Begin(Signs.Target, seconds);
        character.OnEndTaunted += () => End(Signs.Target);
        // A character that is set up anew starts without the troubles of its former life.
        character.OnInitCharacter += _ => ForgetAll();
    }

    public BaseController Piece { get; }

    /// <summary>Dead pieces and those in the box have no bar.</summary>
    public bool IsSeen => Piece.IsActive && !Piece.Character.IsDied && Piece.Character.totalAttr.maxHP > 0;

    public Vector3 Head => Piece.ChessModelTransformInformation?.DummyAboveAHead.Position ?? Piece.Transform.Position;

    public UnitView Look()
    {
        // Has to come first, since what follows reads the piece's world and character.
        if (!Piece.Exists())
            return default;

        if (troubles.RemoveAll(trouble => trouble.End <= Piece.World.Clock.Time) > 0)
            WriteSigns();

        var numbers = Piece.Character.totalAttr;
        // Null stands for a unit without mana, as distinct from 0 for one whose mana is empty. The
        // cast keeps the division from dropping its fraction.
        float? mana = numbers.mana > 0 ? Math.Clamp((float)numbers.currentMana / numbers.mana, 0, 1) : null;
        return new UnitView(numbers.currentHP, numbers.maxHP, mana, Piece.Character.Star, Piece.isPlayer, signs);
    }

    /// <summary>
    /// The latest start replaces the earlier one, even if it ends sooner: 3 seconds begun at time
    /// 10 end at 13, but 1 second begun at 11 moves the end to 12. The sign also goes to the back
    /// of the row.
    /// </summary>
    private void Begin(char sign, float seconds)
    {
        troubles.RemoveAll(trouble => trouble.Sign == sign);
        troubles.Add((sign, Piece.World.Clock.Time + seconds));
        WriteSigns();
    }

    private void End(char sign)
    {
        troubles.RemoveAll(trouble => trouble.Sign == sign);
        WriteSigns();
    }

    private void ForgetAll()
    {
        troubles.Clear();
        WriteSigns();
    }

    private void WriteSigns() => signs = string.Concat(troubles.Select(trouble => trouble.Sign));
}
