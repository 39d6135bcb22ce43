using System.Security.Cryptography;
using System.Text;

namespace Qinglan;

/// <summary>Keeps passwords so that only this installation can read them: the key lies apart from the game's data.</summary>
[NotForScripts]
static class PasswordLock
{
    const string Mark = "locked:";
    const int NonceSize = 12, TagSize = 16, KeySize = 32;

    static byte[]? key;

    /// <summary>The file of the key. It lies in the user's configuration folder, which is not copied along with the game's data.</summary>
    public static string KeyFile { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "qinglan", "key");

    public static string Close(string password)
    {
        if (password.Length == 0) return "";
        byte[] plain = Encoding.UTF8.GetBytes(password), locked = new byte[NonceSize + plain.Length + TagSize];
        RandomNumberGenerator.Fill(locked.AsSpan(0, NonceSize));
        using var cipher = new AesGcm(Key(), TagSize);
        cipher.Encrypt(locked.AsSpan(0, NonceSize), plain, locked.AsSpan(NonceSize, plain.Length), locked.AsSpan(^TagSize..));
        return Mark + Convert.ToBase64String(locked);
    }

    /// <summary>Decrypts a password. A text without the mark is an old password that was never encrypted. One that can't be decrypted becomes empty,
    /// and the player must type it again.</summary>
    public static string Open(string text)
    {
        if (!text.StartsWith(Mark, StringComparison.Ordinal)) return text;
        try
        {
            byte[] locked = Convert.FromBase64String(text[Mark.Length..]), plain = new byte[locked.Length - NonceSize - TagSize];
            using var cipher = new AesGcm(Key(), TagSize);
            cipher.Decrypt(locked.AsSpan(0, NonceSize), locked.AsSpan(NonceSize, plain.Length), locked.AsSpan(^TagSize..), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception e) when (e is FormatException or CryptographicException or OverflowException or IOException or UnauthorizedAccessException)
        {
            Log.Warn("A stored password cannot be read any more");
            return "";
        }
    }

    /// <summary>Forgets the key in memory, so that it is read from its file again, as after a restart.</summary>
    public static void Forget() => key = null;

    static byte[] Key()
    {
        if (key is not null) return key;
        if (File.Exists(KeyFile) && File.ReadAllBytes(KeyFile) is { Length: KeySize } kept) return key = kept;
        return key = MakeKey();
    }

    static byte[] MakeKey()
    {
        byte[] made = RandomNumberGenerator.GetBytes(KeySize);
        Directory.CreateDirectory(Path.GetDirectoryName(KeyFile)!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(KeyFile, options)) file.Write(made);
        return made;
    }
}
