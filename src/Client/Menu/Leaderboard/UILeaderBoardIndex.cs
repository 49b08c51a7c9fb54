using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>One player of a ranking: his place, face, name, league and points.</summary>
public sealed class UILeaderBoardIndex : ListRow
{
    private const int LastPlaceShown = 999;

    /// <summary>A press shows his card.</summary>
    public UILeaderBoardIndex(PFLeaderboardInfo entry) : this(() => entry, () => entry.idxRank)
    {
        (Name, IsMarked) = ($"Place{entry.idxRank + 1}", entry.playFabId == VNPlayersManager.PlayerMe?.Id);
        Pressed = OnClickedUI(entry);
    }

    private UILeaderBoardIndex(Func<PFLeaderboardInfo> entry, Func<int?> position) : base(
        new Label(() => position() + 1 is >= 0 and <= LastPlaceShown and var place ? (Words)$"{place}" : "__")
        {
            Name = "Index", Style = Theme.Number, Width = 84, TextAlign = 0.5f,
        },
        new AvatarFrame(108) { Of = () => (entry().avatarId, entry().avatarFrame, false) },
        Caption(
            new OutsideLabel(() => entry().displayName) { Name = "Nickname" },
            new OutsideLabel(() => entry().clanName) { VisibleWhen = () => entry().clanName.Length > 0 }),
        new RankingIcon(() => entry().rank),
        new RankPoints(() => entry().statValue, 42) { Width = 190 })
    {
    }

    /// <summary>What a press on an entry does; nothing for one that names nobody.</summary>
    public static Action? OnClickedUI(PFLeaderboardInfo entry) =>
        entry.playFabId.Length > 0 ? () => ProfilePopup.Visit(entry.playFabId) : null;

    /// <summary>The player's own line, from what his client knows of him. It is no button.</summary>
    /// <param name="position">From 0; none while it is not known.</param>
    public static UILeaderBoardIndex ItsMe(Func<int?> position)
    {
        var own = new PFLeaderboardInfo();
        return new(Now, position) { Name = "ItsMe", IsMarked = true, Margin = new Edges(10, 0, 10, 6) };

        PFLeaderboardInfo Now()
        {
            if (VNPlayersManager.PlayerMe is { } me)
            {
                (own.displayName, own.clanName, own.rank, own.statValue) = (me.Nickname, me.clanName, me.Rank, me.RankPoint);
                (own.avatarId, own.avatarFrame) = (me.AvatarIdEquipped, me.AvatarFrameEquipped);
            }

            return own;
        }
    }
}
