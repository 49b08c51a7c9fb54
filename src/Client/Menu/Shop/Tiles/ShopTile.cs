using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>Something for sale. Its price is green if the purse allows it; what cannot be bought any more only shakes its head.</summary>
public abstract class ShopTile : ItemTile
{
    private static readonly BoxStyle plate = new() { Color = Theme.Night.Fade(0.55f), Radius = 22 };
    private static readonly BoxStyle button = Theme.Pressable(Theme.Confirm.Darker(0.2f), 22) with
    {
        Border = 3, Shadow = 6, ShadowOffset = new(0, 3), Shine = 0.1f,
    };

    protected ShopTile(ItemLook item, int gemPrice, bool isAlive = false) : base(item, isAlive: isAlive)
    {
        this.gemPrice = gemPrice;
        Title.Height = 44;
        Footer.Add(prices = new Row
        {
            Width = Length.Fill,
            Height = 72,
            Box = plate,
            BlocksPointer = false,
            Gap = Theme.Gap,
            Align = Anchor.Center,
            Children =
            {
                new PriceTag(PFConstants.GEM, () => gemPrice) { VisibleWhen = () => State() != TileState.SoldOut },
                new Label(Terms.Translate("UI_SHOP_TOMORROW")) { Style = Theme.Small, VisibleWhen = () => State() == TileState.SoldOut },
            },
        });

        Pressed = () =>
        {
            if (State() == TileState.Normal)
            {
                OnClickedItem();
                return;
            }

            Canvas?.World.Sounds.Play2D("SFX_Mene_ShopItem_PurchaseFailed");
            this.StopMoving();
            Offset = default;
            this.Shake();
        };
    }

    protected int gemPrice { get; }

    protected Row prices { get; }

    protected virtual bool IsWithinReach => Purse.Holds(PFConstants.GEM) >= gemPrice;

    protected static UIManager UI => UIManager.Instance;

    public abstract void OnClickedItem();

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        prices.Box = State() == TileState.Normal && IsWithinReach ? button : plate;
    }

    /// <summary>Says a word about the thing in an upper corner of its picture.</summary>
    protected void Pin(Chip chip, Anchor corner)
    {
        (chip.At, chip.Margin) = (corner, 8);
        Top.Add(chip);
    }

    /// <summary>Shows the thing in the buy confirmation, whose button sends the request if the gems are there.</summary>
    /// <param name="staysOpen">For what can be bought again and again.</param>
    /// <param name="tooPoor">Follows the word on what he lacks.</param>
    protected void Confirm<R>(
        IVNURequest request, bool staysOpen = false, Action<R>? bought = null, Action<ErrorCode>? refused = null, Action? tooPoor = null)
        where R : VNUBaseReceiveResponse, new()
    {
        UI.ShowDialog(UIDialogName.PopupBuyItemConfirm, new BuyItemParameter(Item.Id, Item.Class, gemPrice, () =>
        {
            if (Purse.Affords(PFConstants.GEM, gemPrice))
                VNNetClient.Ask<R>(request, Bought, refused);
            else
                tooPoor?.Invoke();
        }));

        void Bought(R response)
        {
            if (!staysOpen)
                UI.HideDialog(UIDialogName.PopupBuyItemConfirm);

            Thank("UI_BUY_SUCCESS");
            bought?.Invoke(response);
        }
    }

    protected void Thank(string term)
    {
        UI.AddFloatingText(Terms.Translate(term), FloatingType.OK);
        Canvas?.World.Sounds.Play2D("SFX_Chest_Card");

        if (!UI.isAnyDialogShown)
            Canvas?.World.Display.Sparks.Play("ChestRare", Display.RectOf(this).Center, unit: 110);
    }
}
