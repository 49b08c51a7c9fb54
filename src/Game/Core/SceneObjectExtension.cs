using Quellmark.Engine;
using Quellmark.Game.NetClient;

namespace Quellmark.Game.Core;

public static class SceneObjectExtension
{
    /// <summary>The number by which a peer knows the object; one that never got any answers with its own.</summary>
    public static int GetNetId(this SceneObject thing) => thing.Get<VNNetIdentity>()?.NetworkID ?? thing.InstanceId;

    public static void SetNetId(this SceneObject thing, int id) =>
        (thing.Get<VNNetIdentity>() ?? thing.Add<VNNetIdentity>()).ReceiveNetworkID(id);
}
