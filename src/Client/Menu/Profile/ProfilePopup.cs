/*
 * Shows a player's banner, league, counts and favourites. Visit opens it by id: for the player
 * himself without a parameter, for anyone else after the server has sent a card, which ModelOf
 * turns into a PlayerModel. Shown settles whose card it is, brings the player's own numbers up to
 * date through Counted, and builds all sections anew. The methods that build them read the player
 * field, so it must be set before they run. What can be edited depends on isOther alone.
 */
using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>
/// The card of one player: of the <see cref="PlayerModel"/> that it is opened with, or the player's own, which he can edit.
/// </summary>
public sealed class ProfilePopup : UIDialog
{
    /// <summary>
    /// The most favourites that are shown of each kind; a longer list is cut after these.
    /// </summary>
    private const int KingSlots = 3, PieceSlots = 6;
    private const float SlotSize = 128;

    private PlayerModel player = null!;

    /// <summary>
    /// Goes by the type of the model and not by its id, so Shown has to put the account's own model
    /// in for the player himself.
    /// </summary>
    private bool isOther => player is not PlayerMeModel;

    /// <summary>Fetches anybody's card and shows it.</summary>
    public static void Visit(string playerId)
    {
        // The account is already at hand, so no request is made; without a parameter Shown falls
        // back to it.
        if (playerId == VNPlayersManager.PlayerMe?.Id)
        {
            UIManager.Instance.ShowDialog(UIDialogName.PopupProfile);
            return;
        }

        VNNetClient.Ask<GetUserProfileResponse>(
            new GetUserProfileRequest(playerId),
            response => UIManager.Instance.ShowDialog(UIDialogName.PopupProfile, ModelOf(playerId, response.packet)));
    }

    /// <summary>
    /// Lists and texts that the card lacks become empty ones, so the sections need no checks for
    /// null. The king shown as equipped is the first of the most used, or 0 if there is none.
    /// </summary>
    public static PlayerModel ModelOf(string playerId, UserProfilePacket card) => new(playerId, card.nickname ?? "")
    {
        clanName = card.clanName ?? "",
        ArenaIdEquipped = card.arenaId,
        AvatarIdEquipped = card.avatarId,
        AvatarFrameEquipped = card.avatarFrame,
        KingIdEquipped = card.kingIdMostUsed?.FirstOrDefault() ?? 0,
        CountKingUnlocked = card.kingUnlocked,
        CountSSRUnlocked = card.ssrUnlocked,
        listKingMostUsed = card.kingIdMostUsed ?? [],
        listChessMostUsed = card.listChessMostUsed ?? [],
        Statistics =
        {
            Level = card.level, Rank = card.rank, RankPoint = card.rankPoint, HighestRankPoint = card.highestRankPoint,
            TotalMatches = card.totalMatches, Win = card.win,
        },
    };

    public void OnChangeNameClick() => UIManager.Instance.ShowDialog(UIDialogName.PopupChangeName);

    public void OnChangeAvatarClick() => UIManager.Instance.ShowDialog(UIDialogName.PopupChangeAvatar);

    protected override void Shown()
    {
        var me = VNPlayersManager.PlayerMe!;
        // A model that carries the player's own id is replaced by his account too; otherwise his
        // card would come up without its pencils.
        player = Parameter is PlayerModel other && other.Id != me.Id ? other : Counted(me);
        // Ids without a record in the configuration drop out, here and for the pieces, so a slot
        // is never spent on something that cannot be drawn.
        var kings = player.listKingMostUsed.Select(QMConfigManager.Tables.configKing.GetConfigById).OfType<ConfigKingRecord>();
        var pieces = player.listChessMostUsed.Select(QMConfigManager.Tables.configUnitData.GetConfigById).OfType<UnitInfoData>();

        // The sections take most of their values once, while they are built, so every showing
        // starts from an empty dialog.
        Children.Clear();
        Add(new DialogFrame(
            Terms.Translate("UI_PROFILE"),
            Banner(),
            League(),
            Counts(),
            Favourites("Kings", "UI_PROFILE_FAVOURITE_KINGS", kings.Select(ItemLook.Of), KingSlots, Signs.King),
            Favourites("Pieces", "UI_PROFILE_FAVOURITE_PIECES", pieces.Select(ItemLook.Of), PieceSlots, Signs.Pawn))
        {
            Content = { Gap = 20 },
            Left = 2,
            Closed = CloseDialog,
        });
    }

    /// <summary>What the game server counts for the cards of others, the player's own account has to count itself.</summary>
    private static PlayerMeModel Counted(PlayerMeModel me)
    {
        // Writes into the account's model itself and returns that same object, not a copy, so the
        // counts and lists stay there after the dialog has closed.
        var common = me.GetUserCommonData();
        (me.CountKingUnlocked, me.CountSSRUnlocked) = (me.Inventory.listKings.Count, me.Inventory.listSSR.Count);
        // The entries are sorted by their own comparison, the greatest first, and then only the
        // ids are kept; Favourites relies on this order when it cuts the list.
        me.listKingMostUsed = [.. (common.kingUsed ?? []).OrderDescending().Select(used => used.id)];
        me.listChessMostUsed = [.. (common.chessUsed ?? []).OrderDescending().Select(used => used.id)];
        return me;
    }

