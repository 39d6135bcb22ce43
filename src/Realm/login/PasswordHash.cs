/*
 * Derives a salted PBKDF2 hash from a password, and checks a later guess by repeating the
 * derivation with the salt and round count kept in the record.
 */
using System.Security.Cryptography;

namespace Realm;

/// <summary>A salted hash of a password.</summary>
sealed record PasswordHash(byte[] Salt, byte[] Hash, int Rounds)
{
    const int RoundsNow = 100_000, Size = 32;

    public static PasswordHash Of(string password)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(16);
        return new(salt, Derive(password, salt, RoundsNow), RoundsNow);
    }

    /// <summary>
    /// Uses the record's own Rounds, so hashes made before a change of RoundsNow still match.
    /// </summary>
    public bool Fits(string password) => CryptographicOperations.FixedTimeEquals(Derive(password, Salt, Rounds), Hash);

    static byte[] Derive(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA256, Size);
}
