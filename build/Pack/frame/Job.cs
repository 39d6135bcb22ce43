namespace Pack;

/// <summary>A piece of a family's work.</summary>
/// <param name="Name">Unique in its family.</param>
/// <param name="Sources">The files that this piece is made from; folders stand for all files in them.</param>
/// <param name="Build">Writes the assets; may run beside other jobs.</param>
/// <param name="Heavy">Takes so much memory that only one or two such jobs run on the machine at a time.</param>
/// <param name="Long">Takes one core many seconds: it begins first, so that nobody waits for it at the end.</param>
/// <param name="Later">One of its assets, if the game can start without this piece: see <see cref="Coming"/>.</param>
sealed record Job(string Name, string[] Sources, Action<Output> Build, bool Heavy = false, bool Long = false, string? Later = null)
{
    /// <summary>Seconds of work, about: only to tell how much is done.</summary>
    public float Effort => Heavy ? 25 : Long ? 6 : 0.3f;
}
