using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// What only scripts ask of the player.
partial class CharacterPlayer
{
    /// <summary>Whoever stands idle in the automatic fight looks for his next enemy now.</summary>
    public void AutoFightStayTimer()
    {
        if (player_ai is { m_kIdleState: PlayerIdleState idle } ai && CharacterAI.IsInState(this, CS_IDLE)) idle.Execute(ai);
    }
}
