/*
 * Presents the account that a login has found, with its king, name and level. Staying closes the
 * dialog and keeps the present session; choosing asks the account to move this device over and,
 * once that has succeeded, leaves the present session and reloads the login. The account comes as
 * the dialog's Parameter and is read anew at each use, so the labels built in Init follow it.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Start;

/// <summary>Shows the account of a <see cref="ChooseAccountInfo"/>, and lets the player move to it or stay. Nothing is merged.</summary>
public sealed class PopupSelectAccount : UIDialog
{
    /// <summary>
    /// Stays empty in Init, as the figurine depends on the account; Shown fills it.
    /// </summary>
    private readonly Element stand = new() { Width = Length.Fill, Height = 420 };

    /// <summary>
    /// Null if the dialog was opened without an account. Shown logs that, and choosing then merely
    /// closes the dialog.
    /// </summary>
    private ChooseAccountInfo? existedAccount => Parameter as ChooseAccountInfo;

    protected override void Init() => Add(new DialogFrame(
        Terms.Translate("UI_ACCOUNT_FOUND"),
        stand,
        new Column
        {
            Width = Length.Fill,
            Align = Anchor.Center,
            Children =
            {
                new OutsideLabel(() => existedAccount?.displayName) { Name = "Name", Style = Theme.Heading },
                new Label(() => Terms.Translate("UI_ACCOUNT_LEVEL", existedAccount?.level))
                {
                    Name = "Level", Style = Theme.Strong, Color = Theme.Gold,
                },
            },
        },
        new Label(Terms.Translate("UI_ACCOUNT_SWITCH_WARNING")) { Style = Theme.Text, Wraps = true, TextAlign = 0.5f, At = Anchor.Center },
        new Row
        {
            Width = Length.Fill,
            Gap = Theme.WideGap,
            Children =
            {
                new TextButton(Terms.Translate("UI_ACCOUNT_SWITCH"), Theme.Primary)
                {
                    Name = "Choose", Width = Length.Fill, Pressed = OnClickedChooseAccount,
                },
                new TextButton(Terms.Translate("UI_STAY"), Theme.Quiet) { Name = "Stay", Width = Length.Fill, Pressed = OnClickedClose },
            },
        })
    {
        Closed = OnClickedClose,
        Asks = true,
    });

    protected override void Shown()
    {
        // Without this, a second showing would set its figurine beside the one from before.
        stand.Children.Clear();

        if (existedAccount is null)
            RXDebug.LogError("Accounts Invalid");

        // He knows the account best by its king.
        int king = existedAccount?.payload.PlayerStatistics.ValueOf(PFConstants.STAT_KING_EQUIPPED) ?? 0;
        // Without an account the king is 0, and the lookup still has to yield a model, as the
        // stand is filled either way.
        string model = QMConfigManager.Tables.configKing.GetConfigOrFirst(king).pathModel;
        stand.Add(new ModelStand(new LiveFigurine(model)) { Height = Length.Fill });
    }

    protected override void OnEscapePress() => OnClickedClose();

    private void OnClickedChooseAccount()
    {
        if (existedAccount is not { } account)
        {
            CloseDialog();
            return;
        }

        UIManager.Instance.ShowLoading();

        // The session is left only in the success callback. On an error the dialog stays open, and
        // Fail takes the loading screen down and tells the player.
        account.MoveDeviceHere(() => DoReloadToLogin(account.authType), error =>
        {
            RXDebug.LogError($"LinkCustomID Failed: {error}");
            PopupLogin.Fail();
        });
    }

    // His own session has never ended, so there is nothing to take back.
    private void OnClickedClose()
    {
        // Ends the sign-in that led to this account, as the player has declined it. The other two
        // ways do nothing here.
        if (existedAccount?.authType == GameAuthType.GOOGLE_PLAY)
            PlatformGames.Current.SignOut();

        CloseDialog();
    }

    /// <summary>
    /// Winds up the present session in order: first the message and the preference, then the
    /// dialogs, then the connection, and last the reload, which starts the login again. PopupLogin
    /// sets UseLoginUID to 0 when the player asks for Google Play; here it becomes 1, as he has now
    /// chosen an account.
    /// </summary>
    private void DoReloadToLogin(GameAuthType way)
    {
        var world = Engine.World.Current;

        world.Bus.Post(this, MessageType.OnSelectAccountSuccess, way);
        world.Preferences.Set(SaveTag.UseLoginUID, 1);

        UINotificationManager.Instance.MarkAsReadAllCatalogItem();

        CloseDialog();
        UIManager.Instance.HideLoading();
        UIManager.Instance.HideDialog(UIDialogName.PopupLogin);
        Usher.Current.AccountLeft();
        VNNetClient.Instance?.ManualDisconnect();
        GameAuthen.ReloadSceneLogin();
    }
}
