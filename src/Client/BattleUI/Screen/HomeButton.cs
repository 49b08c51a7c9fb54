/*
 * Lets one nullable term decide the caption, the swaying and the box of a button that leads home.
 * Phase messages set the term through Call, hiding the button clears it, and Update picks the box
 * to match.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>Leads from another player's board to the own one, and asks for attention when something has begun there meanwhile.</summary>
internal sealed class HomeButton : TextButton
{
    private static readonly BoxStyle calm = Theme.Pressable(Theme.Primary), urgent = Theme.Pressable(Theme.Danger) with
    {
        Shadow = 34, ShadowColor = Theme.Gold, ShadowOffset = default,
    };

    /// <summary>
    /// Null means calm: the plain caption and no swaying.
    /// </summary>
    private string? calledFor;

    public HomeButton(MainGameUI screen, Action goHome) : base("", Theme.Primary, Signs.Home)
    {
        (Name, Visible, Padding, Pressed) = ("Home", false, 12, goHome);
        Caption.Ask = () => Terms.Translate(calledFor ?? "UI_VIEW_HOME");
        Habits.Add(new ActionBackUI());
        Habits.Add(new RotateSin(-2, 2, rate: 9) { While = () => calledFor is not null });
        Listen(MessageType.OnPreparePhase, _ => Call("UI_VIEW_HOME_PREPARE"), screen.MessageFilter);
        Listen(MessageType.OnBattlePhase, _ => Call("UI_VIEW_HOME_FIGHT"), screen.MessageFilter);
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        // Otherwise the next visit would begin with the call of an earlier one.
        calledFor = null;
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        Box = calledFor is null ? calm : urgent;
    }

    /// <summary>
    /// A phase that begins while the button is hidden leaves null, so it does not appear urgent on
    /// a later visit.
    /// </summary>
    private void Call(string term) => calledFor = IsShown ? term : null;
}
