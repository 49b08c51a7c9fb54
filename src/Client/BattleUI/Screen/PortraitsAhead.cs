using Quellmark.Client.Resources;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Game.Core;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// Has the portraits of everybody who may turn up in the match, and of what it pays, made one by one while the player prepares. Without
/// a graphics card one of them takes as long as several frames, and a fight has no frame to spare when its news first show a face.
/// </summary>
internal sealed class PortraitsAhead : Element
{
    private const float SecondsBetween = 0.25f;

    private readonly Viewpoint view;
    private readonly Queue<string> waiting = new(
    [
        .. QMConfigManager.Tables.configUnitData.Records.OrderBy(unit => unit.level).Select(unit => $"ava_chess_{unit.id}"),
        .. QMConfigManager.Tables.configKing.Records.Select(king => $"ava_king_{king.id}"),
        .. QMConfigManager.Tables.configUnitSummonData.Records.Select(unit => $"ava_chess_summon_{unit.id}"),
        "icon_gold", "ico_crown", "icon_gem",
    ]);

    private float rest;

    public PortraitsAhead(Viewpoint view)
    {
        this.view = view;
        (Width, Height, IgnoresPointer) = (1, 1, true);
        VisibleWhen = () => waiting.Count > 0;
    }

    protected override void Update(float seconds) => rest -= seconds;

    // Their meshes are cooked beside the game; here they would stop it.
    protected override void Draw(Painter painter)
    {
        if (rest > 0 || !view.Own.IsPreparePhase || ScheduleLoader.Instance.IsLoading || painter.Studio is not { } studio)
            return;

        rest = SecondsBetween;

        // One that this frame has no time for is asked for again.
        if (SpriteResource.Instance.GetSprite(waiting.Peek()).Picture?.Take(studio, Size) is not { IsEmpty: true })
            waiting.Dequeue();
    }
}
