using System.Text;

namespace Pack;

/// <summary>Pieces that are still being made while the game runs. In the place of each lies a note with the name of its result
/// and how many per cent of the way to it are done: the loading screen shows them, and waits until the note has gone.</summary>
sealed class Coming
{
    readonly Repository repository;
    int taken;

    /// <param name="all">Of these, the ones that a note stands for.</param>
    public Coming(Repository repository, List<Piece> all)
    {
        this.repository = repository;
        Pieces = [.. all.Where(IsAwaited).OrderBy(static piece => piece.Job.Turn)];
    }

    public List<Piece> Pieces { get; }
    /// <summary>The disk is full. Whoever waits hears of it, and goes elsewhere.</summary>
    public bool LacksRoom { get; set; }

    /// <summary>Writes the first note, and names its file.</summary>
    public static string Announce(Repository repository, Piece piece)
    {
        string note = NoteOf(repository, piece);
        Directory.CreateDirectory(Path.GetDirectoryName(note)!);
        Write(note, piece, 0);
        return note;
    }

    /// <summary>The one to be made next; null after the last.</summary>
    public Piece? Take()
    {
        lock (Pieces)
        {
            Order();
            return taken < Pieces.Count ? Pieces[taken++] : null;
        }
    }

    /// <summary>They are made in their order, so whoever waits for one also waits for those before it. He waits
    /// as long as its note is written anew, and so not for a piece that could not be made.</summary>
    public void TellProgress()
    {
        using var mine = repository.LockResult();
        Piece[] order;
        int current;
        lock (Pieces)
        {
            Order();
            order = [.. Pieces];
            current = taken - 1;
        }
        float all = 0, done = 0;
        foreach (var (turn, piece) in order.Index())
        {
            all += piece.Job.Effort;
            done += piece.Job.Effort * piece.Part;
            if (turn >= current && IsAwaited(piece)) Write(NoteOf(repository, piece), piece, LacksRoom ? Engine.Pack.LacksRoom : (int)(done / all * 100));
        }
    }

    /// <summary>The piece takes the place of its note.</summary>
    public void Place(Piece piece)
    {
        using var mine = repository.LockResult();
        if (!IsAwaited(piece)) return;
        piece.CopyTo(repository.Result);
        File.Delete(NoteOf(repository, piece));
        File.Delete(MarkOf(repository, piece));
    }

    /// <summary>What a player waits for comes before the others. The game lays a mark beside its note.</summary>
    void Order()
    {
        Piece[] rest = [.. Pieces.Skip(taken).OrderBy(piece => !File.Exists(MarkOf(repository, piece)))];
        Pieces.RemoveRange(taken, rest.Length);
        Pieces.AddRange(rest);
    }

    /// <summary>False once other content has been put together, such as that of the tests.</summary>
    bool IsAwaited(Piece piece) => piece.Job.Later is not null && NoteOf(repository, piece) is var note
        && File.Exists(note) && File.ReadAllText(note).StartsWith(IdOf(piece), StringComparison.Ordinal);

    /// <summary>Over what stands there, at the same length: a full disk would take nothing more once the file was emptied.</summary>
    static void Write(string note, Piece piece, int percent)
    {
        using var file = new FileStream(note, FileMode.OpenOrCreate, FileAccess.Write);
        file.Write(Encoding.ASCII.GetBytes($"{IdOf(piece)} {percent,3}"));
    }

    static string IdOf(Piece piece) => Path.GetFileName(piece.Folder);
    static string NoteOf(Repository repository, Piece piece) => Path.Combine(repository.Result, Output.PlaceOf(piece.Job.Later!) + ".coming");
    static string MarkOf(Repository repository, Piece piece) => Path.ChangeExtension(NoteOf(repository, piece), ".awaited");
}
