namespace Realm;

static class FightMessages
{
    /// <summary>Whom a skill has struck, what is left of them, and what is shown over them.</summary>
    public static FrameWriter Result(IFighter by, uint skill, int x, int z, List<Wound> wounds)
    {
        var w = new FrameWriter(eG2CType.GSSkillDamageRes).U64(by.Key).U32(skill).U16((ushort)x).U16((ushort)z).U8((byte)wounds.Count);
        foreach (var (one, blow) in wounds) w.U64(one.Key).I32(one.Hp).I32(blow.Damage).I64(blow.Kinds);
        return w;
    }

    /// <summary>What a pet's skill has done. It is also how others learn that the pet strikes. It names one kind of blow, by which
    /// the client chooses the number; critical and lucky ones are marked beside it.</summary>
    public static FrameWriter PetResult(IFighter pet, uint skill, int x, int z, List<Wound> wounds)
    {
        const long marked = 1L << (int)DAMAGE_TYPE.CSR_CRITICAL | 1L << (int)DAMAGE_TYPE.CSR_LUCKY;
        var w = new FrameWriter(eG2CType.G2C_GSNotifyPetHurm).U64(pet.Key).U32(skill)
            .U16((ushort)pet.X).U16((ushort)pet.Z).U16((ushort)x).U16((ushort)z).U8((byte)wounds.Count);
        foreach (var (one, blow) in wounds)
            w.U64(one.Key).I32(one.Hp).I32(blow.Damage).U32((uint)System.Numerics.BitOperations.TrailingZeroCount(blow.Kinds & ~marked))
                .U8(Flag(blow.Is(DAMAGE_TYPE.CSR_CRITICAL))).U8(Flag(blow.Is(DAMAGE_TYPE.CSR_LUCKY))).I32(0).U8(0 /* piercing */);
        return w;

        static byte Flag(bool set) => (byte)(set ? 1 : 0);
    }

    public static FrameWriter Health(IBeing of, int hp, uint healer = 0, int healed = 0) =>
        new FrameWriter(eG2CType.GSNotifyHpRoleUpdate).U64(of.Key).I32(hp).U32(healer).I32(healed);

    public static FrameWriter Mana(IBeing of, int mp) => new FrameWriter(eG2CType.GSNotifyMpRoleUpdate).U64(of.Key).I32(mp);

    public static FrameWriter BuffBegins(IFighter on, IFighter by, BuffRow row, int value) =>
        Buff(new FrameWriter(eG2CType.GS_GSNotifyBuffAdd).U64(on.Key).U64(by.Key), row, value).U32(1).I32((int)(row.Seconds * 1000));

    /// <summary>Its number and ten values, one for each of its kinds.</summary>
    public static FrameWriter Buff(FrameWriter w, BuffRow row, int value) =>
        w.I32(row.Id).All(Enumerable.Range(0, 10), (w, i) => w.I32(i < row.Kinds.Length ? value : 0));

    public static FrameWriter BuffEnds(IFighter on, BuffRow row) => new FrameWriter(eG2CType.GS_GSNotifyBuffClear).U64(on.Key).U8(1).I32(row.Id);

    /// <param name="killer">Null for a monster: nobody makes it his enemy. Nor anybody in a mask, whom the client knows by this name.</param>
    public static FrameWriter KilledBy(Player? killer) =>
        new FrameWriter(eG2CType.G2C_NotifyBeKillEvent).U32(killer?.Role.Id ?? 0)
            .Text(killer is null ? "" : FaceMask.IsWorn(killer) ? "蒙面人" : killer.Role.Name, Role.NameLength);

    /// <summary>He was led to an enemy: from now on he fights by himself.</summary>
    public static FrameWriter FightByHimself() => new FrameWriter(eG2CType.GS_GSNotifyTeamAutoFight).Bool(true);

    /// <summary>His client then asks for it at once.</summary>
    public static FrameWriter MayRiseFreely(Player player) => new FrameWriter(eG2CType.G2C_GSNotifyRoleBuffRelive).U32(player.Role.Id).Bool(true);

    public static FrameWriter Risen(Player player) => new FrameWriter(eG2CType.G2C_GSNotifyRoleRelive)
        .U32(player.Role.Id).U16((ushort)player.X).U16((ushort)player.Z).U8(player.Revivals);

    /// <summary>A monster's skill of which the ground warns.</summary>
    public static FrameWriter Announce(IFighter by, Skill skill, IFighter at) => new FrameWriter(eG2CType.G2C_NotifyMonsterSkillRelease)
        .U32((uint)by.Key).U32(skill.Id).U32((uint)by.X).U32((uint)by.Z).U32((uint)at.X).U32((uint)at.Z).U32((uint)at.Key);

    public static FrameWriter LevelOf(Role role) => new FrameWriter(eG2CType.G2C_RoleLevelChange).I32((int)role.Level).U8(0 /* of the role */);

    /// <param name="usual">What he would have gained, were he not so far above his prey.</param>
    public static FrameWriter Experience(Role role, int gained, int usual, int bonus) =>
        new FrameWriter(eG2CType.GSNotifyExtraExpChange).U64(role.Exp).I64(usual).I64(gained).I64(bonus);

    /// <summary>What he has without the buffs of the moment, which the role's page would keep and tell as gains and losses. Only the
    /// attack speed comes as it is now, since the client times its swings by it.</summary>
    public static FrameWriter Values(Player player) => new FrameWriter(eG2CType.G2C_RoleFightProperty)
        .All(player.Role.Attributes().Index(), (w, value) => w.I32(
            eFighintPropertyCate.eFPC_MaxHP + value.Index == eFighintPropertyCate.eFPC_AttackSpeed
                ? player.Value(eFighintPropertyCate.eFPC_AttackSpeed) : value.Item))
        .U32(player.Role.Power).U32((uint)player.Hp).U32((uint)player.Mp);
}
