namespace Qinglan;

/// <summary>Base of everything that lives in a scene, to be written.</summary>
abstract partial class Character : Component
{
    public int m_curGridIndexX, m_curGridIndexZ;

    public abstract CharacterBaseProperty? GetProperty();
    public virtual CharacterType getType() => CharacterType.CT_NULL;
    public virtual Appear.BATTLE_STATE GetState() => Appear.BATTLE_STATE.BS_NULL;

    public virtual Vector3 getPosition() => Node.WorldPosition;

    public virtual bool HasBuff(BUFF_TYPE type) => false;

    /// <summary>Whatever the character has summoned goes.</summary>
    public void DelZhaoHuan() { }
}
