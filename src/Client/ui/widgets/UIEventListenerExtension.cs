namespace Qinglan;

/// <summary>Knows the node whose click is being handled.</summary>
static class UIEventListenerExtension
{
    public static PointerEvents? current;
}
