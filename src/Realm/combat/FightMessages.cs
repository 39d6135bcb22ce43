namespace Realm;

static class FightMessages
{
    /// <summary>The fighters whom a skill has struck, the health that they have left, and the damage that is shown over them.</summary>
    public static FrameWriter Result(IFighter by, uint skill, int x, int z, List<Wound> wounds)
    {
        var w = new FrameWriter(eG2CType.GSSkillDamageRes).U64(by.Key).U32(skill).U16((ushort)x).U16((ushort)z).U8((byte)wounds.Count);
        foreach (var (one, blow) in wounds) w.U64(one.Key).I32(one.Hp).I32(blow.Damage).I64(blow.Kinds);
        return w;
    }

    /// <summary>What a pet's skill has done. Other clients also learn from this message that the pet strikes. It names one kind of blow, by which the
    /// client chooses how the number looks; critical and lucky blows are marked beside it.</summary>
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

    /// <summary>Writes the buff's id and ten values, one for each of its kinds.</summary>
    public static FrameWriter Buff(FrameWriter w, BuffRow row, int value) =>
        w.I32(row.Id).All(Enumerable.Range(0, 10), (w, i) => w.I32(i < row.Kinds.Length ? value : 0));

    public static FrameWriter BuffEnds(IFighter on, BuffRow row) => new FrameWriter(eG2CType.GS_GSNotifyBuffClear).U64(on.Key).U8(1).I32(row.Id);

    /// <param name="killer">The killer if he is a player, otherwise null. The victim's client offers to remember him as an enemy, unless he wears a
    /// mask.</param>
    public static FrameWriter KilledBy(Player? killer) =>
        new FrameWriter(eG2CType.G2C_NotifyBeKillEvent).U32(killer?.Role.Id ?? 0)
            .Text(killer is null ? "" : FaceMask.IsWorn(killer) ? "蒙面人" : killer.Role.Name, Role.NameLength);

    /// <summary>Sent when a player has been led to an enemy, so that his client switches the automatic fight on.</summary>
    public static FrameWriter FightByHimself() => new FrameWriter(eG2CType.GS_GSNotifyTeamAutoFight).Bool(true);

    /// <summary>Tells the client that the player may rise for nothing. The client then asks for it at once.</summary>
    public static FrameWriter MayRiseFreely(Player player) => new FrameWriter(eG2CType.G2C_GSNotifyRoleBuffRelive).U32(player.Role.Id).Bool(true);

    public static FrameWriter Risen(Player player) => new FrameWriter(eG2CType.G2C_GSNotifyRoleRelive)
        .U32(player.Role.Id).U16((ushort)player.X).U16((ushort)player.Z).U8(player.Revivals);

    /// <summary>Announces a monster's skill, so that the client shows a warning on the ground.</summary>
    public static FrameWriter Announce(IFighter by, Skill skill, IFighter at) => new FrameWriter(eG2CType.G2C_NotifyMonsterSkillRelease)
        .U32((uint)by.Key).U32(skill.Id).U32((uint)by.X).U32((uint)by.Z).U32((uint)at.X).U32((uint)at.Z).U32((uint)at.Key);

    public static FrameWriter LevelOf(Role role) => new FrameWriter(eG2CType.G2C_RoleLevelChange).I32((int)role.Level).U8(0 /* kind: level */);

    /// <param name="usual">What the kill would have brought if the player's level were not so far above the monster's.</param>
    public static FrameWriter Experience(Role role, int gained, int usual, int bonus) =>
        new FrameWriter(eG2CType.GSNotifyExtraExpChange).U64(role.Exp).I64(usual).I64(gained).I64(bonus);

    /// <summary>The player's attributes without his current buffs, as the client's role page would keep buffed values and report them as gains and
    /// losses. Only the attack speed includes buffs, since the client times the player's swings by it.</summary>
    public static FrameWriter Values(Player player) => new FrameWriter(eG2CType.G2C_RoleFightProperty)
        .All(player.Role.Attributes().Index(), (w, value) => w.I32(
            eFighintPropertyCate.eFPC_MaxHP + value.Index == eFighintPropertyCate.eFPC_AttackSpeed
                ? player.Value(eFighintPropertyCate.eFPC_AttackSpeed) : value.Item))
        .U32(player.Role.Power).U32((uint)player.Hp).U32((uint)player.Mp);
}
