using Quellmark.Engine;

namespace Quellmark.Game.Account;

public static class OutsideServices
{
    /// <summary>Gives a client its bridges, which stay through all scenes. The services behind them are installed before.</summary>
    public static void Bridge(World world)
    {
        var home = new SceneObject(world, nameof(OutsideServices)) { SurvivesSceneChange = true };

        home.Add<VNFirebaseAPI>();
        home.Add<VNAppsFlyerAPI>();
        home.Add<VNFacebookAPI>();
        home.Add<VNIronSourceAPI>();
        home.Add<VideoAdsManager>();
    }
}
