namespace Client.Tests;

static class Exceptions
{
    /// <summary>Leaves some samples out of a list. Each exception must be the name of a sample, as a renamed sample would otherwise return to the
    /// list unnoticed.</summary>
    public static IEnumerable<string> Without(this IEnumerable<string> samples, params string[] exceptions)
    {
        Assert.Equal([], exceptions.Except(Sample.All.Select(sample => sample.Name)));
        return samples.Except(exceptions);
    }
}
