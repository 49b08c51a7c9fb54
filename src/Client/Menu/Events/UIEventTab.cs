using Quellmark.Engine;

namespace Quellmark.Client.Menu;

/// <summary>The tournaments of the day.</summary>
public sealed class UIEventTab : MenuTab
{
    protected internal override void Init() => Add(ListNotice.Empty(Terms.Translate("UI_COMING_SOON")));
}
