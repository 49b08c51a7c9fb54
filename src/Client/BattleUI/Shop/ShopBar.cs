using System.Globalization;
using Quellmark.Client.Audio;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The five cards and what else gold buys. The cards follow what the seat has on offer, whoever has changed that: a deal, a purchase,
/// the battle server taking one back.
/// </summary>
public sealed partial class ShopBar : Element, IContainerAffective
{
    /// <summary>When the cards of one deal lie face up, in an order that is drawn by lot.</summary>
    private static readonly float[] timeReroll = [0, 0.025f, 0.05f, 0.075f, 0.1f];

    private const double SecondsToNotice = 0.4;

    private readonly MainGameUI screen;
    private readonly QMGameManager gameManager;
    private int[]? followed;

    // New cards come with a round, too. Who presses for others just then has not seen them.
    private bool wasAwaitingShop;
    private double surprisedAt = double.NegativeInfinity;
    private bool boughtFirstChess;

    public ShopBar(MainGameUI screen)
    {
        (this.screen, gameManager) = (screen, screen.gameManager);
        Width = Height = Length.Fill;
        poolComp = [.. Enumerable.Range(0, ChessPool.ShopSize).Select(NewCard)];

        rollRate = new RollRates(gameManager);
        reroll = new PriceButton(() => Terms.Translate("UI_HUD_REROLL"), Theme.Calm, Signs.Reroll)
        {
            Name = "Reroll",
            Price = () => gameManager.rerollGold,
            CanPay = () => gameManager.playerGold >= gameManager.rerollGold,
            Enabled = () => !gameManager.isEndGame,
            Pressed = OnClickedReroll,
        };
        btnBuyExp = new PriceButton(() => Terms.Translate("UI_HUD_BUY_EXP"), Theme.Confirm, Signs.LevelUp)
        {
            Name = "BuyExp",
            Price = () => gameManager.expBundleCost,
            CanPay = () => gameManager.playerGold >= gameManager.expBundleCost,
            Enabled = () => screen.IsAtHome && !gameManager.isEndGame && gameManager.playerLevel < gameManager.maxLevelKing,
            Pressed = OnClickedBuyExp,

            // The way home from another's board lies here, and goes by itself when he falls.
            Habits = { new DeafAtFirst() },
        };
        lockToggle = new LockButton(() => gameManager.isLockDrawChess) { Name = "Lock", OnClickSFX = "", Pressed = OnClickedLock };
        toggleShowPickChess = new ShopToggle(this) { Name = "ShopToggle", Visible = !screen.HasTray, Pressed = OnClickedTogglePickPiece };

        chessShop = new Element
        {
            Name = "Shop", Box = screen.HasTray ? null : Ground, Visible = screen.HasTray, Children = { rollRate, reroll, lockToggle },
        };

        foreach (var card in poolComp)
            chessShop.Add(card);

        chessShop.Add(mine = Mine());
        Add(chessShop);
        Add(btnBuyExp);
        Add(toggleShowPickChess);
        isShopOpen = screen.HasTray;
        gameManager.UpgradeCharacterController.AddContainer(this);
    }

    public IReadOnlyList<ChessPoolInfoComp> poolComp { get; }

    /// <summary>0 when a card completes a merge, 1 when one is worth buying, else -1.</summary>
    public int IsCanUgrade { get; private set; } = -1;

    /// <summary>Puts these units on offer in place of the seat's own draw.</summary>
    public void OnSpawnHero(int[] ids)
    {
        gameManager.roundInfo.drawChesses = followed = ids;
        Deal(ids);
    }

    public List<AIController> GetAffected() => [.. poolComp.Select(card => card.model).OfType<AIController>()];

    public List<AIController> GetChessOwenedInChess(int id, int star) =>
        GetAffected().FindAll(piece => piece.Home.Id == id && piece.Home.Star == star);

