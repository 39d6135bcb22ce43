using System.Security.Cryptography;
using System.Text;

namespace Realm;

/// <summary>Random tokens, tickets and codes.</summary>
static class Secrets
{
    /// <summary>A new random secret. It fits into the narrowest field that carries one, which has 31 bytes.</summary>
    public static string New() => Convert.ToHexString(RandomNumberGenerator.GetBytes(15));

    public static string NewCode() => RandomNumberGenerator.GetInt32(1_000_000).ToString("000000");

    /// <summary>The digest of a secret that is long and random. A password that a person has chosen needs a <see cref="PasswordHash"/>.</summary>
    public static string Digest(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>Whether a guess is right. The time that the comparison takes tells nothing about the secret. No guess matches a secret that is not
    /// set.</summary>
    public static bool Same(string? secret, string guess) => !string.IsNullOrEmpty(secret)
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(guess));
}
