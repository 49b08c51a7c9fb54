/*
 * Gives a client's world six doubles of device services that all refer back to one phone. They
 * read its settings at each call, so a test can change its holder's mind in the middle of a run,
 * and what they are told ends up in one list, in order. Callbacks run before the call that takes
 * them returns, so no frames need to pass for an answer.
 */
using Quellmark.Engine;
using Quellmark.Game.Account;

namespace Quellmark.Harness;

/// <summary>Doubles of what phones have and desktops lack. Whoever holds one is known to its game service and its social network.</summary>
public sealed class Phone(string owner, DeviceKind kind = DeviceKind.Android)
{
    /// <summary>What the outside services were told, such as "analytics login" or "social buy_exp round=3".</summary>
    public List<string> Told { get; } = [];

    public List<string> Opened { get; } = [];

    /// <summary>Whether its holder agrees to what he is asked.</summary>
    public bool Agrees { get; set; } = true;

    /// <summary>The game service never says whether it knows him.</summary>
    public bool IsGameServiceMute { get; set; }

    public string PushToken { get; set; } = "";

    public (string Path, long Length) Package { get; init; } = ("game.obb", 0);

    /// <summary>
    /// A property, because the nested classes cannot reach a constructor parameter through their
    /// phone.
    /// </summary>
    private string Owner => owner;

    private DeviceKind Kind => kind;

    /// <summary>
    /// Each double is set under its base type, the one by which the program knows it. Every call
    /// makes new doubles, so permission and logins begin afresh, while the settings and the notes
    /// stay with the phone.
    /// </summary>
    public void PutUnder(World client)
    {
        client.Set<Device>(new Case(this));
        client.Set<Analytics>(new Diary(this));
        client.Set<Attribution>(new Tracker(this));
        client.Set<PushMessages>(new Push(this));
        client.Set<PlatformGames>(new Games(this));
        client.Set<SocialNetwork>(new Social(this));
    }

    /// <summary>
    /// Joins everything with single spaces: service "social", name "buy_exp" and the parameter
    /// round with 3 give "social buy_exp round=3". Without parameters only the two words remain.
    /// </summary>
    private void Tell(string service, string name, IEnumerable<(string Key, object Value)> parameters) =>
        Told.Add(string.Join(' ', [service, name, .. parameters.Select(each => $"{each.Key}={each.Value}")]));

    private sealed class Case(Phone phone) : Device
    {
        /// <summary>
        /// One answer for all permissions: whichever was asked for last decides what HasPermission
        /// says of any of them.
        /// </summary>
        private bool isPermitted;

        public override DeviceKind Kind => phone.Kind;

        public override string Id => $"phone of {phone.Owner}";

        public override int? VersionCode => 31;

        public override (string Path, long Length)? Package => phone.Package;

        public override bool HasStore => true;

        public override bool HasPermission(string permission) => isPermitted;

        /// <summary>
        /// The answer is stored before the callback runs, so the callback already finds
        /// HasPermission up to date. A refusal also takes back what was granted earlier.
        /// </summary>
        public override void RequestPermission(string permission, Action<bool> answered) => answered(isPermitted = phone.Agrees);

        public override void OpenUrl(string address) => phone.Opened.Add(address);
    }

    private sealed class Diary(Phone phone) : Analytics
    {
        public override void Start(Action<bool> started) => started(true);

        public override void SetUserProperty(string name, string value) => phone.Tell("analytics", "user", [(name, value)]);

        public override void LogEvent(string name, IReadOnlyList<(string Key, object Value)> parameters) =>
            phone.Tell("analytics", name, parameters);
    }

    private sealed class Tracker(Phone phone) : Attribution
    {
        /// <summary>
        /// The values are cast one by one, since a sequence of string pairs does not convert to one
        /// of pairs with an object.
        /// </summary>
        public override void Track(string name, IReadOnlyDictionary<string, string> values) =>
            phone.Tell("attribution", name, values.Select(pair => (pair.Key, (object)pair.Value)));
    }

    private sealed class Push(Phone phone) : PushMessages
    {
        public override bool IsAvailable => true;

        public override string Token => phone.PushToken;
    }

    private sealed class Games(Phone phone) : PlatformGames
    {
        private bool isSignedIn;

        public override bool IsAvailable => true;

        public override bool IsAuthenticated => isSignedIn;

        public override string UserId => $"player {phone.Owner}";

        public override void Initialize()
        {
        }

        public override void Authenticate(Action<bool> answered)
        {
            // When mute, the callback is never called and the sign-in stays as it was, so a caller
            // has to get on without an answer.
            if (!phone.IsGameServiceMute)
                answered(isSignedIn = phone.Agrees);
        }

        public override void GetServerAuthCode(Action<string> received) => received($"code of {phone.Owner}");

        public override void SignOut() => isSignedIn = false;
    }

    private sealed class Social(Phone phone) : SocialNetwork
    {
        private SocialUser? user;
        private bool isInitialized;

        public override bool IsAvailable => true;

        public override bool IsInitialized => isInitialized;

        public override SocialUser? User => user;

        public override void Initialize(Action done, Action<bool> gameShown)
        {
            // Set before the callback, which may ask for it at once. The other callback,
            // gameShown, is never called.
            isInitialized = true;
            done();
        }

        /// <summary>
        /// The user is stored before the callback runs. A refusal hands over a login without a
        /// user, and also forgets one who was logged in before.
        /// </summary>
        public override void LogIn(IReadOnlyList<string> permissions, Action<SocialLogin> ended) =>
            ended(new SocialLogin(user = phone.Agrees ? new SocialUser(phone.Owner, $"token of {phone.Owner}") : null));

        public override void LogOut() => user = null;

        public override void LogAppEvent(string name, IReadOnlyList<(string Key, object Value)> parameters) =>
            phone.Tell("social", name, parameters);
    }
}
