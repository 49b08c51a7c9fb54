using Quellmark.Client.Audio;
using Quellmark.Engine;

namespace Quellmark.Client.UI;

/// <summary>What a client's world has to be seen and heard with.</summary>
public static class Senses
{
    extension(World world)
    {
        public Display Display => world.Find<Display>() ?? throw new InvalidOperationException($"The world {world} is no client.");

        public SfxManager Sounds => world.Get<SfxManager>();
    }
}
