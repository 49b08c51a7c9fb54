using Quellmark.Client.UI;

namespace Quellmark.Client;

/// <summary>Every dialog of the game. The interface's root knows them only from here.</summary>
public static class Dialogs
{
    public static IReadOnlyList<UIDialogController> All { get; } =
    [
        // Start-up and login

        // Parties and tournaments

        // The match

        // Home and settings

        // Shop and chests

        // Collection, profile and friends
    ];
}
