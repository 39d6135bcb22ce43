/*
 * Runs the queue with pieces whose build runs out of memory on purpose, and looks at the faults it
 * has collected and at the pieces that exist afterwards.
 */
using Pack;

namespace EngineTests;

/// <summary>Tests the order of work when the memory does not suffice for all pieces of content at once.</summary>
public sealed class QueueTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("queue-test-").FullName;
    readonly List<string> faults = [];

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_piece_that_lacks_memory_is_made_after_the_others()
    {
        bool otherIsMade = false;
        // Greedy stands first and fails until the other piece is made, so it succeeds only if the
        // queue tries it again. The error is wrapped as parallel code would do it, so the queue
        // has to look inside.
        var greedy = Piece("greedy", _ => { if (!otherIsMade) throw new AggregateException(new OutOfMemoryException()); });
        new Pack.Queue([greedy, Piece("other", _ => otherIsMade = true)], faults).Run();
        Assert.Empty(faults);
        Assert.True(greedy.Exists);
    }

    /// <summary>
    /// A piece that never fits goes unreported only if it has a Later path and the queue postpones;
    /// if either is missing, there is one fault.
    /// </summary>
    [Theory]
    [InlineData(null, true, 1)]
    [InlineData("Sound/bg/Login", false, 1)]
    [InlineData("Sound/bg/Login", true, 0)]
    public void Only_what_the_game_can_start_without_may_be_missing(string? later, bool postpones, int told)
    {
        new Pack.Queue([Piece("greedy", _ => throw new OutOfMemoryException(), later)], faults, postpones: postpones).Run();
        Assert.Equal(told, faults.Count);
        // Each fault must fit on one line.
        Assert.DoesNotContain(faults, fault => fault.Contains('\n'));
    }

    Piece Piece(string name, Action<Output> build, string? later = null) =>
        new(name, Path.Combine(folder, name), new(name, [], build, Later: later, Turn: Turn.Start));
}
