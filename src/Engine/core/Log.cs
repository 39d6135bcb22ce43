using System.Collections.Concurrent;

namespace Engine;

public enum LogKind { Info, Warning, Missing, Error, Exception }

/// <summary>The game's only log. Any thread may write; the handlers run on the writer's thread.</summary>
public static class Log
{
    static readonly ConcurrentDictionary<string, bool> missed = new();

    /// <summary>Called for each entry with its kind, its text and, for errors, the stack.</summary>
    public static event Action<LogKind, string, string>? Written;

    /// <summary>Whether the log also takes details that are no fault. Code with many such details asks this first.</summary>
    public static bool Verbose { get; set; }

    public static void Info(string text) => Write(LogKind.Info, text, "");
    public static void Warn(string text) => Write(LogKind.Warning, text, "");
    public static void Error(string text) => Write(LogKind.Error, text, Environment.StackTrace);
    public static void Exception(Exception e) => Write(LogKind.Exception, $"{e.GetType().Name}: {e.Message}", e.ToString());

    /// <summary>Logs that an asset, path or name does not exist; each text is logged once.</summary>
    public static void Missing(string what)
    {
        if (missed.TryAdd(what, true)) Write(LogKind.Missing, what, "");
    }

    /// <summary>Logs a text only the first time, for what each further attempt would repeat.</summary>
    internal static void InfoOnce(string text)
    {
        if (missed.TryAdd(text, true)) Info(text);
    }

    internal static void ErrorOnce(string text)
    {
        if (missed.TryAdd(text, true)) Error(text);
    }

    static void Write(LogKind kind, string text, string stack)
    {
        try
        {
            Written?.Invoke(kind, text, stack);
        }
        catch (Exception e)
        {
            Console.Error.WriteLine($"log handler failed: {e.Message}; it was told: {text}");
        }
    }

    internal static void Reset()
    {
        missed.Clear();
        (Written, Verbose) = (null, false);
    }
}
