namespace Realm;

/// <summary>PERF: keeps the answers to questions that take longer than a millisecond, each for a minute, so that asking them all the time does not
/// hold up the other players.</summary>
sealed class KeptAnswers(Server server)
{
    const double Seconds = 60;

    readonly Dictionary<object, (double Until, object Answer)> kept = [];

    /// <param name="question">The key of the answer. There must be few different keys, as an answer is kept for each of them.</param>
    public T Get<T>(object question, Func<T> find) where T : notnull
    {
        if (!kept.TryGetValue(question, out var known) || server.Timers.Now >= known.Until)
            kept[question] = known = (server.Timers.Now + Seconds, find());
        return (T)known.Answer;
    }
}
