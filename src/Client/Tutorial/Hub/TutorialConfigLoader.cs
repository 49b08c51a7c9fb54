namespace Quellmark.Client.Tutorial;

/// <summary>Hands out the tutorials of the script: one copy of each at a time, and a fresh one when that is used up.</summary>
public sealed class TutorialConfigLoader
{
    public const string ConfigTutorial = "Tutorial/ConfigTutorial";

    private readonly TutorialEntity hub;
    private TutorialScript script = null!;
    private List<Tutorial> tutorials = [];

    public TutorialConfigLoader(TutorialEntity hub)
    {
        this.hub = hub;
        LoadConfig();
    }

    /// <summary>The text of another script, to try tutorials out. It counts from the next <see cref="LoadConfig"/> on.</summary>
    public string? ConfigMockup { get; set; }

    /// <summary>Those that the player had begun or never seen when he logged in.</summary>
    public List<Tutorial> TutorialsIncompleted { get; private set; } = [];

    public void LoadConfig()
    {
        script = new TutorialScript(ConfigMockup ?? hub.World.Resources.Read(ConfigTutorial), fault => hub.World.Log.Error(fault));
        tutorials = script.ReadAll();
    }

    public Tutorial? GetTutorialInstance(string id) => tutorials.Find(tutorial => tutorial.TutorialId == id);

    public Tutorial? GetMainTutorialInstance() => GetTutorialInstance(TutorialConstant.TutorialIdMain);

    public Tutorial? GetNewTutorialInstance(string id)
    {
        tutorials.RemoveAll(tutorial => tutorial.TutorialId == id);

        if (script.Read(id) is not { } fresh)
            return null;

        tutorials.Add(fresh);
        return fresh;
    }

    public void OnTriggerEvent(EnumTutorialEvent eveType, object?[] args)
    {
        switch (eveType, args)
        {
            case (EnumTutorialEvent.ReceivedTutorialDataPlayfab, _):
                TutorialsIncompleted = tutorials.FindAll(
                    tutorial => hub.NetworkController.Record?.GetTutorialStat(tutorial.TutorialId)?.st < tutorial.Steps.Count);
                break;

            case (EnumTutorialEvent.ATutorialHasBeenFinished or EnumTutorialEvent.ATutorialHasBeenStopped, [Tutorial over, ..]):
                tutorials.Remove(over);
                TutorialsIncompleted.Remove(over);
                break;

            case (EnumTutorialEvent.TutorialFailedToStart, [Tutorial failed, ..]):
                tutorials.Remove(failed);

                if (TutorialsIncompleted.Remove(failed))
                    GetNewTutorialInstance(failed.TutorialId);

                break;
        }
    }
}
