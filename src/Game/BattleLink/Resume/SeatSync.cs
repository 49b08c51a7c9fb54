using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>
/// Keeps the player's table equal to his seat on the server. He acts without waiting, so whatever the server says may be from before
/// his last actions. Both ends count their messages: what he has done since is known, and added to what the server says.
/// <para>
/// Whenever a preparation begins, the link also asks for the seat's whole state. The answer counts when it knows of all that he has done;
/// else the question is asked again. Where it differs, the server is right.
/// </para>
/// </summary>
public sealed class SeatSync(QMBattleClient link)
{
    // What the player has done and the server had not heard of when it wrote its last message.
    private readonly Queue<Deed> unheard = [];
    private bool isWanted, isAsked;

    /// <summary>The table was not what the seat is, and has been put right. Hears the first difference.</summary>
    public event Action<string>? Mended;

    /// <summary>Messages have been missed; nothing on the table can be trusted until the answer is there.</summary>
    public bool IsResuming { get; private set; }

    /// <summary>No question is open or about to be asked.</summary>
    public bool IsSettled => !isWanted;

    /// <summary>Of the present connection.</summary>
    internal LinkCount Count { get; private set; } = new();

    /// <summary>Has the whole table built anew, in whichever phase the match is.</summary>
    public void Resume() => IsResuming = isWanted = true;

    /// <summary>Has the table compared with the seat, which can be done between fights.</summary>
    public void Check() => isWanted = true;

    /// <summary>What was on its way has gone with the last connection.</summary>
    internal void BeginCounting()
    {
        (Count, isAsked) = (new LinkCount(), false);
        unheard.Clear();
    }

    /// <summary>Sends something that changes the seat.</summary>
    /// <param name="gold">What it brings the player here; less than 0 for what it costs.</param>
    /// <param name="card">The card that it takes from the shop.</param>
    internal void Act(IVNUMessageSender action, int gold = 0, int exp = 0, int? card = null)
    {
        link.SendMessageToBattleServer(action);
        unheard.Enqueue(new Deed(Count.Sent, gold, exp, card));
    }

    /// <summary>The message that takes effect next was written when the server had heard so many of the player's.</summary>
    internal void Learn(int heardByServer)
    {
        while (unheard.TryPeek(out var oldest) && oldest.Number <= heardByServer)
            unheard.Dequeue();
    }

    /// <summary>The gold that the server tells, and what the player has spent and earned since.</summary>
    internal int Gold(int told) => Math.Max(0, told + unheard.Sum(deed => deed.Gold));

    /// <summary>The same for the experience.</summary>
    internal int Exp(int told) => told + unheard.Sum(deed => deed.Exp);

    /// <summary>The cards that the server tells, without those that he has bought since.</summary>
    internal int[] Cards(int[]? told)
    {
        List<int> cards = [.. told ?? []];

        foreach (var deed in unheard)
        {
            if (deed.Card is { } bought)
                cards.Remove(bought);
        }

        return [.. cards];
    }

    internal void Update()
    {
        if (!isWanted || isAsked || link.HostBattleServer is null)
            return;

        isAsked = true;
        link.SendMessageToBattleServer(new C2S_ResumeGame(link.PlayerId));
    }

    internal void Take(ResumeUserDataPacket packet)
    {
        isAsked = false;

        if (unheard.Count > 0 || QMGameManager.clientMeInstance is not { } player)
            return;

        isWanted = false;
        var table = new QMResumeDataHandler(player);

        if (IsResuming)
        {
            link.World.Log.Info("Resume data received");
            IsResuming = false;
            table.LoadDataPacket(packet);
        }
        else if (table.Mend(packet) is { } difference)
        {
            link.World.Log.Warning($"The table differed from the seat: {difference}");
            Mended?.Invoke(difference);
        }
    }

    /// <param name="Number">That of the message which has told the server.</param>
    private readonly record struct Deed(int Number, int Gold, int Exp, int? Card);
}
