/*
 * Carries the player's changes to his profile to the server: his name, what he has equipped, a
 * king's star and the refill of crowns. A request hands its arguments to a base class or writes
 * them itself; its answer reads its fields in Exchange, and Execute then copies them into Me.
 * Execute works from those fields, so Exchange has to have filled them first. Balances arrive as
 * totals and are assigned, never computed here.
 */
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public sealed class ChangeNameRequest(string newNickname) : TextRequest(RequestType.CHANGE_NAME, newNickname);

public sealed class ChangeNameResponse : PlainResponse
{
    public string newNickname = "";
    public int userGem;

    /// <summary>
    /// The order of the calls is the layout of the body: the name comes first, then the gems.
    /// Changing it on one end alone would make the other read the wrong values.
    /// </summary>
    protected override void Exchange(Fields body)
    {
        body.Next(ref newNickname);
        body.Next(ref userGem);
    }

    public override void Execute()
    {
        Me.Currency.Gem = userGem;
        Me.Nickname = newNickname;
        // The count is raised before it is passed on, so with 0 earlier changes both the statistic
        // and the analytics get 1.
        QMAnalytic.ChangeName(++Me.Statistics.CountChangedName);
    }
}

public sealed class GetUserProfileRequest(string userId) : TextRequest(RequestType.GET_USER_PROFILE, userId);

public sealed class GetUserProfileResponse : RecordResponse<UserProfilePacket>;

public sealed class EquipKingRequest(int kingId) : NumberRequest(RequestType.EQUIP_KING, kingId);

public sealed class EquipKingResponse : PlainResponse
{
    public int kingId;

    protected override void Exchange(Fields body) => body.Next(ref kingId);

    /// <summary>
    /// The id comes from the answer and not from the request, so the equipped king changes only
    /// once an answer is executed.
    /// </summary>
    public override void Execute()
    {
        Me.KingIdEquipped = kingId;
    }
}

public sealed class EquipArenaRequest(int arenaId) : NumberRequest(RequestType.EQUIP_ARENA, arenaId);

public sealed class EquipArenaResponse : PlainResponse
{
    public int arenaId;

    protected override void Exchange(Fields body) => body.Next(ref arenaId);

    public override void Execute()
    {
        Me.ArenaIdEquipped = arenaId;
    }
}

public sealed class EquipAvatarRequest(int avatarId) : NumberRequest(RequestType.EQUIP_AVATAR, avatarId);

public sealed class EquipAvatarResponse : PlainResponse
{
    public int avatarId;

    protected override void Exchange(Fields body) => body.Next(ref avatarId);

    public override void Execute()
    {
        Me.AvatarIdEquipped = avatarId;
    }
}

/// <summary>An emote, and the slot that it has been put into.</summary>
public sealed class EquipEmoteRequest(int emoteId, int idx) : VNUBaseRequest(RequestType.EQUIP_EMOTE)
{
    /// <summary>
    /// The two numbers have no base class that writes them, so their order is fixed here: emote,
    /// then slot, as the answer has them too.
    /// </summary>
    public override void Write(ByteWriter writer)
    {
        writer.Put(emoteId);
        writer.Put(idx);
    }
}

public sealed class EquipEmoteResponse : PlainResponse
{
    public int emoteId, idx;

    protected override void Exchange(Fields body)
    {
        body.Next(ref emoteId);
        body.Next(ref idx);
    }

    public override void Execute()
    {
        // The slot comes off the wire and is checked before anything changes. With 5 slots, 0 to 4
        // pass, while -1 and 5 throw and leave the emotes as they were.
        if (idx < 0 || idx >= Me.Emotes.Count)
            throw new WireException($"There is no slot {idx} for an emote.");

        Me.Emotes[idx] = emoteId;
    }
}

public sealed class UpgradeKingRequest() : VNUBaseRequest(RequestType.UPGRADE_KING)
{
    public string kingItemId = "";

    /// <summary>The star that he is to reach: a request that arrives twice cannot buy two.</summary>
    public int uptoStar;

    /// <summary>
    /// Both fields are set by the caller after construction, so they must be filled in before this
    /// runs.
    /// </summary>
    public override void Write(ByteWriter writer)
    {
        writer.Put(kingItemId);
        writer.Put(uptoStar);
    }
}

/// <summary>The gold that is left follows in a push.</summary>
public sealed class UpgradeKingResponse : PlainResponse
{
    /// <summary>The king's id in the catalogue.</summary>
    public string kingId = "";

    public int uptoStar, remainKing;

    protected override void Exchange(Fields body)
    {
        body.Next(ref kingId);
        body.Next(ref uptoStar);
        body.Next(ref remainKing);
    }

    public override void Execute()
    {
        World.Current.Log.Info($"==== UpgradeKingResponse {errorCode}");

        // A king that is not in the inventory only skips the count of uses; his star and the
        // analytics are still brought up to date.
        if (Me.Inventory.listKings.TryGetValue(kingId, out var king))
            king.usesLeft = remainKing;

        Me.KingStarModel.SetStar(kingId, uptoStar);
        QMAnalytic.UpgradeMaster(kingId, uptoStar);
    }
}

public sealed class RefreshCrownFillRequest() : VNUBaseRequest(RequestType.REFRESH_CROWN_FILL);

public sealed class RefreshCrownFillResponse : PlainResponse
{
    public int userCrownFill;

    /// <summary>When it is filled again.</summary>
    public string time = "";

    protected override void Exchange(Fields body)
    {
        body.Next(ref userCrownFill);
        body.Next(ref time);
    }

    public override void Execute()
    {
        // The fill is assigned as a total, and the time goes to the countdown as the text that
        // came.
        Me.Currency.CrownFill = userCrownFill;
        GlobalTimer.SetTimeRefreshCrownFillCountdown(time);
    }
}
