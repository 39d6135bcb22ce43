using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Numbers, texts and flags that outlive the program.</summary>
public static class Prefs
{
    const string FileName = "prefs.json";
    static Dictionary<string, string>? values;

    /// <summary>The fallback also stands in for a value that cannot be read.</summary>
    public static T Get<T>(string key, T fallback)
    {
        if (!Values.TryGetValue(key, out string? text)) return fallback;
        try
        {
            return (T)Convert.ChangeType(text, typeof(T), CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException)
        {
            Log.Warn($"the preference {key} cannot be read and keeps its default");
            return fallback;
        }
    }

    public static void Set<T>(string key, T value)
    {
        string text = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
        if (Values.TryGetValue(key, out string? old) && old == text) return;
        Values[key] = text;
        Save();
    }

    public static void Remove(string key)
    {
        if (Values.Remove(key)) Save();
    }

    static Dictionary<string, string> Values => values ??= Load();

    static Dictionary<string, string> Load()
    {
        if (Files.Read(FileName) is not { } bytes) return [];
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(bytes) ?? [];
        }
        catch (JsonException)
        {
            Files.SetAside(FileName);
            return [];
        }
    }

    static void Save() => Files.Write(FileName, JsonSerializer.SerializeToUtf8Bytes(Values));

    internal static void Reset() => values = null;
}
