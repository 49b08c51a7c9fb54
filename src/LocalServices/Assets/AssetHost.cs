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
        string[] packed = [];
        byte[] bundle = [];

        services.Web.Get(WebPaths.Assets + "*", call => call.Name switch
        {
            "configs" => new WebReply(HttpStatusCode.OK, Current(), "application/zip"),
            "configs.manifest" => WebReply.Text(Manifest(Current())),
            _ => WebReply.Only(HttpStatusCode.NotFound),
        });

        // The next battle server will read what lies there now.
        byte[] Current()
        {
            string[] texts = Array.ConvertAll(tables, table =>
                services.World.Resources.ReadReplaceable(QMConfigManager.CONF_PATH_CLIENT_ONLY + table.File) ?? "");

            if (!texts.SequenceEqual(packed))
                (packed, bundle) = (texts, Pack(texts));

            return bundle;
        }
    }

    private static string Manifest(byte[] bundle) => $"""
        ManifestFileVersion: 0
        Hashes:
          AssetFileHash:
            serializedVersion: 2
            Hash: {Convert.ToHexStringLower(SHA256.HashData(bundle).AsSpan(0, 16))}

        """;

    private static byte[] Pack(string[] texts)
    {
        using var bytes = new MemoryStream();

        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            foreach (var (table, text) in tables.Zip(texts))
            {
                // With a fixed date the same tables give the same hash, and clients keep what they have.
                var entry = zip.CreateEntry(table.Name + ".tsv");
                entry.LastWriteTime = GameConst.GAME_PAST_TIME;

                using var stream = entry.Open();
                stream.Write(Encoding.UTF8.GetBytes(text));
            }
        }

        return bytes.ToArray();
    }
}
