using System.Net;
using System.Security.Cryptography;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

/// <summary>
/// The ids by which this device gets into its accounts. Nothing else leads back to them: none is used before it is safe on the disk, and
/// none is replaced because it could not be read. One is for the services at home, and no other machine is told of it. Each host that the
/// player visits has another, which opens nothing elsewhere.
/// </summary>
public static class DeviceKeys
{
    private const int HalfHash = 32;

    private static World World => World.Current;

    private static Preferences Preferences => World.Preferences;

    /// <summary>
    /// Whether the services are on this machine. A name proves nothing: its owner may let it lead here now, and to himself a moment later.
    /// </summary>
    private static bool IsAtHome =>
        World.Get<Deployment>() is var deployment
        && (deployment.IsServerHere || IPAddress.TryParse(deployment.Server, out var server) && World.Transport?.IsOwn(server) == true);

    private static string HomeKey => Preferences.GetText(SaveTag.CustomUID);

    private static string[] GuestKeys => Split(Preferences.GetText(SaveTag.GuestUIDs));

    /// <summary>What another account is linked to, so that this device finds it.</summary>
    public static string ForMoving => IsAtHome && HomeKey.Length > 0 ? HomeKey : New();

    /// <summary>Logs in with the key that fits here, or with a new one.</summary>
    /// <param name="stuck">Hears, in the player's words, why there is no key.</param>
    public static void LogIn(Action<LoginResult> success, Action<BackEndError> error, Action<string> stuck)
    {
        if (!Preferences.TryRead())
        {
            stuck(World.Terms.Translate(Preferences.IsDamaged ? "UI_KEY_DAMAGED" : "UI_KEY_UNREADABLE", Preferences.Path));
            return;
        }

        string[] keys = IsAtHome && HomeKey.Length > 0 ? [] : Array.FindAll(GuestKeys, key => key != HomeKey);

        if (keys.Length > 0)
            FindFitting(keys, Enter, error);
        else
            Enter(null);

        void Enter(string? known)
        {
            if ((IsAtHome ? KeyAtHome(known) : known ?? NewGuestKey()) is { } key)
                PFAuthManager.LoginWithCustomID(key, success, error);
            else
                stuck(World.Terms.Translate("UI_KEY_UNWRITABLE", Preferences.Path));
        }
    }

    /// <summary>Lets a key lead to the account of a ticket, and this device use it from the next login on.</summary>
    public static void Link(string ticket, string key, Action success, Action<BackEndError> error) =>
        BackEnd.Instance.CallAs(
            ticket, BackEndCalls.Link, new(new(IdentityKind.CustomId, key), ForceLink: true), _ => Use(key, success, error), error);

    /// <summary>From the next login on, this device comes with that key.</summary>
    public static void Use(string key, Action success, Action<BackEndError> error)
    {
        if (IsAtHome ? Preferences.TryKeep(SaveTag.CustomUID, _ => key) : TryKeepForGuest(key))
            success();
        else
            error(new BackEndError(ErrorCode.FAILED, $"{Preferences.Path} cannot be written."));
    }

    // Not from the world's dice: other players see what those throw.
    private static string New() => new Guid(RandomNumberGenerator.GetBytes(16)).ToString();

    private static string[] Split(string keys) => keys.Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>None when a new one cannot be written. A second window may have been given one a moment ago, and that is his, too.</summary>
    private static string? KeyAtHome(string? known)
    {
        bool isKept = Preferences.TryKeep(SaveTag.CustomUID, own => own.Length > 0 ? own : known ?? New());
        return isKept || HomeKey.Length > 0 ? HomeKey : null;
    }

    private static string? NewGuestKey() => New() is var key && TryKeepForGuest(key) ? key : null;

    private static bool TryKeepForGuest(string key) =>
        Preferences.TryKeep(SaveTag.GuestUIDs, others => string.Join(',', Split(others).Prepend(key).Distinct()));

    /// <summary>
    /// Asks the services which of the keys they know, without showing any: they are told one half of its hash, and answer with the other.
    /// Who has visited many hosts asks several times.
    /// </summary>
    private static void FindFitting(string[] keys, Action<string?> found, Action<BackEndError> error)
    {
        string[] hashes = [.. keys.Take(HashHalves.Most).Select(Fingerprint.Of)];

        BackEnd.Instance.CallAs("", BackEndCalls.Recognise, new([.. hashes.Select(hash => hash[..HalfHash])]), known =>
        {
            int fitting = Array.FindIndex(hashes, hash => known.Halves.Contains(hash[HalfHash..]));

            if (fitting < 0 && keys.Length > hashes.Length)
                FindFitting(keys[hashes.Length..], found, error);
            else
                found(keys.ElementAtOrDefault(fitting));
        }, error);
    }
}
