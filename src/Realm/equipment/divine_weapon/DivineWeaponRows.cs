namespace Realm;

/// <summary>A row with a list of attributes for each career. A list is the total at the row's level, not what this level adds to the one
/// before.</summary>
interface IByCareer
{
    int[] Wuxuan { get; }
    int[] Jianxian { get; }
    int[] Momei { get; }

    int[] AttributesOf(int career) => career switch { 1 => Wuxuan, 2 => Jianxian, _ => Momei };
}

/// <summary>Row 1 lists the materials from which the weapon is composed: item, count, item, count.</summary>
[Table("ArtifatCommonCfg")]
sealed record DivineListRow(int[] Value);

[Table("Artifact_levelup")]
sealed record DivineLevelRow(int NeedExp, int NeedGold, int[] Wuxuan, int[] Jianxian, int[] Momei) : IByCareer;

/// <param name="Weight">The chance in percent; the luck stones add <paramref name="StoneWeight"/>.</param>
/// <param name="DropGrade">The levels that a failure costs.</param>
[Table("Artifact_addpower")]
sealed record DivineStrengthRow(
    Goods NeedItem, int NeedGold, int Weight, uint LuckyStone, int StoneNum, int StoneWeight, int DropGrade,
    int[] Wuxuan, int[] Jianxian, int[] Momei) : IByCareer;

/// <param name="Type">The element, from 1.</param>
/// <param name="Stage">How many breakthroughs the weapon needs for this level.</param>
[Table("Artifact_bloodpower")]
sealed record DivineElementRow(
    int Type, int Level, [Column("bloodpowerEX")] int Stage, Goods NeedItem, int NeedGold, int[] Wuxuan, int[] Jianxian, int[] Momei) : IByCareer
{
    /// <param name="element">The number of the element, counted from 0.</param>
    public static DivineElementRow? Of(Server server, int element, int level) =>
        server.Rows<DivineElementRow>().FirstOrDefault(row => row.Type == element + 1 && row.Level == level);
}

/// <param name="ElementLevel">The level that every element must have reached.</param>
[Table("Artifact_bloodpowerEX")]
sealed record DivineStageRow(Goods NeedItem, int NeedGold, [Column("need_bloodlv")] int ElementLevel, [Column("add_value")] int[] Attributes);

/// <param name="Unlocking">What unlocks the avatar, and at which level: 1 stands for the weapon's level, 2 for its strengthening.</param>
[Table("Artifact_avatar")]
sealed record DivineAvatarRow(
    int Id, [Column("profession")] int Career, [Column("unlocked_type")] int[] Unlocking,
    [Column("unlocked_value")] int[] WhenUnlocked, [Column("avatar_value")] int[] WhenUsed)
{
    public const int ByLevel = 1;
}
