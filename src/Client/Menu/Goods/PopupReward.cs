/*
 * Init builds the frame with its two buttons, and Shown fills the rewards column from Param, with
 * a card for every reward that ItemLook finds. Deal makes a card and notes its picture in shown.
 * Both buttons and Escape end in Answer, which hands those pictures to MainMenuUI.Collect, closes
 * the dialog and passes the button to claimCallback. The claim caption and the visibility of the
 * ads button are delegates, so they follow the current Param.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;

namespace Quellmark.Client.Menu;

/// <summary>
/// Shows what the player is about to get, from a <see cref="RewardParam"/>. It changes nothing and plays no video: it tells its
/// caller which button has closed it.
/// </summary>
public sealed class PopupReward : UIDialog
{
    private const int MostInLine = 3;

    private readonly Column rewards = new() { Name = "Rewards", Width = Length.Fill, Gap = Theme.WideGap, Align = Anchor.Center };
    /// <summary>
    /// In the order of dealing: its count sets the delay of the next card, and Answer collects from
    /// it.
    /// </summary>
    private readonly List<(string Class, Element Picture)> shown = [];

    private RewardParam? Param => Parameter as RewardParam;

    /// <summary>A glad word that comes with the popup, and does not cover what it shows.</summary>
    public static void Toast(string text) => UIManager.Instance.uiFloatingText.AddText(text, new(0, -520), FloatingType.OK);

    public void OnClaimClick() => Answer(RewardButtonType.Claim);

    public void OnAdsClick() => Answer(RewardButtonType.Ads);

    protected override void Init() => Add(new DialogFrame(
        Terms.Translate("UI_REWARD_TITLE"),
        new Element
        {
            Width = Length.Fill,
            Height = Length.AtLeast(440),
            Align = Anchor.Center,
            Children = { new Sunburst(Theme.Gold, 860), rewards },
        },
        new Row
        {
            Width = Length.Fill,
            Gap = Theme.WideGap,
            Align = Anchor.Center,
            Children =
            {
                new MainButton(() => Terms.Translate(Param is { isGranted: true } ? "UI_OK" : "UI_CLAIM"))
                {
                    // A reward that is granted already changes the caption alone; the press still
                    // answers Claim.
                    Name = "Claim", Width = 400, Pressed = OnClaimClick,
                },
                new TextButton(Terms.Translate("UI_CLAIM_TWICE"), Theme.Primary, Signs.Play)
                {
                    Name = "Ads",
                    Width = 430,
                    Height = MainButton.Tall,
                    VisibleWhen = () => Param is { showAdsBtn: true },
                    Enabled = () => VNIronSourceAPI.HasVideo,
                    Pressed = OnAdsClick,
                },
            },
        }));

    protected override void Shown()
    {
        // Cards of an earlier showing would otherwise stay, and their pictures would be collected
        // again.
        rewards.Children.Clear();
        shown.Clear();
        // Gathered before any card is made, because card size and row length depend on how many
        // rewards are left without the unknown ones.
        List<(ItemLook Item, string Amount)> known = [];

        foreach (var reward in Param?.rewardList ?? [])
        {
            if (ItemLook.Find(reward.itemClass, reward.itemCatalogId) is { } item)
                known.Add((item, reward.amount));
            else
                RXDebug.LogError($"Cannot load config {reward.itemClass}!!");
        }

        // One card is 420 wide, two are 320, three to six 230, and seven or more 170.
        float size = known.Count switch { 1 => 420, 2 => 320, <= 2 * MostInLine => 230, _ => 170 };

        // Four make two rows of two instead of three and one; five make 3 and 2, seven make 3, 3
        // and 1.
        foreach (var line in known.Chunk(known.Count == 4 ? 2 : MostInLine))
        {
            var row = new Row { Gap = 40 };
            rewards.Add(row);

            foreach (var (item, amount) in line)
                Deal(row, item, amount, size);
        }
    }

    /// <summary>
    /// Escape counts as a claim, so the caller gets its answer this way too.
    /// </summary>
    protected override void OnEscapePress() => OnClaimClick();

    private void Deal(Row row, ItemLook item, string amount, float size)
    {
        var picture = RewardRow.PictureOf(item, amount, size, isAlive: item.Class is PFConstants.CLASS_EMOTE or PFConstants.CLASS_KING);
        var card = new Column
        {
            Width = size, Gap = Theme.Gap, Align = Anchor.Top,
            Children = { picture, new Label(item.Title) { Style = size > 300 ? Theme.Heading : Theme.Strong } },
        };

        row.Add(card);
        // Reads the count before this card is added to it: the first waits 0.15 s, the second 0.27
        // s, the third 0.39 s, and so on across the rows.
        card.FlipIn(delay: 0.15f + 0.12f * shown.Count);
        shown.Add((item.Class, picture));
    }

    private void Answer(RewardButtonType button)
    {
        // A press in any other state is dropped, so it neither collects nor calls back.
        if (state != DialogState.Shown)
            return;

        foreach (var (itemClass, picture) in shown)
            MainMenuUI.Collect(itemClass, picture);

        CloseDialog();
        // Param is read after the close, so closing must leave Parameter in place, or the caller
        // would hear nothing.
        Param?.claimCallback?.Invoke(button);
    }
}
