/*
 * Runs each showcase chapter as a test case of its own, found by name.
 */
namespace Client.Tests;

public class ChapterTests
{
    public static TheoryData<string> Names => [.. Chapter.All.Select(chapter => chapter.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void Plays(string chapter) => Chapter.All.Single(one => one.Name == chapter).Run(new());
}
