using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Client.Menu;

/// <summary>The trophy and the colour by which a tournament is known. Those of a longer table take turns.</summary>
public sealed record TournamentLook(string Trophy, Color Color)
{
    private static readonly TournamentLook[] all = [new("trophy_spoon", Theme.Calm), new("trophy_cup", Theme.Danger)];

    public static TournamentLook Of(ConfigDailyTournamentRecord config) => all[int.Abs(config.id % all.Length)];

    /// <summary>The trophy in its light, turning a little to and fro.</summary>
    public Element Show(float size)
    {
        var trophy = new LiveFigurine(Trophy);
        float time = 0;

        return new Element
        {
            Width = size,
            Height = size,
            Align = Anchor.Center,
            Children = { new Sunburst(Theme.Gold, size * 1.25f), new Picture(trophy) { Width = size, Height = size } },
            Habits = { new Repeating(() => trophy.Yaw = 20 * MathF.Sin(time += World.Current.Clock.RealDeltaTime), period: 0) },
        };
    }
}
