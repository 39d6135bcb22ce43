namespace Pack;

/// <summary>One kind of content, such as maps or sounds. Its sources lie in content/NAME, its generator in
/// build/Pack/NAME: a change in either builds it anew. Families are found by reflection.</summary>
abstract class Family
{
    /// <summary>The name of the folder in content and of the folder in build/Pack.</summary>
    public abstract string Name { get; }

    /// <summary>Further folders or files, from the repository's root, on which the result depends. build/Check reports code that is missing
    /// here.</summary>
    public virtual string[] AlsoReads => [];

    /// <summary>A folder of the generator. A change of a file in it only concerns the jobs that name the file among their sources.</summary>
    public virtual string? ReadByJobs => null;

    /// <summary>True if the tests get drafts, which are made faster and coarser. Otherwise tests and players share one result.</summary>
    public virtual bool HasDrafts => false;

    /// <summary>The work, cut into pieces that can be built and cached each by itself.</summary>
    public abstract IEnumerable<Job> Jobs(Repository repository, Options options);
}

/// <param name="Percent">Tell only how many per cent are done.</param>
/// <param name="Start">Leave out what the game can start without.</param>
/// <param name="Realm">Make only what the realm reads.</param>
sealed record Options(bool Draft, string? Only, bool Percent = false, bool Start = false, bool Realm = false)
{
    public bool Complete => Only is null && !Realm;
}

/// <summary>A fault in a source file, told with its place.</summary>
sealed class SourceException(string message) : Exception(message)
{
    public SourceException(string file, int line, string fault) : this($"{file}:{line}: {fault}") { }
}
