using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.BattleUI;

/// <summary>What was said last at the table, the newest below.</summary>
public sealed class KChatLayout : Column
{
    private const int limitComponent = 3;

    public KChatLayout()
    {
        Name = "ChatLog";
        IgnoresPointer = true;
        Gap = 10;
    }

    public void Add(string name, UserQuickReaction bubble)
    {
        Add(new KChatComponent(name, bubble));

        foreach (var old in Children.OfType<KChatComponent>().SkipLast(limitComponent))
            old.Leave();
    }
}

/// <summary>A bubble with the name of who said it. It leaves after three seconds, unless newer ones push it out before.</summary>
public sealed class KChatComponent : UIController
{
    private const float Seconds = 3;

    private bool isLeaving;

    public KChatComponent(string name, UserQuickReaction bubble)
    {
        onHideAction = OnHideAction.Destroy;
        Pivot = Anchor.Left;
        Add(HudLook.Line(30,
            new Element
            {
                Box = Theme.Pill,
                Padding = new Edges(20, 8),
                Children = { new OutsideLabel(name, longest: 16) { Style = Theme.Strong with { Size = 32 } } },
            },
            bubble));
    }

    public void Leave()
    {
        if (!isLeaving)
            Hide();

        isLeaving = true;
    }

    protected override void OnShown()
    {
        base.OnShown();
        StartRoutine(HideChat());
    }

    private IEnumerator<Wait> HideChat()
    {
        yield return Wait.Seconds(Seconds);
        Leave();
    }
}
