using System.Text;

namespace Pack;

/// <summary>The pieces of content that are still being made while the game runs. In the place of each piece lies a small file, its note, with the
/// name of the piece's result and the per cent done. The loading screen shows these per cent, and waits until the note is deleted.</summary>
sealed class Coming
{
    readonly Repository repository;
    int taken;
    Piece? current, putBack;

    /// <param name="all">All pieces of the content. Only those with a note are still to be made.</param>
    public Coming(Repository repository, List<Piece> all)
    {
        this.repository = repository;
        Pieces = [.. all.Where(IsAwaited).OrderBy(static piece => piece.Job.Turn)];
    }

    public List<Piece> Pieces { get; }
    /// <summary><see cref="Engine.Pack.LacksRoom"/> or <see cref="Engine.Pack.LacksMemory"/> while the disk or the memory is full, else 0. The notes
    /// then say so, and the loading screen takes a waiting player back to where he came from.</summary>
    public int Lack { get; set; }

    /// <summary>Writes the first note of a piece, and returns the note's path.</summary>
    public static string Announce(Repository repository, Piece piece)
    {
        string note = NoteOf(repository, piece);
        Directory.CreateDirectory(Path.GetDirectoryName(note)!);
        Write(note, piece, 0);
        return note;
    }

    /// <summary>Returns the piece to be made next, or null after the last.</summary>
    public Piece? Take()
    {
        lock (Pieces)
        {
            Order();
            putBack = null;
            return current = taken < Pieces.Count ? Pieces[taken++] : null;
        }
    }

    /// <summary>Returns the piece that was taken last, as there is no room for it now. One other piece has its turn before it, since that may need
    /// less.</summary>
    public void PutBack()
    {
        lock (Pieces)
        {
            taken--;
            (putBack, current) = (current, null);
        }
    }

    /// <summary>Writes the progress into the notes. Pieces are made one after the other, so a piece's per cent include the pieces before it. The note
    /// of a piece that could not be made is no longer written, and the loading screen stops waiting for it.</summary>
    public void TellProgress()
    {
        using var mine = repository.LockResult();
        Piece[] order;
        int next;
        Piece? now;
        lock (Pieces)
        {
            Order();
            order = [.. Pieces];
            (next, now) = (taken, current);
        }
        float all = 0, done = 0;
        foreach (var (turn, piece) in order.Index())
        {
            all += piece.Job.Effort;
            done += piece.Job.Effort * piece.Part;
            if ((turn >= next || piece == now) && IsAwaited(piece)) Write(NoteOf(repository, piece), piece, Lack != 0 ? Lack : (int)(done / all * 100));
        }
    }

    /// <summary>Puts the finished piece in the place of its note.</summary>
    public void Place(Piece piece)
    {
        using var mine = repository.LockResult();
        if (!IsAwaited(piece)) return;
        piece.CopyTo(repository.Result);
        File.Delete(NoteOf(repository, piece));
        File.Delete(MarkOf(repository, piece));
    }

    /// <summary>Moves the pieces for which a player waits to the front. The game marks such a piece by a file beside its note.</summary>
    void Order()
    {
        Piece[] rest = [.. Pieces.Skip(taken).OrderBy(piece => !File.Exists(MarkOf(repository, piece)))];
        if (rest.Length > 1 && rest[0] == putBack) (rest[0], rest[1]) = (rest[1], rest[0]);
        Pieces.RemoveRange(taken, rest.Length);
        Pieces.AddRange(rest);
    }

    /// <summary>True as long as the piece's note is there. It is gone once the checkout has got other content, such as that of the tests.</summary>
    bool IsAwaited(Piece piece) => piece.Job.Later is not null && NoteOf(repository, piece) is var note
        && File.Exists(note) && File.ReadAllText(note).StartsWith(IdOf(piece), StringComparison.Ordinal);

    /// <summary>Overwrites the note at the same length, without emptying the file first: a full disk would then take no new text.</summary>
    static void Write(string note, Piece piece, int percent)
    {
        using var file = new FileStream(note, FileMode.OpenOrCreate, FileAccess.Write);
        file.Write(Encoding.ASCII.GetBytes($"{IdOf(piece)} {percent,3}"));
    }

    static string IdOf(Piece piece) => Path.GetFileName(piece.Folder);
    static string NoteOf(Repository repository, Piece piece) => Path.Combine(repository.Result, Output.PlaceOf(piece.Job.Later!) + ".coming");
    static string MarkOf(Repository repository, Piece piece) => Path.ChangeExtension(NoteOf(repository, piece), ".awaited");
}
