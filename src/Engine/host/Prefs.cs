using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Numbers, texts and flags that outlive the program.</summary>
public static class Prefs
{
    const string FileName = "prefs.json";
    /// <summary>Seconds between a change and the writing of the file. A slider that is dragged changes a value in each frame.</summary>
    const double SaveAfter = 1;

    static Dictionary<string, string>? values;
    static double? changed;

    /// <summary>The value that was set for this key. The fallback also takes the place of a value that cannot be read.</summary>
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
        changed ??= Time.RealNow;
    }

    public static void Remove(string key)
    {
        if (Values.Remove(key)) changed ??= Time.RealNow;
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

    internal static void SaveIfDue()
    {
        if (Time.RealNow >= changed + SaveAfter) Save();
    }

    static void Save()
    {
        changed = null;
        try
        {
            Files.Write(FileName, JsonSerializer.SerializeToUtf8Bytes(Values));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.ErrorOnce($"{FileName} cannot be saved: {e.Message}");
        }
    }

    internal static void Reset()
    {
        if (changed is not null) Save();
        values = null;
    }
}
