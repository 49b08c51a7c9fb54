using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.Tutorial;

/// <summary>
/// All that the tutorial lays over the game: highlighters, guides, two notes, a blocker, and above them the way out. It lies under the
/// dialogs unless it is told otherwise, and always under a message.
/// </summary>
public sealed class TutorialUIController : Layer
{
    private const float SecondsToCloseGoal = 2;

    private readonly UIManager root;
    private readonly List<TutorialUIHighlighter> highlighters = [.. Enum.GetValues<EnumTutorialHighlighter>().Select(id => id.Build())];
    private readonly List<TutorialUINPCComp> npcs;
    private readonly Layer battleGoal = Notes.BattleGoal(), upgradeNote = Notes.UpgradeNote();
    private readonly Layer img_TutBlocker = new("TutBlocker") { BlocksPointer = true, Visible = false };
    private bool isBlocking;

    public TutorialUIController(TutorialEntity hub, UIManager root) : base("Tutorial")
    {
        this.root = root;
        npcs = [.. Enum.GetValues<EnumTutorialNPC>().Select(id => new TutorialUINPCComp(id, ResetTutorialCanvasSortingOrder))];

        var endBtn = new TextButton(() => Terms.Translate("UI_SKIP"), Theme.Quiet, Signs.Faster)
        {
            Name = "EndTutorial", Height = 96, At = Anchor.TopRight, Margin = new Edges(0, 26, 24, 0), Pressed = hub.AskToSkip,
            VisibleWhen = () => hub.Table is { IsLaid: true } && hub.PlayController.MainStep < TutorialConstant.TutorialIdMainStepInBattle,
            Habits = { new ActionBackUI() },
        };

        foreach (var part in (Element[])[img_TutBlocker, .. highlighters, .. npcs, battleGoal, upgradeNote, endBtn])
            Add(part);

        ResetTutorialCanvasSortingOrder();
    }

    public void OnTriggerEvent(EnumTutorialEvent eveType, object?[] args)
    {
        if (eveType is EnumTutorialEvent.PlayerSwitchAccount or EnumTutorialEvent.VNUNetConnect)
            HideAllUI();
        else if (eveType is EnumTutorialEvent.BlockUI or EnumTutorialEvent.UnblockUI)
            SetTutBlocker(eveType == EnumTutorialEvent.BlockUI);
    }

    /// <summary>The guides leave, and nothing is pointed at.</summary>
    public void HideAllUI()
    {
        npcs.ForEach(npc => npc.SetNPCActive(false));
        HideHighlight();
    }

    /// <summary>The same with the notes and the blocker: nothing of the tutorial is in the player's way any more.</summary>
    public void Clear()
    {
        HideAllUI();
        SetTutBlocker(false);
        ResetTutorialCanvasSortingOrder();
        battleGoal.Visible = upgradeNote.Visible = false;
    }

    public void ShowHighlightPanel(EnumTutorialHighlighter id, bool useHighlightButton) => Of(id).Show(useHighlightButton);

    public void ShowHighlighter(EnumTutorialHighlighter id, TutorialObjectComp? target, TutorialUIDialogData? dialogData)
    {
        if (target is null)
            Canvas!.World.Log.Warning($"The highlighter {id} has nothing to point at.");

        Of(id).Highlight(target, dialogData);
        FollowBlocking();
    }

    public void SetTransformTarget(EnumTutorialHighlighter id, TutorialObjectComp? target1, TutorialObjectComp? target2) =>
        (Of(id) as TutorialUIHighlighterSpecialSpine)?.SetTransformTarget(target1, target2);

    public bool IsHighlighterOn(EnumTutorialHighlighter id) => Of(id).isShowing;

    public bool IsHighlightActive(EnumTutorialHighlighter id) => Of(id).Visible;

    public void HideHighlight() => highlighters.ForEach(highlighter => HideHighlight(highlighter.Id));

    public void HideHighlight(EnumTutorialHighlighter id)
    {
        Of(id).Hide();
        FollowBlocking();
    }

    /// <summary>The first guide who is there says it; one who is leaving only when there is no other.</summary>
    public void NPCStartTalk(TutorialUIDialogData dialogData) =>
        npcs.Where(npc => npc.IsActive).MinBy(npc => npc.IsLeaving)?.NPCStartTalk(dialogData);

    public bool IsNPCActive(EnumTutorialNPC id) => npcs[(int)id].IsActive;

    public void SetNPCActive(EnumTutorialNPC id, bool isActive, bool hasButton, float posY)
    {
        var npc = npcs[(int)id];

        npc.SetNPCActive(isActive);
        npc.SetBtnNPCActive(hasButton);
        npc.SetPosYNPC(posY);
    }

    public void DismissNPC(EnumTutorialNPC id) => npcs[(int)id].SetNPCActive(false);

    /// <summary>While it is on, the player can press only what the tutorial shows him.</summary>
    public void SetTutBlocker(bool isOn)
    {
        isBlocking = isOn;
        FollowBlocking();
    }

    public void ShowUpgradeNote(bool isShown) => upgradeNote.Visible = isShown;

    public void ShowBattleGoal(bool isShown)
    {
        battleGoal.StopMoving();
        battleGoal.IgnoresPointer = !isShown;

        if (isShown)
        {
            (battleGoal.Visible, battleGoal.Alpha) = (true, 1);
            return;
        }

        battleGoal.FadeTo(0, 0.2f);
        Canvas!.World.Routines.Start(Wait.Seconds(SecondsToCloseGoal).Then(() => battleGoal.Visible = false), Canvas);
    }

    public void SetTutorialCanvasAboveUIDialogManager() => MoveInto(root.Front);

    public void ResetTutorialCanvasSortingOrder() => MoveInto(root.Root);

    public void SetEnableScrollMainMenu(bool isEnabled) => MainMenuUI.Instance?.scrollController.DisableScroll = !isEnabled;

    protected override void Update(float seconds) => FollowBlocking();

    private TutorialUIHighlighter Of(EnumTutorialHighlighter id) => highlighters[Math.Clamp((int)id, 0, highlighters.Count - 1)];

    // A highlighter that forces has blockers of its own, with a hole in them.
    private void FollowBlocking() =>
        img_TutBlocker.Visible =
            isBlocking && !highlighters.Exists(static highlighter => highlighter.Id.Forces && highlighter.Hole is not null);

    private void MoveInto(Element layer) => layer.Children.Insert(0, this);
}
