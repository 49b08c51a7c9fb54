/*
 * Runs a battle interface on plain fields, so that it can be looked at and pressed without a game
 * behind it. The constructor builds a deck, deals the shop from it and hands the hud delegates
 * that read the fields. Presses in the shop come back to Buy or Pay and change those fields.
 * Update has to be called with the seconds passed: it moves the clock from which Phase works out
 * its answer, and turns experience into levels.
 */
using Quellmark.Client.BattleUI;
using Quellmark.Client.Graphics.Pictures;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Wire;

namespace Quellmark.Gallery;

/// <summary>A match that exists for the eye alone: the interface around it answers, but nothing is decided.</summary>
public sealed class MadeUpMatch
{
    private const float PhaseSeconds = 30;
    private const int ExpNeeded = 32;

    private static readonly string[] names =
        ["Mirabel", "Bartholomew the Long-Winded", "Jo", "Sir Snacks", "Ottilie", "Käthe", "Nobody", "Wim"];

    private static readonly string[] kings = ["Aldwin", "Marzipanna", "Tinwald", "Saltimond", "Glacinda", "Stovius", "Quillam", "Mothilda"];

    private readonly CardView[] deck;
    private readonly CardView?[] cards = new CardView?[ShopTray.Cards];
    private readonly int[] health = [92, 87, 71, 64, 52, 40, 18, 0];
    private readonly Func<string, Framing, IPicture?> portrait;
    private readonly BattleHud hud;
    private float time;
    private int gold = 34, exp = 18, level = 7, draw;
    private bool isLocked;

    /// <param name="portrait">Gives the picture of a piece or king by its model's name.</param>
    public MadeUpMatch(Func<string, Framing, IPicture?> portrait)
    {
        // Set before the deck, because Card calls it.
        this.portrait = portrait;
        deck =
        [
            Card("Sir Pip", 1, [ERace.Human], [EClass.Knight], copies: 2),
            Card("Inkwell", 2, [ERace.Human], [EClass.Mage], copies: 1),
            Card("Madam Wisp", 3, [ERace.Human, ERace.Undead], [EClass.Warlock]),
            Card("Duchess Brine", 4, [ERace.Naga], [EClass.Mage]),
            Card("Brass Hen", 5, [ERace.Goblin], [EClass.Mech]),
            Card("Singeworth", 3, [ERace.Dragon, ERace.Human], [EClass.Knight]),
            Card("Grumbold", 1, [ERace.Orc], [EClass.Warrior], copies: 2),
            Card("Wild Card", 6, [ERace.Elf, ERace.Goblin, ERace.Human], [EClass.Mage]),
        ];
        // Needs the finished deck, from which it fills the shop's places.
        Draw();

        hud = new BattleHud(() => 7, Phase, new ShopTray(Purse, place => cards[place])
        {
            Bought = Buy,
            Rerolled = () => Pay(2, Draw),
            ExpBought = () => Pay(5, () => exp += 4),
            LockToggled = () => isLocked = !isLocked,
            ChatOpened = () => Say("Nobody is listening.", Theme.Ready),
        });

        hud.Synergies.Add(new SynergyChip(EClass.Warrior, () => new(6, 6, 2, 3)));
        hud.Synergies.Add(new SynergyChip(ERace.Human, () => new(4, 6, 2, 3)));
        hud.Synergies.Add(new SynergyChip(EClass.Mage, () => new(3, 3, 1, 2)));
        hud.Synergies.Add(new SynergyChip(ERace.Dragon, () => new(1, 3, 0, 1)));
        hud.Synergies.Add(new SynergyChip(EClass.Druid, () => new(1, 2, 0, 2)));

        // Player gets the value of i as a parameter, so its delegate keeps its own seat while the
        // loop goes on.
        for (int i = 0; i < names.Length; i++)
            hud.Players.Add(new PlayerTile(Player(i)) { Name = names[i], Pressed = ShowPlayers });
    }

    public Element Hud => hud;

    public void Update(float seconds)
    {
        time += seconds;

        // What is over the limit is kept: 18 and four purchases of 4 make 34, which becomes level
        // 8 with 2 left.
        if (exp >= ExpNeeded)
            (exp, level) = (exp - ExpNeeded, level + 1);
    }

    /// <summary>
    /// The picture is fetched once, here, while the health is read whenever the delegate is asked.
    /// The division is whole, so seats 0 and 1 get 9 and seat 7 gets 6.
    /// </summary>
    private Func<PlayerView> Player(int seat)
    {
        var picture = portrait(kings[seat], Framing.Head);
        return () => new(names[seat], health[seat], 9 - seat / 2, IsMe: seat == 1, IsOpponent: seat == 3, picture);
    }

    private void ShowPlayers()
    {
        var list = new Column { Width = Length.Fill, Gap = 12 };

        for (int i = 0; i < names.Length; i++)
            list.Add(new PlayerRow(Player(i)));

        // The dialog is a child of the dimmed backdrop, so closing destroys the backdrop and both
        // go together.
        var dim = new Backdrop(Theme.Dim);
        dim.Add(new DialogFrame("Players", list) { Closed = dim.Destroy });
        // Without a canvas nothing is shown.
        hud.Canvas?.Add(dim);
    }

    /// <summary>
    /// The rarity follows from the cost, cost 1 being the enum's value 0. The picture is asked for
    /// by the name without blanks: "Sir Pip" becomes "SirPip".
    /// </summary>
    private CardView Card(string name, int cost, ERace[] races, EClass[] jobs, int copies = 0) =>
        new(name, cost, (ItemRarity)(cost - 1), races, jobs, portrait(name.Replace(" ", ""), Framing.Whole), copies);

    private PhaseView Phase()
    {
        // The time left goes from 30 down to just above 0, so rounded up it reads 30 to 1. At 75
        // seconds, 15 are left, half the phase, and 75 / 30 cut to 2 gives BATTLE.
        float left = PhaseSeconds - time % PhaseSeconds;
        var (name, color) = ((int)(time / PhaseSeconds) % 3) switch
        {
            0 => ("PREPARE", Theme.Prepare),
            1 => ("READY", Theme.Ready),
            _ => ("BATTLE", Theme.Battle),
        };

        return new(name, color, (int)MathF.Ceiling(left), left / PhaseSeconds);
    }

    private PurseView Purse() => new(gold, 3, level, exp, ExpNeeded, 7, level, 2, 5, level >= 10, isLocked);

    private void Draw()
    {
        // The count runs on between calls, so a new draw goes on where the last one ended and
        // starts over after the deck's last card. The empty "with" makes a new object, apart from
        // the deck's own.
        for (int i = 0; i < cards.Length; i++)
            cards[i] = deck[draw++ % deck.Length] with { };
    }

    /// <summary>
    /// The place must hold a card; a bought one leaves null there until the next draw.
    /// </summary>
    private void Buy(int place) => Pay(cards[place]!.Cost, () => cards[place] = null);

    /// <summary>
    /// Runs the action only if the gold suffices, and takes the price first. Gold equal to the
    /// price is enough.
    /// </summary>
    private void Pay(int price, Action then)
    {
        if (gold < price)
        {
            Say("Not enough gold", Theme.Bad);
            return;
        }

        gold -= price;
        then();
    }

    private static void Say(string text, Color color) =>
        UIManager.Instance.AddFloatingText(text, color == Theme.Bad ? FloatingType.ERROR : FloatingType.OK);
}
