using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Core;

namespace Quellmark.Client.UI;

/// <summary>
/// Opens dialogs by their names and keeps them in order: a new one over the older ones, those that are always on top over all,
/// and one dark overlay directly under the uppermost modal one. Routines started on it outlive every screen.
/// </summary>
public sealed class UIDialogManager : UISingleton<UIDialogManager>
{
    private readonly Dictionary<UIDialogName, UIDialogController> controllers = [];
    private readonly Dictionary<UIDialogName, UIDialog> instances = [];
    private readonly Veil modelOverlay = new("ModalOverlay");

    public UIDialogManager()
    {
        rectView.Add(modelOverlay);
        rectView.Habits.Add(new Repeating(SpareWhatIsCovered, period: 0));
        modelOverlay.PressedBeside = () => Uppermost(static dialog => dialog.IsOpen)?.PressBeside();
    }

    public Element rectView { get; } = new Layer("Dialogs");

    public bool isAnyDialogShown => Uppermost(static dialog => dialog.state == DialogState.Shown) is not null;

    /// <summary>Takes the place of an earlier controller of that name.</summary>
    public void Register(UIDialogController controller)
    {
        DestroyDialog(controller.dialogName);
        controllers[controller.dialogName] = controller;
    }

    public bool IsDialogActivating(UIDialogName name) => Find(name) is { state: DialogState.Shown };

    /// <summary>The dialog of a name, built if need be, but not shown.</summary>
    public UIDialog GetDialogFromCacheOrCreateDefault(UIDialogName name)
    {
        if (Find(name) is { } known)
            return known;

        var controller = controllers.GetValueOrDefault(name) ?? throw new KeyNotFoundException($"Dialogs/{name} not found!");
        var dialog = instances[name] = controller.template();
        dialog.Visible = false;
        rectView.Add(dialog);
        dialog.OnInit(controller);
        return dialog;
    }

    /// <summary>
    /// A dialog that is open ignores this, and the parameter too. One that is closing is gone at once: what it should show next may have
    /// been paid for.
    /// </summary>
    public void ShowDialog(UIDialogName name, object? parameter = null)
    {
        if (!controllers.TryGetValue(name, out var controller))
        {
            World.Log.Warning($"Can't show dialog {name}");
            return;
        }

        if (Find(name) is { IsOpen: true })
            return;

        try
        {
            if (Find(name) is { state: DialogState.Hiding } going)
                going.Controller.EndHide(going);

            var dialog = GetDialogFromCacheOrCreateDefault(name);
            dialog.MoveFront();

            if (!controller.alwaysOnTop && rectView.Children.OfType<UIDialog>().FirstOrDefault(IsOnTop) is { } lowest)
                PutBelow(dialog, lowest);

            if (controller.isModelDialog)
            {
                rectView.Canvas?.InterruptTyping();
                UIManager.Instance.tooltipPopup.HidePopup();
            }

            controller.DoShow(dialog, parameter);
        }
        catch (Exception failure)
        {
            // Half a dialog would be one that nobody can close.
            World.Log.Failure(name, failure);
            Find(name)?.Destroy();
        }

        if (controller.isModelDialog)
            PlaceOverlay(IsOpenAndModal);
    }

    public void HideDialog(UIDialogName name)
    {
        if (Find(name) is not { state: DialogState.Shown } dialog)
            return;

        try
        {
            dialog.Controller.DoHide(dialog);
        }
        finally
        {
            // Whichever dialog comes to the front now gets the overlay, modal or not.
            PlaceOverlay(static other => other.IsOpen);
            rectView.Canvas?.ResumeTyping();
        }
    }

    public void HideAllActiveDialogs()
    {
        foreach (var name in instances.Keys.ToArray())
            HideDialog(name);
    }

    public void DestroyDialog(UIDialogName name)
    {
        if (!instances.Remove(name, out var dialog))
            return;

        dialog.Destroy();
        PlaceOverlay(IsOpenAndModal);
    }

    public void DestroyAllDialogsLoaded()
    {
        foreach (var name in instances.Keys.ToArray())
            DestroyDialog(name);
    }

    private static bool IsOnTop(UIDialog dialog) => dialog.IsOpen && dialog.Controller.alwaysOnTop;

    private static bool IsOpenAndModal(UIDialog dialog) => dialog.IsOpen && dialog.Controller.isModelDialog;

    private static void PutBelow(Element element, Element above) => element.Depth = above.Depth - (element.Depth < above.Depth ? 1 : 0);

    private UIDialog? Find(UIDialogName name) => instances.TryGetValue(name, out var dialog) && dialog.Exists() ? dialog : null;

    private UIDialog? Uppermost(Func<UIDialog, bool> counts)
    {
        for (int i = rectView.Children.Count - 1; i >= 0; i--)
        {
            if (rectView.Children[i] is UIDialog dialog && counts(dialog))
                return dialog;
        }

        return null;
    }

    /// <summary>A figurine that dances behind a page would cost as much as one in front.</summary>
    private void SpareWhatIsCovered()
    {
        var cover = Uppermost(static dialog => dialog.CoversAll);
        int depth = cover?.Depth ?? 0, page = Uppermost(static dialog => dialog.IsPage)?.Depth ?? 0;
        World.Display.SceneLayer.IsCovered = cover is not null;

        // The screen that has the stage says in every frame whether it covers it.
        World.Display.Stage.IsCovered |= cover is not null;

        for (int i = 0; i < rectView.Children.Count; i++)
        {
            rectView.Children[i].IsCovered = i < depth;
            (rectView.Children[i] as UIDialog)?.IsUnderPage = i < page;
        }
    }

    private void PlaceOverlay(Func<UIDialog, bool> counts)
    {
        var dialog = Uppermost(counts);
        modelOverlay.IsUp = dialog is not null;

        if (dialog is not null)
            PutBelow(modelOverlay, dialog);
    }
}
