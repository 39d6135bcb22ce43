namespace Qinglan;

/// <summary>Tells how much of the work on an archive is done. It is called on the thread that works.</summary>
sealed class CodeProgress(CodeProgress.ProgressDelegate tell)
{
    public delegate void ProgressDelegate(long fileSize, long processSize);

    public void SetProgressPercent(long fileSize, long processSize) => tell(fileSize, processSize);
}
