/*
 * Plays a small scene in a dialog: the old badge trembles, the new one takes its place, and then
 * the news and the button appear. The base class owns the parts and offers the steps; each
 * subclass reads its Parameter in Perform and calls Begin, Tremble, Change and Tell in that order,
 * yielding the waits between them. Begin hides the button and empties the news, and Tell brings
 * both back, so a scene that left out Tell would show no button to close it. The badges before and
 * after are reckoned from the new level or rank.
 */
using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>News of the account after a match: an old badge turns into a new one, and then comes what that brings.</summary>
public abstract class Announcement(string term, Color light) : Ceremony
{
    protected const float BadgeSize = 380;

    private readonly Sunburst rays = new(light, 820);
    private readonly Element badge = new() { Name = "Badge", Width = BadgeSize, Height = BadgeSize };
    private readonly Column news = new() { Name = "News", Width = Length.Fill, Gap = Theme.Gap, Align = Anchor.Center };
    /// <summary>
    /// Made in Init, which has to run before Begin or Tell touch it.
    /// </summary>
    private Button close = null!;

    protected override void Init()
    {
        close = new MainButton(Terms.Translate("UI_OK")) { Name = "OK", Pressed = CloseDialog };

        // The rooms are kept free, so that the frame does not grow under the player's eyes.
        Add(new DialogFrame(Terms.Translate(term), Room(460, rays, badge), Room(330, news), Room(MainButton.Tall, close)) { Width = 880 });

        static Element Room(float height, params Element[] things)
        {
            var room = new Element { Width = Length.Fill, Height = height, Align = Anchor.Center };
            Array.ForEach(things, room.Add);
            return room;
        }
    }

    /// <summary>
    /// Tell only adds to the news and Change leaves the rays showing, so both are put back here;
    /// otherwise a scene played again would begin with the end of the last one.
    /// </summary>
    protected void Begin(Element oldBadge)
    {
        rays.Visible = close.Visible = false;
        news.Children.Clear();
        // Before the values are set, so that a movement still running does not write over them.
        badge.StopMoving();
        (badge.Offset, badge.Scale, badge.Alpha) = (Vector2.Zero, new Vector2(0.7f), 1);
        Wear(oldBadge);
    }

    /// <summary>The old badge shivers for so long, more and more.</summary>
    protected Wait Tremble(float seconds, float toHeight)
    {
        // The swing grows with the square of t up to 14, while t * seconds is the time gone by, so
        // the badge shakes equally fast whatever the length. That needs the linear ease. A
        // negative toHeight lifts the badge, a positive one lets it sink.
        badge.Animate(seconds, t => badge.Offset = new Vector2(14 * t * t * MathF.Sin(t * seconds * 50), toHeight * t)).Ease(Ease.Linear);
        // Animate does not hold up the scene; the caller has to yield this wait, or the change
        // would come at once.
        return Pause(seconds);
    }

    protected void Change(Element newBadge, string sound, bool isGlad)
    {
        // Ends the trembling, which also writes Offset, before the badge glides back to its place
        // from wherever it was left.
        badge.StopMoving();
        badge.MoveTo(Vector2.Zero, 0.2f);
        badge.ScaleTo(Vector2.One, 0.6f).Ease(isGlad ? Ease.OutElastic : Ease.OutQuad);
        rays.Visible = true;
        Wear(newBadge);
        Play(sound);

        if (isGlad)
            World.Current.Display.Sparks.Play("Victory", Display.RectOf(badge).Center + new Vector2(0, 300), unit: 150);
    }

    /// <summary>
    /// The title is shown as it comes and must be translated already, whereas the sentence is a
    /// term that is translated here.
    /// </summary>
    protected void Tell(string title, string sentence, params IEnumerable<Reward> rewards)
    {
        news.Add(new Label(title) { Name = "Title", Style = Theme.Title });
        news.Add(DialogFrame.Sentence(Terms.Translate(sentence)));
        news.Add(new RewardRow(rewards, size: 150));

        // The row of rewards was added last, so it is the last child; anything added after it
        // would be animated in its stead. The icons follow each other by a tenth of a second, the
        // third after 0.2.
        foreach (var (index, icon) in news.Children[^1].Children.Index())
            icon.PopIn(delay: index * 0.1f);

        close.Visible = true;
        close.PopIn();
        news.PopIn();
    }

    /// <summary>
    /// Removes the former sign first, so that the badge wears one at a time.
    /// </summary>
    private void Wear(Element sign)
    {
        badge.Children.Clear();
        badge.Add(sign);
    }
}

