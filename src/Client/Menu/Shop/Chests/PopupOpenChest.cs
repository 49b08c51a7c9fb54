/*
 * Runs a chest from offer to summary. Shown clears the last round and either puts up a ChestOffer
 * or opens at once; OnOpenClick sends the purchase, and its answer reaches InitChestOpen, which
 * makes the haul. From then on each tap goes through OnChestClick: Deal shows the next card,
 * ShowResult lays out the summary, PutAway closes. The stage is told by which of offer, haul,
 * reveal and summary are set, and canTap holds taps back while something moves. The back key takes
 * its own way through the same stages.
 */
using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>
/// A chest from its offer to its last card, opened with a <see cref="ChestParam"/>. Each tap deals one card; the tap after the last
/// lays them all out, and the next one closes. The account has changed before the first card is seen.
/// </summary>
public sealed class PopupOpenChest : UIDialog
{
    private const float chestShowUpDuration = 0.45f, SecondsToLiftLid = 0.25f, StandSize = 900, RoomOfResult = 1600;

    private static readonly Color wine = 0xC01C78;

    // From the middle of the window
    private static readonly Vector2 alone = new(0, 40), dealing = new(0, 470);

    private readonly Backdrop night = new(Theme.Ground with { Color = Theme.Dusk, LowerColor = Theme.Night });
    private readonly Layer scene = new("Scene") { Align = Anchor.Center };
    private readonly Sunburst rays = new(Theme.Gold, 1500);
    private readonly Label title = new() { Style = Theme.Title with { Size = 104 }, Offset = new(0, -560) };
    private readonly Element seat = new() { Align = Anchor.Center, IgnoresPointer = true };

    /// <summary>
    /// Made in Init, since it needs the World, which comes from the canvas.
    /// </summary>
    private ChestStand stand = null!;
    private ChestParam param = new();
    private ChestOffer? offer;
    /// <summary>
    /// Null until the chest is opened. Once set, it blocks another purchase and brings up the tap
    /// button.
    /// </summary>
    private ChestHaul? haul;
    private CardReveal? reveal;
    private ChestSummary? summary;
    private bool canTap;

    private World World => Canvas!.World;

    /// <summary>
    /// The summary is asked first, because reveal keeps its reference after ShowResult has
    /// destroyed the card.
    /// </summary>
    private string HintTerm => summary is not null ? "UI_CHEST_TAP_DONE" : reveal is null ? "UI_CHEST_TAP" : "UI_CHEST_TAP_NEXT";

    /// <summary>Tells of a chest that was not sold.</summary>
    public static void ShowRefusal(ErrorCode code)
    {
        if (ServerErrorHandler.IsPastOffer(code))
            ServerErrorHandler.HandleError(code);
        else
            UIManager.Instance.ShowMessage($"{World.Current.Terms.Translate("UI_BUY_ERROR")} {code}");
    }

    /// <summary>Opens a chest that is the player's already. Without contents nothing happens.</summary>
    public static void Reveal(ChestRewardResponse? contents)
    {
        if (contents is null)
            return;

        // A type that the shop does not list leaves conf null, and ChestParam falls back to the
        // shop's first chest. As showSelect stays false, the popup opens without an offer.
        var chest = QMConfigManager.Tables.configChestShop
            .GetConfigByCatalogId(QMSharedUtils.GetChestIdByType((ChestType)contents.chestType));
        UIManager.Instance.ShowDialog(UIDialogName.PopupOpenChest, new ChestParam { conf = chest, reward = contents });
    }

