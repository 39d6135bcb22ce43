namespace Showcase;

/// <summary>Everything that a player should never meet: errors of the client, missing files or texts, and whatever the realm logs (exceptions,
/// requests without an answer). Each complaint fails the test, unless the test expects it by its words.</summary>
sealed class Complaints
{
    readonly List<string> all = [], expected = [], allowed = [];
    /// <summary>For each complaint, the step of the player at which it first came.</summary>
    readonly Dictionary<string, string> steps = [];

    /// <summary>The player's last step, in words.</summary>
    public string Step { get; set; } = "the start";

    public void ListenToClient() => Log.Written += (kind, text, stack) =>
    {
        if (kind >= LogKind.Missing) Add($"{kind}: {(kind == LogKind.Exception ? stack : text)}");
    };

    /// <summary>Adds a complaint. Can be called from any thread.</summary>
    public void Add(string complaint)
    {
        lock (all)
        {
            if (all.Contains(complaint)) return;
            all.Add(complaint);
            steps[complaint] = Step;
        }
    }

    /// <summary>The test fails unless a complaint with these words comes.</summary>
    public void Expect(string words)
    {
        expected.Add(words);
        Allow(words);
    }

    /// <summary>Complaints with these words don't fail the test.</summary>
    public void Allow(string words) => allowed.Add(words);

    /// <summary>The exception to throw when the player can't go on. Its message includes the complaints so far, as they often name the
    /// cause.</summary>
    public Trouble Failure(string what)
    {
        expected.Clear();
        return new(string.Join('\n', [what, .. TakeUnexpected()]));
    }

    /// <exception cref="Trouble">An unexpected complaint has come.</exception>
    public void ThrowIfAny()
    {
        if (TakeUnexpected() is [_, ..] faults) throw Failure(string.Join('\n', faults));
    }

    /// <exception cref="Trouble">An unexpected complaint has come, or an expected one has not.</exception>
    public void Judge()
    {
        ThrowIfAny();
        lock (all)
            if (expected.Find(words => !all.Exists(one => one.Contains(words))) is { } absent) throw Failure($"No complaint \"{absent}\" came.");
    }

    string[] TakeUnexpected()
    {
        lock (all)
        {
            string[] unexpected = [.. all.Where(one => !allowed.Exists(one.Contains))];
            all.RemoveAll(unexpected.Contains);
            return [.. unexpected.Select(one => $"{one} (after {steps[one]})")];
        }
    }
}
