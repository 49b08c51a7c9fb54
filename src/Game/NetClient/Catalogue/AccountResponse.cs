using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>A response that changes the player's account. Balances in it are those after the change, never differences.</summary>
public abstract class AccountResponse : VNUBaseReceiveResponse
{
    protected static PlayerMeModel Me => VNPlayersManager.PlayerMe ?? throw new InvalidOperationException("Nobody is logged in.");

    protected void Post<T>(MessageType<T> type, T data, float delay = 0) => World.Current.Bus.Post(this, type, data, delay: delay);

    /// <summary>Puts each item of a chest into the inventory and tells the screens of it.</summary>
    protected void TakeItems(ChestRewardResponse? chest)
    {
        foreach (var item in chest?.itemsReward ?? [])
        {
            Me.Inventory.AddItem(item);
            Post(MessageType.OnGrantNewItem, item.id);
        }
    }

    /// <summary>For a chest whose answer does not tell the player's new balance of gold. Its items get their badges.</summary>
    protected static void TakeGoldAndBadges(ChestRewardResponse? chest)
    {
        // The balance follows in a push, but the chest's popup opens before it and counts up to what the player has.
        Me.Currency.Gold += chest?.goldReward ?? 0;
        chest?.itemsReward?.ForEach(UINotificationManager.Instance.AddItem);
    }

    protected static void ChangeCommonData(Action<UserCommonData> change)
    {
        var common = Me.GetUserCommonData();

        // The stored text knows nothing of the deals that were bought or fetched since the login, and would bring the old ones back.
        common.dailyDeal = Me.dailyDeal;
        change(common);
        Me.UpdateCommonData(common);
    }
}

/// <summary>A response whose body is a few plain values. The services write it by the same list by which it is read.</summary>
public abstract class PlainResponse : AccountResponse
{
    public sealed override void Read(ByteReader reader) => Exchange(new Fields(reader));

    public void Write(ByteWriter writer) => Exchange(new Fields(writer));

    /// <summary>Names the values in the order in which they travel.</summary>
    protected abstract void Exchange(Fields body);
}

/// <summary>A response whose body is one record.</summary>
public abstract class RecordResponse<T> : AccountResponse where T : class, IRecord, new()
{
    public T packet = new();

    public sealed override void Read(ByteReader reader) => packet = reader.Deserialize<T>();
}

/// <summary>A response whose body is one record, or empty.</summary>
public abstract class OptionalRecordResponse<T> : AccountResponse where T : class, IRecord
{
    public T? packet;

    public sealed override void Read(ByteReader reader) => packet = reader.Left > 0 ? reader.Deserialize<T>() : null;
}
