namespace Qinglan;

/// <summary>What a blow has done to one of its targets.</summary>
sealed class EffectRoleStruct
{
    public byte u8ObjectType, bCritcal, bLucky, bChuanCiCritcal;
    /// <summary>The number of a player, monster or clone. 0 for pets, and for clones that a pet has struck: <see cref="u64RoleID"/> tells who they
    /// are.</summary>
    public uint u32RoleID, u32BattleAddInfo;
    public ulong u64RoleID;
    /// <summary>The health that the target has left, and the number to be shown.</summary>
    public int n32Data1, n32Data2, n32ChuanCiDamage;
    /// <summary>A bit for each <see cref="DAMAGE_TYPE"/>.</summary>
    public long u64BattleAddInfo;

    public bool IsBattleAdd(int nSkillResult) => (u64BattleAddInfo >> nSkillResult & 1) != 0;
    public void BattleAdd(int nSkillResult) => u64BattleAddInfo |= 1L << nSkillResult;
    public bool Is(DAMAGE_TYPE kind) => IsBattleAdd((int)kind);

    /// <summary>Adds one kind of damage, for messages that name a single kind instead of a set. Unknown kinds show nothing.</summary>
    public void Add(DAMAGE_TYPE kind)
    {
        if (Enum.IsDefined(kind)) BattleAdd((int)kind);
    }

    /// <param name="pet">The type that stands for pets in this message, and for everything else that the message does not tell apart.</param>
    public void Name(ulong id, byte pet, bool knowsClones)
    {
        u64RoleID = id;
        bool numbered = id >> 32 is 1 or 2 || knowsClones && id >> 32 == 8;
        (u8ObjectType, u32RoleID) = numbered ? ((byte)(id >> 32), (uint)id) : (pet, 0u);
    }
}
