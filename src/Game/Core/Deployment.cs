namespace Quellmark.Game.Core;

/// <summary>
/// What differs between installations of the game. A program gives its world other values before it connects:
/// <c>world.Set(new Deployment { ... })</c>. As they stand they hold for a game on one machine.
/// </summary>
public sealed record Deployment
{
    /// <summary>With this key clients introduce themselves to the game server, and battle servers to their launcher.</summary>
    public string KEY_CONNECTION { get; init; } = "quellmark-dev";

    /// <summary>With this key battle servers introduce themselves to the game server.</summary>
    public string KEY_SERVER_BATTLE { get; init; } = "battle-server";

    // Pages that the settings open. An empty one does not exist.
    public string linkFacebook { get; init; } = "";
    public string linkFacebook_App { get; init; } = "";
    public string linkYouTube { get; init; } = "";
    public string linkReddit { get; init; } = "";
    public string linkTwitter { get; init; } = "";
    public string linkDiscord { get; init; } = "";
    public string linkSupport { get; init; } = "";
    public string linkTermOfService { get; init; } = "";
    public string linkPrivacyPolice { get; init; } = "";

    /// <summary>The game's id in the platform's store.</summary>
    public string APP_STORE_ID { get; init; } = "";
}
