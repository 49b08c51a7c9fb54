/*
 * Checks a merge that the player's client reports and passes it on to the seat. OnValidate looks
 * up the named copies among the seat's own pieces and gathers them in a list, which Process then
 * hands over with the reported unit, number and place. Process therefore relies on a validation
 * that has succeeded.
 */
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Merge;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>The player's client chooses which copies merge; the server sees to it that they are his, alike and enough.</summary>
public sealed class M2SUserUpgradePieceHandler : PlayerActionHandler
{
    private readonly List<AIController> copies = [];
    private UpgradePiecePacket packet = null!;

    public override void Read(ByteReader reader) => packet = reader.Deserialize<UpgradePiecePacket>();

    public override bool OnValidate(QMGameManager seat)
    {
        // A missing list counts as empty and is refused below, where no copy matches the unit.
        foreach (int id in packet.piecesIdDestroy ?? [])
        {
            // The same number sent twice would otherwise count one piece as two copies.
            if (seat.FindOwnPiece(id) is not { IsWaittingUpgrade: false } copy || copies.Contains(copy))
                return Refuse("Cannot Find chess to destroy on Upgrade");

            copies.Add(copy);
        }

        if (copies.Find(copy => copy.Home.Id == packet.pieceId)?.Home is not { } unit)
            return Refuse($"no copy is a unit {packet.pieceId}");

        // ChessPool.IO stands in for any unit, but its star must match too.
        if (!copies.TrueForAll(copy => copy.Home.Star == unit.Star && (copy.Home.Id == unit.Id || copy.Home.Id == ChessPool.IO)))
            return Refuse("the copies are not alike");

        if (packet.star != unit.Star + 1 || packet.star > ConditionUpgradeCharacter.TopStar)
            return Refuse($"copies of star {unit.Star} make no star {packet.star}");

        // Two Druids are enough where DruidCondition allows it for this star; otherwise it takes
        // three copies.
        if (copies.Count < (unit.Classes.IsSet(EClass.Druid) && DruidCondition.MayMergePairs(seat, unit.Star) ? 2 : 3))
            return Refuse("the copies are too few");

        return seat.IsFreeNetId(packet.pieceInstanceId) || Refuse($"the number {packet.pieceInstanceId} is not free");
    }

    public override void Process(QMGameManager seat) => seat.UpgradeCharacterController.ApplyReportedMerge(
        copies, packet.pieceId, packet.pieceInstanceId, packet.gridPoint, seat.chessBoard.FindPlaceWithIndex(packet.IndexPlace));
}