    public List<AIController> CountSpecificCharacterOwnedBaseOndPiece(EClass classes) =>
        [.. GetAffected().Where(piece => piece.Home.Classes.IsSet(classes)).DistinctBy(piece => piece.Home.Id)];

    protected override void OnShown() => gameManager.UpgradeCharacterController.HintsChanged += FollowHints;

    protected override void OnHidden() => gameManager.UpgradeCharacterController.HintsChanged -= FollowHints;

    protected override void Update(float seconds)
    {
        if (gameManager.roundInfo.drawChesses is var offer && offer != followed)
            Follow(followed = offer);

        wasAwaitingShop = gameManager.IsAwaitingShop;
        GiveWay(seconds);
    }

    private ChessPoolInfoComp NewCard(int index) => new(screen, index) { OnPickHero = OnPlayerPickHeroComp };

    // The seat's list closes up after a purchase, and a locked shop is told again; the cards stay where they lie through both.
    private void Follow(int[] offer)
    {
        List<int> unseen = [.. offer];
        var gone = poolComp.Where(card => !card.IsSold && !unseen.Remove(card.currHeroId)).ToList();

        if (unseen.Exists(id => id != ChessPool.NoCard))
        {
            // In the lessons they are there at once, and nobody has waited for them.
            if (!wasAwaitingShop && !gameManager.IsOfflineMode)
                surprisedAt = gameManager.World.Clock.Seconds;

            Deal(offer);
            return;
        }

        gone.ForEach(card => card.Clear());
        gameManager.UpgradeCharacterController.Refresh();
    }

    private void Deal(int[] ids)
    {
        float[] delays = [.. timeReroll];
        gameManager.World.Random.Shuffle(delays);

        foreach (var card in poolComp)
        {
            if (card.IndexInShop < ids.Length && CharacterData.TryCreate(ids[card.IndexInShop], star: 1) is { } unit)
                card.LoadUI(unit, delays[card.IndexInShop]);
            else
                card.Clear();
        }

        gameManager.UpgradeCharacterController.Refresh();
    }

    private void FollowHints()
    {
        IsCanUgrade = gameManager.UpgradeCharacterController.SuggestInButtonShop();

        foreach (var card in poolComp)
            card.Hint = card.model is { } piece ? MergeHints.Of(piece) : Hint.None;
    }

    private void OnPlayerPickHeroComp(ChessPoolInfoComp card, DropSpot spot)
    {
        if (card.model is not { } piece)
            return;

        // A piece that is bought by a tap hops to the bench from where its card lay.
        if (spot == default && piece.World.Display.RayAt(Display.RectOf(card).Center).AtHeight(0) is { } ground)
            piece.Transform.Position = ground;

        piece.Object.Active = true;

        if (gameManager.Buy(card.currHeroId, spot.Cell, spot.Place, piece) != Purchase.Bought)
        {
            piece.Object.Active = false;
            card.Refuse();
            return;
        }

        string id = card.currHeroId.ToString(CultureInfo.InvariantCulture);
        card.GiveAway();

        if (!boughtFirstChess)
            QMAnalytic.FirstChess(id);

        boughtFirstChess = true;
        QMAnalytic.BuyChess(id);
        VoiceManager.Instance.PlayBuyChessAction($"Chess_{id}_Dialog");
    }

    private void OnClickedReroll()
    {
        if (gameManager.World.Clock.Seconds - surprisedAt >= SecondsToNotice && gameManager.Reroll())
            QMAnalytic.BuyReroll(gameManager.round);
    }

    private void OnClickedBuyExp()
    {
        if (gameManager.BuyExp())
            QMAnalytic.BuyExp(gameManager.round);
    }

    private void OnClickedLock()
    {
        gameManager.World.Sounds.Play2D("SFX_Menu_Btn_Tap");
        gameManager.World.Bus.Post(this, MessageType.OnLockDrawChess, screen.MessageFilter);
    }
}
