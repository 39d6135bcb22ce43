namespace Qinglan;

// The step that runs now is known to everybody: whoever does a part of its work reports how much.
partial class LoadingProgress
{
    /// <summary>Null between two steps and while no loading screen stands.</summary>
    public static Progress? _currentProgress;

    /// <summary>One step of the way. The bar crosses it in <paramref name="waitTime"/> at the soonest.</summary>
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
        /// <summary>How much is done, up to 100.</summary>
        public int percent;
        /// <summary>Where the bar stands when the step begins and ends.</summary>
        public float barFrom, barTo;
    }

    /// <summary>Adds to what is done of the present step. Any thread may report; between steps it changes nothing.</summary>
    public static void addProgressPercent(int p)
    {
        if (_currentProgress is not { } step) return;
        lock (step) step.percent = Math.Min(step.percent + p, 100);
    }

    public static int getProgressPercent() => _currentProgress?.percent ?? 0;
}
