/*
 * Runs the party dialog from its opening to its end. Shown builds the whole content anew around a
 * fresh Party, Hidden closes that Party, and the Party's Ended event closes the dialog. The parts
 * built in between read the party through functions, so seats, note and buttons follow it without
 * being rebuilt. Only the cheer and the frame's close action have to be pushed to them.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>A party: its members on the podium and in their seats, and the host's button that takes them all to one table.</summary>
public sealed class PlayWithFriendPopup : UIDialog
{
    private Party? party;
    private Gathering gathering = null!;
    private InviteList invitePopup = null!;
    private bool hasCheered;

    public void OnInviteClick()
    {
        // The sheet stays shut without a party and during a search.
        if (party is { isMatchMaking: false })
            invitePopup.Open();
    }

    protected override void Shown()
    {
        Children.Clear();
        // The local variable ties the functions below to this very party, while the field moves on
        // to the next one when the dialog is shown again. Without a room as parameter, the party
        // starts from an empty packet.
        var open = party = Party.Open(Parameter as ListUserJoinedRoomDataPacket ?? new());
        open.Ended += CloseDialog;
        hasCheered = false;

        gathering = new Gathering(() => Guests(open)) { Height = 480, IsFramed = true };
        var frame = new DialogFrame(Terms.Translate("UI_MODE_PARTY"), gathering, Seats(open), Note(open), Buttons(open))
        {
            Width = 1020, Left = 1, Asks = true, Content = { Gap = 22 },
        };

        // Closed holds a plain action and not a function to ask, so it is set again and again.
        // During a search it is null, and the frame offers no way to leave.
        frame.Habits.Add(new Repeating(() => frame.Closed = open.isMatchMaking ? null : open.AskToLeave, period: 0));
        Add(frame);
        Add(invitePopup = new InviteList(open));
    }

    protected override void Hidden() => party?.Close();

    /// <summary>The host's back key gives up the search first.</summary>
    protected override void OnEscapePress()
    {
        if (party is { isMatchMaking: true })
            party.CancelSearch();
        else
            party?.AskToLeave();
    }

    protected override void Update(float seconds)
    {
        // hasCheered keeps the podium from cheering anew in each frame while startingMatch stays
        // true. Shown resets it for the next party.
        if (party is not { startingMatch: true } || hasCheered)
            return;

        hasCheered = true;
        gathering.Cheer();
    }

    /// <summary>
    /// Free places are null in Others, and OfType drops them. The player himself comes first.
    /// </summary>
    private static IEnumerable<Guest> Guests(Party party) => party.Others.OfType<UserJoinedRoomDataPacket>()
        .Select(member => new Guest(member.userId ?? "", member.avatar)).Prepend(Gathering.Me);

    private VNUIGrid Seats(Party party)
    {
        var players = new VNUIGrid { Name = "Seats", Width = Length.Fill, Columns = 4, Gap = Theme.Gap };
        var me = VNPlayersManager.PlayerMe!;
        // A snapshot taken when the dialog is shown. It carries the real id, so the crown can find
        // the player when he is the host.
        var own = new UserJoinedRoomDataPacket
        {
            userId = me.Id, nickname = me.Nickname, rank = me.Rank, avatar = me.AvatarIdEquipped, avatarFrame = me.AvatarFrameEquipped,
        };

        // Seat 0 is the player, and seat 3 reads Others[2]. Others must therefore have PartySize -
        // 1 entries, with null for a free place.
        foreach (int seat in Enumerable.Range(0, VNRoom.PartySize))
            players.Add(new FriendAvtComp(party, () => seat == 0 ? own : party.Others[seat - 1], OnInviteClick) { Name = $"Seat{seat}" });

        return players;
    }

    private static BattleNote Note(Party party) => new(party, () => party.isMatchMaking, () =>
        !party.isMeKey ? "UI_WAITING_FOR_HOST" : party.Others.Contains(null) ? "UI_PARTY_FREE_SEATS" : "UI_PARTY_FULL");

    /// <summary>
    /// A guest sees the battle button, but disabled; an idle host can press it; a searching host
    /// sees the give-up button in its place.
    /// </summary>
    private Element Buttons(Party party) => new()
    {
        Width = Length.Fill,
        Height = BattleButton.Tall,
        Align = Anchor.Center,
        Children =
        {
            new BattleButton
            {
                Enabled = () => party.isMeKey && !party.isMatchMaking, Pressed = party.BeginSearch,
                VisibleWhen = () => !(party.isMeKey && party.isMatchMaking),
            },
            new GiveUpButton(party)
            {
                Pressed = party.CancelSearch, VisibleWhen = () => party.isMeKey && party.isMatchMaking,
            },
        },
    };
}
