/*
 * Lays a downloaded picture and a group of three portraits in one frame, and shows the group
 * whenever there is no picture.
 */
using Quellmark.Client.Resources;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Game.Resources;

namespace Quellmark.Client.Menu;

/// <summary>The picture over a piece of news. Until its own has come, and for news without one, three pieces tell each other.</summary>
public sealed class NewsPicture : Element
{
    private const float Radius = 22;

    private static readonly string[] gossips = ["SirPip", "ProfHoot", "Foxglove"];

    public NewsPicture(string imgUrl)
    {
        (Width, Height, BlocksPointer) = (Length.Fill, 330, false);
        Box = new() { Color = Theme.Calm.Mix(Theme.Dusk, 0.2f), LowerColor = Theme.Secondary.Mix(Theme.Night, 0.5f), Radius = Radius };
        // The negative gap makes neighbours overlap by 50, so the three take 270 + 320 + 270 - 100
        // = 760 in width.
        var company = new Row { At = Anchor.Bottom, Gap = -50, Align = Anchor.Bottom };

        foreach (var (place, name) in gossips.Index())
        {
            // Index counts from 0, so place 1 is the one in the middle, which stands taller.
            float size = place == 1 ? 320 : 270;
            company.Add(new Picture(new Portrait(name)) { Width = size, Height = size });
        }

        var own = new Picture { Name = "Downloaded", Width = Length.Fill, Height = Length.Fill, Covers = true, Radius = Radius };
        Add(company);
        Add(own);

        // The callback may bring null; then the portraits stay.
        if (imgUrl.Length > 0)
            QMResourceManager.LoadTextureByImageUrl(imgUrl, picture => (own.Source, company.Visible) = (picture, picture is null));
    }
}
