/*
 * Plays the main tutorial through without the game, to see whether the gold lasts.
 * EveryLessonCanBePaid hands the tasks to a Newcomer in the order of the script, and he keeps his
 * gold, the cards in the shop and his unmerged pieces from one task to the next, so the order of
 * calls matters. Optional tasks are not played. The first purchase that takes his gold below 0
 * gives the fault and ends the run.
 */
using Quellmark.Client.Tutorial;
using Quellmark.Game.Core;
using static Quellmark.Client.Tutorial.EnumTutorialEvent;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

// In his first rounds a newcomer can press only what he is shown, so one card too dear for him ends the tutorial.
public static partial class TutorialRules
{
    public static IEnumerable<ContentFault> EveryLessonCanBePaid()
    {
        var tutorials = Tutorials;

        if (tutorials.Find(tutorial => tutorial.TutorialId == TutorialConstant.TutorialIdMain) is not { } main)
            yield break;

        var newcomer = new Newcomer(tutorials);

        foreach (var (number, step) in main.Steps.Index())
        {
            foreach (var task in step.Tasks)
            {
                // Kept because Do takes the gold even when there is too little. With 1 gold and a
                // card for 3, Gold falls to -2, and the fault says 1 - (-2) = 3 gold, with 1 left.
                int before = newcomer.Gold;
                string what = newcomer.Do(task);

                if (newcomer.Gold >= 0)
                    continue;

                yield return Fault($"{main.TutorialId}, step {number}", $"{what}, {before - newcomer.Gold} gold",
                    $"cannot be paid: a newcomer has {before} gold left there, and nothing else to do");
                // Later sums would start from gold he does not have, so they would say nothing.
                yield break;
            }
        }
    }

    /// <summary>Somebody who does what the hand shows him, and wins.</summary>
    private sealed class Newcomer
    {
        /// <summary>
        /// Set before the constructor's body runs, which needs it for the first gold. The table has
        /// to have a row 0.
        /// </summary>
        private readonly ConfigGamePhasesRecord rules = Tables.configGamePhases.GetConfigById(0)!;
        private readonly Queue<int[]> draws = new(TutorialEntity.ScriptedDraws);
        private readonly Queue<TaskInitBattleData> rounds;
        private readonly List<int> own = [];
        private List<int> cards = [];

        public Newcomer(List<Tutorial> tutorials)
        {
            // One entry for each round, the first round in front, since BeginRound takes them in
            // this order. A round's tutorial has to hold a TaskInitBattleData, or First throws.
            rounds = new(
                from id in TutorialConstant.LaterRounds.Prepend(TutorialConstant.TutorialIdInitDataRound1)
                from round in tutorials.Where(tutorial => tutorial.TutorialId == id)
                select round.Steps.SelectMany(step => step.Tasks).OfType<TaskInitBattleData>().First());
            Gold = rules.startingGold;
            BeginRound();
        }

        /// <summary>Below 0 when he could not pay.</summary>
        public int Gold { get; private set; }

        /// <returns>What he has spent gold on.</returns>
        public string Do(TutorialTask task)
        {
            switch (task)
            {
                case TaskFollowGuider { TargetId: "ShopCard" }:
                    return Buy(cards.FirstOrDefault());

                case TaskFollowGuider { TargetId: "MergeCard" }:
                    // Looks for a card he already owns that makes three with the copies in the
                    // shop: with one 7 owned and two 7s on sale, it is 7.
                    return Buy(cards.Find(card => own.Contains(card) && own.Concat(cards).Count(copy => copy == card) >= 3));

                case TaskFollowGuider { EventTriggerFinish: nameof(OnReroll) }:
                    Gold -= rules.rerollGold;
                    cards = Draw();
                    return "the reroll";

                case TaskLevelUp:
                    Gold -= rules.expBundleCost;
                    return "experience";

                // Without dragInfo the task counts as a sale, which pays back the full cost of the
                // pieces it puts in.
                case TaskDragChess { dragInfo: null } sale:
                    Gold += sale.chessPutInInfo.Sum(piece => PriceOf(piece.id));
                    break;

                // He wins, so the battle's salary comes first and the base salary of the next
                // round follows in BeginRound.
                case TaskWatchGame:
                    Gold += rules.salaryGoldBattle;
                    BeginRound();
                    break;
            }

            return "";
        }

        private static int PriceOf(int unit) => Tables.configUnitData.GetConfigById(unit)?.cost ?? 0;

        // Streaks come on top, but no lesson should need them.
        private void BeginRound()
        {
            Gold += rules.goldSalaryBase;
            // A round uses up its entry even when it scripts no cards. Then, or when no rounds are
            // left, the next scripted draw fills the shop.
            cards = rounds.TryDequeue(out var table) && table.drawChessInfo is { } scripted ? scripted.ConvertAll(card => card.id) : Draw();
        }

        /// <summary>
        /// A copy, because Buy takes cards out of the list. When the draws run out, the shop is
        /// empty.
        /// </summary>
        private List<int> Draw() => draws.TryDequeue(out int[]? next) ? [.. next] : [];

        private string Buy(int card)
        {
            Gold -= PriceOf(card);
            cards.Remove(card);
            own.Add(card);

            // Three copies merge into a piece that no longer counts as a copy: owning 7, 7 and
            // buying 7 leaves no 7 here, so the next MergeCard does not choose it.
            if (own.Count(copy => copy == card) == 3)
                own.RemoveAll(copy => copy == card);

            return Tables.configUnitData.GetConfigById(card)?.name ?? "";
        }
    }
}
