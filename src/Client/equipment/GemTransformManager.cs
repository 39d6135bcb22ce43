namespace Qinglan;

sealed class GemTransformManager
{
    public static GemTransformManager Instance => One<GemTransformManager>.Instance;

    public void Open() => FastOpenManager.TellNotOpen();
}
