using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Merge;

/// <summary>What a player sees of a merge.</summary>
internal static class MergeShow
{
    private const float SecondsOfStars = 5;

    private static readonly Vector3 aboveTheHead = new(0, 4, -1);

    /// <summary>Copies that are out of play go in a puff.</summary>
    public static void DestroyAffectiveWithIgnore(List<AIController> copies)
    {
        foreach (var copy in copies)
        {
            if (!copy.Exists())
                continue;

            var seat = copy.gameManager;
            seat.Shown?.ShowEffect(QM_POOL.JUMP_DOWN, copy.Transform.Position, seconds: 1);
            seat.Screen?.RemoveAI(copy);
            copy.Object.Destroy();
        }
    }

    /// <summary>
    /// Tells the player that a merge is made after the fight. The copy that he has bought for it vanishes at once, and until then he sees
    /// nothing else of the merge.
    /// </summary>
    public static void TellOfLateMerge(QMGameManager seat, int unitId)
    {
        if (!seat.IsOwnBoard)
            return;

        var (terms, prompts) = (seat.World.Terms, seat.World.Get<Prompts>());
        string text = terms.Translate("UI_HUD_MERGE_LATER", terms.Translate($"ChessName/CHESS_NAME_{unitId}"));
        prompts.AddFloatingText(text, duration: 3, delayAlpha: 2, FloatingType.WARNING);
    }

    /// <summary>The merged piece shows itself, unless it has been sold or merged again meanwhile.</summary>
    public static void SpawnEffectNewUpgradeAppear(AIController? piece)
    {
        if (!piece.Exists())
            return;

        piece.Object.Active = true;
        ChessBoardHexagon.ScaleObjOnPool(piece.Object);

        var (seat, at) = (piece.gameManager, piece.Transform.Position);

        if (seat.Shown is not { } shown)
            return;

        shown.Play3D("SFX_Piece_Upgrade", at);
        shown.PlayVoice($"Chess_{piece.Home.Id}_Upgrade", at);
        shown.ShowEffect(QM_POOL.UPGRADE_CHARACTER, at + Vector3.UnitY, seconds: 2);
        seat.Screen?.AddNewAIStar(piece, SecondsOfStars);

        if (shown.HangEffect(piece.Home.Star == 2 ? QM_POOL.TWO_STAR : QM_POOL.THREE_STAR, piece.Object, aboveTheHead, 1) is { } stars)
            seat.WaitTimeFor(SecondsOfStars, stars.Destroy);
    }
}
