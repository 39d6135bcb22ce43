namespace Realm;

/// <summary>A kind of pet, or its mutated form.</summary>
/// <param name="Growth">The lowest and the highest growth.</param>
/// <param name="Skills">The skills with which a pet may hatch. It always has the first, and each of the others by chance.</param>
/// <param name="Evolving">For each evolution, its chance in percent and the lucky stars that make it sure.</param>
/// <param name="SureMutation">The number of the rebirth at which the pet mutates at the latest.</param>
/// <param name="SaleScore">The score from which on the pet may be sold; 0 if it never may.</param>
[Table("PetData")]
sealed record PetRow(
    uint Id, [Column("pet_Name")] string Name = "", int UseLevel = 0, [Column("pet_Quality")] int Type = 2, float[] Growth = null!,
    [Column("pet_habitus")] int Body = 10, [Column("pet_power")] int Strength = 10,
    [Column("pet_agility")] int Agility = 10, [Column("pet_mind")] int Mind = 10,
    [Column("PetSkill")] uint[] Skills = null!, [Column("bianyi_ID")] uint Mutant = 0, [Column("TrainTimes")] int SureMutation = 10,
    [Column("chongsheng_need")] uint RebirthItem = 0, [Column("chongsheng_neednum")] int RebirthCount = 1,
    [Column("Level_restrict")] int[] LevelCaps = null!, [Column("succeed_probability")] int[] Evolving = null!,
    [Column("shangjia_score")] int SaleScore = 0)
{
    public const int Common = 2, Divine = 4;

    public bool IsDivine => Type >= Divine;
    public int[] FirstPoints => [Body, Strength, Agility, Mind];
}

[Table("PetData")]
sealed record PetAptitudeRow(
    int LHpZizhi = 1500, int LDefZizhi = 1500, int LAtkZizhi = 1500, int LMpZizhi = 1500, int LMDefZizhi = 1500, int LMAtkZizhi = 1500,
    int LGedangZizhi = 0, int LDodgeZizhi = 1500, int LPreciseZizhi = 1500,
    int HHpZizhi = 1500, int HDefZizhi = 1500, int HAtkZizhi = 1500, int HMpZizhi = 1500, int HMDefZizhi = 1500, int HMAtkZizhi = 1500,
    int HGedangZizhi = 0, int HDodgeZizhi = 1500, int HPreciseZizhi = 1500)
{
    public int[] Lowest => [LHpZizhi, LDefZizhi, LAtkZizhi, LMpZizhi, LMDefZizhi, LMAtkZizhi, LGedangZizhi, LDodgeZizhi, LPreciseZizhi];
    public int[] Highest => [HHpZizhi, HDefZizhi, HAtkZizhi, HMpZizhi, HMDefZizhi, HMAtkZizhi, HGedangZizhi, HDodgeZizhi, HPreciseZizhi];
}

/// <summary>The percent by which each evolution raises an aptitude.</summary>
[Table("PetData")]
sealed record PetEvolutionRow(
    int[] AnagenesisHpZizhi = null!, int[] AnagenesisDefZizhi = null!, int[] AnagenesisAtkZizhi = null!, int[] AnagenesisMpZizhi = null!,
    int[] AnagenesisMDefZizhi = null!, int[] AnagenesisMAtkZizhi = null!, int[] AnagenesisDodgeZizhi = null!, int[] AnagenesisPreciseZizhi = null!)
{
    int[][] Gains =>
    [
        AnagenesisHpZizhi, AnagenesisDefZizhi, AnagenesisAtkZizhi, AnagenesisMpZizhi, AnagenesisMDefZizhi, AnagenesisMAtkZizhi, [],
        AnagenesisDodgeZizhi, AnagenesisPreciseZizhi,
    ];

    /// <param name="before">How many evolutions the pet has behind it.</param>
    public int[] Raise(int[] aptitudes, int before) =>
        [.. aptitudes.Zip(Gains, (aptitude, gains) => aptitude + (int)(aptitude * (gains.ElementAtOrDefault(before) / 100f)))];
}

[Table("PetData")]
sealed record PetFactorRow(
    [Column("eFPC_Hp")] float[] Hp = null!, [Column("n32MaxMP")] float[] Mp = null!,
    [Column("n32PAttackUL")] float[] PAttackUpper = null!, [Column("eFPC_Atk")] float[] PAttackLower = null!,
    [Column("n32MAttackUL")] float[] MAttackUpper = null!, [Column("n32MAttackDL")] float[] MAttackLower = null!,
    [Column("eFPC_Def")] float[] PDefense = null!, [Column("n32MDefense")] float[] MDefense = null!,
    [Column("eFPC_Precise")] float[] Precise = null!, [Column("eFPC_Dodge")] float[] Dodge = null!)
{
    public PetFactors Factors => new(Hp, Mp, PAttackUpper, PAttackLower, MAttackUpper, MAttackLower, PDefense, MDefense, Precise, Dodge);
}

/// <summary>The row of <see cref="PetStrengthenRow"/> for each kind of strengthening.</summary>
[Table("PetData")]
sealed record PetStrengthenKindsRow(
    int N32MaxHpIntensify = 0, int N32PDefenseIntensify = 0, int N32PAttackIntensify = 0,
    int N32MAttackIntensify = 0, int N32MDefenseIntensify = 0, int N32MaxMpIntensify = 0)
{
    public int[] Rows => [N32MaxHpIntensify, N32PDefenseIntensify, N32PAttackIntensify, N32MAttackIntensify, N32MDefenseIntensify, N32MaxMpIntensify];
}

/// <param name="Gains">For each level, several numbers. The second is the percent that the level gives.</param>
/// <param name="Costs">For each level, several numbers. From the second on they are gold, potions and lucky stars.</param>
[Table("petintensify")]
sealed record PetStrengthenRow([Column("intensify#")] int[][] Gains, [Column("wastage#")] int[][] Costs);

/// <summary>What a fusion requires. The row's id is the fusion level that is reached.</summary>
[Table("petmix")]
sealed record PetFusionRow(
    int NeedPetLv, int NeedPetTimes, int NeedPetSkillNum, int NeedPetIntensify, int SuccessRate, int NeedMoney, Goods NeedItem, Goods LuckStoneItem);

/// <param name="PetBonus">The code of a bonus, and its amount.</param>
[Table("Skilldata")]
sealed record PetSkillRow(int SkillType = 0, int[] PetBonus = null!, [Column("zhandouli")] int Power = 0)
{
    public bool IsPassive => SkillType == 0;
}

[Table("Role")]
sealed record PetLevelRow(int PetUpgradeExp = 0);

[Table("pethuoban_zhanli")]
sealed record PartnerPowerRow(int Power);
