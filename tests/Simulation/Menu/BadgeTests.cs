using Quellmark.Game.Account;
using Quellmark.Game.Core;

namespace Quellmark.Simulations;

public sealed class BadgeTests : IDisposable
{
    private readonly Evening evening = new(seed: 3);

    public void Dispose() => evening.Dispose();

    [Fact]
    public void News_count_until_they_are_read_and_for_each_player_by_himself()
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));
        Assert.Equal("2", ada.TextOf("Mail/Badge")); // the welcome gift and the welcome page

        ada.Press("Mail");
        Assert.Equal("1", ada.TextOf("PopupMail/News/Badge"));
        ada.Press("PopupMail/News");
        ada.Press("welcome");
        ada = evening.Return(ada);

        Assert.Equal(("1", "2"), (ada.TextOf("Mail/Badge"), bob.TextOf("Mail/Badge")));
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void What_waits_in_other_rooms_has_its_mark_at_home()
    {
        evening.SetHour(9);
        var ada = evening.Join("Ada");
        Assert.False(ada.Sees("Tabs/Social/Badge") || ada.Sees("Tabs/Events/Badge"));

        evening.Services.Running.Friends.TryAsk(evening.Services.Running.Enrol("Bob"), ada.Id);
        ada = evening.Return(ada);
        ada.WaitFor("Tabs/Social/Badge");
        ada = evening.JoinRich("Cleo");
        Assert.Equal("1", ada.TextOf("Tabs/Events/Badge"));
    }

    [Fact]
    public void An_offer_marks_the_shop_until_he_has_been_there_and_the_next_one_marks_it_again()
    {
        var ada = evening.Join("Ada");
        Assert.False(ada.Sees("Tabs/Shop/Badge"));

        foreach (int tier in (int[])[1, 2])
        {
            string end = Utils.TimeText(evening.Services.Running.Now.AddDays(1));
            evening.Services.Change(ada.Id, account => account.Common.tierPack = [new PFUserTierPack { tier = tier, t = end }]);
            ada = evening.Return(ada);
            Assert.Equal("1", ada.TextOf("Tabs/Shop/Badge"));

            ada.Press("Tabs/Shop");
            ada = evening.Return(ada);
            Assert.False(ada.Sees("Tabs/Shop/Badge"));
        }
    }
}
