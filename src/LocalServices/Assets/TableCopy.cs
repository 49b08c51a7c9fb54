using System.Text;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.LocalServices.Launching;
using Quellmark.LocalServices.Matches;
using Quellmark.LocalServices.Storage;

namespace Quellmark.LocalServices.Assets;

/// <summary>
/// The host's own tables as they were when the services started. Whoever plays here plays by these, so a host may go on writing his own.
/// As long as somebody plays a match from before the copy stays, too: its battle server has read it, and so will he when he comes back.
/// </summary>
internal sealed class TableCopy(Deployment deployment, Store store, ILauncher launcher)
{
    /// <summary>
    /// Whether somebody still plays a match from before the start. An older version has made no copy, and played by the host's own tables.
    /// </summary>
    public bool IsInUse { get; } =
        Directory.Exists(FolderOf(deployment)) && MatchBook.ServersOfUnfinished(store).Exists(launcher.IsListening);

    /// <summary>What the services themselves read.</summary>
    public ITextSource Source => new TextFolder(IsInUse ? FolderOf(deployment) : deployment.TablesFolder);

    public static string FolderOf(Deployment deployment) => Path.Combine(deployment.ServicesFolder, "match-tables");

    /// <summary>Copies the tables by which a match can be played, before there is one.</summary>
    /// <exception cref="CannotRunException">The disk takes none.</exception>
    public void Renew(World world)
    {
        if (IsInUse)
            return;

        using var _ = world.Enter();

        if (!Directory.Exists(deployment.TablesFolder) && deployment.TablesFolder != new Deployment().TablesFolder)
            world.Log.Error($"There is no folder {deployment.TablesFolder}. The built-in tables stay in force.");

        string folder = FolderOf(deployment);

        try
        {
            // Also without a table in it: then the built-in ones are in use.
            Directory.CreateDirectory(folder);

            foreach (var table in QMConfigManager.Tables.Folder.Texts)
            {
                string file = Path.Combine(folder, table.Name + ".tsv");

                if (table.IsReplacement)
                    world.Files.Write(file, Encoding.UTF8.GetBytes(table.LinesInForce));
                else
                    world.Files.Delete(file);
            }
        }
        catch (Exception failure) when (IFiles.IsRefusal(failure))
        {
            throw new CannotRunException($"The tables cannot be copied to {folder}: {failure.Message}");
        }
    }
}