    public void OnOpenClick()
    {
        // A wooden chest is paid for with a video, so the purse is not asked.
        if (haul is not null || !param.isOpenWoodenChest && !Purse.Affords(PFConstants.GEM, param.GemsNeeded))
            return;

        if (param.dailyDealId >= 0)
        {
            // An answer without contents becomes an empty response, which leads to an empty
            // summary instead of a null.
            VNNetClient.Ask<BuyDailyDealResponse>(
                new BuyDailyDealRequest(param.dailyDealId), response => Open(response.packet.chestRewardResponse ?? new()), ShowRefusal);
            return;
        }

        // Kept in a local, because the popup may be shown with another param before the answer
        // comes.
        var chest = param.Chest;
        // The video is asked first; of the other chests, one with a gem price below 1 goes by
        // crowns.
        var way = param.isOpenWoodenChest ? ChestOpenType.ADS : chest.gemPrice < 1 ? ChestOpenType.CROWN : ChestOpenType.BUY_GEM;

        VNNetClient.Ask<OpenChestResponse>(new OpenChestRequest(QMSharedUtils.GetChestTypeById(chest.catalogId), way), response =>
        {
            Open(response.Contents);

            if (way == ChestOpenType.BUY_GEM)
                QMAnalytic.SpendVirtualCurrency(chest.catalogId, GameVirtualCurrencyName.GEM, chest.gemPrice);
            else if (way == ChestOpenType.CROWN)
                QMAnalytic.SpendVirtualCurrency(chest.catalogId, GameVirtualCurrencyName.CROWN, 0);
        }, ShowRefusal);
    }

    public void OnChestClick()
    {
        if (haul is null || !canTap)
            return;

        // The order matters: after the summary the queue may still hold cards that were skipped,
        // and they must not be dealt. A haul without cards goes straight to the summary.
        if (summary is not null)
            PutAway();
        else if (haul.rewardList.Count > 0)
            StartRoutine(Deal(haul.rewardList));
        else
            ShowResult(haul);
    }

    protected override void Init()
    {
        seat.Add(rays);
        seat.Add(stand = new ChestStand(World, StandSize));
        seat.Add(CardsLeft());

        night.Add(new Wallpaper());
        Add(night);
        Add(scene);
        Add(new Chip(() => Terms.Translate(HintTerm), Theme.Secondary, Signs.Hand)
        {
            Name = "Hint",
            Height = 64,
            At = Anchor.Bottom,
            Margin = 40,
            Scale = new(1.3f),
            VisibleWhen = () => canTap,
            Habits = { new RotateSin(-1.5f, 1.5f, rate: 3) },
        });

        // Covers the whole window, so it stays hidden until there is a haul; before that the
        // offer's own buttons have to be reached.
        Add(new Button
        {
            Name = "Tap",
            Width = Length.Fill,
            Height = Length.Fill,
            VisibleWhen = () => haul is not null,
            Enabled = () => canTap,
            IsMain = true,
            IsClickedThrough = true,
            Pressed = OnChestClick,
        });

        scene.Add(seat);
        scene.Add(title);

        // ChestSummary fixes its lines and widths when it is built, so a change between wide and
        // narrow needs a new one. Where there is a summary there is a haul.
        Habits.Add(new WideForm(_ =>
        {
            if (summary is not null)
                LayOut(haul!);
        }));
    }

    protected override void Shown()
    {
        // The same popup can be shown again, so all that is left of the last round is destroyed
        // and reset here. Without a ChestParam the defaults hold: the shop's first chest, opened
        // at once and empty.
        param = Parameter as ChestParam ?? new();
        offer?.Destroy();
        reveal?.Destroy();
        summary?.Destroy();
        (offer, haul, reveal, summary, canTap) = (null, null, null, null, false);

        var chest = ItemLook.Of(param.Chest);
        // A movement left from before would go on pulling the seat away from its new place.
        seat.StopMoving();
        (title.Text, title.Visible, night.Alpha) = (param.title ?? chest.Title, false, 0);
        Light(chest.Color);
        stand.Show(chest.Sprite);
        stand.SetTrigger("chest_showup");
        World.Sounds.Play2D("SFX_Chest_Land");

        if (param.showSelect)
        {
            // Put in first, so that the offer lies behind the seat and the chest is seen in the
            // niche. The seat gets no offset here, since Update sets it as long as the offer
            // exists.
            scene.Children.Insert(0, offer = new ChestOffer(param, OnOpenClick, CloseDialog));
            (seat.Scale, rays.Scale) = (new Vector2(0.72f), new Vector2(0.62f));
        }
        else
        {
            (seat.Offset, seat.Scale) = (alone, Vector2.One);
            InitChestOpen(param.reward ?? new());
        }
    }

