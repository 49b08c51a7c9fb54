using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Wire;
using Quellmark.LocalServices;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.Harness;

/// <summary>Accounts that are prepared before their first login, and bare clients that come for them.</summary>
public static class Enrolment
{
    /// <summary>Makes an account and tells its id. Its name is its login id too.</summary>
    public static string Enrol(this Services services, string name, Action<Account>? prepare = null)
    {
        using var _ = services.World.Enter();
        string id = "";

        services.Store.Transaction(() =>
        {
            var account = services.Accounts.Create();
            (id, account.Name) = (account.Id, name);
            services.Logins.Link(nameof(IdentityKind.CustomId), name, id);
            prepare?.Invoke(account);
        });

        return id;
    }

    extension(BareClient client)
    {
        public GameAuthen Login => client.Link.Get<GameAuthen>()!;

        public bool IsConnected => client.Link.IsConnectedServerAPI;

        /// <summary>Makes a bare client of a world, which begins to log in with this id.</summary>
        public static BareClient As(string loginId, World world, Func<Func<bool>, double, bool> runUntil)
        {
            world.Preferences.Set(SaveTag.CustomUID, loginId);
            BareClient.Start(world);
            return new BareClient(world, runUntil);
        }

        /// <summary>Begins anew, which brings the whole account again.</summary>
        public void LogIn() => client.Do(() => GameAuthen.Begin().LoginWithUID());
    }
}
