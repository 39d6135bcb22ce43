namespace Qinglan;

/// <summary>The loading screen between two maps, to be written.</summary>
sealed partial class LoadingProgress : Component
{
    static int percent;

    public static void addProgressPercent(int more) => percent = Math.Min(percent + more, 100);
}
