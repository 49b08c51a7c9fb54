/*
 * Builds a king's card on top of CollectionTile. Every king gets his synergy signs and the gauge
 * of copies; one that the player has also gets stars, the line under the gauge and two buttons.
 * What can change later is given as functions of the Royalty, so the card follows the account
 * while it stands. The upgrade itself happens in the dialog that OnClickedInfo opens, not here.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>The card of one king, with his stars and how far he is from the next.</summary>
public sealed class UIKingComponent : CollectionTile
{
    private readonly Royalty king;

    public UIKingComponent(Royalty king)
        : base(Whole(king.Record), king.IsCollected, UINotificationManager.Instance._KingNotify, pictureHeight: 320)
    {
        this.king = king;
        Top.Add(Kinship.Signs(Synergy.Of(king.Record.eRace)));
        Footer.Gap = 10;
        Footer.Add(new UIKingUpgradeSlider(king) { Margin = new Edges(6, 0) });

        // Decided once, when the card is built: a king won later needs a new card to get his stars
        // and buttons.
        if (!IsCollected)
            return;

        State = () => king.IsEquipped ? TileState.Equipped : TileState.Normal;
        // The place 1 exists because the gauge has just been added, so this must stay below it.
        Footer.Children.Insert(1, new StarRow(() => king.Star, 38, king.Record.maxStar));
        Footer.Add(NextStep());
        Offer("Info", "UI_INFO", Theme.Calm, OnClickedInfo);
        Offer("Equip", "UI_EQUIP", Theme.Confirm, OnClickedEquip).VisibleWhen = () => !king.IsEquipped;
    }

    public void OnClickedInfo()
    {
        // Opening the dialog counts as having seen the king, also when it is the upgrade button
        // that leads there.
        UINotificationManager.Instance._KingNotify.Read(king.Id);
        king.ShowInfo();
    }

    /// <summary>
    /// The answer is only logged. The card's state and its equip button ask IsEquipped, which reads
    /// the player's data.
    /// </summary>
    public void OnClickedEquip() => VNNetClient.Ask<EquipKingResponse>(
        new EquipKingRequest(king.Record.id), response => RXDebug.Log($"Equip King Success: KingId = {response.kingId}"));

    /// <summary>
    /// A copy of the look with another picture, for instance whole_king_3 for the king with id 3.
    /// It is static because the base constructor needs it before there is an instance.
    /// </summary>
    private static ItemLook Whole(ConfigKingRecord king) => ItemLook.Of(king) with { Sprite = $"whole_king_{king.id}" };

    /// <summary>The way to the upgrade, or what stands before it. Both take the same room, so that the cards stay in line.</summary>
    private Element NextStep() => new()
    {
        Width = Length.Fill,
        Height = 76,
        Align = Anchor.Center,
        Children =
        {
            new ThemeButton(Theme.Confirm, radius: 24)
            {
                Name = "Upgrade",
                Width = Length.Fill,
                Height = Length.Fill,
                Margin = new Edges(6, 0),
                Padding = 0,
                VisibleWhen = () => king.CanUpgrade,
                Pressed = OnClickedInfo,
                Children = { new PriceTag(PFConstants.GOLD, () => king.GoldNeeded, Theme.On(Theme.Confirm, Theme.Strong)) },
            },
            new Label(() => king.CopiesNeeded is { } needed
                ? Terms.Translate("UI_KING_COPIES_LACKING", needed - king.SpareCopies)
                : Terms.Translate("UI_KING_ALL_STARS"))
            {
                // With 10 copies needed and 4 spare the text above names 6. When there are enough,
                // this label gives way to the button, so a collected king is not shown a lack of 0
                // or less.
                Style = Theme.On(Item.Color, Theme.Strong with { Size = 32 }), VisibleWhen = () => !king.CanUpgrade,
            },
        },
    };
}
