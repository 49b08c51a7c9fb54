/*
 * Runs fights between two drawn armies in one FightScene, which stays while the fights change.
 * Begin draws both armies and points the plates at the new fight; Next ends the old one first,
 * whether called by a button, a key or Update some time after the result. Stars and the kind of
 * army are read only while drawing, so changing them starts a new fight, whereas the speed is
 * applied on every update.
 */
using Quellmark.Client.BattleUI;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using Quellmark.Sparring;

namespace Quellmark.Gallery;

/// <summary>
/// One fight after the other between armies from the box. The buttons and keys change what is drawn, so that every
/// piece, skill and synergy can be looked at. "fight/Potlid,Clatter" has these pieces in the first army each time.
/// </summary>
public sealed class FightPage : Page
{
    private const int ArmySize = 8;
    private const int KingLevel = 9;
    private const float UntilNext = 4;

    private static readonly float[] speeds = [0, 0.25f, 1, 2, 4];
    /// <summary>
    /// The index is the star count asked for; 0 leaves each piece the star that was drawn.
    /// </summary>
    private static readonly string[] starsAsked = ["Mixed", "1 star", "2 stars", "3 stars"];

    private readonly FightScene scene;
    private readonly ArmyPlate friends = new(GameTag.Player), enemies = new(GameTag.Enemy);
    /// <summary>
    /// Unit ids for the first army, in the order in which the address names them.
    /// </summary>
    private readonly int[] wanted;
    private Fight fight;
    private int speed = 2;
    private int stars;
    private bool isByTeam = true;
    /// <summary>
    /// The world's time at which the result was first seen; null until then.
    /// </summary>
    private double? endedAt;

    public FightPage(Browser browser, World world) : base(world)
    {
        scene = new FightScene(world);
        // Names that Find doesn't know come back as null, and OfType drops them.
        wanted = [.. browser.Subject.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Find).OfType<int>()];
        fight = Begin();

        // Goes in first because it belongs below everything else.
        Layer.Add(scene.Overhead);
        Layer.Add(new BackButton(browser) { Margin = new Edges(28, 38) });
        Layer.Add(new Column
        {
            At = Anchor.Top,
            Margin = new Edges(0, 24, 0, 0),
            Gap = 20,
            Align = Anchor.Top,
            Children = { new PhaseBanner(Phase), enemies },
        });
        Layer.Add(new Column
        {
            At = Anchor.Bottom,
            Width = Canvas.PortraitWidth,
            Padding = 28,
            Gap = 24,
            Align = Anchor.Top,
            Children = { friends, Controls() },
        });
    }

    public override bool Handle(in InputEvent input)
    {
        if (input.Kind != InputKind.KeyDown)
            return scene.Handle(input);

        switch ((char)input.Code)
        {
            case ' ':
                Next();
                return true;

            case 'S':
                ChangeStars();
                return true;

            case 'T':
                ChangeArmies();
                return true;

            case '+' or '=':
                // The keys stop at the slowest and fastest speed, while the button wraps around
                // from 4 to 0.
                speed = Math.Min(speed + 1, speeds.Length - 1);
                return true;

            case '-':
                speed = Math.Max(speed - 1, 0);
                return true;

            default:
                return false;
        }
    }

    public override void Update(float seconds)
    {
        World.Clock.TimeScale = speeds[speed];

        if (fight.Result != BattleResult.NONE)
        {
            // Keeps the first time it sets. A fight seen to end at 20 gives way to the next once
            // the clock is past 24.
            endedAt ??= World.Clock.Time;

            if (World.Clock.Time > endedAt + UntilNext)
                Next();
        }
    }

    private void Next()
    {
        // Left standing, the old time would make Update skip the next fight as soon as it had a
        // result.
        endedAt = null;
        fight.End();
        fight = Begin();
    }

    private void ChangeSpeed() => speed = (speed + 1) % speeds.Length;

    private void ChangeStars()
    {
        stars = (stars + 1) % starsAsked.Length;
        Next();
    }

    private void ChangeArmies()
    {
        isByTeam = !isByTeam;
        Next();
    }

    private int? Find(string name)
    {
        // Compares with the name of the model, not of the unit, and ignores case.
        var unit = QMConfigManager.Tables.configUnitData.Records.FirstOrDefault(
            unit => SpriteBook.ModelOf(unit.name).Equals(name, StringComparison.OrdinalIgnoreCase));

        if (unit is null)
            World.Log.Warning($"There is no piece {name}.");

        return unit?.id;
    }

    private Fight Begin()
    {
        // Only the player's army gets the wanted pieces. The fight is returned, not stored, so
        // that the constructor can set the field too.
        var begun = scene.Begin(Draw(wanted), Draw([]), KingLevel);
        friends.Show(begun);
        enemies.Show(begun);
        return begun;
    }

    private List<PiecesInfo> Draw(IReadOnlyList<int> first)
    {
        var drawn = isByTeam ? Army.DrawTeam(World.Random, ArmySize) : Army.Draw(World.Random, ArmySize);
        // Wanted pieces come first and push out the last ones drawn: with two wanted, ids 7 and 8
        // of the draw fall away. More than eight wanted are cut to eight.
        var ids = first.Concat(drawn.Select(piece => piece.id)).Take(ArmySize);
        // Zip pairs by position, so a wanted piece takes the star of the drawn piece in its
        // position, unless a star count is asked for. It also ends with the shorter list, so the
        // army is never larger than the draw.
        return Army.Place([.. ids.Zip(drawn, (id, piece) => (id, stars > 0 ? stars : piece.star))], World.Random);
    }

    private PhaseView Phase()
    {
        float longest = QMConfigManager.Tables.configGamePhases.GetConfigById(0)!.timeBattle;
        // Kept at 0 when a fight runs longer than the configured time, so that neither the number
        // nor the bar goes negative.
        float left = Math.Max(0, longest - fight.Seconds);

        // The shown seconds are cut, not rounded: 12.9 reads 12. A result that is neither open,
        // won nor lost counts as a draw.
        return fight.Result switch
        {
            BattleResult.NONE => new(World.Terms.Translate("UI_BATTLE"), Theme.Battle, (int)left, left / longest),
            BattleResult.WIN => new("Victory", Theme.Good, 0, 0),
            BattleResult.LOSE => new("Defeat", Theme.Bad, 0, 0),
            _ => new("Draw", Theme.Ready, 0, 0),
        };
    }

    private Row Controls()
    {
        // The captions are functions, so they follow the fields without the row being rebuilt.
        return new Row
        {
            Width = Length.Fill,
            Gap = 16,
            Children =
            {
                Control(Speed, Theme.Calm, Signs.Faster, ChangeSpeed),
                Control(() => starsAsked[stars], Theme.Primary, Signs.Star, ChangeStars),
                Control(() => isByTeam ? "Teams" : "Crowds", Theme.Secondary, Signs.People, ChangeArmies),
                Control(() => "Next", Theme.Confirm, Signs.Next, Next),
            },
        };

        Words Speed() => speed == 0 ? "Paused" : $"{speeds[speed]} x";
    }
}
