using System.Collections.Concurrent;

namespace Engine;

public enum LogKind { Info, Warning, Missing, Error, Exception }

/// <summary>The one log. Any thread may write; the handlers run on the writer's thread.</summary>
public static class Log
{
    static readonly ConcurrentDictionary<string, bool> missed = new();

    /// <summary>Kind, text and, for errors, the stack.</summary>
    public static event Action<LogKind, string, string>? Written;

    /// <summary>Somebody also reads what is no fault. Whoever has much of that to tell asks first.</summary>
    public static bool Verbose { get; set; }

    public static void Info(string text) => Write(LogKind.Info, text, "");
    public static void Warn(string text) => Write(LogKind.Warning, text, "");
    public static void Error(string text) => Write(LogKind.Error, text, Environment.StackTrace);
    public static void Exception(Exception e) => Write(LogKind.Exception, $"{e.GetType().Name}: {e.Message}", e.ToString());

    /// <summary>An asset, path or name that is not there; each text is logged once.</summary>
    public static void Missing(string what)
    {
        if (missed.TryAdd(what, true)) Write(LogKind.Missing, what, "");
    }

    /// <summary>For what each further try would tell again.</summary>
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
