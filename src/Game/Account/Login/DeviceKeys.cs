using System.Security.Cryptography;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

/// <summary>
/// The ids by which this device gets into its accounts. Nothing else leads back to them: none is used before it is safe on the disk, and
/// none is replaced because it could not be read. One is for the services at home. Each host that the player visits has another, which
/// opens nothing elsewhere.
/// </summary>
public static class DeviceKeys
{
    private const int HalfHash = 32;

    private static World World => World.Current;

    private static Preferences Preferences => World.Preferences;

    private static bool IsAtHome => World.Get<Deployment>().IsServerHere;

    private static string HomeKey => Preferences.GetText(SaveTag.CustomUID);

    private static string[] GuestKeys => Preferences.GetText(SaveTag.GuestUIDs).Split(',', StringSplitOptions.RemoveEmptyEntries);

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

        string[] keys = HomeKey.Length > 0 ? [.. GuestKeys, HomeKey] : GuestKeys;

        if (IsAtHome && HomeKey.Length > 0)
            Enter(HomeKey);
        else if (keys.Length == 0)
            Enter(New());
        else
            FindFitting(keys, key => Enter(key ?? New()), error);

        void Enter(string key)
        {
            // A host that knows the key of his home gets another one, which opens nothing elsewhere.
            bool isShownAbroad = !IsAtHome && key == HomeKey;

            if (!isShownAbroad && !TryKeep(key))
            {
                stuck(World.Terms.Translate("UI_KEY_UNWRITABLE", Preferences.Path));
                return;
            }

            PFAuthManager.LoginWithCustomID(key, login =>
            {
                success(login);

                if (isShownAbroad)
                    Link(login.SessionTicket, New(), () => { }, _ => { });
            }, error);
        }
    }

    /// <summary>Lets a key lead to the account of a ticket, and this device use it from the next login on.</summary>
    public static void Link(string ticket, string key, Action success, Action<BackEndError> error) =>
        BackEnd.Instance.CallAs(
            ticket, BackEndCalls.Link, new(new(IdentityKind.CustomId, key), ForceLink: true), _ => Use(key, success, error), error);

    /// <summary>From the next login on, this device comes with that key.</summary>
    public static void Use(string key, Action success, Action<BackEndError> error)
    {
        if (TryKeep(key))
            success();
        else
            error(new BackEndError(ErrorCode.FAILED, $"{Preferences.Path} cannot be written."));
    }

    // Not from the world's dice: other players see what those throw.
    private static string New() => new Guid(RandomNumberGenerator.GetBytes(16)).ToString();

    /// <summary>
    /// Asks the services which of the keys they know, without showing any: they are told one half of its hash, and answer with the other.
    /// </summary>
    private static void FindFitting(string[] keys, Action<string?> found, Action<BackEndError> error)
    {
        string[] hashes = Array.ConvertAll(keys, Fingerprint.Of);

        BackEnd.Instance.CallAs("", BackEndCalls.Recognise, new([.. hashes.Select(hash => hash[..HalfHash])]), known =>
            found(keys.ElementAtOrDefault(Array.FindIndex(hashes, hash => known.Halves.Contains(hash[HalfHash..])))), error);
    }

    private static bool TryKeep(string key) =>
        IsAtHome ? Preferences.TryKeep(SaveTag.CustomUID, key)
        : GuestKeys.Contains(key) || Preferences.TryKeep(SaveTag.GuestUIDs, string.Join(',', [key, .. GuestKeys]));
}
