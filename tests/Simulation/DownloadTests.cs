/*
 * Lets a simulated client fetch its tables and pictures from a simulated host and checks what is
 * in force afterwards. Serve answers a request for configs with a zip and others with a text that
 * holds its hash, and notes each request in asked, from which the tests count transfers. The
 * served table differs from the program's own in the first unit's name, so FirstUnit tells which
 * of the two has won. Serve has to be called before the player joins, because the tables are
 * fetched on the way in.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Quellmark.Client.Resources;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;

namespace Quellmark.Simulations;

public sealed class DownloadTests
{
    private const string Host = "https://assets.example/", Table = "ConfigUnitInfoData.tsv", NewName = "Newcomer";

    /// <summary>
    /// Static fields are set in the order in which they are written, and the next two are derived
    /// from this one, so it has to stay first.
    /// </summary>
    private static readonly string units = TextFolder.ProgramContent.Read("Configs/ClientOnly/ConfigUnitInfoData")!;
    private static readonly string oldName = units.Split('\n')[1].Split('\t')[1];
    private static readonly string changed = units.Replace($"\t{oldName}\t", $"\t{NewName}\t");

    private readonly List<string> asked = [];

    [Fact]
    public void A_changed_table_takes_effect_and_comes_from_the_disk_after_a_restart()
    {
        using var evening = new Evening(seed: 1, new Deployment { hostAsset = Host });
        Serve(evening, Zip((Table, changed), ("ReadMe.txt", "No table.")), silentTimes: 2);

        var ada = evening.Join("Ada");
        Assert.Equal(NewName, FirstUnit(ada));

        Assert.Equal(NewName, FirstUnit(evening.Return(ada)));
        // One transfer serves both starts. The two requests that timed out don't count here, as
        // they never got as far as the zip.
        Assert.Single(asked, "GET configs");
        Assert.Empty(evening.Errors);
    }

    /// <summary>
    /// The second value tells where the fault is noticed: 0 if the zip is never asked for, 1 if
    /// only its contents give it away.
    /// </summary>
    [Theory]
    [InlineData("a wrong hash", 1)]
    [InlineData("no hash", 0)]
    [InlineData("a cut-off zip", 1)]
    [InlineData("a way up", 1)]
    [InlineData("a bomb", 1)]
    [InlineData("a silent host", 0)]
    [InlineData("a plain link", 0)]
    public void A_bad_download_leaves_the_old_tables_and_one_line_in_the_log(string fault, int transfers)
    {
        using var evening = new Evening(seed: 1, new Deployment { hostAsset = fault == "a plain link" ? "http://assets.example/" : Host });

        // Cutting 40 bytes takes away the end of the zip, where its directory stands. The two
        // million line breaks pack into very little and grow only when unpacked.
        byte[] bundle = fault switch
        {
            "a cut-off zip" => Zip((Table, changed))[..^40],
            "a way up" => Zip((Table, changed), ("../ConfigGamePhases.tsv", "")),
            "a bomb" => Zip((Table, changed + new string('\n', 2_000_000))),
            _ => Zip((Table, changed)),
        };

        // A hash of null makes Serve work out the right one. Two timeouts are survived in the
        // first test; after four the client gives up.
        Serve(evening, bundle, fault == "a wrong hash" ? new string('0', 32) : fault == "no hash" ? "" : null,
            silentTimes: fault == "a silent host" ? 4 : 0);

        Assert.Equal(oldName, FirstUnit(evening.Join("Ada")));
        Assert.Contains("The tables stay as they are", Assert.Single(evening.Errors));
        Assert.Equal(transfers, asked.Count(request => request == "GET configs"));
    }

    [Fact]
    public void A_bad_line_costs_only_itself()
    {
        using var evening = new Evening(seed: 1, new Deployment { hostAsset = Host });
        string[] lines = changed.Split('\n');
        // Index 2 is the second record, and the log below names it by the same number. The heading
        // and this line are what the expected count takes off.
        lines[2] = "no number" + lines[2];
        Serve(evening, Zip((Table, string.Join('\n', lines)), ("ConfigGamePhases.tsv", "id\nnone")));

        var ada = evening.Join("Ada");
        Assert.Equal(NewName, FirstUnit(ada));
        Assert.Equal(
            (units.TrimEnd().Split('\n').Length - 2, 1),
            ada.Ask(() => (QMConfigManager.Tables.configUnitData.Records.Count, QMConfigManager.Tables.configGamePhases.Records.Count)));
        Assert.Contains(evening.Errors, line => line.Contains("Load textasset ConfigUnitInfoData line 2 error"));
    }

    [Fact]
    public void The_tutorial_keeps_to_the_tables_that_its_lessons_count_on()
    {
        using var evening = new Evening(seed: 1, new Deployment { hostAsset = Host });
        Serve(evening, Zip((Table, changed)));
        var ada = evening.Newcomer("Ada");
        ada.WaitForScene(SceneName.Tutorial);
        // Shows that the new tables were fetched, so that the old name below means they were set
        // aside and not that they never came.
        Assert.Contains("GET configs", asked);
        Assert.Equal(oldName, FirstUnit(ada));
    }

    [Theory]
    [InlineData(Deployment.Loopback)]
    [InlineData("Annas-PC")]
    public void The_hosts_tables_are_taken_at_every_login_and_asked_for_again_on_the_way_to_a_match(string server)
    {
        using var evening = new Evening(seed: 1, new Deployment { Server = server });
        var ada = evening.Join("Ada");
        var atLogin = ada.Ask(() => QMConfigManager.Tables.configUnitData);
        ada.SitDown();
        // Same compares the object and not its contents, so tables that were loaded anew would
        // fail here even if they were equal.
        Assert.Same(atLogin, ada.Ask(() => QMConfigManager.Tables.configUnitData));

        var download = ada.Ask(() => QMBundleManager.Instance.DownloadConfigs());
        ada.Wait(1);
        Assert.Equal((true, false, download.fileSize), (download.isDone, download.hasError, download.downloadedBytes));
    }

    [Fact]
    public void A_picture_is_fetched_once_in_the_players_language_and_a_bad_one_is_none()
    {
        using var evening = new Evening(seed: 1);
        var ada = evening.Peek(world => world.Set<IPictureDecoder>(new Decoder()));

        evening.Simulation.Serve(ada.World, Host, request =>
        {
            asked.Add(request.Address[Host.Length..]);

            // The last entry is the request just noted. By its header huge.png has 200 × 256 =
            // 51,200 pixels a side, and long.png carries 5 MiB of zeros behind a good header.
            return asked[^1] switch
            {
                "offer_VN.png" => new WebAnswer(200, Png(side: 1)),
                "huge.png" => new WebAnswer(200, Png(side: 200)),
                "long.png" => new WebAnswer(200, [.. Png(side: 1), .. new byte[5 << 20]]),
                "page.png" => WebAnswer.Ok("<html>This is no picture, though it is long enough for one.</html>"),
                _ => new WebAnswer(404, []),
            };
        });

        Assert.Same(Load(Host + "offer.png", "vi") ?? throw new StuckException("No picture."), Load(Host + "offer.png", "vi"));
        string[] bad = ["huge.png", "long.png", "page.png", "gone.png", "gone.png"];
        Assert.All([.. bad.Select(name => Host + name), "file:///etc/passwd"], address => Assert.Null(Load(address)));
        // The good picture was loaded twice but asked for once, while gone.png is asked for each
        // time, so a failure isn't remembered. The file address never reaches the host, yet it
        // makes the sixth error.
        Assert.Equal(["offer_VN.png", .. bad], asked);
        Assert.Equal(6, evening.Errors.Count);

        WebPicture? Load(string address, string language = "")
        {
            List<WebPicture?> given = [];
            ada.Do(() => QMResourceManager.LoadTextureByImageUrl(address, given.Add, language));
            ada.Wait(0.1);
            // Single demands that the callback has run exactly once, with a picture or with null.
            return Assert.Single(given);
        }

        // A side counts in 256 pixels.
        static byte[] Png(byte side) => [0x89, .. "PNG\r\n\u001a\n\0\0\0\rIHDR"u8, 0, 0, side, 0, 0, 0, side, 0, 8, 6];
    }

    private static string FirstUnit(Player player)
    {
        player.Wait(0.5);
        return player.Ask(() => QMConfigManager.Tables.configUnitData.Records[0].name);
    }

    private static byte[] Zip(params (string Name, string Text)[] files)
    {
        using var bytes = new MemoryStream();

        // The archive writes its directory when it is disposed, so this block has to end before
        // the bytes are read. ToArray still works on a closed MemoryStream.
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            foreach (var (name, text) in files)
            {
                using var entry = zip.CreateEntry(name).Open();
                entry.Write(Encoding.UTF8.GetBytes(text));
            }
        }

        return bytes.ToArray();
    }

    private void Serve(Evening evening, byte[] bundle, string? hash = null, int silentTimes = 0) =>
        evening.Simulation.Serve(evening.Simulation.Add("assets"), evening.Simulation.Deployment.hostAsset, request =>
        {
            // Noted before it is counted: with silentTimes at 2, the first and second requests
            // time out and the third is answered.
            asked.Add($"{request.Method} {request.Address.Split('/')[^1]}");

            return asked.Count <= silentTimes ? WebAnswer.TimedOut
                : request.Address.EndsWith("/configs", StringComparison.Ordinal) ? new WebAnswer(200, bundle)
                : WebAnswer.Ok($"""
                    Hashes:
                      AssetFileHash:
                        serializedVersion: 2
                        Hash: {hash ?? Convert.ToHexStringLower(SHA256.HashData(bundle))[..32]}
                      TypeTreeHash:
                        Hash: {new string('1', 32)}
                    """);
        });

    /// <summary>
    /// Makes a picture of whatever it is given, so a bad file has to be refused by the loading code
    /// and not by the decoder.
    /// </summary>
    private sealed class Decoder : IPictureDecoder
    {
        public WebPicture Decode(byte[] file) => new(1, 1, new byte[4]);
    }
}
