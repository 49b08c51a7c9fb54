using Quellmark.Game.Account;
using Quellmark.LocalServices;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.Harness;

public static class Enrolment
{
    /// <summary>Makes an account before its first login, so that it can be prepared, and tells its id. He logs in by his name.</summary>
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
