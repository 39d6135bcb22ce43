namespace Qinglan;

/// <summary>Reports how much of the work on an archive is done. Its methods are called on the thread that does the work.</summary>
class CodeProgress(CodeProgress.ProgressDelegate tell)
{
    public delegate void ProgressDelegate(long fileSize, long processSize);

    /// <summary>Reports how many bytes have been packed or unpacked, and how many there are in all.</summary>
    public void SetProgressPercent(long fileSize, long processSize) => tell(fileSize, processSize);

    /// <summary>Called with the bytes that were read and written for a compressed file. This does nothing unless it is overridden, as the numbers
    /// don't tell how much is left to do.</summary>
    public virtual void SetProgress(long inSize, long outSize) { }
}
