/*
 * Walks the owner to the point that SetParam stored beforehand.
 */
namespace Qinglan;

class MoveState : State
{
    public Vector3 m_vecMovePos;

    public override void SetParam(List<object?> param) => m_vecMovePos = (Vector3)param[0]!;

    public override void Enter(CharacterAI ai)
    {
        ai.SetCharacterState(CharacterAI.CHARACTER_STATE.CS_MOVE);
        ai.getOwner().moveTo(m_vecMovePos);
        // Without a new SetParam, the next entry would head for zero.
        m_vecMovePos = default;
    }
}
