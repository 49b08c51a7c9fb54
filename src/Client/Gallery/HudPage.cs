/*
 * Runs a pretend battle interface on a handful of local fields. The elements get functions instead
 * of values, so they read the present gold, cards and phase whenever they ask. Presses on the tray
 * go the other way: what costs gold passes through Pay, which changes the fields. Update moves the
 * clock, from which Phase works out everything it shows, and turns full experience into a level.
 */
using Quellmark.Client.BattleUI;
using Quellmark.Client.Graphics.Interface;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Gallery;

/// <summary>The pieces of the battle interface with made-up values: everything answers, nothing is decided.</summary>
public sealed class HudPage : InterfacePage
{
    private const float PhaseSeconds = 30;

    private static readonly CardView[] deck =
    [
        new("Sir Pip", 1, ItemRarity.Common, [ERace.Human], [EClass.Knight], null, Copies: 2),
        new("Inkwell", 2, ItemRarity.Rare, [ERace.Human], [EClass.Mage], null, Copies: 1),
        new("Madam Wisp", 3, ItemRarity.Epic, [ERace.Human, ERace.Undead], [EClass.Warlock], null),
        new("Duchess Brine", 4, ItemRarity.Legendary, [ERace.Naga], [EClass.Mage], null),
        new("Brass Hen", 5, ItemRarity.Immortal, [ERace.Goblin], [EClass.Mech], null),
        new("Singeworth", 3, ItemRarity.Epic, [ERace.Dragon, ERace.Human], [EClass.Knight], null),
        new("Grumbold", 1, ItemRarity.Common, [ERace.Orc], [EClass.Warrior], null, Copies: 2),
        new("Wild Card", 6, ItemRarity.Ultimate, [ERace.Elf, ERace.Goblin, ERace.Human], [EClass.Mage], null),
    ];

    /// <summary>
    /// The index is the seat, shared with health; both need the same length, because the loop over
    /// names reads health too.
    /// </summary>
    private static readonly string[] names = ["Mirabel", "Bartholomew the Long-Winded", "Jo", "Sir Snacks", "Ottilie", "Käthe", "Nobody", "Wim"];

    private readonly int[] health = [92, 87, 71, 64, 52, 40, 18, 0];
    /// <summary>
    /// Null marks a place whose card has been bought.
    /// </summary>
    private readonly CardView?[] cards = new CardView?[ShopTray.Cards];
    private float time;
    /// <summary>
    /// draw counts all cards dealt so far and is not reset, so a reroll goes on through the deck.
    /// </summary>
    private int gold = 34, exp = 18, level = 7, draw;
    private bool isLocked;

    public HudPage(GameClient client, World world) : base(client, world)
    {
        // Fills the places before the tray can ask for them.
        Draw();

        var synergies = new Column
        {
            Gap = 14,
            Children =
            {
                new SynergyChip(EClass.Warrior, () => new(6, 6, 2, 3)),
                new SynergyChip(ERace.Human, () => new(4, 6, 2, 3)),
                new SynergyChip(EClass.Mage, () => new(3, 3, 1, 2)),
                new SynergyChip(ERace.Dragon, () => new(1, 3, 0, 1)),
                new SynergyChip(EClass.Druid, () => new(1, 2, 0, 2)),
            },
        };

        var players = new Column { Gap = 12, At = Anchor.TopRight, Margin = new Edges(0, 170, 0, 0) };

        for (int i = 0; i < names.Length; i++)
        {
            // The lambda needs its own copy: a for loop has a single i, which would be 8 for all
            // rows once they are read, beyond the end of names.
            int seat = i;
            // Whole-number division gives two seats the same value: 9, 9, 8, 8, 7, 7, 6, 6.
            players.Add(new PlayerRow(() => new(names[seat], health[seat], 9 - seat / 2, IsMe: seat == 1, IsOpponent: seat == 3, null)));
        }

        Canvas.Add(new Element { Width = Length.Fill, Height = Length.Fill, Box = new BoxStyle { Color = 0x6E9A5E, LowerColor = 0x8A6A48 } });
        Canvas.Add(new Element
        {
            Width = Canvas.PortraitWidth,
            Height = Length.Fill,
            At = Anchor.Top,
            Children =
            {
                new Element { Margin = new Edges(24, 170, 0, 0), Children = { synergies } },
                players,
                new Row
                {
                    Height = 84,
                    Margin = new Edges(24, 26),
                    Box = Theme.Pill with { Border = 4, Shadow = 10 },
                    Padding = new Edges(22, 0, 28, 0),
                    Gap = 12,
                    Align = Anchor.Center,
                    Children = { new Pictogram(Signs.Crown) { Style = Theme.Strong with { Size = 42 }, Color = Theme.Gold }, new Label("Round 7") { Style = Theme.Strong } },
                },
                new PhaseBanner(Phase) { At = Anchor.Top, Margin = new Edges(0, 20, 0, 0), Offset = new(-14, 0) },
                new SignButton(Signs.Settings, Theme.Quiet, 96) { Name = "Settings", At = Anchor.TopRight, Margin = new Edges(0, 22, 24, 0) },
                new ShopTray(Purse, place => cards[place])
                {
                    Bought = Buy,
                    Rerolled = () => Pay(2, Draw),
                    ExpBought = () => Pay(5, () => exp += 4),
                    LockToggled = () => isLocked = !isLocked,
                    ChatOpened = () => Canvas.Add(new Toast("Nobody is listening.", Theme.Ready)),
                },
            },
        });
    }

    public override void Update(float seconds)
    {
        time += seconds;

        // What is left over counts towards the next level: 34 becomes 2 and one level more. The 32
        // must agree with the one in Purse.
        if (exp >= 32)
            (exp, level) = (exp - 32, level + 1);

        base.Update(seconds);
    }

    private PhaseView Phase()
    {
        // Runs from 30 down to just above 0, so the rounded-up seconds show 30 to 1. At a time of
        // 75, 15 seconds are left, the phase is BATTLE and the share is 0.5.
        float left = PhaseSeconds - time % PhaseSeconds;
        var (name, color) = ((int)(time / PhaseSeconds) % 3) switch
        {
            0 => ("PREPARE", Theme.Prepare),
            1 => ("READY", Theme.Ready),
            _ => ("BATTLE", Theme.Battle),
        };

        return new(name, color, (int)MathF.Ceiling(left), left / PhaseSeconds);
    }

    private PurseView Purse() => new(gold, 3, level, exp, 32, 7, level, 2, 5, level >= 10, isLocked);

    private void Draw()
    {
        // Refills bought places as well. With five places, the first deal would take entries 0 to
        // 4 and the second 5, 6, 7, 0 and 1. The empty "with" makes a new object each time, equal
        // to the deck's entry but not the same one.
        for (int i = 0; i < cards.Length; i++)
            cards[i] = deck[draw++ % deck.Length] with { };
    }

    /// <summary>
    /// The place must still hold a card, as its cost is read before anything is checked.
    /// </summary>
    private void Buy(int place) => Pay(cards[place]!.Cost, () => cards[place] = null);

    /// <summary>
    /// Checks before it takes, so a refused purchase changes nothing but the toast, and gold cannot
    /// fall below zero. Having exactly the price is enough.
    /// </summary>
    private void Pay(int price, Action then)
    {
        if (gold < price)
        {
            Canvas.Add(new Toast("Not enough gold", Theme.Bad));
            return;
        }

        gold -= price;
        then();
    }
}
