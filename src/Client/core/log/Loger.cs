using System.Text;

namespace Qinglan;

/// <summary>Writes the log file of this run. The file is sent to the game's makers after a crash, at a command in the chat, or when the server asks
/// for it, so nothing secret may get into it.</summary>
static partial class Loger
{
    const string FileName = "outLog.txt";
    const string Declaration = """<?xml version="1.0" encoding="UTF-8" standalone="yes"?>""";

    static readonly Lock writing = new();
    /// <summary>True while a record is shown on the console. What the console reports is recorded as well, and this record would be written
    /// twice.</summary>
    [ThreadStatic] static bool echoing;

    /// <summary>Number of the next record.</summary>
    public static int i;
    /// <summary>True once the log file of this run exists.</summary>
    public static bool bInit;
    public static string outpath => Path.Combine(Files.Folder, FileName);

    public static void Log(string format, params object?[] args) => LogPrint("[I]:" + StringUtil.substitute(format, args));
    public static void log(string message) => LogPrint("[I]:" + message);
    public static void Notice(string format, params object?[] args) => LogPrint("[N]:" + StringUtil.substitute(format, args));
    public static void Error(string format, params object?[] args) => LogPrint("[E]:" + StringUtil.substitute(format, args));
    public static void Log(object message, object? context = null) => LogPrint("[I]:" + message);
    public static void LogError(object message, object? context = null) => LogPrint("[E]:" + message);
    public static void LogWarning(object message, object? context = null) => LogPrint("[N]:" + message);

    /// <summary>Writes a record that starts with its tag, and shows it on the console. Any thread may call this.</summary>
    public static void LogPrint(string t)
    {
        Echo(t);
        Record(t);
    }

    /// <summary>Records the errors that are reported to the console. Plain messages are recorded only while the log is still empty.</summary>
    public static void OnLog(LogKind kind, string message, string stacktrace)
    {
        if (echoing) return;
        if (kind is LogKind.Exception) App.Post(static () => MainLogic.sMainLogic?.resumeMessage());
        string? tag = kind switch
        {
            LogKind.Exception => "[Ex]:",
            LogKind.Error or LogKind.Missing => "[E]:",
            LogKind.Info when Volatile.Read(ref i) == 0 => "[I]:",
            _ => null,
        };
        if (tag is not null) Record($"{tag}{message}\n{stacktrace}");
    }

    public static void _OnUncaughtExceptionHandler(object sender, UnhandledExceptionEventArgs e)
    {
        if (e.ExceptionObject is Exception failure) Engine.Log.Exception(failure);
        App.Post(static () => SentLog(1));
    }

    /// <summary>Starts the file anew, without what an earlier run has left.</summary>
    public static void init()
    {
        File.WriteAllText(Files.Inside(FileName), Declaration, new UTF8Encoding(encoderShouldEmitUTF8Identifier: true));
        bInit = true;
        One.AtEnd(static () =>
        {
            bInit = false;
            i = 0;
        });
    }

    /// <summary>The file is closed after each record, so that a crash loses none.</summary>
    static void Record(string text)
    {
        try
        {
            lock (writing)
            {
                if (!bInit) init();
                File.AppendAllText(Files.Inside(FileName), $"\n<Log{i} {text}>");
                i++;
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A log that cannot be written must not stop the game.
        }
    }

    static void Echo(string t)
    {
        echoing = true;
        try
        {
            if (t.StartsWith("[E]", StringComparison.Ordinal)) Engine.Log.Error(t);
            else if (t.StartsWith("[N]", StringComparison.Ordinal)) Engine.Log.Warn(t);
            else Engine.Log.Info(t);
        }
        finally
        {
            echoing = false;
        }
    }
}
