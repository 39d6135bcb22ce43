using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Realm;

/// <summary>Codes that are shown to anybody who asks for one. They are computed from a key and not stored, so that no player's code is lost when
/// others ask for many.</summary>
sealed class ShownCodes(Timers timers)
{
    /// <summary>The length of a period in seconds. A code is valid until the end of the period after the one in which it was made.</summary>
    const double Life = 10 * 60;

    readonly byte[] key = RandomNumberGenerator.GetBytes(32);

    long Now => (long)(timers.Now / Life);

    public string New(string contact) => Code(contact, Now);

    public bool Fit(string contact, string code) => Secrets.Same(Code(contact, Now), code) || Secrets.Same(Code(contact, Now - 1), code);

    string Code(string contact, long time)
    {
        uint number = BinaryPrimitives.ReadUInt32LittleEndian(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes($"{time} {contact}")));
        return (number % 1_000_000).ToString("000000");
    }
}
