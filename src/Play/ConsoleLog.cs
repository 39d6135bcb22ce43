namespace Play;

/// <summary>Writes the log to the terminal: a line for each entry, and the stack below exceptions.</summary>
static class ConsoleLog
{
    /// <summary>How many errors were logged, missing things included.</summary>
    public static int Faults { get; private set; }

    /// <param name="verbose">Also writes what is no fault, such as each notice that the player reads.</param>
    public static void Open(bool verbose)
    {
        Log.Verbose = verbose;
        Log.Written += (kind, text, stack) =>
        {
            if (verbose || kind != LogKind.Info) Write(kind, text, stack);
        };
    }

    static void Write(LogKind kind, string text, string stack)
    {
        if (kind >= LogKind.Missing) Faults++;
        if (kind == LogKind.Info) Console.WriteLine(text);
        else Console.Error.WriteLine($"{kind.ToString().ToLowerInvariant()}: {(kind == LogKind.Exception ? stack : text)}");
    }
}
