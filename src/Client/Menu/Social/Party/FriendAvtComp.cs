/*
 * Shows one party seat as a button that switches between an empty place and the member's card. The
 * seat keeps no party state of its own: Update asks the member function again and rebuilds the
 * card when the answer differs from the last one shown. Invites decides both what the empty place
 * looks like and whether OnPress lets a touch through, so the sign and the press agree.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>One seat of a party: who sits there, or a free place, on which the host presses to invite somebody.</summary>
public sealed class FriendAvtComp : Button
{
    private const float Face = 150;

    private readonly Party party;
    private readonly Func<UserJoinedRoomDataPacket?> member;
    private readonly Element content = new Layer("content"), empty;
    private UserJoinedRoomDataPacket? shown;

    public FriendAvtComp(Party party, Func<UserJoinedRoomDataPacket?> member, Action invite)
    {
        (this.party, this.member, Pressed) = (party, member, invite);
        (Width, Height, Box) = (Length.Fill, 270, Theme.Well with { Radius = 34 });

        Add(empty = new Column
        {
            Name = "empty",
            Gap = 14,
            Align = Anchor.Center,
            Children =
            {
                new Pictogram(Signs.AddFriend)
                {
                    Name = "plus", Style = Theme.Title with { Size = 76, Outline = 3 }, VisibleWhen = () => Invites,
                },
                new Label(Terms.Translate("UI_INVITE")) { Style = Theme.Small with { Size = 32 }, VisibleWhen = () => Invites },
                new Pictogram(Signs.King)
                {
                    Name = "null", Style = Theme.Text with { Size = 84 }, Alpha = 0.15f, VisibleWhen = () => !Invites,
                },
            },
        });
        Add(content);
    }

    public string userId => shown?.userId ?? "";

    public bool isFree => shown is null;

    /// <summary>
    /// Holds for an empty seat that the host sees while no search runs. Otherwise an empty seat
    /// shows the faint king instead of the plus, and takes no press.
    /// </summary>
    private bool Invites => member() is null && party.isMeKey && !party.isMatchMaking;

    protected internal override bool OnPress(Touch touch) => Invites && base.OnPress(touch);

    /// <summary>
    /// The neighbour at Depth - 1 is looked up only while Invites holds. The first seat of the grid
    /// has no neighbour there, but PlayWithFriendPopup fills it with the player himself, so its
    /// test already ends at !Invites.
    /// </summary>
    protected override void Update(float seconds)
    {
        base.Update(seconds);

        // One seat asks aloud; seven would outshine the button that begins the match.
        empty.Alpha = !Invites || IsHovered || Parent!.Children[Depth - 1] is FriendAvtComp { isFree: false } ? 1 : 0.4f;

        // A seat that has been free from the start also returns here, as shown begins as null; the
        // constructor has already put up the empty place.
        if (member() is var now && now == shown)
            return;

        (shown, empty.Visible) = (now, now is null);
        content.Children.Clear();

        if (now is null)
            return;

        content.Add(Seated(now));
        content.PopIn();
    }

    /// <summary>
    /// Nickname and rank go into the card once, when it is built. The crown compares with
    /// party.hostId whenever it is asked, so it can pass to another member without a rebuild.
    /// </summary>
    private Column Seated(UserJoinedRoomDataPacket player) => new()
    {
        Width = Length.Fill,
        Height = Length.Fill,
        Box = Theme.Banner with { Radius = 34, Shadow = 8 },
        Padding = new Edges(10, 18, 10, 8),
        Gap = 4,
        Align = Anchor.Top,
        Children =
        {
            new AvatarFrame(Face)
            {
                Of = () => (player.avatar, player.avatarFrame, false),
                Margin = new Edges(0, 0, 0, 6),
                Children =
                {
                    new RankingIcon(player.rank, 70) { At = Anchor.BottomRight, Offset = new(24, 10) },
                    new Image("ico_crown", 112)
                    {
                        Name = "keyIcon", Offset = new(-46, -58), Rotation = -24, VisibleWhen = () => player.userId == party.hostId,
                    },
                },
            },
            PlayerName.Of(player.nickname, isVip: false, 34),
            new Label(Terms.Translate("UI_READY")) { Style = Theme.Small, Color = Theme.Good },
        },
    };
}
