using System.Numerics;
using Quellmark.Client.Menu;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

// The way from board to board: clouds close, the camera glides, clouds part. The widgets follow the screen's viewpoint by themselves.
public partial class QMViewPlayerBoard
{
    private const float delayShowCloudCover = 0.25f, delayHideCloudCover = 0.25f, camMoveDuration = 0.25f;

    // Every board is laid on a new spot, out of reach of what the last one's fight has left in the air.
    private static readonly Vector3 step = new(50, 0, 0);

    private Routine? switching;
    private Tween? glide;

    public CloudCover Clouds { get; } = new(delayShowCloudCover);

    public void GoToMyBoard()
    {
        bool isOnHisWayHome = playfabIdPlayerToView.Length == 0;
        playfabIdPlayerToView = "";
        StopRoutine(afterResult);

        // Who has only asked for a board has not left yet.
        if (isOnHisWayHome || !isMoveToBotBoard && !Clouds.IsClosed)
            return;

        Switch(() =>
        {
            screen.ShowSeat(Own);
            new QMResumeDataHandler(botGameManager).ClearOtherPlayerBoard();
        });
    }

    public void OnClickReportCheater()
    {
        if (!isMoveToBotBoard || screen.View.ShownPlayer is not { } viewed)
            return;

        string evidence = $"{packetPlayerBoardInfo.ToReport()}\nKingId: {viewed.KingIdEquipped}|Star: {viewed.EquippedKingStar}";
        var report = new PopupReportCheater.ReportFormat(Own.PlayerId, viewed.Id, evidence);
        World.Get<Prompts>().ShowDialog(UIDialogName.PopupReportCheater, report);
    }

    private void GoToBoard(Question question, PlayerBoardInfoPacket board)
    {
        if (IsStaying && !Clouds.IsClosed)
        {
            LoadOtherPlayerBoard(question, board, botGameManager.Transform.Position);
            return;
        }

        Switch(() => LoadOtherPlayerBoard(question, board, botGameManager.Transform.Position + step));
    }

    private void Switch(Action behindTheClouds)
    {
        StopRoutine(switching);
        switching = StartRoutine(Run());

        IEnumerator<Wait> Run()
        {
            Clouds.IsClosed = true;
            yield return Wait.Seconds(delayShowCloudCover);

            behindTheClouds();
            screen.PlayerClickOnSpace();
            Glide(screen.CameraMain.Over, screen.ShownSeat.Transform.Position);
            yield return Wait.Seconds(delayHideCloudCover);
            Clouds.IsClosed = false;
        }
    }

    private void Glide(Vector3 from, Vector3 to)
    {
        glide?.Kill();
        glide = screen.Animate(camMoveDuration, t => screen.CameraMain.Over = Vector3.Lerp(from, to, t));
    }
}
