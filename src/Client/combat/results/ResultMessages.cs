/*
 * Decodes four kinds of server messages about harm done in fights and passes them on to be shown.
 * Read must take the fields in the exact order of the wire, since each call moves the reader on
 * and a swapped read would garble all that follows. Apply then uses the filled fields: blows of
 * skills and pets go to BattleMMOMain, single damage goes through MessageManager, and attackers go
 * to PlayerManager.
 */
namespace Qinglan;

/// <summary>The targets that a skill has struck, as decided by the server.</summary>
[ServerMessage(eG2CType.GSSkillDamageRes, Kept = true)]
sealed class GSSkillDamageRes : ServerMessage
{
    const byte Pet = 4;

    public ulong m_un64ObjectID;
    public byte u8ObjectType;
    public uint u32RoleID, u32SkillID;
    /// <summary>The cell that was struck.</summary>
    public ushort u16PosX, u16PosZ;
    public List<EffectRoleStruct> effectRoleList = [];

    protected override void Read(ref FrameReader r)
    {
        // The upper 32 bits of the id hold the kind and the lower 32 the number:
        // 0x0000000200000007 gives u8ObjectType 2 and u32RoleID 7.
        m_un64ObjectID = r.U64();
        u32SkillID = r.U32();
        u16PosX = r.U16();
        u16PosZ = r.U16();
        (u8ObjectType, u32RoleID) = m_un64ObjectID >> 32 is 1 or 2 or 8 ? ((byte)(m_un64ObjectID >> 32), (uint)m_un64ObjectID) : (Pet, 0u);
        effectRoleList = r.List(r.U8(), static (ref FrameReader r) =>
        {
            var one = new EffectRoleStruct();
            one.Name(r.U64(), Pet, knowsClones: true);
            (one.n32Data1, one.n32Data2, one.u64BattleAddInfo) = (r.I32(), r.I32(), r.I64());
            return one;
        });
    }

    protected override void Apply()
    {
        if (Global.InDamageSyncMap()) BattleMMOMain.GetInstance().SkillDamageProcess(this);
    }
}

/// <summary>The targets that a pet has struck.</summary>
[ServerMessage(eG2CType.G2C_GSNotifyPetHurm)]
sealed class GSNotifyPetHurm : ServerMessage
{
    /// <summary>
    /// Differs from the 4 in GSSkillDamageRes. As knowsClones is false here, a struck clone also
    /// gets this type and the number 0, and only u64RoleID still tells it apart.
    /// </summary>
    const byte Pet = 3;

    public ulong m_un64PetID;
    public uint u32SkillID;
    public ushort u16CurPosX, u16CurPosZ, u16TarPosX, u16TarPosZ;
    public List<EffectRoleStruct> effectRoleList = [];

    protected override void Read(ref FrameReader r)
    {
        (m_un64PetID, u32SkillID) = (r.U64(), r.U32());
        u16CurPosX = r.U16();
        u16CurPosZ = r.U16();
        u16TarPosX = r.U16();
        u16TarPosZ = r.U16();
        effectRoleList = r.List(r.U8(), static (ref FrameReader r) =>
        {
            var one = new EffectRoleStruct();
            one.Name(r.U64(), Pet, knowsClones: false);
            (one.n32Data1, one.n32Data2, one.u32BattleAddInfo) = (r.I32(), r.I32(), r.U32());
            one.bCritcal = r.U8();
            one.bLucky = r.U8();
            one.n32ChuanCiDamage = r.I32();
            one.bChuanCiCritcal = r.U8();
            // The wire names one kind by its number, and Add turns it into a bit: a defined kind 3
            // sets the mask to 8. Critical and lucky arrive as bytes of their own and join the
            // same mask, so that Is can answer for them too.
            one.Add((DAMAGE_TYPE)one.u32BattleAddInfo);
            if (one.bCritcal != 0) one.Add(DAMAGE_TYPE.CSR_CRITICAL);
            if (one.bLucky != 0) one.Add(DAMAGE_TYPE.CSR_LUCKY);
            return one;
        });
    }

    protected override void Apply()
    {
        if (Global.InDamageSyncMap()) BattleMMOMain.GetInstance().SkillPetDamageProcess(this);
    }
}

/// <summary>Damage that a single character has taken.</summary>
[ServerMessage(eG2CType.G2C_NotifyObjectHurm)]
sealed class GSNotifyObjectHurm : ServerMessage
{
    /// <summary>The kind of attacker: 1 for a player, anything else for a monster.</summary>
    public byte m_u8Type, m_bHost;
    public uint m_u32AttackID, m_un32ObjID;
    /// <summary>
    /// In the world boss fight RealDamageProcess takes these as the number to show, the health left
    /// and a DAMAGE_TYPE. Health of 0 or less makes the target fall, whatever the type.
    /// </summary>
    public int m_n32HPValue, m_n32HP, m_n32Effect;

    protected override void Read(ref FrameReader r)
    {
        m_u8Type = r.U8();
        m_u32AttackID = r.U32();
        m_bHost = r.U8();
        m_un32ObjID = r.U32();
        (m_n32HPValue, m_n32HP, m_n32Effect) = (r.I32(), r.I32(), r.I32());
    }

    protected override void Apply()
    {
        if (Global.InMapType(MapCate.WorldBoss)) MessageManager.Instance.receiveMessageObjectHurtInWorldBoss(this);
        else MessageManager.Instance.receiveMessageObjectHurtInMMOMain(this);
    }
}

/// <summary>Somebody has attacked the player, who may strike back for a minute. If the attack was longer ago, the client forgets the
/// attacker.</summary>
[ServerMessage(eG2CType.s2c_470)]
sealed class S2C_470 : ServerMessage
{
    uint attacker, secondsAgo;

    protected override void Read(ref FrameReader r) => (attacker, secondsAgo) = (r.U32(), r.U32());

    protected override void Apply() => PlayerManager.Instance.AddAttackerList((int)attacker, secondsAgo);
}
