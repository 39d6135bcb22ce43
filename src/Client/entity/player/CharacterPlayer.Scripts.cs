using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// Functions that only scripts call.
partial class CharacterPlayer
{
    /// <summary>Lets a player who stands still in automatic fighting look for his next enemy at once.</summary>
    public void AutoFightStayTimer()
    {
        if (player_ai is { m_kIdleState: PlayerIdleState idle } ai && CharacterAI.IsInState(this, CS_IDLE)) idle.Execute(ai);
    }
}
