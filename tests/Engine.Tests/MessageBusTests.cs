namespace Quellmark.Engine.Tests;

public sealed class MessageBusTests
{
    private readonly World world = new();
    private readonly List<string> heard = [];

    private MessageBus Bus => world.Bus;

    [Fact]
    public void Without_delay_a_message_is_a_nested_call()
    {
        Bus.ListenNow("outer", _ =>
        {
            heard.Add("outer begins");
            Bus.Post(this, "inner");
            heard.Add("outer ends");
        });
        Bus.ListenNow("inner", _ => heard.Add("inner"));

        Bus.Post(this, "outer");

        Assert.Equal(["outer begins", "inner", "outer ends"], heard);
    }

    [Fact]
    public void A_filter_hears_only_its_own_recipient_and_a_listener_without_one_hears_all()
    {
        Bus.ListenNow("m", message => heard.Add($"all:{message.Recipient}"));
        Bus.ListenNow("m", message => heard.Add($"bot:{message.Recipient}"), filter: "Bot");

        Bus.Post(this, "m");
        Bus.Post(this, "m", recipient: "BOT");
        Bus.Post(this, "m", recipient: "7");

        Assert.Equal(["all:", "all:BOT", "bot:BOT", "all:7"], heard);
    }

    [Fact]
    public void Listeners_come_and_go_with_the_next_update_and_removals_go_first()
    {
        Action<Message> first = _ => heard.Add("first");
        Bus.Listen("m", first);
        Bus.Post(this, "m");
        Assert.Empty(heard);

        world.Step(0.1f);
        Bus.Remove("m", first);
        Bus.Listen("m", first); // gone and back again: still there after the update
        Bus.Post(this, "m");
        world.Step(0.1f);
        Bus.Post(this, "m");
        Assert.Equal(["first", "first"], heard);

        Action<Message> neverMind = _ => heard.Add("never mind");
        Bus.Listen("m", neverMind);
        Bus.Remove("m", neverMind);
        Bus.Remove("m", first);
        world.Step(0.1f);
        Bus.Post(this, "m");
        Assert.Equal(2, heard.Count);
        Assert.Equal(0, Bus.ListenerCount);
    }

    [Fact]
    public void Waiting_messages_come_in_order_and_one_failure_stops_none_of_them()
    {
        Bus.ListenNow("m", message => heard.Add((string)message.Data!));
        Bus.ListenNow("bad", _ => throw new InvalidOperationException("broken on purpose"));

        Bus.Post(this, "m", data: "later", delay: 0.25f);
        Bus.Post(this, "bad", delay: MessageBus.NextUpdate);
        Bus.Post(this, "m", data: "next", delay: MessageBus.NextUpdate);

        world.Step(0.1f);
        Assert.Equal(["next"], heard);
        world.Step(0.1f);
        world.Step(0.1f);
        Assert.Equal(["next", "later"], heard);
        Assert.Equal(1, world.Log.Errors);

        // A message without delay is different: the poster relies on it and must learn of the failure.
        Assert.Throws<InvalidOperationException>(() => Bus.Post(this, "bad"));
    }
}
