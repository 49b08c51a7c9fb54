using Quellmark.Engine;

namespace Quellmark.Game.Resources;

/// <summary>The languages of the content: every file in its folder Terms is one, and its name is the language's.</summary>
public static class Languages
{
    /// <summary>The language in which the game is written. What another one leaves out is read in this.</summary>
    public const string Written = "English";

    private const string Folder = "Terms", ChoiceKey = "Language";

    public static IEnumerable<string> In(World world) => world.Resources.List(Folder).Select(path => path[(Folder.Length + 1)..]);

    /// <summary>The player's choice, as long as the content has it.</summary>
    public static string ChosenIn(World world) =>
        world.Preferences.GetText(ChoiceKey) is { Length: > 0 } chosen && In(world).Contains(chosen) ? chosen : Written;

    /// <summary>Speaks it from now on, and after the next start too.</summary>
    public static void Choose(World world, string language)
    {
        world.Preferences.Set(ChoiceKey, language);
        world.Preferences.Save();
        Speak(world, ChosenIn(world));
    }

    public static void Speak(World world, string language)
    {
        Learn(Written);

        if (language != Written)
            Learn(language);

        void Learn(string name) => world.Terms.Add(world.Resources.Read($"{Folder}/{name}") ?? "");
    }
}
