namespace Client.Tests;

/// <summary>What a window needs to be shown. Features keep one for each window that does not open without, beside their own
/// tests; they are found by themselves.</summary>
abstract class WindowSample(string window)
{
    static readonly Dictionary<string, WindowSample> all = typeof(WindowSample).Assembly.GetTypes()
        .Where(t => t.IsSubclassOf(typeof(WindowSample)))
        .Select(t => (WindowSample)Activator.CreateInstance(t)!).ToDictionary(s => s.Window);

    public string Window => window;

    public static WindowSample? Of(string window) => all.GetValueOrDefault(window);

    /// <summary>Fills managers, if need be, and gives the argument with which the window opens.</summary>
    public abstract object? Prepare();
}
