using System.Security.Cryptography;
using System.Text;

namespace Quellmark.Game.Wire;

/// <summary>A secret that whoever has the key can make again for the same name, and nobody else.</summary>
public static class DerivedSecret
{
    public static string Of(string name, string key) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(name)).AsSpan(0, 16));
}
