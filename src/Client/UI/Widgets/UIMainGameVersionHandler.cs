using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Client.UI;

/// <summary>Which of the battle screen's layouts the player has chosen.</summary>
public static class UIMainGameVersionHandler
{
    private const int Usual = 1;

    /// <param name="uis">One for each layout, in the order of their numbers.</param>
    public static T Choose<T>(params ReadOnlySpan<T> uis)
    {
        int chosen = World.Current.Preferences.GetInt(PlayerCache.MAIN_GAME_UI_VERSION, Usual);
        return uis[(uint)chosen < uis.Length ? chosen : Usual];
    }
}
