using System.Security.Cryptography;
using System.Text;

namespace Quellmark.Engine;

/// <summary>What stands for a text without telling it: the same for the same text, and for no other.</summary>
public static class Fingerprint
{
    /// <summary>64 small hexadecimal digits (SHA-256).</summary>
    public static string Of(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
