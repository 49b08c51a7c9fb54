using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

/// <summary>Another account, to which an outside identity has led. The player stays in his own until he chooses this one.</summary>
public sealed class ChooseAccountInfo
{
    public readonly string playFabId;
    public readonly string displayName;
    public readonly int level;
    public readonly int rank;
    public readonly GameAuthType authType;
    public readonly CombinedInfo payload;

    private readonly string ticket;

    /// <summary>An account without a name is given a guest's, so that there is one to show.</summary>
    public ChooseAccountInfo(LoginResult found, GameAuthType authType)
    {
        (playFabId, ticket, payload, this.authType) = (found.PlayFabId, found.SessionTicket, found.Payload, authType);
        level = payload.PlayerStatistics.ValueOf(PFConstants.STAT_LEVEL, missing: 1);
        rank = payload.PlayerStatistics.ValueOf(PFConstants.STAT_RANK);
        displayName = payload.PlayerProfile?.DisplayName ?? "";

        if (displayName.Length == 0)
            BackEnd.Instance.CallAs(ticket, BackEndCalls.UpdateDisplayName, new(displayName = QMDataManager.GuestName()));
    }

    /// <summary>Makes the next login of this device land on the account: by its own id, or by handing it the device's.</summary>
    public void MoveDeviceHere(Action success, Action<BackEndError> error)
    {
        if (payload.AccountInfo?.CustomId is { Length: > 0 } own)
            DeviceKeys.Use(own, Moved, error);
        else
            DeviceKeys.Link(ticket, DeviceKeys.ForMoving, Moved, error);

        void Moved()
        {
            GameAuthen.ForgetTypedId();
            success();
        }
    }
}
