/*
 * Takes back a purchase or reroll that the player's side has already carried out. Read gets the
 * error code first and the subclass's values after it, so an override has to call base.Read before
 * its own reads. Process is sealed: it calls the subclass's Undo, shows a text if gold was
 * lacking, and ends with Sync.Check.
 */
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>The server has refused what the player has done already.</summary>
public abstract class M2C_BaseRevoke : ServerMessageReceiver
{
    private BattleErrorCode errorCode;

    public override void Read(ByteReader reader) => errorCode = (BattleErrorCode)reader.GetInt();

    public sealed override void Process()
    {
        Undo();

        if (errorCode == BattleErrorCode.NOT_ENOUGH_GOLD)
            World.Current.Get<Prompts>().AddFloatingText(ScriptLocalization.UI_NOT_ENOUGH_GOLD);

        // Last, so that it runs on the seat after Undo has changed it.
        Sync.Check();
    }

    protected abstract void Undo();
}

public sealed class M2C_RevokeBuyChess : M2C_BaseRevoke
{
    private RevokeBuyChessPacket packet;

    public override void Read(ByteReader reader)
    {
        base.Read(reader);
        packet = reader.Deserialize<RevokeBuyChessPacket>();
    }

    protected override void Undo()
    {
        Player.playerGold = Sync.Gold(packet.playerGold);

        // The piece may be gone by now; then only gold and shop are put right.
        if (Player.FindOwnPiece(packet.pieceInstanceIdRevoke) is { } piece)
            Player.TakeAway(piece);

        // The card may still be on offer.
        ShowShop(packet.listDrawChess);
    }
}

public sealed class M2C_RevokeBuyExp : M2C_BaseRevoke
{
    private int playerGold, playerExp, playerLevel;

    public override void Read(ByteReader reader)
    {
        base.Read(reader);
        (playerGold, playerExp, playerLevel) = (reader.GetInt(), reader.GetInt(), reader.GetInt());
    }

    // The level first: it decides how much experience makes the next one.
    protected override void Undo() => (Player.playerGold, Player.playerLevel, Player.playerExp) =
        (Sync.Gold(playerGold), playerLevel, Sync.Exp(playerExp));
}

public sealed class M2C_RevokeReroll : M2C_BaseRevoke
{
    private int playerGold;

    public override void Read(ByteReader reader)
    {
        base.Read(reader);
        playerGold = reader.GetInt();
    }

    protected override void Undo()
    {
        World.Current.Log.Info("Reroll revoked");
        Player.playerGold = Sync.Gold(playerGold);
        // A refusal is an answer too. Without this the count would stay one too high, as no
        // M2C_NewDrawChess follows from a refused reroll.
        Player.UnansweredRerolls--;
    }
}
