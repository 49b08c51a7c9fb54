/*
 * Builds the menu tab that holds the friends page and the chat page below a group of guests. Init
 * creates the pieces and hands Arrange to a WideForm habit. Arrange switches between a row, in
 * which both pages are open, and a column, in which the tab bar picks one. The container's IsRow
 * flag and the chosen tab are the shared state: visibility conditions and the guest list read them
 * through IsChatOpen and AreFriendsOpen. Init has to come first, since it fills the fields that
 * the other methods use.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Badges;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>
/// Friends, and the chat of all players. Above both stand those whom the open page is about; in a wide window both are open, and
/// they stand between them.
/// </summary>
public sealed class UISocialTab() : MenuTab(hasTopBar: false)
{
    /// <summary>
    /// Counts the player as well, who is put first, so at most four others are taken.
    /// </summary>
    private const int OnPodium = 5;

    private readonly Line parts = new(isRow: false) { Width = Broadest, Height = Length.Fill, At = Anchor.Top, Gap = 20 };
    private Gathering gathering = null!;
    private FriendsPage friends = null!;
    private ChatPage chat = null!;
    private TabBar pages = null!;

    /// <summary>
    /// The numbers follow the order of the titles that Init gives to the TabBar, so whoever
    /// reorders those must change both properties.
    /// </summary>
    private bool IsChatOpen => parts.IsRow || pages.Chosen == 1;

    private bool AreFriendsOpen => parts.IsRow || pages.Chosen == 0;

    /// <summary>To be called for each new link. The lists come once by themselves; after that the player asks for them.</summary>
    public void RequestFriendList()
    {
        if (!friends.Lists.IsKnown)
            friends.Lists.Fetch();
    }

    protected internal override void Init()
    {
        // Handed over as a method, not as a finished list. It reads friends, chat and pages, which
        // are still null here, so nobody may call it before they are set below.
        gathering = new Gathering(Guests);
        friends = new FriendsPage { VisibleWhen = () => AreFriendsOpen };
        chat = new ChatPage { Heard = line => gathering.Cheer(line.s) };
        pages = new TabBar(Terms.Translate("UI_TAB_SOCIAL"), Terms.Translate("UI_CHAT"))
        {
            Name = "Pages", Margin = new Edges(30, -70, 30, 0), Changed = _ => Leaving(), VisibleWhen = () => !parts.IsRow,
        };

        // Needs the tab's Box and its LowerColor to be set by now; if either is null, this throws.
        var dusk = new BoxStyle { Color = Box!.Color.Fade(0), LowerColor = Box.Color.Mix(Box.LowerColor!.Value, 0.28f) };

        gathering.Add(new Element
        {
            Width = Length.Fill, Height = 130, At = Anchor.Bottom, Box = dusk, IgnoresPointer = true,
            VisibleWhen = () => !gathering.IsFramed,
        });
        gathering.Add(new FeatureUnlockComponent("PlayWithFriend", PartyButton())
        {
            At = Anchor.Bottom, Margin = 60, VisibleWhen = () => parts.IsRow,
        });

        parts.Add(gathering);
        parts.Add(pages);
        parts.Add(friends);
        parts.Add(new FeatureUnlockComponent("GlobalChat", chat) { Visible = false, VisibleWhen = () => IsChatOpen });
        Add(parts);
        Habits.Add(new WideForm(Arrange));
    }

    protected internal override void Leaving() => chat.HideEmotes();

    protected override void Update(float seconds)
    {
        // Without news, or with nothing unread, the flag keeps the value it had.
        if (UINotificationManager.Instance._FriendTab is { AmountUnRead: > 0 } news)
            news.IsFriendTabOn = friends.IsShown;
    }

    private static TextButton PartyButton() => new(World.Current.Terms.Translate("UI_MODE_PARTY"), Theme.Primary, Signs.People)
    {
        Name = "Party", Width = MainButton.Wide, Height = MainButton.Tall, Pressed = Party.Gather,
    };

    private void Arrange(bool isWide)
    {
        // IsRow alone opens both pages, shows the party button and hides the tab bar, through
        // their conditions; only sizes and margins need setting by hand.
        parts.IsRow = gathering.IsFramed = isWide;
        (gathering.Height, gathering.Margin) = isWide ? (Length.Fill, new Edges(0, 30)) : (540, 0);
        gathering.Depth = isWide ? friends.Depth : 0;
        friends.Margin = chat.Margin = new Edges(0, isWide ? 30 : 0, 0, 0);
    }

    private IEnumerable<Guest> Guests()
    {
        var me = Gathering.Me with { Name = VNPlayersManager.PlayerMe?.Nickname ?? "" };
        var company = friends.Company.Select(player => new Guest(player.pfId ?? "", player.userAvt, player.userName ?? ""));

        // DistinctBy keeps the first of each id, so a friend who also speaks in the chat takes one
        // place. With three friends and four speakers, one of them a friend, seven guests remain
        // and five are taken: the player, the friends and one more speaker. Friends without an id
        // share the empty one, so no more than one of them stays.
        return (AreFriendsOpen ? company : []).Concat(IsChatOpen ? chat.Speakers : []).Prepend(me)
            .DistinctBy(guest => guest.Id).Take(OnPodium);
    }
}
