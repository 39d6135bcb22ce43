namespace Qinglan;

/// <summary>The mind of a monster. Those of the shared world have none of their own: the server thinks for them. The others
/// are to be written.</summary>
partial class MonsterAI : CharacterAI
{
    public override CHARACTER_STATE GetCharacterState() =>
        m_kMachine is null && m_kOwner.m_bIsNetDead ? CHARACTER_STATE.CS_DIE : base.GetCharacterState();
}
