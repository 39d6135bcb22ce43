namespace Realm;

/// <summary>A kind of monster.</summary>
/// <param name="Drops">The kind's row of <see cref="DropRow"/>.</param>
[Table("Monsterdata")]
sealed record MonsterRow(int Hp = 0, int Level = 0, int AttackPower = 0, int Defence = 0, [Column("eFPC_Precise")] int Precise = 0,
    [Column("eFPC_Dodge")] int Dodge = 0, int Exp = 0, double MoveSpeed = 0, [Column("Dropitem1")] int Drops = 0);

/// <summary>Where one monster stands, and its skills. Times are milliseconds.</summary>
[Table("monsterspawn")]
sealed record SpawnRow(
    [Column("MonsterDataID")] uint Kind,
    [Column("MonsterSpawnPos")] GridCell Cell,
    uint MapId = 0,
    [Column("MonsterSpawnCD")] int Respawn = 0,
    int PatrolRadius = 0,
    [Column("SkillID0")] uint Skill = 0,
    [Column("SkillID#")] uint[] Specials = null!,
    [Column("SkillCD1")] int SpecialRest = 0);
