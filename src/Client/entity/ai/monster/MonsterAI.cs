namespace Qinglan;

/// <summary>The mind of a monster. Those of the shared world have none of their own: the server thinks for them. The others
/// are to be written.</summary>
partial class MonsterAI : CharacterAI
{
    public override CHARACTER_STATE GetCharacterState() =>
        m_kMachine is null && m_kOwner.m_bIsNetDead ? CHARACTER_STATE.CS_DIE : base.GetCharacterState();

    /// <summary>The server does not tell that a monster flinches.</summary>
    public override void ProcessMessage(StateEvent tel)
    {
        if (m_kMachine is not null) base.ProcessMessage(tel);
        else if (tel.state == CHARACTER_STATE.CS_BE_HIT && !m_kOwner.m_bIsNetDead) m_kOwner.ChangeAppear(m_kOwner.m_kHitAppear, true);
    }
}
