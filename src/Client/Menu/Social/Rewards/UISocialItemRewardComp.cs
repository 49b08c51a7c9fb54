/*
 * Shows one reward page as a row and claims its gems from the server. A press on the row leads to
 * OnClickedSubscribe, which sends the request at once or after a login; the answer opens the page
 * where there is one to visit, and tells the owner of the row through rewarded. IsClaimed is read
 * from the player each time, so mark, chip and picture follow him.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>A page that gives gems once to who visits it. The social network's own row wants a login instead.</summary>
public sealed class UISocialItemRewardComp : ListRow
{
    private readonly ConfigSocialRewardRecord page;
    private readonly Action<int> rewarded;
    private readonly Image imgDecor;

    /// <param name="rewarded">Hears how many gems have come.</param>
    public UISocialItemRewardComp(ConfigSocialRewardRecord page, Action<int> rewarded)
    {
        (this.page, this.rewarded) = (page, rewarded);
        (Name, Pressed) = (socialType.ToString(), OnClickedSubscribe);

        Line.Add(new Image(page.icon, 104) { Radius = 24 });
        Line.Add(new Label(Terms.Translate(page.desc)) { Width = Length.Fill, Style = Theme.Strong, Wraps = true });
        Line.Add(imgDecor = new Image(page.imageDecor, 116));
        Line.Add(new Element
        {
            Width = 160,
            Align = Anchor.Center,
            Children =
            {
                new Chip($"x{page.gemReward}", Theme.Confirm, Signs.Gem) { Name = "Gems", Height = 80, VisibleWhen = () => !IsClaimed },
                new Pictogram(Signs.Done)
                {
                    Name = "Checked", Style = Theme.Strong with { Size = 72 }, Color = Theme.Good, VisibleWhen = () => IsClaimed,
                },
            },
        });
    }

    public SocialType socialType => page.SocialType;

    public string url => page.url;

    /// <summary>
    /// False as well while there is no player.
    /// </summary>
    public bool IsClaimed => VNPlayersManager.PlayerMe?.ClaimedSocialReward(page) == true;

    /// <summary>
    /// A claimed row only says so. An unclaimed page is requested directly, and so is the FACEBOOK
    /// row when logged in; otherwise the request waits for the login to succeed.
    /// </summary>
    public void OnClickedSubscribe()
    {
        if (IsClaimed)
            UIManager.Instance.AddFloatingText(Terms.Translate("UI_GOT_FREE_GEM"));
        else if (socialType != SocialType.FACEBOOK || VNFacebookAPI.Instance is { IsLogged: true })
            RequestSocialReward();
        else
            AccountLinks.LinkSocialNetwork(loggedIn: RequestSocialReward);
    }

    /// <summary>
    /// The web page opens only once the server has answered. The answer's content is not read: the
    /// amount shown is the configured gemReward.
    /// </summary>
    public void RequestSocialReward() => VNNetClient.Ask<SubscribeFreeGiftResponse>(new SubscribeFreeGiftRequest(socialType), _ =>
    {
        if (socialType != SocialType.FACEBOOK)
            SampleWebView.OpenWeb(url);

        rewarded(page.gemReward);
    });

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        imgDecor.Grey = IsClaimed ? 1 : 0;
    }
}
