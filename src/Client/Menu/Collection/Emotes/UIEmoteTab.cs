/*
 * Shows the player's emotes on three shelves, which Setup fills from the emote table and the
 * player's slot list: in a slot, owned but in no slot, and not owned. The constructor, four server
 * messages and a successful equip run Setup. The page is in one of two modes, told apart by
 * currentChoose: ChooseEmote sets it, and from then on a press on a slot goes to EquipedClick, not
 * to Preview, until OnCancelEquipClick clears it. Preview fills the banner and keeps its emote in
 * previewed, from which OnShown draws the banner again.
 */
using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The emotes: the four that go into a match, the others that the player has, and those that he lacks.</summary>
public sealed class UIEmoteTab : CollectionPage
{
    public const float PictureHeight = 220;
    private const int Columns = 4;

    private readonly Element banner = new() { Name = "Preview", Width = Length.Fill, Height = 500, Box = Theme.Banner, Clips = true };
    private readonly TileShelf equiped, collected, collection;

    private readonly Row equipPanel = new()
    {
        Name = "EquipPanel", Width = Length.Fill, Box = Theme.Note(Theme.Gold), Padding = 44, Margin = new Edges(0, 24), Gap = 44,
        Align = Anchor.Left, Visible = false,
    };

    /// <summary>
    /// Null as long as no slot holds an emote from the table and none was looked at; OnShown then
    /// leaves the banner as it is.
    /// </summary>
    private ItemLook? previewed;

    // The emote that waits for a slot.
    private ConfigEmoteShopRecord? currentChoose;

    public UIEmoteTab() : base("EmotesPage")
    {
        equiped = new TileShelf("Slots", Terms.Translate("UI_EMOTE_SLOTS"), Columns);

        collected = new TileShelf(
            "Collected", Terms.Translate("UI_COLLECTED"), Columns, () => $"{VNPlayersManager.PlayerMe!.Inventory.listEmotes.Count}",
            nothingHere: Terms.Translate("UI_EMOTE_NO_SPARE")) { Vacant = Signs.Smile };

        collection = new TileShelf("NotCollected", Terms.Translate("UI_NOT_COLLECTED"), Columns);
        // The panel follows the field, so setting or clearing currentChoose is enough to open or
        // close it.
        equipPanel.VisibleWhen = () => currentChoose is not null;
        equipPanel.Habits.Add(new ActionBackUI(OnCancelEquipClick));

        // During a choice the shelves give way only where the head stands in the same column as
        // they do; with the head elsewhere they stay.
        var shelves = new Column
        {
            Width = Length.Fill, Gap = Theme.WideGap, Children = { collected, collection },
            VisibleWhen = () => currentChoose is null || Head.Parent != Parts,
        };

        foreach (var part in (Element[])[banner, equiped, equipPanel])
            Head.Add(part);

        Parts.Add(shelves);

        // Setup starts from the table and the player's data each time, so it does no harm when
        // several of these messages come for one change.
        Listen(MessageType.OnBuyEmoteSuccess, _ => Setup());
        Listen(MessageType.OnGrantNewItem, _ => Setup());
        Listen(MessageType.OnClaimedGiftBoxSuccess, _ => Setup());
        Listen(MessageType.OnGetUserInventorySuccess, _ => Setup());
        Setup();

        // This only picks the emote; the drawing waits for OnShown. The order is that of the
        // table, not of the slots: with slots 7, 2 and a table that lists 2 first, it is 2.
        previewed = All.FirstOrDefault(emote => Slots.Contains(emote.id)) is { } first ? ItemLook.Of(first) : null;
    }

    private static IReadOnlyList<ConfigEmoteShopRecord> All => QMConfigManager.Tables.configEmoteShop.Records;

    /// <summary>
    /// PlayerMe must be there before this page is built, since the constructor already reads the
    /// slots.
    /// </summary>
    private static List<int> Slots => VNPlayersManager.PlayerMe!.Emotes;

    public void Setup()
    {
        // A lookup gives an empty sequence for a key it lacks, so both shelves below can be filled
        // even if the player owns everything or nothing.
        var others = All.Where(emote => !Slots.Contains(emote.id)).ToLookup(emote => ItemLook.Of(emote).Owned > 0);

        // The index is taken before unknown ids drop out, so that each tile keeps its true slot
        // number. Slots 5, 99, 8 with no 99 in the table give two tiles, with the indices 0 and 2.
        equiped.Fill(
            from slot in Slots.Index()
            let emote = All.FirstOrDefault(emote => emote.id == slot.Item)
            where emote is not null
            select new EmoteEquipComponent(ItemLook.Of(emote), slot.Index, isShaking: () => currentChoose is not null, Pressed));

        collected.Fill(others[true].Select(Spare));
        collection.Fill(others[false].Select(emote => new CollectionTile(ItemLook.Of(emote), false, news: null, PictureHeight)));
    }

