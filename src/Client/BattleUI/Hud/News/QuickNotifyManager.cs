using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The news of the table. They glide from right to left, one after another and on two lanes in turn, each of which is free again when
/// its next one comes. None reaches an edge that would cut its words.
/// </summary>
public sealed class QuickNotifyManager : Element
{
    public const float HeightOfLanes = Lanes * LaneHeight;

    private const float SeparateTime = 3, FlightSeconds = Lanes * SeparateTime, LaneHeight = 60, ShareFading = 0.12f;
    private const int Lanes = 2;

    // A round brings eight results at once. All of them would keep the lanes busy until the next fight, with what the list shows too.
    private const int MostWaiting = 3;

    private readonly List<Notice> queueNotifyData = [];
    private double nextStart;
    private int started;

    public QuickNotifyManager()
    {
        Name = "Notices";
        Clips = IgnoresPointer = true;
        Habits.Add(new EDummyChatManager());
        Listen(MessageType.UIReceiveChatFromGameManager, ReceiQuickMessage);

        // Then the list of players says how the fights have ended, and who prepares has other things to read.
        Listen(MessageType.OnPreparePhase, _ => queueNotifyData.RemoveAll(static notice => notice is EQuickUserBeAttack));
    }

    /// <summary>Nobody would see them now, so they wait.</summary>
    public bool IsHeldBack { get; set; }

    public void ReceiQuickMessage(DataMessageChat chat)
    {
        if (Notice.Of(chat) is not { } notice)
            return;

        queueNotifyData.Add(notice);

        // Who has left the table is told nowhere else.
        if (queueNotifyData.Count > MostWaiting && (queueNotifyData.Find(static old => old.IsSmallTalk)
            ?? queueNotifyData.Find(static old => old is not EQuickUserQuitGame)) is { } least)
            queueNotifyData.Remove(least);
    }

    protected override void Update(float seconds)
    {
        var world = Canvas!.World;

        if (IsHeldBack || world.Clock.Time < nextStart || queueNotifyData is not [var notice, ..])
            return;

        queueNotifyData.RemoveAt(0);
        nextStart = world.Clock.Time + SeparateTime;
        float lane = started++ % Lanes * LaneHeight;
        (notice.Offset, notice.Alpha) = (new Vector2(Size.X, lane), 0);
        Add(notice);

        world.Tweens.Run(notice, FlightSeconds, t =>
        {
            notice.Offset = new Vector2((1 - t) * (Size.X - notice.Size.X), lane);
            notice.Alpha = Math.Clamp(Math.Min(t, 1 - t) / ShareFading, 0, 1);
        }).Ease(Ease.Linear).OnComplete(notice.Destroy);
    }
}
