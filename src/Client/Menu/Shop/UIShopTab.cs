using Quellmark.Engine;

namespace Quellmark.Client.Menu;

/// <summary>What gems buy.</summary>
public sealed class UIShopTab : MenuTab
{
    public void ScrollToChest()
    {
    }

    public void ScrollToGem()
    {
    }

    protected internal override void Init() => Add(ListNotice.Empty(Terms.Translate("UI_COMING_SOON")));
}
