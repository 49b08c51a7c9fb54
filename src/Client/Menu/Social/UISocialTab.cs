using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Badges;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>Friends, and the chat of all players. Above both stand those whom the open page is about.</summary>
public sealed class UISocialTab() : MenuTab(hasTopBar: false)
{
    private const int OnPodium = 5;

    private FriendsPage friends = null!;
    private ChatPage chat = null!;
    private TabBar pages = null!;

    private bool IsChatOpen => pages.Chosen == 1;

    /// <summary>For a link that is new. Who is here for the first time knows nobody yet: his lists wait until he looks at them.</summary>
    public void RequestFriendList()
    {
        if (friends.IsShown || VNPlayersManager.PlayerMe?.Statistics.countLogin >= 2)
            friends.LookAgain();
    }

    protected internal override void Init()
    {
        var gathering = new Gathering(Guests) { Height = 540 };
        friends = new FriendsPage { VisibleWhen = () => !IsChatOpen };
        chat = new ChatPage { Heard = line => gathering.Cheer(line.s) };
        pages = new TabBar(Terms.Translate("UI_TAB_SOCIAL"), Terms.Translate("UI_CHAT"))
        {
            Name = "Pages", Margin = new Edges(30, -70, 30, 0), Changed = _ => TurnPage(),
        };

        var dusk = new BoxStyle { Color = Box!.Color.Fade(0), LowerColor = Box.Color.Mix(Box.LowerColor!.Value, 0.28f) };

        gathering.Add(new Element { Width = Length.Fill, Height = 130, At = Anchor.Bottom, Box = dusk, IgnoresPointer = true });
        Add(new Column
        {
            Width = Length.Fill,
            Height = Length.Fill,
            Gap = 20,
            Children =
            {
                gathering,
                pages,
                friends,
                new FeatureUnlockComponent("GlobalChat", chat) { Visible = false, VisibleWhen = () => IsChatOpen },
            },
        });
    }

    protected internal override void Entered()
    {
        if (!IsChatOpen)
            friends.LookAgain();
    }

    protected internal override void Leaving() => chat.HideEmotes();

    protected override void Update(float seconds)
    {
        if (UINotificationManager.Instance._FriendTab is { AmountUnRead: > 0 } news)
            news.IsFriendTabOn = friends.IsShown;
    }

    private void TurnPage()
    {
        Leaving();
        Entered();
    }

    private IEnumerable<Guest> Guests()
    {
        var me = Gathering.Me with { Name = VNPlayersManager.PlayerMe?.Nickname ?? "" };
        var others = IsChatOpen
            ? chat.Speakers
            : friends.Company.Select(player => new Guest(player.pfId ?? "", player.userAvt, player.userName ?? ""));

        return others.Prepend(me).DistinctBy(guest => guest.Id).Take(OnPodium);
    }
}
