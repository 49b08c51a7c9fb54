using System.Numerics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Engine;

namespace Quellmark.Client;

/// <summary>A page that shows its world's stage behind the interface. What stands on it moves with the time of the game.</summary>
public abstract class StagePage(GameClient client, World world) : InterfacePage(client, world)
{
    protected Stage Stage { get; } = world.Get<Stage>();

    public override void Update(float seconds)
    {
        Stage.Update(World.Clock.DeltaTime);
        base.Update(seconds);
    }

    public override void Dispose()
    {
        Stage.Dispose();
        base.Dispose();
    }

    protected override void DrawScene(Vector2 size) => Stage.Draw(Client.Renderer, size);
}
