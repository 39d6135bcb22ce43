using Pack;

namespace EngineTests;

/// <summary>Tests content that is created while the game runs.</summary>
public sealed class ComingTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("coming-test-").FullName;
    readonly Repository repository;
    readonly Piece piece;
    readonly string note, ground;

    public ComingTests()
    {
        repository = new(folder);
        var job = new Job("city", [], output => output.Add("Maps/100", "TILE_01.jpg", [1]), Later: "Maps/100");
        piece = new("maps/city", Path.Combine(folder, "cache", "city"), job);
        note = Coming.Announce(repository, piece);
        ground = Path.ChangeExtension(note, ".trove");
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_piece_takes_the_place_of_its_note()
    {
        Assert.EndsWith(" 0", File.ReadAllText(note));
        var coming = new Coming(repository, [piece]);
        piece.Make();
        coming.TellProgress();
        Assert.EndsWith(" 100", File.ReadAllText(note));
        coming.Place(piece);
        Assert.Equal([ground], Directory.GetFiles(repository.Result, "*", SearchOption.AllDirectories));
    }

    /// <summary>On a full disk a file can't be written again after it has been emptied, so the note is overwritten in place. The piece must not be
    /// painted a second time either.</summary>
    [Fact]
    public void What_has_found_no_room_is_written_later()
    {
        int made = 0;
        var picture = piece with { Job = piece.Job with { Build = output => output.Add("Maps/100", "TILE_01.jpg", [(byte)++made]) } };
        var coming = new Coming(repository, [picture]) { Lack = Engine.Pack.LacksRoom };
        string obstacle = picture.Folder + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(obstacle)!);
        File.WriteAllText(obstacle, "");
        Assert.Throws<IOException>(() => picture.Make());
        long length = new FileInfo(note).Length;
        coming.TellProgress();
        Assert.EndsWith(" -1", File.ReadAllText(note));
        Assert.Equal(length, new FileInfo(note).Length);
        File.Delete(obstacle);
        picture.Make();
        coming.Place(picture);
        Assert.True(File.Exists(ground));
        Assert.Equal(1, made);
    }

    /// <summary>The content has no note that waits for this piece, as tests of the same checkout have built it with drafts. It must stay as it
    /// is.</summary>
    [Fact]
    public void Nothing_comes_into_other_content()
    {
        var coming = new Coming(repository, [piece]);
        File.Delete(note);
        piece.Make();
        coming.TellProgress();
        coming.Place(piece);
        Assert.Empty(Directory.GetFiles(repository.Result, "*", SearchOption.AllDirectories));
    }

    /// <summary>The game judges by the age of a note whether its piece is still being made. So the note of a piece that has failed must not be
    /// renewed.</summary>
    [Fact]
    public void Nothing_more_is_told_of_what_could_not_be_made()
    {
        var next = new Piece("maps/forest", Path.Combine(folder, "cache", "forest"), piece.Job with { Later = "Maps/101" });
        string nextNote = Coming.Announce(repository, next);
        var coming = new Coming(repository, [piece, next]);
        foreach (var (taken, tellsOfFirst) in new[] { (piece, true), (next, false) })
        {
            File.SetLastWriteTimeUtc(note, DateTime.UnixEpoch);
            File.SetLastWriteTimeUtc(nextNote, DateTime.UnixEpoch);
            Assert.Same(taken, coming.Take());
            coming.TellProgress();
            Assert.Equal(tellsOfFirst, File.GetLastWriteTimeUtc(note) > DateTime.UnixEpoch);
            Assert.True(File.GetLastWriteTimeUtc(nextNote) > DateTime.UnixEpoch);
        }
    }

    /// <summary>A map that never fits into the memory must not keep all others from being painted, even if a player waits for it.</summary>
    [Fact]
    public void What_has_found_no_memory_lets_another_piece_go_first()
    {
        var next = new Piece("maps/forest", Path.Combine(folder, "cache", "forest"), piece.Job with { Later = "Maps/101" });
        Coming.Announce(repository, next);
        File.WriteAllText(Path.ChangeExtension(note, ".awaited"), "");
        var coming = new Coming(repository, [next, piece]);
        Assert.Same(piece, coming.Take());
        coming.PutBack();
        coming.TellProgress();
        Assert.Same(next, coming.Take());
        Assert.Same(piece, coming.Take());
        coming.PutBack();
        Assert.Same(piece, coming.Take());
        Assert.Null(coming.Take());
    }

    /// <summary>The program was ended while it was writing the piece.</summary>
    [Fact]
    public void What_was_half_written_is_made_anew()
    {
        string half = Directory.CreateDirectory(piece.Folder + ".new").FullName;
        File.WriteAllText(Path.Combine(half, "half"), "");
        Assert.False(piece.Exists);
        piece.Make();
        Assert.Equal([Path.GetFileName(ground)], Directory.GetFiles(piece.Folder, "*", SearchOption.AllDirectories).Select(Path.GetFileName));
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("deleted")]
    public void What_was_spoilt_since_is_dropped(string how)
    {
        piece.Make();
        piece.DropIfSpoilt(repository.Result);
        string file = Assert.Single(Directory.GetFiles(piece.Folder, "*", SearchOption.AllDirectories));
        if (how == "cut") File.WriteAllBytes(file, File.ReadAllBytes(file)[..^10]);
        else File.Delete(file);
        piece.DropIfSpoilt(repository.Result);
        Assert.False(piece.Exists);
    }
}
