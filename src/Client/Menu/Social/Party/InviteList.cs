/*
 * Lists the player's friends over the party dialog, each as an InviteFriendComp. Open renews the
 * friend cache and forgets what was shown; Update then fills the list once the sheet is up, and
 * again whenever the party holds another list object.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>Lies over the party while the host chooses whom to invite.</summary>
public sealed class InviteList : Sheet
{
    private const int RowHeight = 176;

    private readonly Party party;
    private readonly ListView<PFUserFriendInfo> inviteFriendList;
    private readonly DeafAtFirst deaf = new();
    private IReadOnlyList<PFUserFriendInfo>? shown;

    public InviteList(Party party) : base("InvitePopup")
    {
        this.party = party;
        inviteFriendList = new(friend => new InviteFriendComp(friend, party), Terms.Translate("UI_INVITE_NONE"), "Fernby")
        {
            Habits = { deaf },
        };

        Hold(new DialogFrame(
            Terms.Translate("UI_INVITE_TITLE"),
            inviteFriendList,
            new TextButton(Terms.Translate("UI_REFRESH"), Theme.Calm, Signs.Reroll)
            {
                Name = "Refresh", Width = 420, At = Anchor.Center, Pressed = party.RefreshFriends,
            }));
    }

    public override void Open()
    {
        // The list may be as old as the menu.
        FriendLists.RenewCache();
        // Forces a refill on the next opening, even when the party still holds the same list.
        shown = null;
        base.Open();
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);

        // Compares references, so friends changed inside the same list object would go unnoticed.
        if (!IsUp || shown == party.Friends)
            return;

        shown = party.Friends;

        // Another row may now lie under the finger.
        deaf.Again();
        // Five friends give 5 * 176 + 40 = 920; from seven on, the cap of 1100 holds.
        inviteFriendList.Height = shown.Count == 0 ? 580 : Math.Min(shown.Count * RowHeight + 40, 1100);
        // Those who are here come first, in reverse order: A here, B away, C here becomes C, A, B.
        inviteFriendList.Show([.. shown.Where(IsHere).Reverse(), .. shown.Where(friend => !IsHere(friend))]);

        static bool IsHere(PFUserFriendInfo friend) => friend.status == FriendLists.Here;
    }
}
