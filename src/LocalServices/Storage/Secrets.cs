using System.Security.Cryptography;
using System.Text;
using Quellmark.Engine;

namespace Quellmark.LocalServices.Storage;

/// <summary>Texts that prove something. They never come from the world's dice, which can be foreseen.</summary>
public static class Secrets
{
    public static string New() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    /// <summary>What is stored in the place of a secret. Secrets are long and random, so nobody finds one by trying.</summary>
    public static string Hash(string secret) => Fingerprint.Of(secret);

    /// <summary>Takes as long whichever letter differs.</summary>
    public static bool AreEqual(string given, string secret) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(given), Encoding.UTF8.GetBytes(secret));
}
