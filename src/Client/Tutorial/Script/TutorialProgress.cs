/*
 * Applies a finished task's requests to the player's record, by finding or adding the entry for
 * the tutorial id and then setting its step and skip mark.
 */
using Quellmark.Game.Account;

namespace Quellmark.Client.Tutorial;

public enum EnumTutorialUpdateCommand { Complete, Skip, Start, Step }

/// <summary>What a finished task changes in the player's record, and what it tells the analytics.</summary>
public sealed class TutorialRequestUpdateData
{
    public string? UpdateCommand = nameof(EnumTutorialUpdateCommand.Step);
    public string? TutorialIdPlayfab;
    public int StepIndexPlayfab;
    public string? TutorialIdAnalytic, StepIndexAnalytic, Description;
    public bool IsUpdateAnalytic = true;

    /// <summary>
    /// Parsed anew at each read. A null or unknown name logs an error and counts as Complete.
    /// </summary>
    internal EnumTutorialUpdateCommand Command => TutorialEvents.Parse<EnumTutorialUpdateCommand>(UpdateCommand);
}

public static class TutorialProgress
{
    extension(TutorialData record)
    {
        public TutorialStat? GetTutorialStat(string? id) => record.Tutorials.Find(stat => stat?.id == id);

        public void UpdateData(TutorialRequestUpdateData request)
        {
            var command = request.Command;

            if (record.GetTutorialStat(request.TutorialIdPlayfab) is { } stat)
            {
                // Complete and Skip leave the stored step alone; Step with index 8 stores 8, even
                // if a higher one stood there.
                stat.st = command switch
                {
                    EnumTutorialUpdateCommand.Start => 1,
                    EnumTutorialUpdateCommand.Step => request.StepIndexPlayfab,
                    _ => stat.st,
                };
            }
            else
            {
                record.Tutorials.Add(stat = new() { id = request.TutorialIdPlayfab, st = request.StepIndexPlayfab });
            }

            // Set on every update, so a later command other than Skip clears the mark.
            stat.skp = command == EnumTutorialUpdateCommand.Skip;
        }
    }
}
