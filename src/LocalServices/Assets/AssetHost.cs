using System.IO.Compression;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.LocalServices.Web;

namespace Quellmark.LocalServices.Assets;

/// <summary>
/// Hands out the bundle "configs": the match tables with which this machine's battle servers play, so that a friend's client plays with
/// the same. It is the same for every version and platform.
/// </summary>
public static class AssetHost
{
    // A table travels under the name of its class.
    private static readonly (string Name, string File)[] tables =
    [
        (nameof(ConfigGamePhases), "ConfigGamePhases"),
        (nameof(ConfigUnitInfoData), "ConfigUnitInfoData"),
        (nameof(ConfigCharacterAttribute), "ConfigCharacterAttribute"),
        (nameof(ConfigProjectileData), "ConfigProjectiles"),
        (nameof(ConfigBuffClass), "ConfigBuffClass"),
        (nameof(ConfigBuffClassNew), "ConfigBuffClassNew"),
        (nameof(ConfigBuffRace), "ConfigBuffRace"),
        (nameof(ConfigBuffRaceNew), "ConfigBuffRaceNew"),
    ];

    public static void Open(Services services)
    {
        byte[]? bundle = null;

        services.Web.Get(WebPaths.Assets + "*", call => call.Name switch
        {
            "configs" => new WebReply(HttpStatusCode.OK, bundle ??= Pack(), "application/zip"),
            "configs.manifest" => WebReply.Text(Manifest(bundle ??= Pack())),
            _ => WebReply.Only(HttpStatusCode.NotFound),
        });
    }

    private static string Manifest(byte[] bundle) => $"""
        ManifestFileVersion: 0
        Hashes:
          AssetFileHash:
            serializedVersion: 2
            Hash: {Convert.ToHexStringLower(SHA256.HashData(bundle).AsSpan(0, 16))}

        """;

    private static byte[] Pack()
    {
        using var bytes = new MemoryStream();

        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            foreach (var (name, file) in tables)
            {
                var table = QMConfigManager.Tables.Folder.Texts.Single(text => text.Name == QMConfigManager.CONF_PATH_CLIENT_ONLY + file);

                // With a fixed date the same tables give the same hash, and clients keep what they have.
                var entry = zip.CreateEntry(name + ".tsv");
                entry.LastWriteTime = GameConst.GAME_PAST_TIME;

                using var stream = entry.Open();
                stream.Write(Encoding.UTF8.GetBytes(table.LinesInForce));
            }
        }

        return bytes.ToArray();
    }
}
