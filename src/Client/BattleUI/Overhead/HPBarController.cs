/*
 * Follows one unit and paints its bar from values gathered once per update. Update first decides
 * whether the bar may be seen, by fight, death and the camera, and writes that into Alpha; only a
 * visible bar then reads new numbers from the unit. Draw uses just those stored numbers, so it
 * shows the state of the last visible update. The pale part for lost hit points is kept by
 * HealthBarFade, and the countdown of troubles by Troubles, which runs on even while the bar is
 * hidden. It has to be a child of an Overhead, which turns places of the world into places of the
 * screen.
 */
using System.Numerics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;
using Quellmark.Game.Replay;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The thin bar over a unit in a fight: hit points with a line for every 500, mana, the rest of its skill, and what troubles it
/// most. Its frame tells how often the unit was merged; while the armies only stand, stars do. It stays with one unit for life, and
/// draws itself in one go, because there are many of them and all of them move.
/// </summary>
public sealed class HPBarController : Element
{
    public const float BAR_WIDTH = 96;
    public const float HP_PER_UNIT = 500;

    private const float HealthHeight = 14, ManaHeight = 4, Rim = 2, StarRim = 3.5f, OffsetHead = 0.05f;

    private const float SecondsToFade = 0.25f, StarSize = 22, StarStep = 19;

    // In the world: less than a cell, so that the bars of neighbours do not run into each other.
    private const float Span = 1.3f;

    private static readonly BoxStyle plain = new() { Color = Theme.Night, Radius = 4 };
    private static readonly BoxStyle silver = new()
    {
        Color = Color.White, LowerColor = Theme.Silver, Radius = 8, Border = 1, BorderColor = Theme.Night,
    };

    private static readonly BoxStyle gold = silver with { Color = Theme.Gold, LowerColor = Theme.GoldDeep };
    private static readonly TextStyle silverStar = QMDisplayManager.Silver with { Size = StarSize };
    private static readonly TextStyle goldStar = QMDisplayManager.Gold with { Size = StarSize };
    private static readonly BoxStyle friend = new() { Color = Theme.Friend, LowerColor = Theme.FriendDeep, Radius = 2 };
    private static readonly BoxStyle enemy = new() { Color = Theme.Bad, LowerColor = Theme.EnemyDeep, Radius = 2 };
    private static readonly BoxStyle friendLacks = new() { Color = Theme.FriendDeep.Mix(Theme.Night, 0.6f), Radius = 2 };
    private static readonly BoxStyle enemyLacks = new() { Color = Theme.EnemyDeep.Mix(Theme.Night, 0.6f), Radius = 2 };
    private static readonly BoxStyle loss = new() { Color = Theme.Lost, Radius = 2 };
    private static readonly BoxStyle mana = new() { Color = Theme.Mana, LowerColor = Theme.Calm, Radius = 2 };
    private static readonly BoxStyle rest = new() { Color = Theme.Faint, Radius = 2 };
    private static readonly BoxStyle line = new() { Color = Theme.Night.Fade(0.75f) };

    private readonly HealthBarFadeComponent HealthBarFade = new();
    /// <summary>
    /// Null means that no mana strip is drawn and the frame is lower; 0 is an empty strip.
    /// </summary>
    private float? manaShare;
    /// <summary>
    /// How much of the skill's cooldown is over; at 1 it is ready and its strip is not drawn.
    /// </summary>
    private float restShare;
    private bool isFriend;
    private int maxHP, star;

    public HPBarController(BaseCharacter unit)
    {
        characterOwner = unit;
        Name = "HPBar";
        Width = BAR_WIDTH;
        Height = HealthHeight;
        // UpdatePosition counts its offset from this corner.
        Pivot = Anchor.TopLeft;
        Alpha = 0; // until it has its place
        Troubles = new UnitTroubles(unit);
    }

    public BaseCharacter characterOwner { get; }

    public UnitTroubles Troubles { get; }

    /// <summary>The share of its hit points that the unit has.</summary>
    public float Health => HealthBarFade.percent;

    /// <summary>Before the first blow the armies are compared, and hit points tell nothing.</summary>
    public bool HasStarsAlone => characterOwner.GameManager is { IsReadyPhase: true };

    /// <summary>
    /// A replay piece, if the unit has one, decides alone, even when it says no. Otherwise the unit
    /// needs an active AI controller whose piece its game manager finds on the board.
    /// </summary>
    private bool IsInFight => characterOwner.Get<ReplayPiece>()?.IsInFight
        ?? (characterOwner.Controller is AIController { IsActive: true } piece
            && piece.gameManager.IsChessPieceOnBoardReadyBattle(piece));

    protected override void Update(float seconds)
    {
        var unit = characterOwner;

        if (!unit.Exists())
        {
            Destroy();
            return;
        }

        // Has to be read before Alpha is written below: it tells whether the bar was on the screen
        // in the last update.
        bool wasSeen = Alpha > 0;
        Troubles.Update();

        // Offset, Scale and Health are still those of the last visible update, so the piece falls
        // from where the bar was seen, as wide as the health shown there. Alpha becomes 0 below
        // for a dead unit, so the next update finds wasSeen false and drops no second piece.
        if (wasSeen && unit.IsDied)
            Parent!.Add(new HealthBarCutFallDown(Offset, new Vector2(BAR_WIDTH * Health, HealthHeight) * Scale, loss));

        // When a fight is decided, nobody has to be watched any more.
        bool isDecided = unit.GameManager is { currBattleResult: not BattleResult.NONE };
        // Starts from the present Alpha, so a hidden bar stays hidden once the fight is decided.
        // With a DeltaTime of 0.05 a full bar loses 0.2 in each update and is gone after five.
        float presence = isDecided ? Math.Max(0, Alpha - unit.World.Clock.DeltaTime / SecondsToFade) : 1;
        // UpdatePosition stands last because it also moves and scales the bar; it is skipped for a
        // unit that is not shown, and its false hides a bar whose place cannot be found on the
        // screen.
        Alpha = IsInFight && !unit.IsDied && !unit.IsGhost && UpdatePosition(unit) ? presence : 0;

        if (Alpha > 0)
            UpdateHPBar(unit, wasSeen);
    }

