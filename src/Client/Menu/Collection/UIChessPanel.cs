using Quellmark.Engine;

namespace Quellmark.Client.Menu;

/// <summary>The pieces, kings and emotes.</summary>
public sealed class UIChessPanel() : MenuTab(hasTopBar: false)
{
    protected internal override void Init() => Add(ListNotice.Empty(Terms.Translate("UI_COMING_SOON")));
}
