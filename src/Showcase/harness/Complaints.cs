namespace Showcase;

/// <summary>Everything that a player should never meet: the client's errors, whatever is missing, and all that the realm logs
/// (exceptions, requests that nobody answers). Each fails the test, unless it is expected by name.</summary>
sealed class Complaints
{
    readonly List<string> all = [], expected = [], allowed = [];
    /// <summary>The step at which each complaint came first.</summary>
    readonly Dictionary<string, string> steps = [];

    /// <summary>What the player has done last.</summary>
    public string Step { get; set; } = "the start";

    public void ListenToClient() => Log.Written += (kind, text, stack) =>
    {
        if (kind >= LogKind.Missing) Add($"{kind}: {(kind == LogKind.Exception ? stack : text)}");
    };

    /// <summary>From any thread.</summary>
    public void Add(string complaint)
    {
        lock (all)
        {
            if (all.Contains(complaint)) return;
            all.Add(complaint);
            steps[complaint] = Step;
        }
    }

    /// <summary>A complaint with these words must come.</summary>
    public void Expect(string words)
    {
        expected.Add(words);
        Allow(words);
    }

    /// <summary>Complaints with these words may come.</summary>
    public void Allow(string words) => allowed.Add(words);

    /// <summary>What to throw when the player cannot go on. The complaints so far often say why, so it takes them along.</summary>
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
