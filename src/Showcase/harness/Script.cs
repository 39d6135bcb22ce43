using System.Reflection;
using System.Runtime.CompilerServices;

namespace Showcase;

/// <summary>Marks a <c>static void Name(Playing game)</c> as a sample or a chapter. Its file's folder names its feature, and may lie in the folder of
/// a larger feature.</summary>
[AttributeUsage(AttributeTargets.Method)]
abstract class ScriptAttribute(string file) : Attribute
{
    /// <summary>The names of the folders: "Showcase" first, then those of the features, the larger one first.</summary>
    public string[] Folders { get; } = file.Split("/src/")[^1].Split('/')[..^1];
}

/// <summary>Marks a method that plays a part of a feature with a prepared role, by real taps and keys.</summary>
sealed class ChapterAttribute([CallerFilePath] string file = "") : ScriptAttribute(file);

/// <summary>Marks a method that opens a window as a player would, and leaves it open.</summary>
sealed class SampleAttribute(string window, [CallerFilePath] string file = "") : ScriptAttribute(file)
{
    public string Window => window;
    /// <summary>Escape need not close this window, such as that of a death or a match.</summary>
    public bool Stays { get; init; }
    /// <summary>The words that refuse a player who has used up his day, if he then can't open the window.</summary>
    public string? Refusal { get; init; }
}

/// <summary>A sample or a chapter.</summary>
abstract class Script(MethodInfo method, ScriptAttribute mark)
{
    const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public string Feature => mark.Folders[^1];
    /// <summary>The feature and the method, such as "items/Selling".</summary>
    public string Name { get; } = $"{mark.Folders[^1]}/{method.Name}";
    /// <summary>Made at each call, so that a method with other parameters fails alone and does not hide all other samples and chapters.</summary>
    public Action<Playing> Play => method.CreateDelegate<Action<Playing>>();
    protected string OwnName => method.Name;

    /// <summary>Whether the script belongs to the feature. The scripts of "chat" and "friends" also belong to "social". Null stands for all
    /// features.</summary>
    public bool IsOf(string? feature) => feature is null || mark.Folders.Contains(feature);

    /// <summary>Whether this is the script's name, with or without the feature. Null stands for any name.</summary>
    public bool Matches(string? name) =>
        name is null || Name.Equals(name, StringComparison.OrdinalIgnoreCase) || OwnName.Equals(name, StringComparison.OrdinalIgnoreCase);

    /// <summary>The marked methods of this assembly, sorted by the names of their classes, and within a class as they are written.</summary>
    public static IEnumerable<(MethodInfo Method, T Mark)> Marked<T>() where T : Attribute =>
        from type in typeof(Script).Assembly.GetTypes().OrderBy(type => type.Name, StringComparer.Ordinal)
        from method in type.GetMethods(Static)
        from mark in method.GetCustomAttributes<T>()
        select (method, mark);

    /// <summary>Plays the script in a new game, and then performs the given action, unless the setup expects a refusal. After a failure a picture of
    /// the screen is saved.</summary>
    public void Run(Setup setup, Action<Playing>? then = null)
    {
        using var game = new Playing(setup);
        try
        {
            if (setup.Refusal is { } words) PlayUntilRefused(game, words);
            else
            {
                Play(game);
                then?.Invoke(game);
            }
        }
        catch (Exception e)
        {
            game.SavePicture("FAILED");
            string what = e is Trouble ? $"{e.Message}\n{PlacesOf(e)}" : e.ToString();
            throw game.Complaints.Failure($"{what}\nThe last step was {game.Complaints.Step}");
        }
    }

    void PlayUntilRefused(Playing game, string words)
    {
        try
        {
            Play(game);
        }
        // A message of several lines tells of further faults, which must not be hidden.
        catch (Trouble e) when (!e.Message.Contains('\n') && (Playing.Shows(words) || game.Texts.Exists(text => text.Contains(words))))
        {
            return;
        }
        throw new Trouble($"The player is not refused with the words {words}");
    }

    /// <summary>The lines of the exception's stack that lie in samples and chapters.</summary>
    static string PlacesOf(Exception e) =>
        string.Join('\n', e.StackTrace!.Split('\n').Where(line => line.Contains("/Showcase/") && !line.Contains("/Showcase/harness/")));
}

sealed class Chapter(MethodInfo method, ChapterAttribute mark) : Script(method, mark)
{
    public static Chapter[] All { get; } = [.. Marked<ChapterAttribute>().Select(found => new Chapter(found.Method, found.Mark))];
}
