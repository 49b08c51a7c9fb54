/*
 * Keeps one countdown for each kind of trouble, started by the unit's events and lowered by
 * Update, which the owning bar calls whether it is visible or not. Draw picks the first kind that
 * still has time left and paints its sign with a shrinking strip over the given frame. The rest
 * keep counting unseen, and one of them appears when those before it have run out.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>Counts down what troubles a unit, and shows the worst of it over its bar. The listeners go with the unit.</summary>
public sealed class UnitTroubles
{
    private static readonly BoxStyle ground = new() { Color = Theme.Night, Radius = 4 };
    private static readonly TextStyle letters = Theme.Strong with { Size = 24, Drop = 0 };

    private readonly BaseCharacter unit;

    // The worst comes first.
    private readonly Status[] statusList;

    internal UnitTroubles(BaseCharacter unit)
    {
        this.unit = unit;
        // Stun, hex and petrification share this one status, so they show the same sign and the
        // longest of them decides the time.
        var stun = new Status(Signs.Dizzy, Theme.Gold);
        var slow = new Status(Signs.Slow, Theme.Gem);
        var silence = new Status(Signs.Mute, Theme.Secondary.Lighter(0.4f));
        var root = new Status(Signs.Anchor, Theme.Prepare);
        var disarm = new Status(Signs.NoWeapon, Theme.Battle);
        // This order is the ranking: showingStatus takes the first that is running, however little
        // time it has left.
        statusList = [stun, slow, silence, root, disarm];

        unit.OnStartStun += stun.Start;
        unit.OnStartHexed += stun.Start;
        unit.OnStartPetrified += stun.Start;
        unit.OnStartSlowed += slow.Start;
        unit.OnStartSilence += silence.Start;
        unit.OnStartRooted += root.Start;
        unit.OnStartDisarmed += disarm.Start;
        unit.OnInitCharacter += _ => Array.ForEach(statusList, status => status.remain = 0);
    }

    public Status? showingStatus => Array.Find(statusList, static status => status.remain > 0);

    internal void Update()
    {
        foreach (var status in statusList)
            status.remain = Math.Max(0, status.remain - unit.World.Clock.DeltaTime);
    }

    internal void Draw(Painter painter, Rect bar)
    {
        if (showingStatus is not { } status)
            return;

        // Leaves 30 on the left for the sign, which is 26 wide, and 4 on the right. A frame 100
        // wide gives a strip of 66.
        var way = new Rect(bar.X + 30, bar.Y - 9, bar.Width - 34, 5);
        painter.Box(way.Grow(2), ground);
        // A trouble of 2 seconds with 0.5 left fills a quarter of the strip, 16.5 of 66.
        painter.Box(way with { Width = way.Width * status.remain / status.duration }, status.Look);
        painter.Pictogram(new Rect(bar.X, bar.Y - 26, 26, 26), status.Sign, letters, status.Look.Color);
    }

    public sealed class Status(char sign, Color color)
    {
        public char Sign => sign;

        /// <summary>
        /// Not 0 even before the first start, because Draw divides by it.
        /// </summary>
        public float duration { get; private set; } = 1;

        public float remain { get; internal set; }

        internal BoxStyle Look { get; } = new() { Color = color, Radius = 2 };

        /// <summary>A shorter trouble never cuts a longer one short.</summary>
        internal void Start(float dur)
        {
            // With 1.5 of 3 seconds left, a new trouble of 1 second changes nothing, while one of
            // 2 seconds sets both values to 2 and the strip is full again.
            if (dur > remain)
                duration = remain = dur;
        }
    }
}