    /// <summary>
    /// Takes back the covering that Update has set, so the stage is free again once the popup is
    /// gone.
    /// </summary>
    protected override void Hidden() => (canTap, World.Current.Display.Stage.IsCovered) = (false, false);

    /// <summary>The back key skips the dealing, but not the sight of what the player has got.</summary>
    protected override void OnEscapePress()
    {
        // Unlike a tap, this does not wait for canTap, so it can break into a deal that is under
        // way.
        if (haul is null)
            CloseDialog();
        else if (summary is null)
            ShowResult(haul);
        else
            PutAway();
    }

    protected override void Update(float seconds)
    {
        // Done each frame, so the chest stays with the niche wherever the layout puts it, 50 units
        // above its centre.
        if (offer is not null)
            seat.Offset = scene.FromCanvas(Display.RectOf(offer.Niche).Center) - seat.Bounds.Center - new Vector2(0, 50);

        // Both alphas count: with the backdrop at 1 and the dialog at 0.9, the stage still shines
        // through and must not be covered yet.
        if (state == DialogState.Shown && night.Alpha * Alpha >= 1)
            World.Display.Stage.IsCovered = true;
    }

    private Element CardsLeft() => new()
    {
        Name = "CardsLeft",
        Width = 120,
        Height = 120 * UIOpenChestCard.Proportion,
        Box = Theme.Pressable(Theme.Secondary, 18) with { Shine = 0 },
        Offset = new(350, -210),
        Align = Anchor.Center,
        VisibleWhen = () => summary is null && haul is { rewardList.Count: > 0 },
        Habits = { new RotateSin(5, 12) },
        Children =
        {
            new Label(() => $"{haul?.rewardList.Count ?? 0}") { Style = Theme.Title with { Size = 72 }, Offset = new(0, -18) },
            new Label(Terms.Translate("UI_CHEST_CARDS_LEFT")) { Style = Theme.Strong with { Size = 34 }, At = Anchor.Bottom, Margin = 12 },
        },
    };

    private void Open(ChestRewardResponse contents)
    {
        // What was paid for is shown, even if the offer was closed while the request was under way.
        if (state == DialogState.Shown)
            InitChestOpen(contents);
        else
            Reveal(contents);
    }

    /// <summary>
    /// ChestHaul reckons back from what the player holds now, so the account must have the rewards
    /// already when this is called.
    /// </summary>
    private void InitChestOpen(ChestRewardResponse contents)
    {
        haul = new ChestHaul(contents, World.Random);
        offer?.Destroy();
        offer = null;

        // The summary list has one card for each kind, so an unknown item that came several times
        // is reported once.
        foreach (var card in haul.tempRewardList.Where(card => card.Look is null))
            RXDebug.LogError($"Cannot find config {card.itemType} {card.itemId}");

        title.Visible = true;
        title.PopIn(delay: 0.15f);
        night.FadeTo(1, 0.25f);
        rays.ScaleTo(Vector2.One, chestShowUpDuration);
        MoveChest(alone, size: 1.15f).OnComplete(() => canTap = true);
    }

    /// <summary>The whole window takes the colour, from the floor upwards.</summary>
    private void Light(Color color)
    {
        // Thinned out over violet, a warm colour would turn to mud; with wine in it, it turns to sunset.
        var floor = Theme.Night.Mix(color.R > color.G && color.R > color.B ? color.Mix(wine, 0.7f) : color, 0.5f);
        // Kept outside the animation: each step mixes from the same starting colour. Read anew in
        // each frame, the mix would build on itself and run ahead of t.
        var before = night.Box!;

        rays.Color = stand.Glow = color;
        night.Animate(0.3f, t => night.Box = before with { LowerColor = before.LowerColor!.Value.Mix(floor, t) });
    }

