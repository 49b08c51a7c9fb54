/*
 * Holds the seconds left for chests, offers, packs and boosts in one array, indexed by the enum
 * below. The public names are references into its slots, so callers read, assign or subscribe in
 * place. Setters turn a time as text into seconds and tell the listeners, while CountDown, run by
 * the clock's ticks and by the server's answer, lowers what is above 0 through the same Set.
 */
using Quellmark.Game.Core;

namespace Quellmark.Game.Account;

// The countdowns, in whole seconds. One that stands at 0 or below is idle.
public sealed partial class GlobalTimer
{
    // In the order in which a tick handles them.
    private enum Until
    {
        /// <summary>
        /// The values serve as array indexes, and the array gets one entry per name. They must
        /// therefore run from 0 without gaps or explicit numbers.
        /// </summary>
        FreeChest, WoodenChest, CrownFill, DailyDeal, CrownBoost, ExpBoost, SpecialOffer, TierPack, LevelPack, BoosterPack, TradeOffer,
    }

    // Who writes one of these tells nobody.
    public static ref int timeGetFreeChestLeft => ref Of(Until.FreeChest).Left;
    public static ref int timeGetWoodenChestLeft => ref Of(Until.WoodenChest).Left;
    public static ref int timeRefreshCrownFillLeft => ref Of(Until.CrownFill).Left;
    public static ref int timeRefreshDailyDeal => ref Of(Until.DailyDeal).Left;
    public static ref int timeCrownBoostLeft => ref Of(Until.CrownBoost).Left;
    public static ref int timeExpBoostLeft => ref Of(Until.ExpBoost).Left;
    public static ref int timeSpecialOfferLeft => ref Of(Until.SpecialOffer).Left;
    public static ref int timeTierPackLeft => ref Of(Until.TierPack).Left;
    public static ref int timeLevelPackLeft => ref Of(Until.LevelPack).Left;
    public static ref int timeBoosterPackLeft => ref Of(Until.BoosterPack).Left;
    public static ref int timeTradeOfferLeft => ref Of(Until.TradeOffer).Left;

    // Their listeners hear every second that passes, and every setting below, also of a time that has passed.
    public static ref Action<int>? timeGetFreeChestLeftChanged => ref Of(Until.FreeChest).Changed;
    /// <summary>
    /// A delegate field by reference, not an event: += adds a listener, but a plain = drops those
    /// already there.
    /// </summary>
    public static ref Action<int>? timeGetWoodenChestLeftChanged => ref Of(Until.WoodenChest).Changed;
    public static ref Action<int>? timeRefreshCrownFillLeftChanged => ref Of(Until.CrownFill).Changed;
    public static ref Action<int>? timeRefreshDailyDealChanged => ref Of(Until.DailyDeal).Changed;
    public static ref Action<int>? timeCrownBoostLeftChanged => ref Of(Until.CrownBoost).Changed;
    public static ref Action<int>? timeExpBoostLeftChanged => ref Of(Until.ExpBoost).Changed;
    public static ref Action<int>? timeSpecialOfferLeftChanged => ref Of(Until.SpecialOffer).Changed;
    public static ref Action<int>? timeTierPackLeftChanged => ref Of(Until.TierPack).Changed;
    public static ref Action<int>? timeLevelPackLeftChanged => ref Of(Until.LevelPack).Changed;
    public static ref Action<int>? timeBoosterPackLeftChanged => ref Of(Until.BoosterPack).Changed;
    public static ref Action<int>? timeTradeOfferLeftChanged => ref Of(Until.TradeOffer).Changed;

    /// <summary>
    /// A time 90 seconds ahead stores 90. One 10 seconds past stores -10 and announces it, and
    /// later ticks leave it alone.
    /// </summary>
    public static void SetTimeGetFreeChestCountdown(string? time) => Of(Until.FreeChest).Set(SecondsUntil(time));
    public static void SetTimeGetWoodenChestCountdown(string? time) => Of(Until.WoodenChest).Set(SecondsUntil(time));
    public static void SetTimeRefreshCrownFillCountdown(string? time) => Of(Until.CrownFill).Set(SecondsUntil(time));
    public static void SetTimeRefreshDailyDeal(string? time) => Of(Until.DailyDeal).Set(SecondsUntil(time));
    public static void SetTimeSpecialOfferCountdown(string? time) => Of(Until.SpecialOffer).Set(SecondsUntil(time));
    public static void SetTimeTierPackCountdown(string? time) => Of(Until.TierPack).Set(SecondsUntil(time));
    public static void SetTimeLevelPackCountdown(string? time) => Of(Until.LevelPack).Set(SecondsUntil(time));
    public static void SetTimeBoosterPackCountdown(string? time) => Of(Until.BoosterPack).Set(SecondsUntil(time));
    public static void SetTimeTradeOfferCountdown(string? time) => Of(Until.TradeOffer).Set(SecondsUntil(time));

    /// <summary>Sets the countdown of a booster's kind, without telling anybody.</summary>
    public static void SetTimeBoostCountdown(string boosterId, string? expiry, DateTime start)
    {
        // Counts from the given start, not from timeServer: from 10:00:00 to 10:30:00 on the same
        // day makes 1800.
        int seconds = Utils.GetTimeSpanByTotalSeconds(start, expiry);

        // An expired booster leaves a running countdown of its kind as it is, rather than ending
        // it.
        if (seconds < 1)
            return;

        // The new time replaces the old and is not added: 600 left and 1800 new make 1800. A
        // booster of another type changes neither countdown.
        switch (QMConfigManager.Tables.configBooster.GetBoosterTypeById(boosterId))
        {
            case BoosterType.CROWN_BOOST: timeCrownBoostLeft = seconds; break;
            case BoosterType.EXP_BOOST: timeExpBoostLeft = seconds; break;
        }
    }

    private static Countdown Of(Until what) => Here.Countdowns[(int)what];

    private sealed class Countdown
    {
        public int Left;
        public Action<int>? Changed;

        public void Set(int seconds)
        {
            // Stored before the call, so that a listener reading the countdown finds the new
            // value. Reaching 0 is announced once by the ticks, since CountDown skips what is no
            // longer above 0.
            Left = seconds;
            Changed?.Invoke(seconds);
        }
    }
}
