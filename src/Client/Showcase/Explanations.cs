using System.Text.RegularExpressions;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;

namespace Quellmark.Client.Showcase;

/// <summary>What the screen tells a player who asks why. Every number in it is taken from the rules and the records.</summary>
public static partial class Explanations
{
    private static Terms Terms => World.Current.Terms;

    public static string NameOf(int unitId) => Terms.Translate($"ChessName/CHESS_NAME_{unitId}");

    /// <summary>The term of a number that a summoned unit shares with a piece is the piece's.</summary>
    public static string NameOf(CharacterData unit) =>
        unit is SummonData && QMConfigManager.Tables.configUnitData.Has(unit.Id) ? unit.name : NameOf(unit.Id);

    /// <summary>The names that a unit's skills have in texts and pictures: without the ending that tells the star.</summary>
    public static IEnumerable<string> SkillsOf(CharacterData unit) =>
        unit.attribute.abilities.Where(id => id.Length > 0).Select(id => id.Length > 2 ? id[..^2] : id);

    /// <summary>With the values of all stars, and those of this one lit.</summary>
    public static Tooltip Skill(string skill, int star) => new(SkillName(skill), Light(SkillText(skill), star))
    {
        bottomContent = Terms.Translate("UI_HUD_SKILL_HELP"),
    };

    public static string SkillName(string skill) => Terms.Translate($"Ability/ABILITY_NAME_{skill.ToUpperInvariant()}");

    /// <summary>With the values of this star alone.</summary>
    public static string SkillAt(string skill, int star) =>
        Steps().Replace(SkillText(skill), steps => Lit(steps.Value.Split('/').ElementAtOrDefault(star - 1) ?? steps.Value));

    /// <summary>What the unit's definition says, and what buffs have made of it.</summary>
    public static Tooltip Stats(BaseCharacter unit)
    {
        return new("", string.Join('\n',
            Line("UI_HEALTH", stats => stats.maxHP),
            Line("UI_BASE_DAMAGE", stats => stats.atkDamage),
            Line("UI_PHYSIC_RESIST", stats => stats.physicResist),
            Line("UI_ATTACK_SPEED", stats => stats.atkSpeed),
            Line("UI_ATT_RANGE", stats => stats.atkRange),
            Line("UI_MAGIC_RESIST", stats => stats.magicResist)))
        {
            direction = ShowDirection.Lower, bottomContent = Terms.Translate("UI_HUD_STATS_HELP"),
        };

        string Line(string term, Func<CharacterAttribute, float> of)
        {
            float basis = of(unit.Data!.attribute), bonus = of(unit.totalAttr) - basis;
            return FormattableString.Invariant(
                $"{Terms.Translate(term)}: {basis:0.##}<color=#07CA2B>{(bonus < 0 ? " - " : " + ")}{Math.Abs(bonus):0.##}</color>");
        }
    }

    public static string GiftName(ConfigKingRecord king, int slot) => Terms.Translate($"{GiftTerm(king, slot)}_NAME");

    public static string GiftText(ConfigKingRecord king, int slot, int star) =>
        Terms.Translate($"{GiftTerm(king, slot)}_DESC_{Math.Clamp(star, 1, king.maxStar)}");

    public static string GiftPicture(ConfigKingRecord king, int slot) => $"king{king.id}_buff{slot + 1}";

    /// <param name="targetId">The unit that has got the gift in this fight.</param>
    public static Tooltip Gift(ConfigKingRecord king, int slot, int star, int level, int? targetId = null) =>
        slot >= king.BuffAtLevels.Count
            ? new("", Terms.Translate("UI_COMING_SOON"))
            : new(GiftName(king, slot), GiftText(king, slot, star))
            {
                iconTitle = Terms.Translate("UI_ACTIVE_CHESS"),
                icons = targetId is { } id ? [PortraitOf(id)] : [],
                bottomContent = king.BuffAtLevels[slot] <= level
                    ? Terms.Translate("UI_READY_PHASE_BUFF")
                    : Terms.Translate("UI_REQUIRE_LEVEL", king.BuffAtLevels[slot]),
            };

