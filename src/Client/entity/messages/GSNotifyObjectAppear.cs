namespace Qinglan;

/// <summary>A monster appears. Holds only what chooses its model for now.</summary>
sealed partial class GSNotifyObjectAppear
{
    public uint m_un32ObjID, m_un32TempID;
    /// <summary>It looks like a player of this career and sex.</summary>
    public bool isRoleMonster;
    public byte m_u8Career, m_u8Gender;
}
