/*
 * Loads the content into a world, runs all rules on it, and prints each fault and then a summary.
 * The exit code is 0 only when no fault was found, so a calling script can stop on 1.
 */
using Quellmark.ContentCheck;
using Quellmark.ContentCheck.Rules;
using Quellmark.Engine;
using Quellmark.Game.Core;

// Checks the content of the repository, or of the folder that is named.
var content = args.Length > 0 ? new TextFolder(args[0]) : TextFolder.ProgramContent;
var world = new World(new WorldOptions { Name = "content", Content = content });
// The rules and the counts below read the current world, so it must be entered before them and
// stay so until the end.
using var entered = world.Enter();

var faults = Checker.FindFaults();

foreach (var fault in faults)
    Console.WriteLine(fault);

var tables = QMConfigManager.Tables.Folder.Texts;
var records = Records.Current;
int count = records.Abilities.Count + records.BuffFiles.Count + records.Effects.Count + records.Projectiles.Count;

Console.WriteLine($"{tables.Count} tables with {tables.Sum(table => table.Count)} rows, {count} records, "
    + $"{TermRules.English.Count} terms, {SoundRules.Sounds.Clips.Count} sounds:");
Console.WriteLine($"{Checker.Rules.Count} rules found {faults.Count} faults.");
return faults.Count == 0 ? 0 : 1;
