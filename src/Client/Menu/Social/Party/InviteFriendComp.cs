/*
 * Builds one friend's row in the invite list, where the status is read once in the constructor,
 * while the button's caption and Enabled ask the party again, so a new status needs a new row.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>A friend in the party's list. Only who is here and in no match can be invited.</summary>
public sealed class InviteFriendComp : PersonRow
{
    private readonly Party party;

    public InviteFriendComp(PFUserFriendInfo info, Party party) : base(info)
    {
        this.party = party;

        if (info.status != FriendLists.Here)
        {
            Line.Add(info.status == FriendLists.Away ? Status("UI_OFFLINE", Theme.Quiet) : Status("UI_IN_GAME", Theme.Primary));
            return;
        }

        Line.Add(new TextButton(() => Terms.Translate(CaptionTerm), Theme.Confirm)
        {
            Name = "Invite", Width = 230, Height = 96, Enabled = () => party.CanInvite(pfId), Pressed = OnInviteClick,
        });
    }

    private string pfId => info.pfId ?? "";

    /// <summary>
    /// A seat outranks an invitation: a friend who has sat down reads UI_READY, even if the party
    /// still counts him as invited.
    /// </summary>
    private string CaptionTerm => party.Holds(pfId) ? "UI_READY" : party.IsInvited(pfId) ? "UI_INVITING" : "UI_INVITE";

    public void OnInviteClick() => party.Invite(pfId);
}
