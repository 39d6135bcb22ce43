namespace Pack;

/// <summary>A part of a family's work, such as one map, which is built and cached by itself.</summary>
/// <param name="Name">Unique in its family.</param>
/// <param name="Sources">The files that this piece is made from; folders stand for all files in them.</param>
/// <param name="Build">Writes the assets; may run beside other jobs.</param>
/// <param name="Heavy">A word for jobs that take up to a gigabyte of memory. Of the jobs with the same word, the machine does one at a time.</param>
/// <param name="Long">True if the job takes one core many seconds. Such jobs start first, so that none is still running when all others are
/// done.</param>
/// <param name="Later">The path of one of the job's assets, if the game can start without this job: see <see cref="Coming"/>.</param>
/// <param name="Turn">When the job is done, if the game can start without it.</param>
/// <param name="Realm">True if the realm reads the job's assets, too.</param>
sealed record Job(string Name, string[] Sources, Action<Output> Build, string? Heavy = null, bool Long = false, string? Later = null,
    Turn Turn = Turn.Last, bool Realm = false)
{
    /// <summary>About how many seconds the job takes. This only serves to tell how much of all work is done.</summary>
    public float Effort => Heavy is not null ? 25 : Long ? 6 : 0.3f;
    public bool MissesStart => Later is not null && Turn != Turn.Start;
}

enum Turn
{
    /// <summary>The job is done before the game starts all the same, if there is enough memory.</summary>
    Start,
    /// <summary>The job is among the first that are done while the game runs.</summary>
    Soon,
    Last,
}
