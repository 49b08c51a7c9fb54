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
    private const float SecondsToFade = 0.15f;
    private const int Lanes = 2;

    // A round brings eight results at once. All of them would keep the lanes busy until the next fight, with what the list shows too.
    private const int MostWaiting = 3;

    private readonly List<Notice> queueNotifyData = [];

    // Of a clock that stands still while they wait.
    private float now, nextStart;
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

    /// <summary>Nobody would see them now, so they wait, and so do those that are on their way.</summary>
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
        Alpha = Math.Clamp(Alpha + (IsHeldBack ? -seconds : seconds) / SecondsToFade, 0, 1);

        if (IsHeldBack)
            return;

        now += seconds;

        for (int i = Children.Count - 1; i >= 0; i--)
            Glide((Notice)Children[i]);

        if (now < nextStart || queueNotifyData is not [var notice, ..])
            return;

        queueNotifyData.RemoveAt(0);
        (notice.Start, notice.Lane) = (now, started++ % Lanes);
        nextStart = now + SeparateTime;
        Add(notice);
        Glide(notice);
    }

    private void Glide(Notice notice)
    {
        float t = (now - notice.Start) / FlightSeconds;
        notice.Offset = new Vector2((1 - t) * (Size.X - notice.Size.X), notice.Lane * LaneHeight);
        notice.Alpha = Math.Clamp(Math.Min(t, 1 - t) / ShareFading, 0, 1);

        if (t >= 1)
            notice.Destroy();
    }
}
