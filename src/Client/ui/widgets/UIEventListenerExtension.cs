namespace Qinglan;

/// <summary>Marks whose click is being handled.</summary>
static class UIEventListenerExtension
{
    public static PointerEvents? current;
}
