using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Core;

/// <summary>The keys of this installation, beside the other names of the network.</summary>
public static class InstallationKeys
{
    extension(QMNetConst)
    {
        public static string KEY_CONNECTION => World.Current.Get<Deployment>().KEY_CONNECTION;

        public static string KEY_SERVER_BATTLE => World.Current.Get<Deployment>().KEY_SERVER_BATTLE;
    }
}
