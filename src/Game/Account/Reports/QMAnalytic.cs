using Quellmark.Engine;
using Quellmark.Game.Wire;
using Parameter = (string Key, object Value);

namespace Quellmark.Game.Account;

/// <summary>
/// Tells the outside services what the player does. Nobody waits for it and nothing is tried again: a service that is not ready misses
/// the event, and one that fails costs a line in the log. A parameter is a text or a whole number.
/// </summary>
public static partial class QMAnalytic
{
    private const string AdNetwork = "Interlude";

    /// <summary>How a match has ended for the player; place 0 is the winner's.</summary>
    public static void EndMatchPos(
        int idxPos, IEnumerable<int>? listChessId, IEnumerable<string>? listChessClass, IEnumerable<string>? listChessRace, int matchLength,
        int kingId)
    {
        if (idxPos is < 0 or > Event.end_match_pos8 - Event.end_match_pos1)
            return;

        Send(
            Event.end_match_pos1 + idxPos, ("king_id", kingId), ("match_length", matchLength), ("list_chess_id", Joined(listChessId)),
            ("list_class", Joined(listChessClass?.Distinct())), ("list_race", Joined(listChessRace?.Distinct())));
    }

    /// <summary>One entry for each piece; a piece of two races counts for neither.</summary>
    public static void EndMatchRace(IReadOnlyCollection<string> listChessRace) => Send(Event.end_match_race, Counts<ERace>(listChessRace));

    public static void EndMatchClass(IReadOnlyCollection<string> listChessClass) =>
        Send(Event.end_match_class, Counts<EClass>(listChessClass));

    public static void OpenChest(ChestRewardResponse chestReward)
    {
        Send(
            Event.open_chest, ("chest_type", ((ChestType)chestReward.chestType).ToString()), ("gem", chestReward.gemReward),
            ("list_master_id", Granted(PFConstants.CLASS_KING)), ("list_ssr_id", Granted(PFConstants.CLASS_SSR)),
            ("gold", chestReward.goldReward > 0 ? PFConstants.GOLD : ""));

        string Granted(string itemClass) =>
            Joined(chestReward.itemsReward?.Where(item => item.itemClass == itemClass).Select(item => item.id));
    }

    public static void EarnVirtualCurrency(string vcName, int value) =>
        Send(Event.earn_virtual_currency, ("virtual_currency_name", vcName), ("value", value));

    public static void SpendVirtualCurrency(string itemName, string vcName, int value) =>
        Send(Event.spend_virtual_currency, ("item_name", itemName), ("virtual_currency_name", vcName), ("value", value));

    public static void AdsComplete(bool rewarded, string placementId) => Ad(Event.ad_complete, rewarded, placementId);

    public static void AdsSkip(bool rewarded, string placementId) => Ad(Event.ad_skip, rewarded, placementId);

    /// <summary>A failure of an outside service is never one of the game.</summary>
    internal static void Safely(Action tell)
    {
        try
        {
            tell();
        }
        catch (Exception failure)
        {
            World.Current.Log.Failure(nameof(QMAnalytic), failure);
        }
    }

    private static void Send(Event what, params Parameter[] parameters)
    {
        TellAnalytics(what, parameters);
        TellSocialNetwork(what, parameters);
    }

    private static void Track(Event what, params Parameter[] parameters)
    {
        Send(what, parameters);
        Safely(() => Attribution.Current.Track(what.ToString(), parameters.ToDictionary(each => each.Key, each => $"{each.Value}")));
    }

    private static void Property(Event what, int value)
    {
        Safely(() => Analytics.Current.SetUserProperty(what.ToString(), $"{value}"));
        TellSocialNetwork(what, (what.ToString(), value));
    }

    private static void Ad(Event what, bool rewarded, string placementId) =>
        TellAnalytics(what, ("rewarded", rewarded ? 1 : 0), ("network", AdNetwork), ("placement_id", placementId));

    private static void TellAnalytics(Event what, params Parameter[] parameters)
    {
        if (VNFirebaseAPI.IsInitialized)
            Safely(() => Analytics.Current.LogEvent(what.ToString(), parameters));
    }

    private static void TellSocialNetwork(Event what, params Parameter[] parameters)
    {
        if (SocialNetwork.Current.IsInitialized)
            Safely(() => SocialNetwork.Current.LogAppEvent(what.ToString(), parameters));
    }

    private static string Joined<T>(IEnumerable<T>? values) => string.Join(';', values ?? []);

    // The collected data has always spelt the dwarves its own way.
    private static Parameter[] Counts<T>(IReadOnlyCollection<string> names) where T : struct, Enum =>
    [
        .. Enum.GetNames<T>().Where(name => name != "None").Order(StringComparer.Ordinal).Select(name =>
            (name == nameof(ERace.Dwarf) ? "dwaft_count" : $"{name.ToLowerInvariant()}_count", (object)names.Count(each => each == name))),
    ];
}