    /// <summary>Lets the slots shake until the player picks one.</summary>
    /// <param name="from">Where its tile was, on the canvas.</param>
    public void ChooseEmote(ConfigEmoteShopRecord emote, Vector2 from)
    {
        // The tile flies in from the place of the one pressed: the animation below offsets it by
        // the whole distance at t = 0 and by nothing at t = 1.
        var cell = new ItemTile(ItemLook.Of(emote), pictureHeight: 280) { Name = "Chosen", Width = 320, IgnoresPointer = true };
        currentChoose = emote;
        // A second choice may come before the first is settled; its tile and words must replace
        // the old ones.
        equipPanel.Children.Clear();
        equipPanel.Add(cell);

        equipPanel.Add(new Column
        {
            Width = Length.Fill,
            Gap = 40,
            Children =
            {
                new Label(Terms.Translate("UI_EMOTE_CHOOSE")) { Style = Theme.Heading, Width = Length.Fill, Wraps = true },
                new TextButton(Terms.Translate("UI_CANCEL"), Theme.Quiet) { Name = "Cancel", Width = 340, Pressed = OnCancelEquipClick },
            },
        });

        // Its place is only known after the next layout.
        cell.Animate(0.25f, t => cell.Offset = (equipPanel.FromCanvas(from) - cell.Bounds.Center) * (1 - t));
    }

    /// <summary>
    /// Asks the server to put the waiting emote into slot idx, counted from 0. Without a waiting
    /// emote nothing is sent.
    /// </summary>
    public void EquipedClick(int idx)
    {
        if (currentChoose is not { } emote)
            return;

        // The emote was copied out of the field above, so the request holds the one chosen at the
        // press. The choice ends in whenOver, not in Equipped.
        VNNetClient.Ask<EquipEmoteResponse>(new EquipEmoteRequest(emote.id, idx), Equipped, whenOver: _ => OnCancelEquipClick());

        void Equipped(EquipEmoteResponse response)
        {
            RXDebug.Log($"Equip Emote Success: EmoteId = {response.emoteId} Idx: {response.idx}");
            // Setup reads the slots from the player's data, so these must hold the new emote by
            // now. It has to run before the search below, which would otherwise find a tile that
            // is about to be replaced.
            Setup();
            equiped.Find($"Slot{response.idx}")?.FlipIn();
        }
    }

    /// <summary>
    /// Nothing was sent while the choice was open, so forgetting the emote is all there is to undo.
    /// </summary>
    public void OnCancelEquipClick() => currentChoose = null;

    // He may have chosen another king meanwhile.
    protected override void OnShown()
    {
        if (previewed is not null)
            Preview(previewed);
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        // A choice does not outlive the visit; otherwise the slots would still shake when the
        // player comes back.
        OnCancelEquipClick();
    }

    /// <summary>
    /// One press has two meanings: without a waiting emote the slot plays and previews its own,
    /// with one it takes that in.
    /// </summary>
    private void Pressed(EmoteEquipComponent slot)
    {
        if (currentChoose is null)
        {
            Chosen = null;
            slot.AnimPlay();
            Preview(slot.Item);
        }
        else
        {
            EquipedClick(slot.idx);
        }
    }

    private CollectionTile Spare(ConfigEmoteShopRecord emote)
    {
        var tile = new CollectionTile(ItemLook.Of(emote), true, UINotificationManager.Instance._Emotes, PictureHeight);
        tile.Looked = () => Preview(tile.Item);
        // The tile is measured at the press, not when it is built, because by then it may have
        // moved.
        tile.Offer("Equip", "UI_EQUIP", Theme.Confirm, () => ChooseEmote(emote, Display.RectOf(tile).Center));
        return tile;
    }

    /// <summary>As it will be at the table: his king says it.</summary>
    private void Preview(ItemLook emote)
    {
        var king = QMConfigManager.Tables.configKing.GetConfigOrFirst(VNPlayersManager.PlayerMe!.KingIdEquipped);
        // A square of this colour, turned by 45 degrees and half hidden at the left edge, makes
        // the point of the speech bubble. Its colour is halfway between the two of the paper,
        // which must therefore have a lower one.
        var tail = new BoxStyle { Color = Theme.Paper.Color.Mix(Theme.Paper.LowerColor!.Value, 0.5f), Radius = 6 };

        var show = new Element
        {
            Width = 580,
            Height = 340,
            At = Anchor.TopRight,
            Margin = 40,
            Box = Theme.Paper with { Radius = 70 },
            Children =
            {
                new Element { Box = tail, Width = 56, Height = 56, Rotation = 45, At = Anchor.Left, Offset = new(-24, 0) },
                new Picture(emote.ComeAlive()) { Width = 320, Height = 320, At = Anchor.Left, Margin = new Edges(10, 0) },
                new Label(emote.Title)
                {
                    Style = Theme.InkHeading with { Size = 60 }, Width = 230, At = Anchor.Right, Margin = 24,
                    Wraps = true, TextAlign = 0.5f,
                },
            },
        };

        // Kept so that OnShown can build the same preview again with the king of that moment.
        previewed = emote;
        banner.Children.Clear();
        banner.Add(new Picture(new LiveFigurine(king.pathModel)) { Width = 420, Height = 420, Margin = new Edges(-10, 6) });
        banner.Add(show);
        banner.Add(new Label(Terms.Translate("UI_EMOTE_HELP")) { Style = Theme.Text, At = Anchor.Bottom, Margin = 30 });

        show.PopIn();
    }
}
