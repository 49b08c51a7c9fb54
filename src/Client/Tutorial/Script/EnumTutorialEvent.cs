/*
 * Names the signals that pass through TutorialEntity.RaiseEvent to each subscribed tutorial, step
 * and task. Scripts write them as text, which TutorialEvents.Parse turns into members, matching
 * case. The members carry no explicit values, so each number is the position in the list, counted
 * from 0, and a new member belongs at the very end.
 */
namespace Quellmark.Client.Tutorial;

/// <summary>
/// All that the game and the scripts can say to each other. A script may name an event by its number too, so the order stays. Those
/// that no code raises are free for scripts and their buttons.
/// </summary>
public enum EnumTutorialEvent
{
    /// <summary>
    /// None is 0 and so the default: Parse returns it for a missing or unknown name, after logging
    /// an error. As a start event it means at once, because TutorialEvents.Queue raises it right
    /// after subscribing. AStepHasBeenFinished is number 5.
    /// </summary>
    None, Player1UseFirstSkill, Enemy1UseFirstSkill, PlayerClickButtonBattle, PlayNextTaskOptional, AStepHasBeenFinished,
    /// <summary>
    /// Progress climbs through these: a finished task makes its step look at its queues, a finished
    /// step makes the tutorial drop it and queue the next, and the last step ends the tutorial.
    /// </summary>
    ATaskHasBeenFinished, ATutorialHasBeenFinished, ABattleEnd, StartPlayMockupTutorial, AbilityMostManaCostCooldownDone,
    PlayerClickToAbilityIcon, PlayerClickToAbilityIconEnemy, PlayerCastAbilitySuccess, PlayerClickToNPC1, PlayerClickToHighlight,
    AnAbilityCooldownDone, ABattleStart, PlayerClickToButtonNext, PlayerClickButtonBattleMainMenu, SceneMainMenuLoaded, SceneLoginLoaded,
    PlayerChooseNameSuccess, PlayerConfirmMessage, UpdateTutorialData, UIDialogBattleResultShown, PlayerClickAButtonBattleResult,
    BattlePause, BattleUnpause, PlayerStartCastSkill, EnemyStartCastSkill, PlayerChooseNameFailed, PlayerDoneChooseName,
    /// <summary>
    /// ATutorialStart, ATutorialStepStart and ATutorialTaskStart carry the object that starts as
    /// their argument.
    /// </summary>
    PlayerTriggerDuplicateAccount, PlayerSwitchAccount, ATutorialStart, ATutorialStepStart, ATutorialTaskStart, UnblockUI, BlockUI,
    ReceivedTutorialDataPlayfab, VNUNetConnect, GPGSAuthenStart, GPGSAuthenFinish, PlayerOpenAbilityUI, UpgradableAbilityAppear,
    PlayerClickOnAbilityPreview, AbilityPreviewAppear, PlayerClickUpgradeAbility, PlayerStartTutorialUpgradeAbility,
    PlayerFinishTutorialUpgradeAbility, PlayerOpenEditCharacterUI, PlayerStartEditCharacter, PlayerFinishEditCharacter,
    PlayerStartEquipAbility, PlayerFinishEquipAbility, PlayerClickToAbilityIconInventory, ListAbilityInventoryAppear,
    PlayerClickEquipAbility, PlayerClickEquipment, PlayerFinishEquipItem, PlayerStartEquipItem, PlayerClickInventoryItem,
    ListItemInventoryAppear, PlayerClickTabItem, PlayerClickEquipItem, PlayerClickSlotWeapon, PlayerStartUpgradeItem,
    PlayerFinishUpgradeItem, PlayerClickInventoryItemMaterial, PlayerClickUpgradeItem, ListItemUpgradeAppear, TutorialFailedToStart,
    /// <summary>
    /// ATutorialHasBeenStopped is raised while the steps and tasks of that tutorial are still
    /// subscribed.
    /// </summary>
    ATutorialHasBeenStopped, PlayerFinishTutorialEquipAbility, PlayerFinishTutorialEquipItem, PlayerFinishTutorialUpgradeItem,
    PlayerHitTheMarker, PlayerClickUse1, PlayerClickUse2, PlayerClickUse3, PlayerClickUse4, PlayerClickUse5, PlayerClickAttack,
    ProjectileHitEnemy, TurnAIOn, TurnAIOff, PlayerAttackHitEnemy, ComebackToMenu, PlayerMoveJoystick, HideUIAttack, ShowUIAttack,
    HideUISkill, ShowUISkill, HideUIJoystick, ShowUIJoystick, BuyChessSuccess, PutChessOnBoard, InitBattleDataSuccess, FinishedRound,
    OnReroll, OnLock, OnPutPiecePool, OnClickKing, OnBuyExp, OnClickBuff, OnClickTogglePickPiece, PurchaseChessReminder,
    DragChessReminder, ThreePieceSame, OnClosePopupUpgradeNote, OnReadyPhase, StepLevelUp, ChangeNameSuccess, PrepareToShowUpgradeNote,
    OnVictoryGoal, OnClickedNumChessOnBoard, PauseCooldownBattle, UnpauseCooldownBattle, OnDoneOpenCrownChest, OnClickedCrownChest,
    EnableBtnPickPieces, DisableBtnPickPieces, PlayerClickToNPCGuide, OnClickBuffDesc, OnClickSkip, OnKingBuffClick,
}
