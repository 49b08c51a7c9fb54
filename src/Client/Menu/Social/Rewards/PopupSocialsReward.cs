/*
 * Switches between two frames: the list of reward pages, and the gems that a claim has just
 * brought. Init builds the list once from the configuration; each row reports its claim through
 * ShowReward, which hides the list and lays the reward frame over it. Collect or the back key
 * returns to the list through ShowList. popupGO.Visible is the only mark of which frame is up.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The pages that give gems, and after a claim what it has brought.</summary>
public sealed class PopupSocialsReward : UIDialog
{
    private const int RowsInSight = 5, RowHeight = 164;

    private DialogFrame popupGO = null!;
    private DialogFrame? popupRewardGO;
    private ListView<ConfigSocialRewardRecord> content = null!;

    protected override void Init()
    {
        var pages = QMConfigManager.Tables.configSocialReward.Records;
        content = new(page => new UISocialItemRewardComp(page, ShowReward), Terms.Translate("UI_SOCIAL_REWARDS_NONE"), "Hoardley")
        {
            Height = pages.Count == 0 ? 600 : Math.Min(pages.Count, RowsInSight) * RowHeight + 40,
        };

        Add(popupGO = new DialogFrame(
            Terms.Translate("UI_SOCIAL_REWARDS"),
            new Showpiece("gem_pack3", 340) { Visible = pages.Count > 0 },
            DialogFrame.Sentence(pages.Count > 0 ? Terms.Translate("UI_SOCIAL_REWARDS_TEXT") : ""),
            content)
        {
            Content = { Gap = Theme.Gap }, Closed = CloseDialog,
        });
        content.Show(pages);
    }

    protected override void Shown()
    {
        // The dialog may have been closed while a reward was up.
        ShowList();
        var network = content.Rows.Children.OfType<UISocialItemRewardComp>().FirstOrDefault(row => row.socialType == SocialType.FACEBOOK);

        // Whoever is logged in to the network already gets this reward without a press. The login
        // is checked first, as OnClickedSubscribe would otherwise start one unasked.
        if (network is { IsClaimed: false } && VNFacebookAPI.Instance is { IsLogged: true })
            network.OnClickedSubscribe();
    }

    protected override void OnEscapePress()
    {
        if (popupGO.Visible)
            CloseDialog();
        else
            ShowList();
    }

    private void ShowList()
    {
        popupRewardGO?.Destroy();
        popupGO.Visible = true;
    }

    private void ShowReward(int gems)
    {
        // The claim is answered by the server, possibly after the dialog is gone.
        if (IsDestroyed)
            return;

        var show = new ItemShow(ItemLook.Find(PFConstants.GEM)!);
        // Another claim's reward may still be up when this one arrives.
        popupRewardGO?.Destroy();
        popupGO.Visible = false;

        Add(popupRewardGO = new DialogFrame(
            Terms.Translate("UI_SOCIAL_REWARDS_THANKS"),
            show,
            new Label($"+{gems}") { Name = "Amount", Style = Theme.Title with { Size = 110 }, At = Anchor.Center },
            new MainButton(Terms.Translate("UI_OK")) { Name = "OK", Pressed = Collect })
        {
            Name = "Reward", Width = 800,
        });

        void Collect()
        {
            // Comes before ShowList, which destroys the frame that holds show.
            MainMenuUI.Collect(PFConstants.GEM, show);
            ShowList();
        }
    }
}
