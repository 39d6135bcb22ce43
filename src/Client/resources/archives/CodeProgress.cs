namespace Qinglan;

/// <summary>Tells how much of the work on an archive is done. It is called on the thread that works.</summary>
class CodeProgress(CodeProgress.ProgressDelegate tell)
{
    public delegate void ProgressDelegate(long fileSize, long processSize);

    /// <summary>Files that went into an archive or came out of it.</summary>
    public void SetProgressPercent(long fileSize, long processSize) => tell(fileSize, processSize);

    /// <summary>What a compressed file has taken in and given out. It is no share of a known whole, so nobody hears of it
    /// who does not ask.</summary>
    public virtual void SetProgress(long inSize, long outSize) { }
}
