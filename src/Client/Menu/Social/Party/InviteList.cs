using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>Lies over the party while the host chooses whom to invite.</summary>
public sealed class InviteList : Veil
{
    private readonly Party party;
    private readonly DialogFrame frame;
    private readonly ListView<PFUserFriendInfo> inviteFriendList;
    private IReadOnlyList<PFUserFriendInfo>? shown;

    public InviteList(Party party) : base("InvitePopup")
    {
        this.party = party;
        inviteFriendList = new(friend => new InviteFriendComp(friend, party), Terms.Translate("UI_INVITE_NONE"), "Fernby") { Height = 900 };

        Add(frame = new DialogFrame(
            Terms.Translate("UI_INVITE_TITLE"),
            inviteFriendList,
            new TextButton(Terms.Translate("UI_REFRESH"), Theme.Calm, Signs.Reroll)
            {
                Name = "Refresh", Width = 420, At = Anchor.Center, Pressed = party.RefreshFriends,
            })
        {
            Closed = Close,
            Visible = false,
            Habits = { new ActionBackUI(Close), new DeafAtFirst() },
        });
    }

    public void Open()
    {
        // The list may be as old as the menu.
        FriendLists.RenewCache();
        IsUp = frame.Visible = true;
    }

    public void Close() => IsUp = frame.Visible = false;

    protected override void Update(float seconds)
    {
        base.Update(seconds);

        if (shown == party.Friends || shown is null && party.Friends.Count == 0 && FriendLists.IsFetching)
            return;

        shown = party.Friends;
        inviteFriendList.Show([.. shown.Where(IsHere).Reverse(), .. shown.Where(friend => !IsHere(friend))]);

        static bool IsHere(PFUserFriendInfo friend) => friend.status == FriendLists.Here;
    }
}
