using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

// What the player has, and what every round adds to it. Changes are announced first and stored after: a listener
// finds the new value in the message and the old one here.
public partial class QMGameManager
{
    public const int GoldPerInterest = 10;
    public const int MostInterest = 5;

    private const int FullHP = 100;
    private const int MostGoldAfterIncome = 100;

    /// <summary>The streaks of won rounds that are worth a fanfare.</summary>
    private static readonly int[] ResultStreak = [5, 8, 10];

    /// <summary>What the player has. Its numbers change by the properties below, which announce it.</summary>
    public RoundGameInfo roundInfo { get; } = new() { round = 1, playerLevel = 1, playerHP = FullHP };

    public int round { get => roundInfo.round; set => roundInfo.round = value; }

    public int playerGold
    {
        get => roundInfo.playerGold;
        set
        {
            if (value != playerGold && IsServer)
                World.Bus.Post(MessageFilter, MessageType.OnChangeGold, value, BattleServer, MessageBus.NextUpdate);

            roundInfo.playerGold = value;
        }
    }

    /// <summary>The king's level: so many pieces may stand on the board. No king rises above the highest, whatever a server says.</summary>
    public int playerLevel
    {
        get => roundInfo.playerLevel;
        set
        {
            value = Math.Min(value, maxLevelKing);

            if (value != playerLevel)
                Post(MessageType.OnChangeLevel, value);

            if (value > playerLevel && isInitted)
                Play("SFX_King_LevelUp");

            roundInfo.playerLevel = value;
        }
    }

    /// <summary>Towards the next level. When it is enough the level rises at once, so whoever sets both sets the level first.</summary>
    public int playerExp
    {
        get => roundInfo.playerExp;
        set
        {
            int before = playerLevel;

            while (playerLevel < maxLevelKing && value >= ExpNeeded)
            {
                value -= ExpNeeded;

                if (++playerLevel == maxLevelKing)
                    value = 0;
            }

            if (value != playerExp || playerLevel != before)
                Post(MessageType.OnChangeExp, value);

            roundInfo.playerExp = value;
        }
    }

    /// <summary>
    /// The king's hit points. Setting them never raises them; only <see cref="RestoreKing"/> does. The last king standing loses none.
    /// </summary>
    public int playerHP
    {
        get => roundInfo.playerHP;
        set => roundInfo.playerHP = IsLastKing ? playerHP : Math.Clamp(value, 0, playerHP);
    }

    /// <summary>Without it no round begins by itself.</summary>
    public bool isAutoInitRound { get; set; } = true;

    // What an income would be made of now.
    public int salaryGoldBase => gamPhaseConfig.goldSalaryBase;

    public int salaryGoldStreak => GetStreakGold(isWin: winStreak > 1);

    public int salaryGoldInterest => Math.Clamp(playerGold / GoldPerInterest, 0, MostInterest);

    /// <summary>The experience that takes the king from this level to the next.</summary>
    public int ExpNeeded => QMConfigManager.Tables.configExp.GetConfigByLevel(playerLevel)?.expNeededToLevelUp ?? int.MaxValue;

    public int maxLevelKing => gamPhaseConfig.maxLevelKing;

    public int expBundle => gamPhaseConfig.expBundle;

    public int expBundleCost => gamPhaseConfig.expBundleCost;

    public int salaryGoldBattle => gamPhaseConfig.salaryGoldBattle;

    public bool suddenDeathOn => round >= gamPhaseConfig.suddenDeathStartRound;

    /// <summary>What a new round would bring now, without the gold for a win.</summary>
    public int Income => (salaryGoldBase + salaryGoldStreak + salaryGoldInterest) * (suddenDeathOn ? 2 : 1);

