using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Showcase;

/// <summary>What the player can pay with, by the codes "GE", "GO" and "CR".</summary>
public static class Purse
{
    public static int Holds(string currency) => VNPlayersManager.PlayerMe?.Currency is not { } has ? 0 : currency switch
    {
        PFConstants.GEM => has.Gem,
        PFConstants.GOLD => has.Gold,
        PFConstants.CROWN => has.Crown,
        _ => 0,
    };

    public static string SpriteOf(string currency) => currency switch
    {
        PFConstants.GOLD => "icon_gold",
        PFConstants.CROWN => "ico_crown",
        _ => "icon_gem",
    };

    /// <summary>
    /// To be asked before a request leaves. Exactly the price is enough; who has less is told so, and where there is more.
    /// </summary>
    public static bool Affords(string currency, int price)
    {
        if (Holds(currency) >= price)
            return true;

        if (currency == PFConstants.GEM)
            UIManager.Instance.ShowBuyMoreGemPopup();
        else if (currency == PFConstants.GOLD)
            UIManager.Instance.ShowBuyMoreGoldPopup();
        else
            UIManager.Instance.AddFloatingText(World.Current.Terms.Translate("UI_NOT_ENOUGH_CROWN"));

        return false;
    }
}
