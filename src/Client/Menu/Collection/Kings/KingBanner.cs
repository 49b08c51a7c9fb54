/*
 * Shows the equipped king and follows changes by asking, not by messages: Update compares his id
 * and star with those last drawn and has LoadKingEquipped rebuild everything when either differs.
 * The gifts appear twice, as pictures in the banner and as rows in the column giftsInWords, which
 * the caller hands over and places. This class clears and fills that column, so nothing else
 * should be put into it.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>The king who sits down with the player, and what he brings. A press tells more of him.</summary>
public sealed class KingBanner : Button
{
    // In a wide window there is room for their words below him.
    private readonly Column giftsInWords;
    /// <summary>
    /// Null until the first Update, which makes that one draw the banner in any case.
    /// </summary>
    private (int King, int Star)? shown;

    public KingBanner(Column giftsInWords)
    {
        this.giftsInWords = giftsInWords;
        (Name, Width, Height, Box, Padding) = ("KingEquipped", Length.Fill, 500, Theme.Banner, new Edges(10, 0, 30, 0));
        (Clips, Pressed) = (true, OnClickKingEquipped);
    }

    private static ConfigKingRecord Equipped =>
        QMConfigManager.Tables.configKing.GetConfigOrFirst(VNPlayersManager.PlayerMe!.KingIdEquipped);

    public void OnClickKingEquipped() => new Royalty(Equipped).ShowInfo();

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        // From king 2 with star 3 to king 2 with star 4 is a change as well, because the texts of
        // the gifts depend on the star.
        var now = (Equipped.id, QMKingStarClient.FindStar(VNPlayersManager.PlayerMe!.KingStarModel, Equipped.catalogItemId));

        if (now == shown)
            return;

        // This must come before shown is set: the first drawing finds null there and stays still,
        // while later ones pop in.
        LoadKingEquipped(new Royalty(Equipped), isChange: shown is not null);
        shown = now;
    }

    private void LoadKingEquipped(Royalty king, bool isChange)
    {
        var look = ItemLook.Of(king.Record);
        var show = new ItemShow(look, 420) { Width = 470 };
        var kin = new Row { Gap = 10, Children = { Kinship.Rarity(look) } };
        var gifts = new Row { Gap = 18, Margin = new Edges(0, 10, 0, 0) };

        foreach (var race in Synergy.Of(king.Record.eRace))
            kin.Add(Kinship.Word(race));

        // The column is not among this button's children, so clearing those further down would
        // leave the rows of the former king in it.
        giftsInWords.Children.Clear();

        foreach (int gift in king.Gifts)
        {
            gifts.Add(new Image(Explanations.GiftPicture(king.Record, gift), 104));
            giftsInWords.Add(new KingGift(king, gift, king.Star));
        }

        var words = new Column
        {
            Width = Length.Fill,
            Gap = 14,
            Children =
            {
                new Chip(Terms.Translate("UI_EQUIPED"), Theme.Confirm, Signs.Done) { Height = 64 },
                new Label(look.Title) { Name = "KingName", Style = Theme.Title },
                new StarRow(() => king.Star, 56, king.Record.maxStar),
                kin,
                gifts,
            },
        };

        Children.Clear();
        Add(new Row { Width = Length.Fill, Align = Anchor.Left, Children = { show, words } });
        Add(new Pictogram(Signs.Next) { Style = Theme.Heading, Color = Theme.Faint, At = Anchor.Right });

        if (isChange)
            show.PopIn();
    }
}