/// <summary>Is opened with the match's <see cref="BattleRewardData"/>.</summary>
public sealed class PopupLevelUp() : Announcement("UI_LEVEL_UP", Theme.Calm)
{
    private const float WaitTime = 2;

    protected override IEnumerator<Wait> Perform()
    {
        var reward = (BattleRewardData)Parameter!;
        // The levels passed, the new one included: level 12 after a change of 2 gives 11 and 12,
        // and the old badge shows 10.
        var gifts = GiftsOf(Enumerable.Range(reward.level - reward.levelBalanceChanged + 1, reward.levelBalanceChanged)).ToList();

        Begin(new LevelBadge(() => reward.level - reward.levelBalanceChanged, BadgeSize));
        yield return Tremble(WaitTime / 2, toHeight: -40);
        Change(new LevelBadge(() => reward.level, BadgeSize), "SFX_King_LevelUp", isGlad: true);
        yield return Pause(WaitTime / 2);

        // A chest goes before other gifts in the choice of the sentence, even when crowns come
        // with it.
        string sentence = gifts.Exists(gift => gift.itemClass == PFConstants.CLASS_CHEST) ? "UI_LEVEL_UP_CHEST"
            : gifts.Count > 0 ? "UI_FOR_YOUR_TROUBLE"
            : "UI_LEVEL_UP_DES";

        Tell(Terms.Translate("UI_ACCOUNT_LEVEL", reward.level), sentence, gifts);
    }

    /// <summary>One match may pass more than one level, and each is paid. Of its gems nothing is said.</summary>
    private static IEnumerable<Reward> GiftsOf(IEnumerable<int> levels)
    {
        // A level without a record is dropped by OfType and brings nothing.
        var records = levels.Select(QMConfigManager.Tables.configAccountLevel.GetConfigByLevel).OfType<ConfigAccountLevelRecord>().ToList();

        // Crowns of several levels become one reward, 50 and 100 showing as 150, while each chest
        // stays a reward of its own.
        int crowns = records.Sum(level => level.crownReward);

        if (crowns > 0)
            yield return new Reward(PFConstants.CROWN, "", $"{crowns}");

        foreach (var level in records.Where(level => level.chestReward.Length > 0))
            yield return new Reward(PFConstants.CLASS_CHEST, level.chestReward, "");
    }
}

/// <summary>Is opened with the new rank, and the highest for which the player had been rewarded before.</summary>
public sealed class PopupRankUp() : Announcement("UI_RANK_UP", Theme.Gold)
{
    private const float duration = 1;

    protected override IEnumerator<Wait> Perform()
    {
        // The parameter must be a boxed pair of exactly two ints, the new rank first; another type
        // fails at this cast.
        var (newRank, rankRewarded) = ((int, int))Parameter!;

        Begin(new RankingIcon(newRank - 1, BadgeSize));
        yield return Tremble(duration, toHeight: -60);
        Change(new RankingIcon(newRank, BadgeSize), "SFX_Winstreak", isGlad: true);
        yield return Pause(duration);
        string title = QMUtils.GetRankNameLocalize(newRank);

        // Crowns are told of just for a rank above the highest one rewarded. With 5 rewarded,
        // reaching 6 brings them, while climbing back to 4 or 5 gets the welcome without a gift.
        if (newRank >= 1 && rankRewarded < newRank)
            Tell(title, "UI_FOR_YOUR_TROUBLE", new Reward(PFConstants.CROWN, "", $"{ConfigGlobalSetting.crownRewardRankUp}"));
        else
            Tell(title, "UI_RANK_WELCOME_BACK");
    }
}

/// <summary>Is opened with the new rank.</summary>
public sealed class PopupRankDown() : Announcement("UI_RANK_DOWN", Theme.Quiet)
{
    private const float duration = 1;

    protected override IEnumerator<Wait> Perform()
    {
        int newRank = (int)Parameter!;

        // Ranks count upwards, so the one just lost is taken to be one higher than the new one.
        Begin(new RankingIcon(newRank + 1, BadgeSize));
        yield return Tremble(duration, toHeight: 60);
        Change(new RankingIcon(newRank, BadgeSize), "SFX_Winstreak_Stop", isGlad: false);
        yield return Pause(duration / 2);
        // No rewards are passed, so the row under the sentence stays empty.
        Tell(QMUtils.GetRankNameLocalize(newRank), "UI_RANK_DOWN_DES");
    }
}
