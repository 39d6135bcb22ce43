namespace Pack;

/// <summary>A job with the place of its result, whose name changes with everything that the result depends on.</summary>
sealed record Piece(string Name, string Folder, Job Job)
{
    /// <summary>The folder appears in one step, when it is complete: whatever ends the program, the next run goes on from there.</summary>
    public void Make()
    {
        using var mine = Cache.Lock(Folder + ".lock");
        if (Directory.Exists(Folder)) return;
        using var heavy = Job.Heavy ? Cache.LockHeavy() : null;
        var output = new Output();
        Job.Build(output);
        string draft = Folder + ".new";
        if (Directory.Exists(draft)) Directory.Delete(draft, recursive: true);
        Directory.CreateDirectory(draft);
        output.Write(draft);
        Directory.Move(draft, Folder);
    }
}
