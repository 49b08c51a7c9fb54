using Quellmark.Game.Account;
using Quellmark.LocalServices;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.Harness;

/// <summary>Accounts that are prepared before their first login.</summary>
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
}
