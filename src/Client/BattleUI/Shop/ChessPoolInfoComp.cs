using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Resources;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// One card of the shop. It keeps the piece that it offers, unseen, so that hints can count it and a purchase can hand it over.
/// It never spends gold: a tap, or a drop of its piece, is told to <see cref="OnPickHero"/>. The right button, a long press or a
/// pointer that rests on it ask what the piece is and does, and never buy it.
/// </summary>
public sealed class ChessPoolInfoComp : Button
{
    private const float SecondsToTurnAway = 0.1f, SecondsToRead = 0.45f;

    // Of one frame: a slow one makes no long press of a tap.
    private const float LongestStep = 0.1f;

    private static readonly BoxStyle sold = new()
    {
        Color = Theme.Night.Fade(0.5f), Radius = 30, Border = 3, BorderColor = Theme.Edge.Fade(0.35f),
    };

    private readonly MainGameUI screen;
    private readonly DragableObject _DragCompoennet;
    private CardFace? content;
    private bool isSpawnFxSmoke;
    private float held;

    public ChessPoolInfoComp(MainGameUI screen, int index)
    {
        this.screen = screen;
        _DragCompoennet = new DragableObject(screen, this);
        IndexInShop = index;
        Name = $"Card{index}";
        Box = sold;
        Enabled = () => !IsSold;
        Pressed = () => OnClickedPick(default);
        Habits.Add(new ExplainsAtRest(() => Read(isPassing: true)));
        Add(new Pictogram(Signs.Pawn) { Style = new TextStyle { Size = 80, Color = Theme.Edge.Fade(0.25f) } });
    }

    public int IndexInShop { get; }

    /// <summary>Hears where the piece was dropped; a tap names no spot.</summary>
    public Action<ChessPoolInfoComp, DropSpot>? OnPickHero { get; init; }

    public AIController? model { get => field.Exists() ? field : null; private set; }

    public bool IsSold => model is null;

    public int currHeroId => model?.Home.Id ?? ChessPool.NoCard;

    public int cost => model?.Home.Cost ?? 0;

    public Hint Hint { get; set; }

    /// <summary>What moves when the card is dragged.</summary>
    internal Element? dragAlong => content;

    /// <summary>Turns the card over to another unit. It can be bought at once, also while it turns.</summary>
    public void LoadUI(CharacterData info, float timeDelay)
    {
        float turnsAt = timeDelay + (content is null ? 0 : SecondsToTurnAway);
        Clear();

        model = screen.gameManager.CreatePiece(info, GameTag.Player);
        model.IsOnMainGameUI = true;
        model.Object.Active = false;
        isSpawnFxSmoke = false;
        CookAhead(info);

        Add(content = new CardFace(info, screen.gameManager, () => Hint, () => IsHovered));
        content.FlipIn(turnsAt).OnStart(EnableFxReroll);
    }

    /// <summary>Leaves an empty place, and nobody gets the piece.</summary>
    public void Clear()
    {
        model?.Object.Destroy();
        GiveAway(leaving => leaving.ScaleTo(new Vector2(0, 1), SecondsToTurnAway));
    }

    /// <summary>The piece is the player's now.</summary>
    public void GiveAway() => GiveAway(leaving => leaving.ScaleTo(Vector2.Zero, 0.12f).Ease(Ease.InQuad));

    public void Refuse()
    {
        if (content is null)
            return;

        content.StopMoving();
        (content.Offset, content.Scale) = (Vector2.Zero, Vector2.One);
        content.Shake();
    }

    /// <summary>In the shop that opens over the board a card is first seen with a puff, in the colour of its price.</summary>
    public void EnableFxReroll()
    {
        if (screen.HasTray || !screen.Shop.isShopOpen || IsSold || isSpawnFxSmoke)
            return;

        isSpawnFxSmoke = true;
        Canvas?.World.Display.Sparks.Play(MatchEffects.RerollOf(cost), Display.RectOf(this).Center, unit: 70);
    }

    public void OnClickedPick(DropSpot spot)
    {
        if (!IsSold)
            OnPickHero?.Invoke(this, spot);
    }

    // An empty place is dark enough, and what leaves it keeps its colours.
    protected override void Update(float seconds)
    {
        base.Update(seconds);
        Grey = 0;

        if (IsDown && !IsRead && (held += Math.Min(seconds, LongestStep)) >= SecondsToRead)
            Read(isPassing: false);
    }

    protected internal override bool OnPress(Touch touch)
    {
        if (touch.Pointer == 0)
            _DragCompoennet.Press();
        else
            Read(isPassing: false);

        held = 0;
        return base.OnPress(touch);
    }

    protected internal override void OnDrag(Touch touch) => _DragCompoennet.Drag(touch);

    protected internal override void OnRelease(Touch touch)
    {
        if (_DragCompoennet.Release(touch) || IsRead)
            base.OnLost(touch);
        else
            base.OnRelease(touch);
    }

    protected internal override void OnLost(Touch touch)
    {
        base.OnLost(touch);
        _DragCompoennet.End();
    }

    private bool IsRead => held >= SecondsToRead;

    private void Read(bool isPassing)
    {
        if (model is { } piece)
            screen.botInfo.Read(piece, isPassing ? () => IsHovered && !IsDown && model == piece : null);
    }

    private void GiveAway(Func<Element, Tween> leave)
    {
        (model, Hint) = (null, Hint.None);

        if (content is not { } leaving)
            return;

        content = null;
        leaving.StopMoving();
        leave(leaving).OnComplete(leaving.Destroy);
    }

    // So that neither the purchase nor the merge that may follow has to wait for a mesh.
    private static void CookAhead(CharacterData info)
    {
        for (int star = 1; star <= 2; star++)
            ScheduleLoader.Instance.Load(Likeness.RecipeOf(info), star);
    }
}
