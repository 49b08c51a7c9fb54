using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>A line for the ticker: a sentence as it stands, or a single word, which is a term.</summary>
public sealed class MS_Notification : VNUBaseMessageReceiver
{
    private string message = "";
    private int quantity, delayInSeconds;

    public override void Read(ByteReader reader) =>
        (message, quantity, delayInSeconds) = (reader.GetString(), reader.GetInt(), reader.GetInt());

    public override void Process()
    {
        World world = World.Current;
        bool isTerm = !message.Contains(' ');

        if (isTerm && !world.Terms.Has(message))
            return;

        string text = isTerm ? world.Terms.Translate(message) : message;
        world.Get<Prompts>().AddNotifyMessage(text, NotificationType.System);

        if (quantity > 1 && delayInSeconds > 0)
        {
            world.Get<Prompts>().AddDelayNotifyMessage(
                new NotifyTextBundle { text = text, quantity = quantity - 1, delay = delayInSeconds, type = NotificationType.System });
        }
    }
}

// A game server may send these. They change nothing, because the client learns the same when it asks.

public sealed class MS_BattleReward : VNUBaseMessageReceiver
{
    public BattleRewardData? rewardData;

    public override void Read(ByteReader reader) => rewardData = reader.Deserialize<BattleRewardData>();

    public override void Process() { }
}

public sealed class MS_NotiUpdateLeaderboard : VNUBaseMessageReceiver
{
    public override void Process() { }
}

public sealed class MS_ResetSeason : VNUBaseMessageReceiver
{
    public int version, weekCount;

    public override void Read(ByteReader reader) => (version, weekCount) = (reader.GetInt(), reader.GetInt());

    public override void Process() { }
}
