using System.ComponentModel;
using System.Diagnostics;
using Quellmark.Game.Account;
using Quellmark.Game.Core;

namespace Quellmark.Client.Platform;

/// <summary>A machine with a browser, and without a store.</summary>
public sealed class DesktopDevice : Device
{
    /// <summary>Only web addresses: handed anything else, the system would run whatever it names.</summary>
    public override void OpenUrl(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("https" or "http"))
            return;

        try
        {
            Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Win32Exception failure)
        {
            RXDebug.LogWarning($"No browser opens {page.Host}: {failure.Message}");
        }
    }
}
