namespace Qinglan;

/// <summary>What an NPC in the world does, to be written.</summary>
sealed partial class NPCAction : Component
{
    public static bool sClickNPC;
    public bool m_bVisible = true;

    /// <summary>Also on the mini-map.</summary>
    public void Show(bool shown) => m_bVisible = shown;
}