    public static Tooltip Income(QMGameManager seat)
    {
        var gold = seat.GetGoldInformation();
        (string Term, int Gold, bool IsAlwaysTold)[] parts =
        [
            ("UI_BASE_GOLD", gold.salaryGoldBase, true),
            ("UI_INTEREST", gold.salaryGoldInterest, true),
            ("UI_WIN_STREAK", gold.salaryGoldWinStreak, false),
            ("UI_LOSE_STREAK", gold.salaryGoldLoseStreak, false),
            ("UI_WIN_ROUND", gold.salaryGoldBattle, true),
            ("UI_TXT_SUDDEN_DEATH", gold.suddenDeathGold, false),
        ];

        var lines = parts.Where(part => part.IsAlwaysTold || part.Gold > 0).Select(part => $"{Terms.Translate(part.Term)}: {part.Gold}");
        return new("", string.Join('\n', lines))
        {
            sizeX = 400,
            direction = ShowDirection.Lower,
            bottomContent = Terms.Translate("UI_HUD_INCOME_HELP", QMGameManager.GoldPerInterest, QMGameManager.MostInterest),
        };
    }

    public static Tooltip Level(QMGameManager seat) => new(
        $"{Terms.Translate("UI_HUD_LEVEL")} {seat.playerLevel}",
        seat.playerLevel >= seat.maxLevelKing
            ? Terms.Translate("UI_HUD_TOP_LEVEL_HELP")
            : Terms.Translate("UI_HUD_LEVEL_HELP", seat.gamPhaseConfig.expAfterRound, seat.expBundle, seat.expBundleCost))
    {
        direction = ShowDirection.Lower,
    };

    public static Tooltip Pieces(QMGameManager seat) =>
        new(Terms.Translate("UI_ACTIVE_CHESS"), Terms.Translate("UI_HUD_PIECES_HELP", seat.playerLevel))
        {
            sizeX = 440, direction = ShowDirection.Lower,
        };

    public static Tooltip Rates(QMGameManager seat) =>
        new(Terms.Translate("UI_HUD_RATES"), Terms.Translate("UI_HUD_RATES_HELP", seat.playerLevel)) { direction = ShowDirection.Lower };

    /// <summary>What a lost fight costs, and who took how much when it happened last.</summary>
    public static Tooltip HitPoints(QMGameManager seat)
    {
        var tooltip = new Tooltip(Terms.Translate("UI_HEALTH"), Terms.Translate("UI_HUD_HEALTH_HELP", seat.damageFromEnemyKing));

        if (seat.LastLoss is not { } loss)
            return tooltip;

        IEnumerable<string> shares = loss.IsDraw
            ? [Terms.Translate("UI_HUD_LOSS_DRAW")]
            : loss.Survivors.Select(share => $"{NameOf(share.Unit)} {share.HitPoints}")
                .Prepend($"{Terms.Translate("UI_HUD_LOSS_KING")} {loss.ByKing}");

        return tooltip with { bottomContent = Terms.Translate("UI_HUD_LOSS_LAST", loss.Round, loss.Sum, string.Join(", ", shares)) };
    }

    public static string PortraitOf(CharacterData unit) => unit is SummonData ? $"ava_chess_summon_{unit.Id}" : $"ava_chess_{unit.Id}";

    /// <summary>A number that a piece and a summoned unit share is the piece's.</summary>
    public static string PortraitOf(int unitId) =>
        QMConfigManager.Tables.configUnitData.Has(unitId) ? $"ava_chess_{unitId}" : $"ava_chess_summon_{unitId}";

    /// <summary>Of values that go by steps, such as "3/5/7", the one of this step stands out; step 0 lights none.</summary>
    public static string Light(string text, int step) => Steps().Replace(text, steps =>
        string.Join('/', steps.Value.Split('/').Select((value, i) => i + 1 == step ? Lit(value) : value)));

    private static string Lit(string value) => $"<color=yellow><b>{value}</b></color>";

    private static string SkillText(string skill) => Terms.Translate($"Ability/ABILITY_DESC_{skill.ToUpperInvariant()}");

    private static string GiftTerm(ConfigKingRecord king, int slot) => $"BuffDescription/{king.name.ToUpperInvariant()}_BUFF{slot + 1}";

    [GeneratedRegex(@"\d+(\.\d+)?(/\d+(\.\d+)?)+")]
    private static partial Regex Steps();
}
