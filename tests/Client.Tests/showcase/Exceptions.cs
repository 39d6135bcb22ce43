namespace Client.Tests;

static class Exceptions
{
    /// <summary>All but the exceptions. Each must be the name of a sample: one that was renamed would change sides unseen.</summary>
    public static IEnumerable<string> Without(this IEnumerable<string> samples, params string[] exceptions)
    {
        Assert.Equal([], exceptions.Except(Sample.All.Select(sample => sample.Name)));
        return samples.Except(exceptions);
    }
}
