namespace Pack;

/// <summary>A piece of a family's work.</summary>
/// <param name="Name">Unique in its family.</param>
/// <param name="Sources">The files that this piece is made from; folders stand for all files in them.</param>
/// <param name="Build">Writes the assets; may run beside other jobs.</param>
/// <param name="Heavy">Takes up to a gigabyte of memory: of the jobs with the same word here, the machine does one at a time.</param>
/// <param name="Long">Takes one core many seconds: it begins first, so that nobody waits for it at the end.</param>
/// <param name="Later">One of its assets, if the game can start without this piece: see <see cref="Coming"/>.</param>
/// <param name="Turn">When it is made, if the game can start without it.</param>
/// <param name="Realm">The realm reads it, which draws nothing.</param>
sealed record Job(string Name, string[] Sources, Action<Output> Build, string? Heavy = null, bool Long = false, string? Later = null,
    Turn Turn = Turn.Last, bool Realm = false)
{
    /// <summary>Seconds of work, about: only to tell how much is done.</summary>
    public float Effort => Heavy is not null ? 25 : Long ? 6 : 0.3f;
    public bool MissesStart => Later is not null && Turn != Turn.Start;
}

enum Turn
{
    /// <summary>Before the game all the same, if there is memory enough.</summary>
    Start,
    /// <summary>As the first ones beside the game.</summary>
    Soon,
    Last,
}
