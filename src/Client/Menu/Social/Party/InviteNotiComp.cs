/*
 * Shows one invitation as a banner with a countdown and two answers. OnShown slides it in, Update
 * runs the time down, and Reply sends the answer; an answer, the end of the time or the controller
 * leads to Hide, which slides the banner out and destroys it. An accepted invitation is then
 * watched by AwaitSeat, which runs on the parent and not on the banner.
 */
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>A friend's invitation. It slides in from above, and goes unanswered when its bar has run out.</summary>
public sealed class InviteNotiComp : Column
{
    /// <summary>
    /// Both are in seconds. The bar shows left / timeOut, so it stands at half after 15 of the 30.
    /// AwaitSeat takes the same 30 as its longest wait.
    /// </summary>
    private const float animDuration = 0.5f, timeOut = 30;

    private static readonly Vector2 above = new(0, -800);

    private readonly int invitationId;
    private readonly DeafAtFirst deaf = new();
    private float left = timeOut, row;

    public InviteNotiComp(PFUserFriendInfo inviter, int invitationId)
    {
        (InviterId, this.invitationId) = (inviter.pfId, invitationId);

        // No taller than what lies above the player's plate on the home tab.
        (Name, Width, Padding, Gap) = ("Invitation", 1068, new Edges(22, 13, 18, 11), 5);
        Box = Theme.Note(Theme.Gold) with { Color = Theme.Secondary, LowerColor = Theme.Secondary.Darker(0.5f), Border = 6, Shadow = 30 };
        Offset = above;
        Habits.Add(deaf);

        Add(new Row
        {
            Width = Length.Fill,
            Gap = 20,
            Align = Anchor.Left,
            Children =
            {
                new AvatarFrame(98)
                {
                    Of = () => (inviter.userAvt, inviter.userAvtFrame, false),
                    Margin = new Edges(0, 0, 14, 0),
                    Children = { new RankingIcon(inviter.rank, 56) { At = Anchor.BottomRight, Offset = new(22, 4) } },
                },
                new Column
                {
                    Width = Length.Fill,
                    Children =
                    {
                        PlayerName.Of(inviter.userName, inviter.vip, 44),
                        new Label(Terms.Translate("UI_BE_INVITED_DESC")) { Style = Theme.Small with { Size = 32, Color = Theme.Cream } },
                    },
                },
                new TextButton(Terms.Translate("UI_INVITE_JOIN"), Theme.Confirm, Signs.Check)
                {
                    Name = "Accept", Height = 96, Pressed = OnAcceptClick,
                },
                new SignButton(Signs.Close, Theme.Danger, 96) { Name = "Refuse", Pressed = OnRefuseClick },
            },
        });
        Add(new Bar(() => left / timeOut, Theme.Primary) { Height = 12, Margin = new Edges(20, 0) });
    }

    /// <summary>
    /// InviteNotiController compares this to replace an earlier banner from the same friend.
    /// </summary>
    public string? InviterId { get; }

    public void OnAcceptClick() => Reply(InvitationReply.ACCEPT);

    public void OnRefuseClick() => Reply(InvitationReply.REFUSE);

    public void Hide()
    {
        // IgnoresPointer doubles as the mark that the banner is already leaving. Update calls Hide
        // again each frame once the time is up, and so does the controller while the player is in
        // a room; without this return the slide would begin anew each time and never reach
        // Destroy.
        if (IgnoresPointer)
            return;

        IgnoresPointer = true;
        // The entry slide may still be running, and would pull against the way out.
        this.StopMoving();
        this.MoveTo(above, animDuration).Ease(Ease.InQuad).OnComplete(Destroy);
    }

    protected override void OnShown() => this.MoveTo(Vector2.Zero, animDuration).Ease(Ease.OutExpo);

    protected override void Update(float seconds)
    {
        // It has moved up to where another one lay, and may now be under the finger.
        if (row != Bounds.Y)
        {
            row = Bounds.Y;
            deaf.Again();
        }

        if ((left -= seconds) <= 0)
            Hide();
    }

    private void Reply(InvitationReply reply)
    {
        // Accepting needs a live connection. Without one the banner stays, and the player can
        // press again while time is left. A refusal goes on regardless, and the banner leaves even
        // when there is no client to send it.
        if (reply == InvitationReply.ACCEPT && VNNetClient.Instance is not { IsConnectedServerAPI: true })
        {
            ServerErrorHandler.ShowNotSent();
            return;
        }

        VNNetClient.Instance?.SendMessageNetwork(new MC2S_ReplyInvitation(invitationId, reply));
        Hide();

        // The banner destroys itself after half a second, far sooner than the wait may end, so the
        // routine belongs to the parent. Parent is still set here, as Hide has only begun the
        // slide.
        if (reply == InvitationReply.ACCEPT)
            Parent!.StartRoutine(AwaitSeat());
    }

    /// <summary>A reply has no answer but the seat itself. Who loses his link on the way there is not left wondering.</summary>
    private static IEnumerator<Wait> AwaitSeat()
    {
        static bool IsCut() => VNNetClient.Instance is not { IsConnectedServerAPI: true };

        // Ends with a seat, a lost link or after 30 seconds. Only a lost link brings a message;
        // running out of time with the link intact ends silently.
        yield return Wait.Until(() => VNRoomManager.Instance.IsOnAnyRoom() || IsCut(), timeOut);

        if (IsCut())
            ServerErrorHandler.ShowNotSent();
    }
}
