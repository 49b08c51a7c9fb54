using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>Lets the player choose his name; only the first is free. Opened with <c>false</c> it cannot be left without one.</summary>
public sealed class ChangeName : UIDialog
{
    private const int Shortest = 3, Longest = 12;

    // It holds more than a name may have, so that he is told the rule instead of wondering why his letters do not come.
    private readonly TextField input = new() { Name = "Input", LongestText = 2 * Longest, Height = 124, Style = Theme.Heading };
    private DialogFrame frame = null!;

    // The name that the game server has been asked for, until the player has been told what has come of it.
    private string? wanted;

    private static PlayerMeModel Me => VNPlayersManager.PlayerMe!;

    /// <summary>As it was when the dialog opened: behind the greeting, a free name must not seem to have cost gems.</summary>
    private int Price { get; set; }

    private string LengthRule => Terms.Translate("UI_NICKNAME_LENGTH", Shortest, Longest);

    public void OnClickedOK()
    {
        if (FaultOf(input.Text) is { } fault)
            Refuse(fault);
        else if (Purse.Affords(PFConstants.GEM, Price))
            VNNetClient.Ask<ChangeNameResponse>(new ChangeNameRequest(wanted = input.Text), _ => Congratulate(), Refused);
    }

    protected override void Init()
    {
        input.Hint = Terms.Translate("UI_NICKNAME_HINT");
        input.Submitted = _ =>
        {
            // The overlay keeps the pointer away, but not the keys.
            if (!UIManager.Instance.onLoading)
                OnClickedOK();
        };

        Add(frame = new DialogFrame(
            ScriptLocalization.UI_INPUT_NICKNAME,
            new ModelStand(new LiveFigurine("Inkwell")) { Height = 360, Margin = new Edges(0, -20) },
            DialogFrame.Sentence(Terms.Translate("UI_NICKNAME_ASK")),
            input,
            new Label(LengthRule)
            {
                Name = "Rule", Style = Theme.Small with { Size = 32 }, At = Anchor.Center, Margin = new Edges(0, -12, 0, 0),
            },
            new MainButton(Terms.Translate("UI_NICKNAME_TAKE"))
            {
                Name = "ChangeFree", VisibleWhen = () => Price == 0, Pressed = OnClickedOK,
            },
            new PayButton(PFConstants.GEM, () => Price, Terms.Translate("UI_NICKNAME_CHANGE"))
            {
                Name = "ChangeByGems", VisibleWhen = () => Price > 0, Pressed = OnClickedOK,
            })
        {
            Width = 900,
            Asks = true,
        });

        // Only the answer was lost. He must not go on to a second name, which would cost what the button does not say.
        Listen(MessageType.OnGetUserInventorySuccess, _ =>
        {
            if (state == DialogState.Shown && Me.Nickname == wanted)
                Congratulate();
        });
    }

    protected override void Shown()
    {
        frame.Closed = Parameter is false ? null : CloseDialog;
        Price = Me.Statistics.CountChangedName > 0 ? ConfigGlobalSetting.gemPriceChangeName : 0;
        (input.Text, wanted) = ("", null);
        Canvas!.SetFocus(input);
    }

    protected override void OnEscapePress() => frame.Closed?.Invoke();

    private string? FaultOf(string name) => name switch
    {
        "" => ScriptLocalization.UI_INPUT_NICKNAME,
        { Length: < Shortest or > Longest } => LengthRule,
        _ when name.Contains(' ') => ScriptLocalization.UI_BLANK_NICKNAME,
        _ when !name.All(Alphabet.Has) => Terms.Translate("UI_NICKNAME_LETTERS"),
        _ when name == Me.Nickname => ScriptLocalization.UI_NICKNAME_SAME_OLD,
        _ when QMConfigManager.Tables.configBadWord.Forbids(name) => ScriptLocalization.UI_NICKNAME_BAD,
        _ => null,
    };

    private void Refuse(string why) => UIManager.Instance.ShowMessage(why, Terms.Translate("UI_NAME_TITLE_ERROR"));

    private void Refused(ErrorCode code)
    {
        // The game server knows of more that cannot be a name; that is no trouble on the line.
        if (code == ErrorCode.CHANGE_NAME_ERROR)
            Refuse(ScriptLocalization.UI_NICKNAME_BAD);
        else
            ServerErrorHandler.HandleError(code);
    }

    private void Congratulate()
    {
        wanted = null;

        // Or it would still ask for one behind the praise.
        CloseDialog();

        UIManager.Instance.ShowMessage(new MessageItem
        {
            caption = Terms.Translate("UI_NAME_TITLE_SUCCESS"),
            message = Terms.Translate("UI_NICKNAME_CHANGE_SUCCESS"),
            iconSupport = "emote_hello",
            closeAnswer = DialogResult.Ok,
            callback = _ => GoOn(),
        });
    }

    private bool GoOn()
    {
        if (Me.Statistics.CountChangedName == 1)
        {
            Usher.Current.FirstNameChosen();
            QMAnalytic.TutorialFinished();
        }

        FirstNews.Show();
        return true;
    }
}