    /// <summary>Begins the round whose number the caller has set. A seat that keeps its own time goes on into the preparation.</summary>
    public void InitRound(bool isIncreaseExpGold)
    {
        if (!isAutoInitRound || IsBotViewBoard)
            return;

        HideOpponent();

        if (isIncreaseExpGold)
        {
            IncreaseExpAfterRound();
            IncreaseGoldAfterRound();
        }

        round = Math.Max(round, 1);

        if (!IsOfflineMode)
            return;

        RenewShop();
        ChangeGamePhase(GamePhase.PREPARE);
    }

    public void IncreaseExpAfterRound()
    {
        if (round >= 2 && playerLevel < maxLevelKing)
            playerExp += gamPhaseConfig.expAfterRound;
    }

    /// <summary>Only the income is cut off at 100 gold; what is won or sold later in the round comes on top.</summary>
    public void IncreaseGoldAfterRound()
    {
        playerGold = Math.Min(playerGold + Income, MostGoldAfterIncome);
        PlayStreak();
    }

    /// <inheritdoc cref="Match.Streaks.Gold"/>
    public int GetStreakGold(bool isWin) => Streaks.Gold(isWin);

    /// <summary>A look ahead from the gold and the streaks of now. The parts add up to what the player gets after a win.</summary>
    public GoldInfo GetGoldInformation()
    {
        var (won, lost) = (GetStreakGold(isWin: true), GetStreakGold(isWin: false));

        // Sudden death does not double the gold for a won fight, which is paid before the income.
        int doubled = suddenDeathOn ? salaryGoldBase + won + lost + salaryGoldInterest : 0;
        return new GoldInfo(salaryGoldBattle, salaryGoldBase, won, lost, salaryGoldInterest, doubled);
    }

    /// <summary>Buys experience, at the top level too. False without the gold; then only a client's own player hears of it.</summary>
    public bool BuyExp()
    {
        if (!CanPay(expBundleCost))
            return false;

        Post(MessageType.OnBuyExp);
        return true;
    }

    /// <summary>
    /// Takes the battle server's hit points, higher ones too: a fight that the player lost while his link was down may have
    /// been won there, and then his loss has never happened.
    /// </summary>
    internal void RestoreKing(int hitPoints)
    {
        roundInfo.playerHP = Math.Clamp(hitPoints, 0, FullHP);
        isEndGame = playerHP < 1;
    }

    private void OnBuyExp()
    {
        if (!CanPay(expBundleCost))
            return;

        Play("SFX_King_PurchaseEXP");
        playerGold -= expBundleCost;
        playerExp += expBundle;
        RedHighlightExcessChessPiece();
    }

    private void TakeStartingValues()
    {
        var rules = gamPhaseConfig;
        (playerHP, playerGold, playerLevel, playerExp) = (rules.startingHP, rules.startingGold, rules.startingLevel, rules.startingExp);
        roundInfo.round = rules.startingRoundIndex;
        Post(MessageType.OnChangeExp, playerExp, MessageBus.NextUpdate);
    }

    // Heard when the income comes, whether this seat has counted it or the battle server.
    private void PlayStreak()
    {
        if (ResultStreak.Contains(winsInARow))
            Play("SFX_Winstreak");
    }

    private void SuddenDeath()
    {
        if (suddenDeathOn && IsOwnBoard)
            World.Get<Prompts>().AddFloatingText(World.Terms.Translate("UI_SUDDEN_DEATH"), duration: 7, delayAlpha: 5);
    }

    private bool CanPay(int price)
    {
        if (playerGold < price)
            Refuse("UI_NOT_ENOUGH_GOLD");

        return playerGold >= price;
    }

    private void Refuse(string? term = null)
    {
        Play("SFX_Mene_ShopItem_PurchaseFailed");

        if (IsOwnBoard && term is not null)
            World.Get<Prompts>().AddFloatingText(World.Terms.Translate(term));
    }

    /// <summary>A sound for the player of this seat, if he is the one in front of the program.</summary>
    private void Play(string sound)
    {
        if (IsOwnBoard)
            World.Get<Prompts>().Play2D(sound);
    }
}
