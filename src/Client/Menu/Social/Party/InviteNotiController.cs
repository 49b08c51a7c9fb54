using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The invitations that wait for an answer, one for each friend. They lie over the dialogs, and end with the menu.</summary>
public sealed class InviteNotiController : Column
{
    private const int MostBanners = 3;

    public InviteNotiController()
    {
        (Name, At, Padding, Gap) = ("Invitations", Anchor.Top, new Edges(0, 4), Theme.Gap);
        Habits.Add(new IphoneXHelperUI());
        Listen(MessageType.OnReceivedInvitation, invitation => StartRoutine(OnReceivedInvitation(invitation)));
        Listen(MessageType.OnUserJoinRoom, Show);
    }

    protected override void Update(float seconds)
    {
        if (Children.Count == 0 || !VNRoomManager.Instance.IsOnAnyRoom())
            return;

        foreach (var banner in Children)
            ((InviteNotiComp)banner).Hide();
    }

    /// <summary>Whoever joins two friends in a row sits with the second. The party that he may see already is then no longer his.</summary>
    private static void Show(ListUserJoinedRoomDataPacket room)
    {
        UIManager.Instance.HideDialog(UIDialogName.PopupPlayWithFriend);
        UIManager.Instance.ShowDialog(UIDialogName.PopupPlayWithFriend, room);
    }

    private IEnumerator<Wait> OnReceivedInvitation(InvitationReceivePacket invitation)
    {
        // He may have become a friend a moment ago.
        if (QMDataManager.GetCacheFriend(invitation.inviterId) is null)
        {
            FriendLists.RenewCache();
            yield return Wait.Until(() => !FriendLists.IsFetching);
        }

        if (VNRoomManager.Instance.IsOnAnyRoom())
            yield break;

        if (QMDataManager.GetCacheFriend(invitation.inviterId) is not { } inviter)
        {
            World.Current.Log.Warning($"Recieve Invite but Not In friend List!!! {invitation.inviterId}  {invitation.invitationId}");
            yield break;
        }

        Children.OfType<InviteNotiComp>().FirstOrDefault(banner => banner.InviterId == inviter.pfId)?.Destroy();

        if (Children.Count == MostBanners)
            Children[0].Destroy();

        Add(new InviteNotiComp(inviter, invitation.invitationId));
        World.Current.Sounds.Play2D("SFX_Menu_Matched");
    }
}
