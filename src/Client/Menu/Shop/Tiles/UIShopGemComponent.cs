/*
 * Lists ways to get gems as rows that lead elsewhere instead of selling anything. All builds the
 * rows; a press opens a dialog or switches the main menu to the battle tab. The rows for social
 * rewards and mail check the player whenever their visibility is asked, so they can come and go
 * without being rebuilt.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>Gems are not for sale. Who comes here for more is shown a way to some.</summary>
public sealed class UIShopGemComponent : ListRow
{
    private static readonly BoxStyle door = Theme.Pressable(Theme.Calm.Mix(Theme.Dusk, 0.5f), 30) with { Shine = 0 };

    private UIShopGemComponent(string name, string term, string sprite, Action OnClickedItem)
    {
        (Name, Pressed, Box) = (name, OnClickedItem, door);
        Line.Add(new Image(sprite, size: 220) { Margin = new Edges(-10, -24) });
        // A term needs a partner ending in _HELP: UI_GEMS_MAIL gives the heading,
        // UI_GEMS_MAIL_HELP the text below.
        Line.Add(Caption(new Label(Terms.Translate(term)), new Label(Terms.Translate($"{term}_HELP")) { Wraps = true }));
        Line.Add(new Pictogram(Signs.Next) { Style = Theme.Strong with { Size = 48, Color = Theme.Gem } });
    }

    public static IEnumerable<Element> All() =>
    [
        new UIShopGemComponent("FreeGem", "UI_GEMS_FOLLOW", "gem_pack4", () => Open(UIDialogName.PopupSocialsReward))
        {
            // Compared with false, so the row also stays hidden while there is no player.
            VisibleWhen = () => VNPlayersManager.PlayerMe?.ClaimedAllSocialReward() == false,
        },
        new UIShopGemComponent("GemsInMail", "UI_GEMS_MAIL", "gem_pack3", () => Open(UIDialogName.PopupMail))
        {
            VisibleWhen = () => VNPlayersManager.PlayerMe?.giftboxes.Count > 0,
        },
        new UIShopGemComponent("GemsForStaying", "UI_GEMS_STAY", "gem_pack1", () => Open(UIDialogName.PopupQuest)),
        new UIShopGemComponent("GemsForPlaying", "UI_GEMS_PLAY", "gem_pack2", GoHome),
    ];

    private static void Open(UIDialogName dialog) => UIManager.Instance.ShowDialog(dialog);

    /// <summary>
    /// Does nothing while there is no main menu.
    /// </summary>
    private static void GoHome() => MainMenuUI.Instance?.scrollController.ChangeTab(MenuTab.Battle);
}
