using Quellmark.Engine;
using Quellmark.Game.Resources;

namespace Quellmark.Game.Account;

/// <summary>
/// Shows a player who has logged in where to go. This one knows no tutorial and leads everybody to the menu; one that does takes its
/// place with <see cref="World.Set{T}"/>. The login asks nobody else about these things.
/// </summary>
public class Usher
{
    /// <summary>The pieces of the login are glad to see him, and he should see that before it gets dark.</summary>
    public const float SecondsToCheer = 0.4f;

    public static Usher Current => World.Current.Get<Usher>();

    /// <summary>Whether the login connects the game server.</summary>
    public virtual bool IsMainTutorialFinished => true;

    /// <summary>He will ask a new player for a name when the time has come, so the menu need not.</summary>
    public virtual bool AsksForName => false;

    /// <summary>The login has read how far the player has come: time to load the next scene.</summary>
    /// <param name="progress">The record that the player's model holds now.</param>
    /// <param name="isStored">False for a record that was made just now, and that the back end does not have yet.</param>
    public virtual void ProgressReceived(TutorialData progress, bool isStored) =>
        World.Current.Get<Prompts>().FadeOut(() => VNSceneManager.LoadLevel(SceneName.Main_Menu), delay: SecondsToCheer);

    /// <summary>The platform's game service has said whether it knows the player.</summary>
    public virtual void PlatformSignInFinished(bool isSignedIn)
    {
    }

    /// <summary>The player has pressed the chest that crowns open, whether he has enough of them or not.</summary>
    public virtual void CrownChestPressed()
    {
    }

    /// <summary>The player has seen all that was in a chest, and its popup has closed.</summary>
    public virtual void ChestPutAway()
    {
    }

    /// <summary>The player has chosen his first name, and has read that it is his.</summary>
    public virtual void FirstNameChosen()
    {
    }

    /// <summary>The player moves to another account: nothing of this one may go on, or be sent any more.</summary>
    public virtual void AccountLeft()
    {
    }
}
