using Quellmark.Game.Account;

namespace Quellmark.Client.Tutorial;

/// <summary>Turns what the login and the menu tell their usher into events, so that neither has to know the tutorial.</summary>
internal sealed class TutorialUsher(TutorialEntity hub) : Usher
{
    public override bool IsMainTutorialFinished => TutorialEntity.IsMainTutorialFinished;

    public override bool AsksForName => true;

    public override void ProgressReceived(TutorialData progress, bool isStored)
    {
        if (!isStored)
            hub.NetworkController.QueueUpdateRequest(progress, isUpdateAnalytic: false);

        TutorialEntity.RaiseEvent(EnumTutorialEvent.ReceivedTutorialDataPlayfab);
    }

    public override void PlatformSignInFinished(bool isSignedIn) =>
        TutorialEntity.RaiseEvent(EnumTutorialEvent.GPGSAuthenFinish, isSignedIn);

    public override void CrownChestPressed()
    {
        if (!IsMainTutorialFinished)
            TutorialEntity.RaiseEvent(EnumTutorialEvent.OnClickedCrownChest);
    }

    public override void ChestPutAway()
    {
        if (IsMainTutorialFinished)
            return;

        TutorialEntity.RaiseEvent(EnumTutorialEvent.OnDoneOpenCrownChest);
        hub.UIController.SetEnableScrollMainMenu(true);
    }

    public override void FirstNameChosen()
    {
        TutorialEntity.RaiseEvent(EnumTutorialEvent.ChangeNameSuccess);

        // He may have found the dialog by himself, before he was asked.
        hub.PlayController.StopMainTutorial(isClearRequest: false);
        hub.UIController.SetEnableScrollMainMenu(true);
    }

    public override void AccountLeft() => hub.PlayController.StopMainTutorial(isClearRequest: true);
}
