using System.Reflection;
using System.Runtime.CompilerServices;

namespace Showcase;

/// <summary>Marks a <c>static void Name(Playing game)</c>. The folder of its file is its feature, and may lie in that of a larger one.</summary>
[AttributeUsage(AttributeTargets.Method)]
abstract class ScriptAttribute(string file) : Attribute
{
    /// <summary>"Showcase", then those of the features, the larger one first.</summary>
    public string[] Folders { get; } = file.Split("/src/")[^1].Split('/')[..^1];
}

/// <summary>Plays a feature's journeys from a prepared role, by real taps and keys.</summary>
sealed class ChapterAttribute([CallerFilePath] string file = "") : ScriptAttribute(file);

/// <summary>Takes a player's way into a window, and leaves it open.</summary>
sealed class SampleAttribute(string window, [CallerFilePath] string file = "") : ScriptAttribute(file)
{
    public string Window => window;
    /// <summary>Escape need not lead out of it, as out of a death or a match.</summary>
    public bool Stays { get; init; }
    /// <summary>The words that keep out who has used up his day.</summary>
    public string? Refusal { get; init; }
}

/// <summary>A sample or a chapter.</summary>
abstract class Script(MethodInfo method, ScriptAttribute mark)
{
    const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public string Feature => mark.Folders[^1];
    /// <summary>Such as "items/Selling".</summary>
    public string Name { get; } = $"{mark.Folders[^1]}/{method.Name}";
    /// <summary>Made at each call, so that a method with other parameters fails alone and does not hide all other samples and chapters.</summary>
    public Action<Playing> Play => method.CreateDelegate<Action<Playing>>();
    protected string OwnName => method.Name;

    /// <summary>The samples and chapters of "social" are also those of "chat" and "friends".</summary>
    public bool IsOf(string? feature) => feature is null || mark.Folders.Contains(feature);

    /// <summary>By its name, with or without the feature; null stands for any.</summary>
    public bool Matches(string? name) =>
        name is null || Name.Equals(name, StringComparison.OrdinalIgnoreCase) || OwnName.Equals(name, StringComparison.OrdinalIgnoreCase);

    /// <summary>The marked methods of this assembly: by the name of their class, and then as they are written.</summary>
    public static IEnumerable<(MethodInfo Method, T Mark)> Marked<T>() where T : Attribute =>
        from type in typeof(Script).Assembly.GetTypes().OrderBy(type => type.Name, StringComparer.Ordinal)
        from method in type.GetMethods(Static)
        from mark in method.GetCustomAttributes<T>()
        select (method, mark);

    /// <summary>Plays it in a new game, and then goes on, unless it must be refused. A failure leaves a picture of that moment.</summary>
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
        // Further lines would tell of other faults.
        catch (Trouble e) when (!e.Message.Contains('\n') && (Playing.Shows(words) || game.Texts.Exists(text => text.Contains(words))))
        {
            return;
        }
        throw new Trouble($"The player is not refused with the words {words}");
    }

    /// <summary>The lines of samples and chapters in the stack.</summary>
    static string PlacesOf(Exception e) =>
        string.Join('\n', e.StackTrace!.Split('\n').Where(line => line.Contains("/Showcase/") && !line.Contains("/Showcase/harness/")));
}

sealed class Chapter(MethodInfo method, ChapterAttribute mark) : Script(method, mark)
{
    public static Chapter[] All { get; } = [.. Marked<ChapterAttribute>().Select(found => new Chapter(found.Method, found.Mark))];
}
