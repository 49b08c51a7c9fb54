using Quellmark.Game.Account;

namespace Quellmark.Harness;

/// <summary>Services that end at once with a sentence, until somebody has mended what it says.</summary>
public sealed class FailingStarter(SimulatedServices services, string lastWords) : IServicesStarter
{
    public bool IsMended { get; set; }

    public bool IsRunning { get; private set; }

    public string? Problem => IsRunning ? null : lastWords;

    public void Start()
    {
        if (IsRunning = IsMended)
            services.Restart();
    }
}
