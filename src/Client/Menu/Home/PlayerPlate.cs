/*
 * Shows the player's avatar, name, clan, league and points on a button, reading them from the
 * player model through lambdas. The constructor sets out the row and takes its middle part from
 * Names and League, while the bar gets its filling from ToNextLeague.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Core;

namespace Quellmark.Client.Menu;

/// <summary>Who the player is, and how far on the ladder.</summary>
public sealed class PlayerPlate : Button
{
    private readonly PlayerMeModel me;

    public PlayerPlate(PlayerMeModel me)
    {
        this.me = me;
        (Name, Width, Height, Padding) = ("Profile", 720, 184, new Edges(20, 18, 22, 18));
        Box = Theme.Panel with { BorderColor = Theme.BrightEdge, Border = 5 };

        Add(new Row
        {
            Width = Length.Fill,
            Gap = 22,
            Align = Anchor.Left,
            Children =
            {
                new AvatarFrame(146) { Of = () => (me.AvatarIdEquipped, me.AvatarFrameEquipped, true) },
                new Column { Width = Length.Fill, Gap = 4, Children = { Names(), League(), new Bar(ToNextLeague, Theme.Primary) } },
                new RankingIcon(() => me.Rank, 124),
            },
        });
    }

    private Row Names() => new()
    {
        Width = Length.Fill,
        Gap = 14,
        Align = Anchor.Left,
        Children =
        {
            new OutsideLabel(() => me.Nickname) { Name = "UserName", Style = Theme.Heading with { Size = 52 } },
            new OutsideLabel(() => me.ClanName) { Name = "UserClan", Style = Theme.Small, VisibleWhen = () => me.joinedClan },
        },
    };

    private Row League() => new()
    {
        Width = Length.Fill,
        Gap = 10,
        Margin = new Edges(0, 0, 0, 6),
        Align = Anchor.Left,
        Children =
        {
            new Label(() => QMUtils.GetRankNameLocalize(me.Rank))
            {
                Style = Theme.Strong with { Size = 36, Color = Theme.Gold }, Width = Length.Fill,
            },
            new RankPoints(() => me.RankPoint, 36),
        },
    };

    private float ToNextLeague()
    {
        var leagues = QMConfigManager.Tables.configLeagueMatch;
        // A league begins at the promotion point of the one below it. A missing row counts as 0,
        // so a lowest league with nothing below it begins at 0 points.
        int from = leagues.GetConfigByRank(me.Rank - 1)?.promotionPoint ?? 0, to = leagues.GetConfigByRank(me.Rank)?.promotionPoint ?? 0;
        // From 1000 to 1500, a player with 1200 points fills 200 / 500 = 0.4. Where there is no
        // higher goal, the bar is full and nothing is divided by zero. The cast comes before the
        // division, which would otherwise drop the fraction.
        return to > from ? (float)(me.RankPoint - from) / (to - from) : 1;
    }
}
