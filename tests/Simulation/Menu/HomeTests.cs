using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;

namespace Quellmark.Simulations;

public sealed class HomeTests
{
    [Fact]
    public void Crowns_open_the_crown_chest() => new Errand(_ => { }, "CrownChest")
    {
        Costs = PFConstants.CROWN,
        Given = account => account.TryPay(PFConstants.CROWN, account.Holds(PFConstants.CROWN) - ConfigGlobalSetting.crownPriceOpenChest),
        Then = (_, account) => Assert.Equal(0, account.Holds(PFConstants.CROWN)),
    }.Run();

    [Fact]
    public void Play_leads_to_a_match_and_a_search_can_be_given_up()
    {
        using var evening = new Evening(seed: 1);
        var (ada, _) = (evening.Join("Ada"), evening.Join("Bo"));

        ada.Press("Play");
        ada.Press("Match");
        ada.WaitUntil(() => ada.Reads("waiting 00:02"), "two seconds on the clock");
        Assert.False(ada.Sees("Tabs"));
        ada.Back();
        ada.Wait(15);
        Assert.Equal(SceneName.Menu, ada.World.Scenes.Active);

        ada.Press("Play");
        ada.Press("Match");
        ada.WaitForScene(SceneName.Battle);
        Assert.Empty(evening.Errors);
    }
}
