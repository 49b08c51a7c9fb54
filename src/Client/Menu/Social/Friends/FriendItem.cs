/*
 * Adds to a PersonRow the buttons and marks that fit the player's standing in the given
 * FriendLists. That standing is read once, in the constructor, so a later change shows only in a
 * new row, which FriendsPage builds when the lists change. Accepting, rejecting, adding and
 * removing all end in lists.Act.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>A line of the friend lists, with the buttons that fit its list. The line itself opens the player's card.</summary>
public sealed class FriendItem : PersonRow
{
    private readonly FriendLists lists;

    public FriendItem(PFUserFriendInfo info, FriendLists lists) : base(info)
    {
        this.lists = lists;
        Pressed = OnViewProfileClick;

        // Counts of 0 and 1 are not shown. The label goes in before the last of the three facts
        // that PersonRow has laid out, at index 2, so that the clan stays at the end.
        if (info.recentPlayTogether > 1)
        {
            string together = $"{info.recentPlayTogether} {Terms.Translate("UI_RECENT_PLAY_TOGETHER")}";
            Facts.Children.Insert(Facts.Children.Count - 1, new Label(together) { Style = Theme.Small });
        }

        // The order of the cases counts: an open request wins over friendship, and only who is
        // neither can be added. The player's own row falls through them all and gets no button.
        if (lists.Requests.Any(request => request.pfId == info.pfId))
        {
            Line.Add(new SignButton(Signs.Check, Theme.Confirm, 96) { Name = "Accept", Pressed = OnAcceptFriendClick });
            Line.Add(new SignButton(Signs.Close, Theme.Danger, 96) { Name = "Reject", Pressed = OnRejectClick });
        }
        else if (lists.IsFriend(info.pfId))
        {
            // Somebody who has not answered yet also passes IsFriend, so this is asked before his
            // status is read. A status that is neither Away nor Here counts as being in a game.
            if (lists.IsUnanswered(info))
                Line.Add(Status("UI_FRIEND_ASKED", Theme.Calm));
            else if (info.status is not (FriendLists.Away or FriendLists.Here))
                Line.Add(Status("UI_IN_GAME", Theme.Primary));

            // Parting must not be the brightest thing about a friend.
            Line.Add(new Button
            {
                Name = "Remove", Width = 84, Height = 84, Pressed = OnRemoveFriendClick,
                Children = { new Pictogram(Signs.RemoveFriend) { Style = Theme.Text, Color = Theme.BrightEdge } },
            });
        }
        else if (info.pfId != VNPlayersManager.PlayerMe?.Id)
        {
            Line.Add(new TextButton(Terms.Translate("UI_FRIEND_ADD"), Theme.Confirm, Signs.AddFriend)
            {
                Name = "Add", Height = 96, Pressed = OnAddFriendClick,
            });
        }
    }

    public void OnViewProfileClick() => ProfilePopup.Visit(info.pfId ?? "");

    public void OnAcceptFriendClick() => lists.Act(FriendAction.Accept, info);

    public void OnRejectClick() => lists.Act(FriendAction.Reject, info);

    public void OnAddFriendClick() => lists.Act(FriendAction.Request, info, () =>
        UIManager.Instance.AddFloatingText(Terms.Translate("UI_FRIEND_REQUEST_SENT"), FloatingType.OK));

    /// <summary>
    /// Unlike the other buttons, this one only asks; lists.Act runs from the message's action.
    /// </summary>
    public void OnRemoveFriendClick() => UIManager.Instance.ShowMessage(MessageItem.Parting(
        Terms.Translate("UI_FRIEND_REMOVE_ASK", Markup.Plain(info.userName, OutsideLabel.LongestName)), "emote_sad",
        () => lists.Act(FriendAction.Remove, info)));
}
