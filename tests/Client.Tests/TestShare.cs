using System.Text;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestCaseOrderer("Client.Tests.TestShare", "Client.Tests")]
[assembly: TestCollectionOrderer("Client.Tests.TestShare", "Client.Tests")]

namespace Client.Tests;

/// <summary>Divides the tests among several processes: with TEST_SHARE=2/6 this process runs the second of six shares.</summary>
public sealed class TestShare : ITestCaseOrderer, ITestCollectionOrderer
{
    static readonly int[] share = [.. (Environment.GetEnvironmentVariable("TEST_SHARE") ?? "1/1").Split('/').Select(int.Parse)];

    /// <summary>Deals the cases of a class out to the shares in turn. The name of the class decides which share is first, so that small classes are
    /// spread too.</summary>
    public IEnumerable<T> OrderTestCases<T>(IEnumerable<T> cases) where T : ITestCase => cases
        .OrderBy(test => test.DisplayName, StringComparer.Ordinal)
        .Where((test, place) => (FirstShare(test) + place) % share[1] == share[0] - 1);

    /// <summary>Gives the classes the same order in every run, so that a failure can be repeated.</summary>
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderBy(one => one.DisplayName, StringComparer.Ordinal);

    static int FirstShare(ITestCase test) => Encoding.UTF8.GetBytes(test.TestMethod.TestClass.Class.Name).Sum(letter => letter);
}
