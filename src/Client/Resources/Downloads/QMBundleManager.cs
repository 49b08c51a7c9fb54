using System.Security.Cryptography;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;

namespace Quellmark.Client.Resources;

/// <summary>
/// Fetches the tables of the host's battle servers, so that a match has the same numbers on both ends of its link: at each login, and again
/// on the way to a match, in case the host has changed one. Nobody waits for it. Whatever goes wrong leaves the tables as they are, and one
/// line in the log.
/// </summary>
public sealed class QMBundleManager : MonoSingleton<QMBundleManager>
{
    public const string CONFIG_MANIFEST_NAME = "configs.manifest", CONFIG_ASSET_NAME = "configs";

    private const int LargestManifest = 64 << 10, LargestBundle = 8 << 20;
    private const int HashBytes = 16, Retries = 3;
    private const float ManifestSeconds = 2;

    // The last answer that was taken, and one of the tables that came of it.
    private byte[] taken = [];
    private ConfigUnitInfoData? units;

    private Deployment Deployment => World.Get<Deployment>();

    private string baseDownloadUrl =>
        $"{Deployment.hostAsset.TrimEnd('/')}/{Deployment.buildVersion}/{AssetBundleUtil.GetPlatformName()}/";

    // The hash comes the same way as the bundle, so the way has to be safe: at least as safe as that to the player's own services.
    private bool IsHostTrusted => Uri.TryCreate(Deployment.hostAsset, UriKind.Absolute, out var host)
        && (host.Scheme == "https" || (host.Scheme == "http" && (host.IsLoopback || host.Host == new Uri(Deployment.WebAddress).Host)));

    public DownloadAssetOperation DownloadConfigs()
    {
        var operation = new DownloadAssetOperation();
        StartRoutine(ReplaceTables(operation));
        return operation;
    }

    protected override void Init() =>
        World.Bus.ListenNow(MessageType.OnGetBattleServerConnectionInfo, static _ => Instance.DownloadConfigs());

    private static bool HasHash(byte[] bundle, string hash) =>
        hash.Equals(Convert.ToHexString(SHA256.HashData(bundle), 0, HashBytes), StringComparison.OrdinalIgnoreCase);

    private static List<(string Name, string Text)> TablesOf(DownloadAssetOperation operation)
    {
        try
        {
            return operation.data is { } bundle ? TableBundle.Unpack(bundle) : [];
        }
        catch (Exception failure) when (failure is InvalidDataException or IOException or NotSupportedException)
        {
            operation.Fail(failure.Message);
            return [];
        }
    }

    private IEnumerator<Wait> ReplaceTables(DownloadAssetOperation operation)
    {
        yield return Wait.For(StartRoutine(DownloadAsset(CONFIG_MANIFEST_NAME, CONFIG_ASSET_NAME, operation)));

        // The tutorial plays by the built-in tables. On the way to the first match the host is asked again.
        if (SceneName.IsTutorialScene)
            yield break;

        // The same answer as last time changes nothing, unless a login has read the program's own tables since.
        if (operation.data is { } same && same.AsSpan().SequenceEqual(taken) && QMConfigManager.Tables.configUnitData == units)
            yield break;

        var tables = TablesOf(operation);

        if (operation.hasError)
        {
            World.Log.Error($"The tables stay as they are, \"{CONFIG_ASSET_NAME}\" cannot be used: {operation.Problem}");
            yield break;
        }

        QMConfigManager.LoadConfigByTextAssets(tables);
        (taken, units) = (operation.data!, QMConfigManager.Tables.configUnitData);
    }

    private IEnumerator<Wait> DownloadAsset(string manifestName, string bundleName, DownloadAssetOperation operation)
    {
        if (!IsHostTrusted || AssetBundleUtil.GetPlatformName() is null)
        {
            operation.Fail(IsHostTrusted ? "there is none for this platform" : "a host other than the services' own has to speak https");
            yield break;
        }

        WebRequest request;
        int attempt = 0;

        do
            yield return Wait.For(request = World.Web.Get(baseDownloadUrl + manifestName, null, ManifestSeconds, LargestManifest));
        while (request.Answer!.IsTimeout && attempt++ < Retries);

        if (!request.Answer.IsSuccess || ManifestHashInfo.Read(request.Answer.Text).value is not { Length: 2 * HashBytes } hash)
        {
            operation.Fail(request.Answer.IsSuccess ? "its manifest has no hash" : request.Answer.Problem);
            yield break;
        }

        string cached = $"{bundleName}.bundle";

        if (FileUtils.LoadBinaryFromFile(cached) is { } known && HasHash(known, hash))
        {
            operation.fileSize = known.Length;
            operation.Succeed(known);
            yield break;
        }

        // The size is only there to be shown: a host that does not tell it may still have the bundle.
        yield return Wait.For(request = World.Web.Head(baseDownloadUrl + bundleName, null, ManifestSeconds));
        (operation.fileSize, operation.downloadProgress) = (request.Answer!.IsSuccess ? request.Answer.Length : 0, 0);

        yield return Wait.For(request = World.Web.Get(baseDownloadUrl + bundleName, null, Deployment.WebTimeout, LargestBundle));

        if (!request.Answer!.IsSuccess || !HasHash(request.Answer.Body, hash))
        {
            operation.Fail(request.Answer.IsSuccess ? "its hash is not that of its manifest" : request.Answer.Problem);
            yield break;
        }

        operation.Succeed(request.Answer.Body);
        FileUtils.TryWrite(cached, request.Answer.Body);
    }
}
