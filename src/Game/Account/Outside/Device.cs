using Quellmark.Engine;

namespace Quellmark.Game.Account;

// Each class of this room is a service of the machine, or of a company, that the game can do without. As it stands it is not
// available; a program that has the service installs its own with World.Set before its first scene.

public enum DeviceKind { Desktop, Android, IOS }

/// <summary>The machine on which the game is installed.</summary>
public class Device
{
    public static Device Current => World.Current.Get<Device>();

    public virtual DeviceKind Kind => DeviceKind.Desktop;

    /// <summary>Empty where machines have none.</summary>
    public virtual string Id => "";

    public virtual string Model => "Desktop";

    public virtual string Name => World.Current.Name;

    /// <summary>Of the system, in two small letters.</summary>
    public virtual string Language => "en";

    /// <summary>The name of the game's package.</summary>
    public virtual string Identifier => "quellmark";

    /// <summary>Counts the packages that were published; none for a game that no store has installed.</summary>
    public virtual int? VersionCode => null;

    /// <summary>The file of that package, and its length in bytes.</summary>
    public virtual (string Path, long Length)? Package => null;

    public virtual bool HasStore => false;

    public virtual bool HasPermission(string permission) => true;

    /// <summary>Asks the player, and tells whether he has granted it.</summary>
    public virtual void RequestPermission(string permission, Action<bool> answered) => answered(true);

    /// <summary>Hands an address to the program that is there for it.</summary>
    public virtual void OpenUrl(string address)
    {
    }

    /// <summary>Shows a page that came with the game, by the plain name of its file.</summary>
    public virtual void OpenShippedPage(string name)
    {
    }

    public void OpenStorePage()
    {
        if (HasStore)
            OpenUrl($"market://details?id={Identifier}");
    }
}
