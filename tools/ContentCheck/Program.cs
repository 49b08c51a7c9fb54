using Quellmark.ContentCheck;
using Quellmark.Engine;
using Quellmark.Game.Core;

// Checks the content of the repository, or of the folder that is named.
string folder = args.Length > 0 ? args[0] : Path.Combine(AppContext.BaseDirectory, "content");

var world = new World(new WorldOptions { Name = "content", Content = new TextFolder(folder) });
using var entered = world.Enter();

var faults = Checker.FindFaults();

foreach (var fault in faults)
    Console.WriteLine(fault);

var tables = QMConfigManager.Tables.Folder.Texts;
Console.WriteLine($"{tables.Count} tables with {tables.Sum(table => table.Count)} rows, {Checker.Rules.Count} rules: {faults.Count} faults.");
return faults.Count == 0 ? 0 : 1;
