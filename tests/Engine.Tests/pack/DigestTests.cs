/*
 * Writes one source file with the code before and after a change and compares the digests that
 * Repository gives for it.
 */
using Pack;

namespace EngineTests;

/// <summary>Tests which changes of code make the content anew.</summary>
public sealed class DigestTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("digest-test-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// The first case also changes indentation, line ends and the number of comment lines. In the
    /// last, a line starts with // but ends a block comment with code behind it, so it must not be
    /// skipped as a remark.
    /// </summary>
    [Theory]
    [InlineData("// Old\nPaint();", "    /// <summary>New</summary>\r\n//\r\nPaint();", true)]
    [InlineData("Paint(1);", "Paint(2);", false)]
    [InlineData("/*\n// Old */ Paint(1);", "/*\n// Old */ Paint(2);", false)]
    public void Only_a_change_of_comments_leaves_the_digest_as_it_is(string before, string after, bool same) =>
        Assert.Equal(same, DigestOf(before) == DigestOf(after));

    string DigestOf(string code)
    {
        File.WriteAllText(Path.Combine(folder, "Painter.cs"), code);
        return new Repository(folder).Digest(["Painter.cs"]);
    }
}
