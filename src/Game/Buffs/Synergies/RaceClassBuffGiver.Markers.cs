using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Units;

namespace Quellmark.Game.Buffs;

// What shows on a piece that it has a synergy. Markers stay on the piece, switched off between fights.
public sealed partial class RaceClassBuffGiver
{
    private const float Scale = 0.15f;

    // Pieces have different sizes; their markers have not.
    private const float SizeOnPiece = 7;
    private const float SizeInHand = 6;

    private static void SpawnEffectBuff(AIController target, string nameBuff, float posY)
    {
        if (!target.Exists() || Reuse(target, nameBuff))
            return;

        float size = SizeOnPiece / target.Transform.LocalScale.X;
        Hang(target, nameBuff, nameBuff, target.Object, new Vector3(0, size * posY, 0), size * Scale);
    }

    private static void SpawnEffectBuffInTwohand(AIController target, string nameBuff)
    {
        if (!target.Exists() || (Reuse(target, nameBuff + "1") & Reuse(target, nameBuff + "2")))
            return;

        if (target.ChessModelTransformInformation is not { LeftHand: { } left, RightHand: { } right } model)
            return;

        float size = SizeInHand / left.LocalScale.X / model.LocalScale;
        Hang(target, nameBuff + "1", nameBuff, left.Object, Vector3.Zero, size);
        Hang(target, nameBuff + "2", nameBuff, right.Object, Vector3.Zero, size);
    }

    private static bool Reuse(AIController target, string key)
    {
        if (!target.dictEffectBuffRaceClass.TryGetValue(key, out var marker) || !marker.Exists())
            return false;

        marker.Active = true;
        return true;
    }

    private static void Hang(AIController target, string key, string nameBuff, SceneObject on, Vector3 position, float scale)
    {
        if (target.World.Get<Presentation>().HangEffect(nameBuff, on, position, scale) is { } marker)
            target.dictEffectBuffRaceClass[key] = marker;
    }
}
