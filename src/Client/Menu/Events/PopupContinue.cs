/*
 * Asks a question with a price in gems and hands the answer to the callback in its Param. Shown
 * builds the frame from that Param, and the buttons and the frame's closing all go through Answer,
 * while escape reports CLOSE by its own path.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;

namespace Quellmark.Client.Menu;

/// <summary>Asks whether something is worth its gems. The paying is its caller's.</summary>
public sealed class PopupContinue : UIDialog
{
    /// <summary>
    /// CLOSE is 0 and so only an answer, not a button that can be asked for with HasFlag;
    /// CANCEL_CONFIRM is 1 | 4, which is 5 and shows both buttons.
    /// </summary>
    [Flags]
    public enum ButtonType { CLOSE = 0, CANCEL = 1, CONFIRM = 4, CANCEL_CONFIRM = CANCEL | CONFIRM }

    private Param param => Parameter as Param ?? new("title", "des", requireGems: 10, ButtonType.CONFIRM, callback: null);

    public void OnCloseClick() => Answer(ButtonType.CLOSE);

    public void OnConfirmClick() => Answer(ButtonType.CONFIRM);

    public void OnCancelClick() => Answer(ButtonType.CANCEL);

    protected override void Shown()
    {
        // A dialog shown again would otherwise keep its former frame beside the new one.
        Children.Clear();
        Add(new DialogFrame(
            param.title,
            new Showpiece(param.Showpiece, 360) { Margin = new Edges(0, 20) },
            DialogFrame.Sentence(param.des),
            EndsIn(),
            new PayButton(PFConstants.GEM, () => param.requireGems, param.btnConfirmText)
            {
                Name = "Confirm", Visible = param.btnType.HasFlag(ButtonType.CONFIRM), Pressed = OnConfirmClick,
            },
            new TextButton(param.btnCancelText, Theme.Quiet)
            {
                Name = "Cancel", Width = MainButton.Wide, Height = 104, At = Anchor.Center,
                Visible = param.btnType.HasFlag(ButtonType.CANCEL), Pressed = OnCancelClick,
            })
        {
            Width = 860,
            Closed = OnCloseClick,
            Asks = true,
        });
    }

    protected override void OnEscapePress()
    {
        // Closes first and reports after, the reverse of Answer; param is read after closing.
        CloseDialog();
        param.callback?.Invoke(ButtonType.CLOSE);
    }

    private Chip EndsIn()
    {
        var chip = Chip.EndsIn(param.EndsIn ?? (static () => ""));
        chip.At = Anchor.Center;
        return chip;
    }

    private void Answer(ButtonType answer)
    {
        // The callback runs while this dialog is still open, so whatever it shows comes up before
        // this one closes.
        param.callback?.Invoke(answer);
        CloseDialog();
    }

    /// <param name="btnType">The buttons that it has besides the one that closes it.</param>
    public sealed record Param(string title, string des, int requireGems, ButtonType btnType, Action<ButtonType>? callback)
    {
        public string btnCancelText { get; init; } = "";

        public string btnConfirmText { get; init; } = "";

        /// <summary>How long the offer stands, if it ends.</summary>
        public Func<string>? EndsIn { get; init; }

        /// <summary>The sprite over the words.</summary>
        public string Showpiece { get; init; } = "icon_gem";
    }
}
