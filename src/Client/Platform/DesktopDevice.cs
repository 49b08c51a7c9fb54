using System.ComponentModel;
using System.Diagnostics;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;

namespace Quellmark.Client.Platform;

/// <summary>A machine with a browser, and without a store.</summary>
public sealed class DesktopDevice : Device
{
    public override string Language => Environment.GetEnvironmentVariable("LANG") is [>= 'a' and <= 'z', _, ..] locale
        ? locale[..2]
        : base.Language;

    /// <summary>Only web addresses: handed anything else, the system would run whatever it names.</summary>
    public override void OpenUrl(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "https" or "http")
            Browse(page);
    }

    /// <summary>The page goes to the player's folder with its picture and its script, where any browser may read it.</summary>
    public override void OpenShippedPage(string name)
    {
        string from = Path.Combine(AppContext.BaseDirectory, "content", "Pages"), to = World.Current.Get<Deployment>().DataFolder;
        string page = Path.ChangeExtension(Path.GetFileName(name), ".html");

        try
        {
            foreach (string file in (string[])[Path.ChangeExtension(page, ".jpg"), Path.ChangeExtension(page, ".js"), page])
            {
                if (file == page || File.Exists(Path.Combine(from, file)))
                    File.Copy(Path.Combine(from, file), Path.Combine(to, file), overwrite: true);
            }

            Browse(new Uri(Path.Combine(to, page)));
        }
        catch (Exception failure) when (IFiles.IsRefusal(failure))
        {
            RXDebug.LogWarning($"The page {page} cannot be shown: {failure.Message}");
        }
    }

    private static void Browse(Uri page)
    {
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
