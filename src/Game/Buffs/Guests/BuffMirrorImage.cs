/*
 * Calls copies of the caster onto the board as guests, one for each free cell that the targeting
 * finds. Each copy is made from the caster's id and star, then MakeImage cuts its hit points and
 * attack, and TurnIntoImage takes its skills and tints it. TurnIntoImage is public and changes no
 * stats, so other callers can set their own. Nothing here keeps hold of the images once they
 * stand.
 */
using System.Globalization;
using System.Numerics;
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Puts weaker images of the caster on the board, which have no skills. They outlast the buff, but not the fight.</summary>
public sealed class BuffMirrorImage : BaseBuffExecutioner
{
    /// <summary>
    /// Used when the record has no colour or one with fewer than four parts.
    /// </summary>
    private static readonly Vector4 blue = new(0, 0, 1, 1);

    private int count;
    private float hpPercent;
    private float damagePercent;
    private Vector4 colour;
    private TargetBehavior destination;
    private string? effectOnSummon;

    public override void StartBuff()
    {
        for (int i = 0; i < count; i++)
        {
            // Each looks for itself: the one before has taken its cell.
            var aim = new WorkingData();
            AbilityExecutioner.ProcessTargetBehavior(caster, destination, aim, DataRecords.NoAttributes);
            // EMPTY_GRID means that no cell was found. That image is left out, and the loop still
            // tries the next, so fewer than count may appear.
            Cell cell = AbilityExecutioner.GetCenterTargetPosInt(aim);

            if (cell != BoardGeometryHexagon.EMPTY_GRID
                && gameManager.CallGuest(CharacterData.TryCreate(caster.Id, caster.Data!.Star), caster.Object.Tag, cell) is { } image)
                MakeImage(image.Character);
        }
    }

    /// <summary>Takes a unit's skills and gives it the look of an image. How weak it is, the caller sees to.</summary>
    public static void TurnIntoImage(BaseCharacter unit, Vector4 colour)
    {
        unit.AbilityExecutioners.Clear();
        (unit.IsAMirror, unit.MirrorColour) = (true, colour);

        // A unit may have no model at this point; the flag and the colour are set on it
        // regardless.
        if (unit.go_CharacterModel is { } model)
            unit.World.Get<Presentation>().Tint(model, colour);
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        count = attributes.RequireInt(AttributeKey.MirrorImageCount);
        hpPercent = attributes.RequireFloat(AttributeKey.MirrorImageHPPercent);
        damagePercent = attributes.RequireFloat(AttributeKey.MirrorImageDamagePercent);
        colour = ReadColour(attributes.FindText(AttributeKey.MirrorImageColor));
        effectOnSummon = attributes.FindText(AttributeKey.EffectOnSummon);
        destination = attributes.RequireMember<TargetBehavior>(AttributeKey.DestinationTargetType);
    }

    private static Vector4 ReadColour(string? text)
    {
        // Red, green, blue and alpha, parted by single spaces; anything after the fourth is
        // ignored. "1 0 0 0.5" is a half-transparent red.
        if (text?.Split(' ') is not [var red, var green, var blueShare, var alpha, ..])
            return blue;

        return new(Share(red), Share(green), Share(blueShare), Share(alpha));

        // The invariant culture reads "0.5" alike on every machine. Text that is no number throws
        // while the record is being read.
        static float Share(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);
    }

    private void MakeImage(BaseCharacter image)
    {
        Presentation.PlayParticle(effectOnSummon, image.Transform.Position, gameManager);

        var stats = image.totalAttr;
        // Percentages of the image's own stats, rounded down: 30 percent of 855 leaves 256.
        // Current hit points are set along with the maximum, so the image starts at full health.
        stats.maxHP = stats.currentHP = (int)MathF.Floor(hpPercent * stats.maxHP * 0.01f);
        stats.atkDamage = MathF.Floor(damagePercent * stats.atkDamage * 0.01f);
        TurnIntoImage(image, colour);
    }
}