    protected override void Draw(Painter painter)
    {
        if (HasStarsAlone)
            DrawStars(painter);
        else
            DrawBar(painter);
    }

    private void DrawStars(Painter painter)
    {
        // Centres the row over the bar. Two stars begin at (96 - 22 - 19) / 2 = 27.5 and end at
        // 68.5, which leaves 27.5 on the right as well.
        var place = new Rect((BAR_WIDTH - StarSize - (star - 1) * StarStep) / 2, 2 - StarSize, StarSize, StarSize);

        // A unit with a single star gets none drawn, just as its bar gets no coloured frame.
        for (int i = 0; star > 1 && i < star; i++)
            painter.Pictogram(place with { X = place.X + i * StarStep }, Signs.Star, star == 2 ? silverStar : goldStar);
    }

    private void DrawBar(Painter painter)
    {
        var whole = new Rect(0, 0, BAR_WIDTH, HealthHeight + (manaShare is null ? 0 : ManaHeight + 1)).Grow(Rim);
        var frame = star > 1 ? whole.Grow(StarRim) : whole;

        if (star > 1)
            painter.Box(frame, star == 2 ? silver : gold);

        painter.Box(whole, plain);
        // The order of painting matters: the dark ground is full width, the pale loss lies on it
        // up to End, and the health covers the loss from the left, so that only the stretch
        // between Health and End stays pale.
        painter.Box(new Rect(0, 0, BAR_WIDTH, HealthHeight), isFriend ? friendLacks : enemyLacks);
        painter.Box(new Rect(0, 0, BAR_WIDTH * HealthBarFade.End, HealthHeight), loss);
        painter.Box(new Rect(0, 0, BAR_WIDTH * Health, HealthHeight), isFriend ? friend : enemy);

        // With 1200 hit points the lines fall at 500 and 1000, centred on 40 and 80 of 96. A line
        // that would meet the right end is left out, and a maximum of 0 never enters the loop, so
        // nothing is divided by it.
        for (float at = HP_PER_UNIT; at < maxHP; at += HP_PER_UNIT)
            painter.Box(new Rect(BAR_WIDTH * at / maxHP - 1, 0, 2, HealthHeight * 0.65f), line);

        if (manaShare is { } share)
            painter.Box(new Rect(0, HealthHeight + 1, BAR_WIDTH * share, ManaHeight), mana);

        if (restShare < 1)
            painter.Box(new Rect(0, whole.Bottom - 1, BAR_WIDTH * restShare, 3), rest);

        Troubles.Draw(painter, frame);
    }

    /// <summary>
    /// A whole of 0 or less gives 0 instead of a division by zero; for a skill without cooldown
    /// that makes restShare 1, which is ready.
    /// </summary>
    private static float Share(float part, float whole) => whole > 0 ? Math.Clamp(part / whole, 0, 1) : 0;

    private bool UpdatePosition(BaseCharacter unit)
    {
        var overhead = (Overhead)Parent!;
        var head = (unit.Object.GetInChildren<FigurineView>()?.AboveHead ?? unit.Transform.Position) + OffsetHead * Vector3.UnitY;

        // Two points 1.3 apart in the world are projected to learn how large the bar should be at
        // this distance from the camera. If they lie 108 apart on the screen, the scale is 108 /
        // 96 = 1.125; 48 apart would give 0.5 and is held at 0.8.
        if (overhead.PlaceOf(head) is not { } place || overhead.PlaceOf(head + Span * Vector3.UnitX) is not { } beside)
            return false;

        Scale = new Vector2(Math.Clamp(Vector2.Distance(place, beside) / BAR_WIDTH, 0.8f, 1.25f));
        // Moves the corner left by half the bar and up by its height, scaled alike, so that the
        // bar stands centred above the head.
        Offset = place - new Vector2(BAR_WIDTH / 2, HealthHeight + ManaHeight + Rim) * Scale;
        return true;
    }

    private void UpdateHPBar(BaseCharacter unit, bool wasSeen)
    {
        var live = unit.totalAttr;
        (maxHP, star, isFriend) = (live.maxHP, unit.Star, unit.IsPlayerUnit);
        manaShare = unit.Data?.info.useMana == 1 && live.mana > 0 ? Share(live.currentMana, live.mana) : null;

        // Looks at the first skill alone; a unit without skills counts as ready and shows no
        // strip.
        restShare = unit.AbilityExecutioners is [var skill, ..]
            ? 1 - Share(skill.GetCooldownTimer(), skill.abilityData.Cooldown - skill.GetCooldownReduction())
            : 1;

        // A bar that was hidden starts at the present health, so what was lost out of sight does
        // not appear as a fresh pale part.
        if (wasSeen)
            HealthBarFade.Follow(Share(live.currentHP, maxHP), unit.World.Clock.DeltaTime);
        else
            HealthBarFade.ResetGJ(Share(live.currentHP, maxHP));
    }
}
