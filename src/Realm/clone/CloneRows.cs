namespace Realm;

/// <param name="RoleLevelLimit">The level of the role at which the next rebirth opens.</param>
/// <param name="CloneLevel">The highest level of the clone, which it must have reached for the next rebirth.</param>
[Table("zhuansheng_dengji")]
sealed record RebirthRow(int RoleLevelLimit = 0, [Column("fenshen_LevelLimit")] int CloneLevel = 1);

/// <summary>A skill at one level, with what the next level requires. A clone can learn only one of the skills with the same career and
/// order.</summary>
[Table("fenshen_LearningSkill")]
sealed record CloneSkillRow(
    uint Id, int Order = 0, int LeftOrRight = 0, int UnlockTheLevel = 0, [Column("WeaponType")] int Career = 0, Goods[] LevelItem = null!);

/// <summary>One step in the growth of a clone's spirit, with the attributes that it gives to each career.</summary>
interface ISpiritRow
{
    int[] Wuxuan { get; }
    int[] Jianxian { get; }
    int[] Momei { get; }

    int[] AttributesOf(int career) => career switch { 1 => Wuxuan, 2 => Jianxian, _ => Momei };
}

/// <summary>The row's id is the level of cultivation. The tables of realms and of stages work the same way.</summary>
[Table("fenshen_xiuxing")]
sealed record CultivationRow(int NeedExp, int NeedGold, int[] Wuxuan, int[] Jianxian, int[] Momei) : ISpiritRow;

/// <param name="Weight">The chance in percent that an attempt to reach this realm succeeds.</param>
[Table("fenshen_jingjie")]
sealed record SpiritRealmRow(
    Goods[] NeedItem, int NeedGold, int Weight, int[] Wuxuan, int[] Jianxian, int[] Momei,
    uint LuckyStone = 0, int StoneNum = 0, int StoneWeight = 0, int DropGrade = 0) : ISpiritRow;

[Table("fenshen_yuanqi")]
sealed record QiRow([Column("bloodpowerEX")] int Stage, Goods[] NeedItem, int NeedGold, int[] Wuxuan, int[] Jianxian, int[] Momei) : ISpiritRow
{
    /// <param name="line">The number of the line of qi, counted from 0.</param>
    public static QiRow? Of(Server server, int line, int level) => server.Row<QiRow>((line + 1) * 1000 + level);
}

[Table("fenshen_yuanqiEX")]
sealed record QiStageRow(
    [Column("need_bloodlv")] int QiLevel, Goods[] NeedItem, int NeedGold, int[] Wuxuan, int[] Jianxian, int[] Momei) : ISpiritRow;

enum LookCondition { None, Cultivation, SpiritRealm, QiStage }

/// <param name="Condition">A <see cref="LookCondition"/> and the level that it asks for.</param>
[Table("fenshen_huanhua")]
sealed record CloneLookRow(
    int Id, string Name, [Column("unlocked_type")] int[] Condition,
    [Column("unlocked_value")] int[] WhenUnlocked, [Column("avatar_value")] int[] WhenWorn);
