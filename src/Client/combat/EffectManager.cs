namespace Qinglan;

/// <summary>Makes effects and removes them, to be written.</summary>
sealed partial class EffectManager
{
    public static EffectManager Instance => One<EffectManager>.Instance;

    public Node? createFX(string path, Node? parent, float seconds) => null;

    /// <summary>Effects that are to end later end now.</summary>
    public void DestroyDelayed() { }
    public void DestroyAllDelayEffectInediatily() { }
}
