using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Game.Account;

/// <summary>
/// The client of the account service. It holds the one session in which the player plays. Unless he logs out first, every call
/// ends in exactly one of its two callbacks, in a later frame; a failure that nobody wants to hear of is logged.
/// </summary>
public sealed class BackEnd : Singleton<BackEnd>
{
    private readonly World world = World.Current;
    private int logouts;

    /// <summary>Empty while nobody is logged in.</summary>
    public string PlayerId { get; private set; } = "";

    public string SessionTicket { get; private set; } = "";

    public bool IsLoggedIn => SessionTicket.Length > 0;

    /// <summary>Asks as the player.</summary>
    public void Call<TRequest, TAnswer>(
        BackEndCall<TRequest, TAnswer> call, TRequest request, Action<TAnswer>? success = null, Action<BackEndError>? error = null)
        where TRequest : class where TAnswer : class => CallAs(SessionTicket, call, request, success, error);

    /// <summary>The same for a call without a question.</summary>
    public void Call<TAnswer>(BackEndCall<Nothing, TAnswer> call, Action<TAnswer>? success = null, Action<BackEndError>? error = null)
        where TAnswer : class => Call(call, Nothing.Value, success, error);

    /// <summary>Asks with the ticket of an account that was only looked at.</summary>
    public void CallAs<TRequest, TAnswer>(
        string ticket, BackEndCall<TRequest, TAnswer> call, TRequest request, Action<TAnswer>? success = null,
        Action<BackEndError>? error = null)
        where TRequest : class where TAnswer : class
    {
        var deployment = world.Get<Deployment>();
        int logoutsBefore = logouts;

        world.Web.Post($"{deployment.AccountAddress}/{call.Name}", call.WriteRequest(request, ticket), answer =>
        {
            if (logouts != logoutsBefore)
                return;

            var (result, failure) = call.ReadAnswer(answer);

            if (result is not null)
                success?.Invoke(result);
            else if (error is not null)
                error(failure!);
            else
                world.Log.Error($"{call.Name}: {failure}");
        }, deployment.WebTimeout);
    }

    /// <summary>
    /// Logs in to look at an account, and leaves the player in his own. Should it be the same one, he goes on with the new ticket,
    /// because the old one may have ended with it.
    /// </summary>
    public void LookAt(LoginRequest login, Action<LoginResult> success, Action<BackEndError> error) =>
        CallAs("", BackEndCalls.Login, login, found =>
        {
            if (found.PlayFabId == PlayerId)
                Enter(found);

            success(found);
        }, error);

    /// <summary>From now on the player plays in this session.</summary>
    public void Enter(LoginResult login)
    {
        (PlayerId, SessionTicket) = (login.PlayFabId, login.SessionTicket);

        // The link to the game server comes back by itself after a break, and needs a ticket that is still good for that.
        if (VNNetClient.Instance is { SessionTicket.Length: > 0 } link && link.PlayFabId == PlayerId)
            link.SessionTicket = SessionTicket;
    }

    /// <summary>Logs out. Whatever is still under way is never answered, a login too.</summary>
    public void Forget()
    {
        PlayerId = SessionTicket = "";
        logouts++;
    }
}
