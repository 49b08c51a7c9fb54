using Quellmark.Client.UI.Elements;
using Quellmark.Game.Core;

namespace Quellmark.Client.Menu;

/// <summary>Seconds as a text, "--" when there are none. It is only written anew when the number has changed.</summary>
public sealed class Duration(Func<int> seconds)
{
    private (int Seconds, string Text) known = (0, "--");

    public string Text
    {
        get
        {
            if (Math.Max(seconds(), 0) is var now && now != known.Seconds)
                known = (now, now > 0 ? Utils.GetStringTimeByTotalSeconds(now) : "--");

            return known.Text;
        }
    }
}
