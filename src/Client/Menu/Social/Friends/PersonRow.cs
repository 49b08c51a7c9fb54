using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>Another player in a list: his face, whether he is here, his name and his league. What can be done follows at its end.</summary>
public abstract class PersonRow : ListRow
{
    protected PersonRow(PFUserFriendInfo info)
    {
        (this.info, Name, Padding) = (info, info.userName ?? "", new Edges(18, 16, 24, 16));
        var light = Theme.Filling(info.status == FriendLists.Here ? Theme.Good : Theme.Ready) with
        {
            Border = 5, BorderColor = Theme.Night,
        };

        Facts = new Row
        {
            Width = Length.Fill,
            Gap = Theme.Gap,
            Align = Anchor.Left,
            Children =
            {
                new Label(QMUtils.GetRankNameLocalize(info.rank)) { Style = Theme.Strong with { Size = 32, Color = Theme.Gold } },
                new RankPoints(() => info.rankPoint, 32),
                PlayerName.ClanOf(info.clanName),
            },
        };

        Line.Gap = Theme.Gap;
        Line.Add(new AvatarFrame(124)
        {
            Of = () => (info.userAvt, info.userAvtFrame, info.vip),
            Children =
            {
                new Element
                {
                    Name = info.status == FriendLists.Here ? "Online" : "Playing", Box = light, Width = 44, Height = 44,
                    At = Anchor.BottomRight, Offset = new(8, 8), Visible = info.status != FriendLists.Away, BlocksPointer = false,
                },
            },
        });
        Line.Add(new RankingIcon(info.rank, 92));
        Line.Add(new Column { Width = Length.Fill, Gap = 4, Children = { PlayerName.Of(info.userName, info.vip, 44), Facts } });
    }

    protected PFUserFriendInfo info { get; }

    /// <summary>The small line under his name. His clan comes last, and gets the room that is left.</summary>
    protected Row Facts { get; }

    protected Chip Status(string term, Color color) => new(Terms.Translate(term), color) { Name = "Status" };
}
