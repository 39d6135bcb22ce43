namespace Qinglan;

/// <summary>A monster comes into sight. It waits in <see cref="LoadMMOObjects"/> until the map can show it.</summary>
[ServerMessage(eG2CType.G2C_NotifyObjectAppear)]
sealed class GSNotifyObjectAppear : ServerMessage
{
    const int RoleNameLength = 40;

    public uint m_un32ObjID, m_un32TempID, m_un32TeamID;
    /// <summary>The monster's cell. The names are exchanged: Z holds the column, X the row.</summary>
    public int m_fPosX, m_fPosY, m_fPosZ;
    /// <summary>The monster's direction. Y is its turn in degrees.</summary>
    public float m_fDirX, m_fDirY, m_fDirZ;
    public int m_curHP;
    public uint m_u8Faction;
    /// <summary>The player to whom the monster belongs; 0 for none.</summary>
    public uint m_un32MasterID;
    public List<NetSkillBuff> m_buff = [];

    /// <summary>Whether the monster looks like a player.</summary>
    public bool isRoleMonster;
    public string strRoleName = "";
    public int m_u8Career;
    public byte m_u8Gender;
    public uint m_u32WeaponTypeID, m_u32CoatTypeID, m_u32FashionTypeID, m_u32HairTypeID, m_u32MaxWingModel, uArtifatExterior;
    public ulong fashionClothColor, fashionHairColor;
    public ushort un16Hair, un16Face;

    /// <summary>Whether the monster's model is still loading, and the map on which the player was when it was requested.</summary>
    public bool WaitCallBack;
    public int ServerMapId, ServerSceneId;

    protected override void Read(ref FrameReader r)
    {
        m_un32ObjID = r.U32();
        m_un32TempID = r.U32();
        m_fPosZ = r.I32();
        m_fPosX = r.I32();
        (m_fDirX, m_fDirY, m_fDirZ) = (r.F32(), r.F32(), r.F32());
        m_curHP = r.I32();
        m_u8Faction = r.U32();
        m_un32TeamID = r.U32();
        m_un32MasterID = r.U32();
        byte buffs = r.U8();
        isRoleMonster = r.Bool();
        m_buff = r.List(buffs, BuffManager.Read);
        if (isRoleMonster) ReadLook(ref r);
    }

    void ReadLook(ref FrameReader r)
    {
        (strRoleName, m_u8Career, m_u8Gender) = (r.Text(RoleNameLength), r.I32(), r.U8());
        m_u32WeaponTypeID = r.U32();
        m_u32CoatTypeID = r.U32();
        m_u32FashionTypeID = r.U32();
        m_u32HairTypeID = r.U32();
        (fashionClothColor, fashionHairColor, m_u32MaxWingModel) = (r.U64(), r.U64(), r.U32());
        (un16Hair, un16Face, uArtifatExterior) = (r.U16(), r.U16(), r.U32());
    }

    protected override void Apply()
    {
        m_u32WeaponTypeID = GSNotifyRoleAppear.ShownWeapon(uArtifatExterior, m_u32WeaponTypeID);
        LoadMMOObjects.Instance.AddObj(this);
    }
}
