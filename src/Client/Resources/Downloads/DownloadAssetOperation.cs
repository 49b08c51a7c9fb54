using System.Globalization;

namespace Quellmark.Client.Resources;

/// <summary>How one download is doing. Whoever starts it may look at it at any time.</summary>
public sealed class DownloadAssetOperation
{
    public bool isDone { get; private set; }

    public bool hasError => Problem is not null;

    /// <summary>Why it has failed, for the log.</summary>
    public string? Problem { get; private set; }

    /// <summary>-1 before the bundle is asked for, then from 0 to 1.</summary>
    public float downloadProgress { get; internal set; } = -1;

    public long downloadedBytes => data?.Length ?? 0;

    /// <summary>What the host has announced; 0 when it has not.</summary>
    public long fileSize { get; internal set; }

    /// <summary>The bundle, which has the hash of its manifest.</summary>
    public byte[]? data { get; private set; }

    internal void Succeed(byte[] bundle) => (data, downloadProgress, isDone) = (bundle, 1, true);

    internal void Fail(string problem) => (data, Problem, isDone) = (null, problem, true);
}

/// <summary>What a bundle's manifest says about it.</summary>
/// <param name="value">Its hash in hexadecimal digits; empty when the manifest has none.</param>
/// <param name="serlVersion">-1 when the manifest has none.</param>
public readonly record struct ManifestHashInfo(string value, int serlVersion)
{
    /// <summary>Takes the first hash and version behind the heading "AssetFileHash".</summary>
    public static ManifestHashInfo Read(string manifest)
    {
        string[] lines = [.. manifest.Replace(" ", "").Split('\n', StringSplitOptions.TrimEntries)
            .SkipWhile(line => !line.Contains("AssetFileHash")).Skip(1)];

        return new(Behind("Hash:") ?? "", int.TryParse(Behind("serializedVersion:"), CultureInfo.InvariantCulture, out int n) ? n : -1);

        string? Behind(string key) => Array.Find(lines, line => line.StartsWith(key, StringComparison.Ordinal))?[key.Length..];
    }
}

public static class AssetBundleUtil
{
    /// <summary>This platform's folder on an asset host; none where there are no bundles.</summary>
    public static string? GetPlatformName() =>
        OperatingSystem.IsIOS() ? "iOS"
        : OperatingSystem.IsAndroid() ? "Android"
        : OperatingSystem.IsLinux() ? "Linux"
        : OperatingSystem.IsMacOS() ? "OSX"
        : OperatingSystem.IsWindows() ? "Windows"
        : null;
}