    /// <summary>His king in his arena, with his face and his name before it.</summary>
    private Element Banner()
    {
        // Shared by the arena's image and the shade over it, so that their corners coincide.
        const float Radius = 36;
        // An id that has no record, such as the 0 that ModelOf gives when no king is known, yields
        // the first king, so the banner has a figure to show.
        var king = QMConfigManager.Tables.configKing.GetConfigOrFirst(player.KingIdEquipped);
        var arena = QMConfigManager.Tables.configArena.GetConfigOrFirst(player.ArenaIdEquipped);
        var shade = new BoxStyle
        {
            Color = Theme.Night.Fade(0.1f), LowerColor = Theme.Night.Fade(0.9f), Radius = Radius, Border = 4,
            BorderColor = Theme.BrightEdge,
        };

        return new Element
        {
            Width = Length.Fill,
            Height = 400,
            Children =
            {
                new Image(arena.avatar) { Radius = Radius },
                new Element { Width = Length.Fill, Height = Length.Fill, Box = shade },
                new Picture(new LiveFigurine(king.pathModel)) { Width = 400, Height = 400, At = Anchor.Right, Offset = new(10, -6) },
                new AvatarFrame(200)
                {
                    Margin = 30,
                    Of = () => (player.AvatarIdEquipped, player.AvatarFrameEquipped, true),
                    Children = { Pencil("ChangeAvatar", OnChangeAvatarClick, offset: new(22, 18)) },
                },
                new Column { Width = 530, At = Anchor.BottomLeft, Margin = new Edges(34, 0, 0, 30), Children = { Names(), Clan() } },
            },
        };
    }

    /// <summary>
    /// The name is passed as a function, as the face in the banner is, so the card can follow a
    /// change made through a pencil without being built again.
    /// </summary>
    private Row Names() => new()
    {
        Gap = 18,
        Align = Anchor.Left,
        Children =
        {
            new OutsideLabel(() => player.Nickname) { Name = "PlayerName", Style = Theme.Heading with { Size = 68 } },
            Pencil("ChangeName", OnChangeNameClick, offset: Vector2.Zero),
        },
    };

    /// <summary>
    /// Without a clan the label is hidden, since it would have nothing to say.
    /// </summary>
    private OutsideLabel Clan() => new(player.clanName) { Style = Theme.Small with { Size = 34 }, Visible = player.clanName.Length > 0 };

    /// <summary>
    /// It is made for every card but visible only on the player's own, so the callers need not ask
    /// whose card it is.
    /// </summary>
    private SignButton Pencil(string name, Action pressed, Vector2 offset) => new(Signs.Pencil, Theme.Primary, 76)
    {
        Name = name, At = Anchor.BottomRight, Offset = offset, Visible = !isOther, Pressed = pressed,
    };

    private ListRow League() => new(
        new RankingIcon(player.Statistics.Rank, 116),
        new Label(QMUtils.GetRankNameLocalize(player.Statistics.Rank)) { Width = Length.Fill, Style = Theme.Heading, Color = Theme.Gold },
        new RankPoints(() => player.Statistics.RankPoint, 56) { Margin = new Edges(0, 0, 12, 0) });

    /// <summary>
    /// Six counts in three columns make two full rows; a seventh would begin a third.
    /// </summary>
    private VNUIGrid Counts() => new()
    {
        Width = Length.Fill,
        Columns = 3,
        Gap = Theme.Gap,
        Children =
        {
            Count("Level", "UI_HUD_LEVEL", player.Statistics.Level),
            Count("Matches", "UI_PROFILE_MATCHES", player.Statistics.TotalMatches),
            Count("Wins", "UI_PROFILE_TOP_FOUR", player.Statistics.Win),
            Count("Highest", "UI_PROFILE_HIGHEST", player.Statistics.HighestRankPoint),
            Count("KingsOwned", "UI_PROFILE_KINGS", player.CountKingUnlocked),
            Count("Ultimates", "UI_PROFILE_ULTIMATES", player.CountSSRUnlocked),
        },
    };

    private Column Count(string name, string term, int count) => new()
    {
        Name = name,
        Width = Length.Fill,
        Box = Theme.Section,
        Padding = new Edges(12, 16),
        Align = Anchor.Center,
        Children =
        {
            new Label(Terms.Translate(term)) { Style = Theme.Small with { Size = 32 } },
            new Label($"{count:N0}") { Style = Theme.Number with { Size = 54 } },
        },
    };

    /// <summary>
    /// Takes the things in the order given and cuts them at most: of five kings the first three are
    /// shown. An empty sequence gives the sign and a sentence instead.
    /// </summary>
    private Column Favourites(string name, string term, IEnumerable<ItemLook> things, int most, char sign)
    {
        var slots = new Row { Name = name, Gap = 18, Align = Anchor.Left };

        foreach (var thing in things.Take(most))
            slots.Add(new ItemPicture(thing, SlotSize) { Name = thing.Id });

        // Asks the row and not the list of ids, so a player whose favourites are all unknown to
        // the configuration gets the sentence too.
        if (slots.Children.Count == 0)
        {
            slots.Add(new Pictogram(sign) { Style = Theme.Text with { Size = 72, Color = Theme.Edge }, Margin = new Edges(52, 16, 0, 16) });
            slots.Add(new Label(Terms.Translate("UI_PROFILE_NO_FAVOURITES")) { Style = Theme.Text, Color = Theme.Faint });
        }

        return new Column { Width = Length.Fill, Gap = 4, Children = { new SectionTitle(Terms.Translate(term)), slots } };
    }
}
