namespace Qinglan;

// The progress of the present loading step. Every feature that does a part of the step's work reports it here.
partial class LoadingProgress
{
    /// <summary>The present step. Null between two steps, and when there is no loading screen.</summary>
    public static Progress? _currentProgress;

    /// <summary>One step of the loading. The bar takes at least <paramref name="waitTime"/> seconds for it.</summary>
    public sealed class Progress(IEnumerator program, float waitTime, Progress.ProgressType progressType)
    {
        public enum ProgressType
        {
            ProgressTypeFreeAllMemory,
            ProgressTypeLoadSceneAssetsBundle,
            ProgressTypeLoadNewScene,
            ProgressTypeFreeAllObj,
            ProgressTypeCreatePoolHost,
            ProgressTypeAwakeScene,
        }

        public readonly IEnumerator program = program;
        public readonly float waitTime = waitTime;
        public readonly ProgressType progressType = progressType;
        /// <summary>How much of the step is done, up to 100.</summary>
        public int percent;
        /// <summary>Where the bar stands when the step begins and ends.</summary>
        public float barFrom, barTo;
    }

    /// <summary>Adds to the percentage of the present step, or does nothing between two steps. Any thread may call this.</summary>
    public static void addProgressPercent(int p)
    {
        if (_currentProgress is not { } step) return;
        lock (step) step.percent = Math.Min(step.percent + p, 100);
    }

    public static int getProgressPercent() => _currentProgress?.percent ?? 0;
}
