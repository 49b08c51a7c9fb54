/*
 * Lets the player swap the avatar he wears. Init builds the dialog and its two shelves; Shown, an
 * inventory message and the answer to an equip request then call Setup, which works everything out
 * anew from the player's model and the avatar table. No list of owned avatars is kept here, so the
 * shelves are as fresh as the last Setup. Setup writes to controls that Init creates, so Init must
 * have run first.
 */
using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The player's portrait, the others that he could wear, and those that he lacks.</summary>
public sealed class UIChangeAvatar : UIDialog
{
    private const int Columns = 4;
    private const float PictureHeight = 206;

    // Who has sat for the portrait.
    private readonly Picture sitter = new() { Width = 330, Height = 330, Margin = new Edges(-40, -25, -30, -25) };

    private TileShelf gridCollection = null!, gridToBeCollected = null!;
    private CollectionPage scroll = null!;
    private AvatarFrame currentAvt = null!;
    private Label currentAvtName = null!;

    /// <summary>
    /// Looked up at each use, so a replaced model is picked up; it must exist before Setup runs.
    /// </summary>
    private static PlayerMeModel Me => VNPlayersManager.PlayerMe!;

    private static IReadOnlyList<ConfigAvatarRecord> All => QMConfigManager.Tables.configAvatar.Records;

    public void OnCloseClick() => CloseDialog();

    public void Setup()
    {
        // The worn avatar goes on neither shelf; the rest are split by whether any are owned. Of
        // 10 avatars with one worn and 3 others owned, others[true] has 3 and others[false] has 6.
        // A lookup gives an empty sequence for a key that it lacks, so a player who owns them all
        // needs no special case.
        var others = All.Where(avatar => avatar.id != Me.AvatarIdEquipped).ToLookup(avatar => ItemLook.Of(avatar).Owned > 0);
        var worn = QMConfigManager.Tables.configAvatar.GetConfigOrFirst(Me.AvatarIdEquipped);
        (currentAvtName.Text, sitter.Source) = (ItemLook.Of(worn).Title, new LiveFigurine(ItemLook.SitterOf(worn.id)));
        gridCollection.Fill(others[true].Select(Spare));
        gridToBeCollected.Fill(others[false].Select(avatar => new CollectionTile(ItemLook.Of(avatar), false, news: null, PictureHeight)));
    }

    protected override void Init()
    {
        currentAvt = new AvatarFrame(280) { Of = () => (Me.AvatarIdEquipped, Me.AvatarFrameEquipped, true) };
        currentAvtName = new Label { Name = "AvatarName", Style = Theme.Title with { Size = 68 } };

        // The counter takes the inventory's whole list, not the tiles below it, which leave out
        // the avatar being worn.
        gridCollection = new TileShelf(
            "Collected", Terms.Translate("UI_COLLECTED"), Columns, () => $"{Me.Inventory.listAvatars.Count}/{All.Count}",
            nothingHere: Terms.Translate("UI_AVATAR_NO_SPARE")) { Vacant = Signs.Pawn };

        gridToBeCollected =
            new TileShelf("NotCollected", Terms.Translate("UI_NOT_COLLECTED"), Columns, help: Terms.Translate("UI_COLLECTION_FIND_HELP"));

        scroll = new CollectionPage("Avatars", gridCollection, gridToBeCollected) { Padding = new Edges(10, 0, 10, 28) };

        var current = new Row
        {
            Width = Length.Fill,
            Box = Theme.Banner,
            Clips = true,
            Padding = 40,
            Gap = 32,
            Align = Anchor.Left,
            Children =
            {
                new Element { Children = { new Sunburst(Theme.Gold, 420), currentAvt } },
                new Column
                {
                    Width = Length.Fill,
                    Gap = 14,
                    Children = { currentAvtName, new Chip(Terms.Translate("UI_EQUIPED"), Theme.Confirm, Signs.Done) },
                },
                sitter,
            },
        };

        Add(new DialogFrame(Terms.Translate("UI_AVATAR_TITLE"), current, scroll) { IsTall = true, Left = 0, Closed = OnCloseClick });
        Listen(MessageType.OnGetUserInventorySuccess, _ => Setup());
    }

    protected override void Shown()
    {
        // Only opening sends the scroll back to the top; a refill by a message or by equipping
        // does not touch it.
        Setup();
        scroll.Position = Vector2.Zero;
    }

    private CollectionTile Spare(ConfigAvatarRecord avatar)
    {
        var tile = new CollectionTile(ItemLook.Of(avatar), isCollected: true, news: null, PictureHeight);
        tile.Offer("Equip", "UI_EQUIP", Theme.Confirm, () => OnEquipClick(avatar.id));
        return tile;
    }

    private void OnEquipClick(int avatarId) => VNNetClient.Ask<EquipAvatarResponse>(new EquipAvatarRequest(avatarId), response =>
    {
        RXDebug.Log($"Equip Avatar Success: AvatarId = {response.avatarId}");
        // Setup must come before the animation: it gives the sitter a new figurine, and one
        // started earlier would play on the figure being replaced. The worn avatar is read from Me
        // there, while the response is only logged.
        Setup();
        currentAvt.FlipIn();
        (sitter.Source as LiveFigurine)?.Animator.PlayOnce("Perform");
    });
}