    /// <summary>
    /// Size and place take equally long, so whoever waits for the returned tween finds both done.
    /// </summary>
    private Tween MoveChest(Vector2 place, float size)
    {
        seat.StopMoving();
        seat.ScaleTo(new Vector2(size), chestShowUpDuration);
        return seat.MoveTo(place, chestShowUpDuration);
    }

    private IEnumerator<Wait> Deal(Queue<CardData> cards)
    {
        // Peeked at, not taken: the card stays in the queue, and in the number on the badge, until
        // the lid is up.
        var card = cards.Peek();
        var sounds = World.Sounds;
        bool isFirst = reveal is null;

        (canTap, title.Visible) = (false, false);
        reveal?.Leave();
        Light(card.Light);

        // Later cards find the chest in its place already. The first one's strain of at least 0.5
        // seconds outlasts this move of 0.45, so the mouth is at rest when the card comes out.
        if (isFirst)
            MoveChest(dealing, size: 0.85f);

        // The rarer the card, the longer the chest holds on to it, and its light gives the secret away.
        float strainSeconds = Math.Max(isFirst ? 0.5f : 0, card.Rarity < ItemRarity.Epic ? 0 : 0.25f * (int)card.Rarity);

        // A first common card strains for 0.5 seconds; a later one gets 0 and skips both the
        // rattle and the shake at the end.
        if (strainSeconds > 0)
        {
            sounds.Play2D("SFX_Chest_Rattle");
            yield return Wait.For(stand.Animate(strainSeconds, t => stand.Strain = t).Ease(Ease.Linear));
        }

        // This card is still in the queue, so a count of 1 means that it is the last, which has a
        // trigger of its own.
        stand.SetTrigger(cards.Count == 1 ? "openChest2" : "openChest1");
        stand.Strain = 0;
        // Added before the wait, so that it is laid out by the time Play reads its bounds. Until
        // then its card has scale zero and the rest is transparent.
        scene.Add(reveal = new CardReveal(card) { Offset = new(0, -370) });
        yield return Wait.Seconds(SecondsToLiftLid);

        cards.Dequeue();
        sounds.Play2D("SFX_Chest_Open");
        World.Display.Sparks.Play("ChestOpen", stand.Mouth, unit: 200);
        reveal.Play(stand.Mouth, landed: () => canTap = true);

        if (strainSeconds > 0)
            scene.Shake();
    }

    private void ShowResult(ChestHaul all)
    {
        // Has to come first: a deal that went on would take another card from the queue and play a
        // reveal that is destroyed below. Stopping the stand likewise keeps a running strain from
        // overwriting the 0 set here.
        StopRoutines();
        stand.StopMoving();
        reveal?.Destroy();
        (canTap, title.Visible, stand.Strain) = (false, false, 0);
        Light(ItemLook.Of(param.Chest).Color);

        // Cards are left when the deal was cut short, so the trigger of the last card is sent now.
        // After a full deal the queue is empty and Deal has sent it.
        if (all.rewardList.Count > 0)
            stand.SetTrigger("openChest2");

        LayOut(all);
        World.Sounds.Play2D("SFX_Reroll");
    }

    // Chest and cards share the window: the more cards, the smaller the chest above them.
    private void LayOut(ChestHaul all)
    {
        summary?.Destroy();
        scene.Add(summary = new ChestSummary(all.tempRewardList));
        // A summary 800 high leaves 800 for the chest: the cards move 400 down, the chest 430 up
        // at size 0.8. One 500 high would leave 1100, which is capped at 900, for size 0.9.
        float height = summary.Measure(scene.Size).Y, room = Math.Min(RoomOfResult - height, StandSize);

        summary.Offset = new Vector2(0, room / 2);
        MoveChest(new Vector2(0, -height / 2 - 30), size: 0.9f * room / StandSize).OnComplete(() => canTap = true);
    }

    private void PutAway()
    {
        // Comes before closing, because the rewards fly off from the cards of the summary.
        summary?.Collect();
        CloseDialog();
        Usher.Current.ChestPutAway();

        // Without a haul the comparison is false, so no rating is offered.
        if (haul?.countEpicOrHigherCard > 0)
            PopupRateGame.Offer();
    }
}
