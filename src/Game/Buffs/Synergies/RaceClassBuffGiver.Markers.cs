/*
 * Shows synergies as effects hung on a unit's object or in its hands. The Mark methods choose
 * effect and height, and the two spawn methods work out a size that evens out the scale of the
 * model. Both first try Reuse, which switches on a marker kept in the unit's
 * dictEffectBuffRaceClass, and only otherwise call Hang, which creates one and stores it there
 * under its key.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

// What shows on a piece that it has a synergy. Markers stay on the piece, switched off between fights.
public sealed partial class RaceClassBuffGiver
{
    private const float Scale = 0.15f;

    // Pieces have different sizes; their markers have not.
    private const float SizeOnPiece = 7;
    private const float SizeInHand = 6;

    private static void Mark(AIController unit, ERace race)
    {
        if (race == ERace.Troll)
            SpawnEffectBuffInTwohand(unit, QM_POOL.TROLL_BUFF);
        else
            SpawnEffectBuff(unit, MarkerOf(race), posY: race == ERace.Goblin ? 0.05f : 0);
    }

    private static void Mark(AIController unit, EClass grade) =>
        SpawnEffectBuff(unit, MarkerOf(grade), posY: grade is EClass.Hunter or EClass.Warrior ? 0.1f : 0);

    /// <summary>
    /// Null means no marker, and SpawnEffectBuff then does nothing. Troll is missing because Mark
    /// sends it to the hands instead.
    /// </summary>
    private static string? MarkerOf(ERace race) => race switch
    {
        ERace.Beast => QM_POOL.BEAST_BUFF,
        ERace.Demon => QM_POOL.DEMON_BUFF,
        ERace.Element => QM_POOL.ELEMENTAL_BUFF,
        ERace.Elf => QM_POOL.ELF_BUFF,
        ERace.Goblin => QM_POOL.GOBLIN_BUFF,
        ERace.Undead => QM_POOL.UNDEAD_BUFF,
        ERace.God => QM_POOL.GOD_BUFF,
        _ => null,
    };

    private static string? MarkerOf(EClass grade) => grade switch
    {
        EClass.Assassin => QM_POOL.ASSASSIN_BUFF,
        EClass.Hunter => QM_POOL.HUNTER_BUFF,
        EClass.Mech => QM_POOL.MECH_BUFF,
        EClass.Warrior => QM_POOL.WARRIOR_BUFF,
        _ => null,
    };

    private static void SpawnEffectBuff(AIController target, string? nameBuff, float posY)
    {
        if (nameBuff is null || !target.Exists() || Reuse(target, nameBuff))
            return;

        // Dividing by the piece's scale cancels it: at scale 2 the size is 3.5 and the effect gets
        // 0.525, at scale 0.5 they are 14 and 2.1, and scale times effect is 1.05 both times. The
        // height is stretched in the same way.
        float size = SizeOnPiece / target.Transform.LocalScale.X;
        Hang(target, nameBuff, nameBuff, target.Object, new Vector3(0, size * posY, 0), size * Scale);
    }

    private static void SpawnEffectBuffInTwohand(AIController target, string nameBuff)
    {
        // Each hand has a key of its own, as one key could hold only one of the two markers. The
        // single & tries both, where && would stop after a first failure.
        if (!target.Exists() || (Reuse(target, nameBuff + "1") & Reuse(target, nameBuff + "2")))
            return;

        // A model that lacks either hand gets no marker at all.
        if (target.ChessModelTransformInformation is not { LeftHand: { } left, RightHand: { } right } model)
            return;

        // Both the hand's and the model's scale are divided out: 1.5 and 2 give a size of 2. The
        // left hand's scale serves for both.
        float size = SizeInHand / left.LocalScale.X / model.LocalScale;
        Hang(target, nameBuff + "1", nameBuff, left.Object, Vector3.Zero, size);
        Hang(target, nameBuff + "2", nameBuff, right.Object, Vector3.Zero, size);
    }

    private static bool Reuse(AIController target, string key)
    {
        // A stored marker may have been destroyed since; it then counts as missing, and Hang
        // overwrites its entry.
        if (!target.dictEffectBuffRaceClass.TryGetValue(key, out var marker) || !marker.Exists())
            return false;

        marker.Active = true;
        return true;
    }

    private static void Hang(AIController target, string key, string nameBuff, SceneObject on, Vector3 position, float scale)
    {
        // When no effect comes back nothing is stored, so the next call tries again.
        if (target.World.Get<Presentation>().HangEffect(nameBuff, on, position, scale) is { } marker)
            target.dictEffectBuffRaceClass[key] = marker;
    }
}
