using Quellmark.Engine;

namespace Quellmark.Game.Account;

/// <summary>The game service of the phone's platform, which knows who holds the phone.</summary>
public class PlatformGames
{
    public static PlatformGames Current => World.Current.Get<PlatformGames>();

    public virtual bool IsAvailable => false;

    public virtual bool IsAuthenticated => false;

    public virtual string UserId => "";

    public virtual void Initialize() => throw new NotSupportedException("This machine has no game service.");

    /// <summary>May ask the player, and tells whether he is known afterwards.</summary>
    public virtual void Authenticate(Action<bool> answered) => answered(false);

    /// <summary>A fresh code with which the back end can ask the service who this is. It is a secret.</summary>
    public virtual void GetServerAuthCode(Action<string> received) => received("");

    public virtual void SignOut()
    {
    }
}

/// <summary>A user of the social network. The token is a secret, and no text of this record shows it.</summary>
public sealed record SocialUser(string Id, string AccessToken)
{
    public override string ToString() => Id;
}

/// <summary>How a login has ended: with a user, with an error, or with neither when the player has thought better of it.</summary>
public readonly record struct SocialLogin(SocialUser? User = null, string Error = "");

public class SocialNetwork
{
    public static SocialNetwork Current => World.Current.Get<SocialNetwork>();

    public virtual bool IsAvailable => false;

    public virtual bool IsInitialized => false;

    /// <summary>None while nobody is logged in.</summary>
    public virtual SocialUser? User => null;

    /// <param name="done">Called when it is over, whether it has worked or not.</param>
    /// <param name="gameShown">Hears false while the network's own dialogs cover the game, and true afterwards.</param>
    public virtual void Initialize(Action done, Action<bool> gameShown) => done();

    public virtual void LogIn(IReadOnlyList<string> permissions, Action<SocialLogin> ended) => ended(default);

    public virtual void LogOut()
    {
    }

    public virtual void LogAppEvent(string name, IReadOnlyList<(string Key, object Value)> parameters)
    {
    }
}
