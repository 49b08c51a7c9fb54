using System.Numerics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.Tutorial;

/// <summary>
/// Something that a script can point at by its id, for as long as it is enabled: a widget, a place of the screen, a figurine or a
/// spot on the table.
/// </summary>
public class TutorialObjectComp(string id) : Component
{
    /// <summary>The room over a bare spot: as much as a piece takes.</summary>
    private static readonly Vector3 spotLow = new(-0.8f, 0, -0.7f), spotHigh = new(0.8f, 2.1f, 0.7f);

    public string TutorialObjectId => id;

    /// <summary>Asked whenever it is needed, because screens build their widgets anew. Without it the object itself is meant.</summary>
    public Func<Element?>? Widget { get; init; }

    /// <summary>For a widget that only comes when the player does what he is shown.</summary>
    public Func<Rect?>? Place { get; init; }

    /// <summary>What a hand carries a piece to: a thing's foot, or the left end of a place, whose middle has its words.</summary>
    public Vector2? Goal =>
        !IsActive ? null
        : Place?.Invoke() is { } place ? place.From + place.Size * new Vector2(0.12f, 0.5f)
        : World.Display.PointOf(Transform.Position);

    /// <summary>Where it is on the canvas at this moment; none while it cannot be seen.</summary>
    public Rect? Area
    {
        get
        {
            if (!IsActive)
                return null;

            if (Place is not null)
                return Place();

            if (Widget is not null)
                return Widget() is { IsShown: true } widget && Display.RectOf(widget) is { IsEmpty: false } rect ? rect : null;

            return Object.GetInChildren<FigurineView>() is { } figurine ? World.Display.RectOf(figurine.Box) : AreaOver(Transform.Position);
        }
    }

    /// <summary>What a piece covers that stands there.</summary>
    internal static Rect? AreaOver(Vector3 spot) => World.Current.Display.RectOf((spot + spotLow, spot + spotHigh));

    public virtual void Install() => TutorialEntity.RegisterObject(this);

    public virtual void Uninstall() => TutorialEntity.UnregisterObject(this);

    protected override void OnEnabled() => Install();

    protected override void OnDisabled() => Uninstall();
}

/// <summary>A widget that raises an event when it is pressed, or any control within it.</summary>
public sealed class TutorialButtonComp(string id, string? EventFireOnClicked) : TutorialObjectComp(id)
{
    public override void Install()
    {
        base.Install();
        World.Display.Canvas.Activated -= OnActivated;
        World.Display.Canvas.Activated += OnActivated;
    }

    public override void Uninstall()
    {
        base.Uninstall();
        World.Display.Canvas.Activated -= OnActivated;
    }

    private void OnActivated(Control control)
    {
        if (Widget?.Invoke()?.Holds(control) == true)
            TutorialEntity.RaiseEvent(EventFireOnClicked, this);
    }
}

public static class TutorialExtensions
{
    public static TutorialObjectComp AddTutorialObject(this SceneObject thing, string id, Func<Element?>? widget = null) =>
        thing.Add(new TutorialObjectComp(id) { Widget = widget });

    public static TutorialButtonComp AddTutorialButton(
        this SceneObject thing, string id, EnumTutorialEvent clicked, Func<Element?> widget) =>
        thing.Add(new TutorialButtonComp(id, clicked.ToString()) { Widget = widget });
}
