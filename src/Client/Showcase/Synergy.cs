using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Showcase;

/// <summary>How many steps a synergy has, and how many of them are reached.</summary>
public readonly record struct BuffLevelData(int level, int max);

/// <summary>A race or a class, as the screen shows and explains either.</summary>
public readonly record struct Synergy
{
    private readonly ERace race;
    private readonly EClass job;

    public Synergy(ERace race) => this.race = race;

    public Synergy(EClass job) => this.job = job;

    public bool IsRace => race != ERace.None;

    /// <inheritdoc cref="SynergySteps.SilencesGods"/>
    public bool SilencesGods => SynergySteps.SilencesGods(race);

    public string Id => IsRace ? race.ToString() : job.ToString();

    public string Sprite => $"ico_{Kind}_{Id}";

    public char Sign => IsRace ? Signs.Of(race) : Signs.Of(job);

    public Color Color => IsRace ? Theme.Of(race) : Theme.Of(job);

    public string Title => World.Current.Terms.Translate($"ChessName/UI_{Term}");

    /// <summary>What it gives, with the values of all its steps.</summary>
    public string Text => World.Current.Terms.Translate($"BuffDescription/UI_BUFF_{Term}");

    public IReadOnlyList<int> Steps => IsRace ? SynergySteps.Of(race) : SynergySteps.Of(job);

    private string Kind => IsRace ? "Race" : "Class";

    private string Term => $"{Kind}_{Id}".ToUpperInvariant();

    /// <summary>The races of a unit, then its classes.</summary>
    public static IEnumerable<Synergy> Of(CharacterData unit) => Of(unit.Races, unit.Classes);

    public static IEnumerable<Synergy> Of(ERace races, EClass classes = EClass.None) =>
    [
        .. races.SplitFlagEnumToList().Select(race => new Synergy(race)),
        .. classes.SplitFlagEnumToList().Select(job => new Synergy(job)),
    ];

    /// <summary>
    /// What it gives at which count, with the values lit that these different pieces have reached, and who else belongs to it.
    /// </summary>
    public Tooltip Explain(IReadOnlyList<CharacterData> pieces)
    {
        var terms = World.Current.Terms;
        var steps = Steps;
        int reached = steps.Count(step => step <= pieces.Count);
        return new Tooltip(Title, Explanations.Light(Text, reached))
        {
            Members =
            [
                .. pieces.Concat(Kin().ExceptBy(pieces.Select(piece => piece.Id), unit => unit.Id))
                    .Select((unit, i) => new Tooltip.Member(Explanations.PortraitOf(unit), Explanations.NameOf(unit), i < pieces.Count)),
            ],
            bottomContent = reached < steps.Count ? terms.Translate("UI_HUD_SYNERGY_NEXT", pieces.Count, steps[reached]) : "",
        };
    }

    /// <summary>Every piece of it that the player may draw, the cheapest first.</summary>
    private IEnumerable<CharacterData> Kin()
    {
        var self = this;
        int[] ultimates = VNPlayersManager.PlayerMe?.Inventory.GetSSRInfo().SSROwned ?? [];

        return QMConfigManager.Tables.configUnitData.Records
            .Where(unit => unit.isLock == 0 && (unit.rarity != nameof(ItemRarity.Ultimate) || ultimates.Contains(unit.id)))
            .Where(unit => Of(unit.pieces, unit.grades).Contains(self))
            .OrderBy(unit => unit.cost)
            .Select(unit => new CharacterData(unit.id, star: 1));
    }
}
