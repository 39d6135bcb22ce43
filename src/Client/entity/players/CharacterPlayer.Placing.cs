/*
 * Ends the current action first, then sets the map point, the figure and both the previous and the
 * current cell indices to the same cell.
 */
namespace Qinglan;

// How the server puts the player on another cell.
partial class CharacterPlayer
{
    public void PutOnCell(int x, int z)
    {
        player_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_IDLE);
        mirroPos = PathGrid.Center(x, z);
        (startWalk, pursueInGridCenter) = (false, true);
        // The figure stands at the converted point, not at mirroPos itself.
        setPosition(Global.Convert3DCamera(mirroPos, 0));
        (m_preGridIndexX, m_preGridIndexZ) = (m_curGridIndexX, m_curGridIndexZ) = (x, z);
        SyncManager.GetInstance().resetPlayerPos();
        PathFinding?.Halt();
    }
}
