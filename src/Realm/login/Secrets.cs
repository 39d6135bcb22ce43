using System.Security.Cryptography;
using System.Text;

namespace Realm;

/// <summary>Random tokens, tickets and codes.</summary>
static class Secrets
{
    /// <summary>Short enough for the narrowest field that carries one: 31 bytes.</summary>
    public static string New() => Convert.ToHexString(RandomNumberGenerator.GetBytes(15));

    public static string NewCode() => RandomNumberGenerator.GetInt32(1_000_000).ToString("000000");

    /// <summary>For a secret that is long and random; one that a person chose needs a <see cref="PasswordHash"/>.</summary>
    public static string Digest(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>The time that it takes tells nothing about the secret. Nobody has an unset one.</summary>
    public static bool Same(string? secret, string guess) => !string.IsNullOrEmpty(secret)
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(guess));
}
