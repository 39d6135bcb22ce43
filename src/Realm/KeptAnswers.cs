namespace Realm;

/// <summary>PERF: what takes longer than a millisecond to find out would hold up the others if it were asked for all the time, so
/// it is found anew at most each minute.</summary>
sealed class KeptAnswers(Server server)
{
    const double Seconds = 60;

    readonly Dictionary<object, (double Until, object Answer)> kept = [];

    /// <param name="question">One of a few, as each of them is kept.</param>
    public T Get<T>(object question, Func<T> find) where T : notnull
    {
        if (!kept.TryGetValue(question, out var known) || server.Timers.Now >= known.Until)
            kept[question] = known = (server.Timers.Now + Seconds, find());
        return (T)known.Answer;
    }
}
