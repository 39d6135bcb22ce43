/*
 * Answers Open with the notice that this feature is not open.
 */
namespace Qinglan;

[Unbuilt]
sealed class GemTransformManager
{
    public static GemTransformManager Instance => One<GemTransformManager>.Instance;

    [Unbuilt] public void Open() => FastOpenManager.TellNotOpen();
}
