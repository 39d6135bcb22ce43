namespace Qinglan;

/// <summary>Shows effects over the windows one after the other, to be written.</summary>
sealed partial class UIEffectManager : Component
{
    public static UIEffectManager? instance;

    public void Clear() { }
}
