/*
 * Fetches the configuration bundle through a client's web access, checks it against its manifest,
 * and loads its texts into that client's tables in place of those it began with.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Simulations.Services;

public sealed class AssetHostTests
{
    [Fact]
    public void The_bundle_has_the_hash_of_its_manifest_and_tables_that_a_client_takes()
    {
        using var counter = new Counter();
        var ada = counter.Enrol("Ada");

        // Asks from the client's world, then takes one simulation step, which must pass before
        // Answer is read.
        WebAnswer Get(string file)
        {
            var request = ada.Ask(() => ada.World.Web.Get($"{counter.Simulation.Deployment.hostAsset}1.0/Linux/{file}"));
            counter.Simulation.Step();
            return request.Answer!;
        }

        byte[] bundle = Get("configs").Body;
        Assert.Contains($"Hash: {Convert.ToHexStringLower(SHA256.HashData(bundle))[..32]}\n", Get("configs.manifest").Text);
        // With %2F the second name climbs two folders towards the accounts, and must be answered
        // like a name that does not exist.
        Assert.All(["audio", "..%2F..%2Faccounts.db"], file => Assert.Equal(404, Get(file).Status));

        using var zip = new ZipArchive(new MemoryStream(bundle));
        // Select is lazy: the entries are read only while LoadConfigByTextAssets walks them, so
        // the archive must still be open then.
        var texts = zip.Entries.Select(entry => (Path.GetFileNameWithoutExtension(entry.Name), new StreamReader(entry.Open()).ReadToEnd()));

        using var _ = ada.World.Enter();
        var before = QMConfigManager.Tables.configUnitData;
        QMConfigManager.LoadConfigByTextAssets(texts);

        Assert.NotSame(before, QMConfigManager.Tables.configUnitData);
        Assert.Equal(before.Records.Count, QMConfigManager.Tables.configUnitData.Records.Count);
        Assert.Empty(counter.Simulation.Errors);
    }
}
