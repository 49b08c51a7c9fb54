/*
 * Checks delivery on the world's message bus: inside Post itself when no delay is given, otherwise
 * during a later world step. Listeners write what they hear into a shared list, whose order is the
 * evidence. Stepping the world is what lets delayed messages and late listeners through. The two
 * ways of delivery also differ in where a listener's exception ends up.
 */
namespace Quellmark.Engine.Tests;

public sealed class MessageBusTests
{
    private static readonly MessageType<NoData> knock = new("Knock"), door = new("Door");
    private static readonly MessageType<string> letter = new("Letter");

    private readonly World world = new();
    private readonly List<string> heard = [];

    private MessageBus Bus => world.Bus;

    [Fact]
    public void Without_delay_a_message_is_a_nested_call()
    {
        Bus.ListenNow(knock, _ =>
        {
            heard.Add("outer begins");
            Bus.Post(this, door);
            heard.Add("outer ends");
        });
        Bus.ListenNow(door, _ => heard.Add("inner"));

        Bus.Post(this, knock);

        Assert.Equal(["outer begins", "inner", "outer ends"], heard);
    }

    [Fact]
    public void A_filter_hears_only_its_own_recipient_and_a_listener_without_one_hears_all()
    {
        var listeners = new BusListeners(Bus);
        listeners.Add(letter, (text, message) => heard.Add($"all:{message.Recipient}:{text}"));
        listeners.Add(letter, (text, message) => heard.Add($"bot:{message.Recipient}:{text}"), filter: "Bot");

        Bus.Post(this, letter, "a");
        Bus.Post(this, letter, "b", recipient: "BOT");
        Bus.Post(this, letter, "c", recipient: "7");

        // Message a names no recipient, so the filtered listener stays silent. BOT reaches the
        // filter Bot because case does not count, and 7 does not match it.
        Assert.Equal(["all::a", "all:BOT:b", "bot:BOT:b", "all:7:c"], heard);
    }

    [Fact]
    public void Listeners_come_with_the_next_update_and_go_at_once()
    {
        var listeners = new BusListeners(Bus);
        listeners.AddLater(knock, _ => heard.Add("first"));
        Bus.Post(this, knock);
        Assert.Empty(heard);

        world.Step(0.1f);
        Bus.Post(this, knock);
        listeners.Clear();
        Bus.Post(this, knock);
        Assert.Equal(["first"], heard);

        listeners.AddLater(knock, _ => heard.Add("second"));
        world.Step(0.1f);
        Bus.Post(this, knock);
        Assert.Equal(["first", "second"], heard);

        // Clear also drops a listener that still waits for the next step, so the step that follows
        // must add nothing.
        listeners.AddLater(knock, _ => heard.Add("never mind"));
        listeners.Clear();
        world.Step(0.1f);
        Bus.Post(this, knock);
        Assert.Equal(2, heard.Count);
        Assert.Equal(0, Bus.ListenerCount);
    }

    [Fact]
    public void Waiting_messages_come_in_order_and_one_failure_stops_none_of_them()
    {
        Bus.ListenNow(letter, heard.Add);
        Bus.ListenNow(knock, _ => throw new InvalidOperationException("broken on purpose"));

        // Steps of 0.1 pass 0.25 in the third, at 0.3. The failing knock is queued ahead of
        // "next", so its exception has to be caught per message for "next" to arrive in the first
        // step.
        Bus.Post(this, letter, "later", delay: 0.25f);
        Bus.Post(this, knock, delay: MessageBus.NextUpdate);
        Bus.Post(this, letter, "next", delay: MessageBus.NextUpdate);

        world.Step(0.1f);
        Assert.Equal(["next"], heard);
        world.Step(0.1f);
        world.Step(0.1f);
        Assert.Equal(["next", "later"], heard);
        Assert.Equal(1, world.Log.Errors);

        // A message without delay is different: the poster relies on it and must learn of the failure.
        Assert.Throws<InvalidOperationException>(() => Bus.Post(this, knock));
    }
}
