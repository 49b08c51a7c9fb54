using Quellmark.Engine;

namespace Quellmark.Client.Menu;

/// <summary>Friends, and the chat of all players.</summary>
public sealed class UISocialTab() : MenuTab(hasTopBar: false)
{
    protected internal override void Init() => Add(ListNotice.Empty(Terms.Translate("UI_COMING_SOON")));
}
