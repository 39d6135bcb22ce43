using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The kinds of pets.</summary>
sealed class DataReadPetData() : TableReader<PetDataItem>(columns)
{
    static readonly Columns<PetDataItem> columns = new()
    {
        FighterDataItem.Columns,
        { "ID", (row, text) => row.id = Int(text) },
        { "Name", (row, text) => row.name = text },
        { "pet_Name", (row, text) => row.desName = text },
        { "use_Level", (row, text) => row.level = Int(text) },
        { "pet_Quality", (row, text) => row.type = (ePetType)Int(text) },
        { "PetItemID", (row, text) => row.petItemId = Int(text) },
        { "brokenPrefab", (row, text) => row.broken_template = text },
        { "pet_image", (row, text) => row.pszDisplayIcon = text },
        { "bianyi_ID", (row, text) => row.AberranceID = Int(text) },
        { "saleBiaozhun", (row, text) => row.consultPrice = Int(text) },
        { "L_sale", (row, text) => row.lowPrice = Int(text) },
        { "sort", (row, text) => row.Sort = Int(text) },
        { "shangjia_score", (row, text) => row.nConsale_Score = Int(text) },
        { "chongsheng_need", (row, text) => row.needItemID = (uint)Int(text) },
        { "chongsheng_neednum", (row, text) => row.needItemNum = Int(text) },
        { "modelXYZ", (row, text) => row.ModelPos = Vector(text) },
        { "modelXYZ2", (row, text) => row.ResultPos = Vector(text) },
        { "modelScale", (row, text) => row.ModelScale = Vector(text) },
        { "hand_modelXYZ", (row, text) => row.HandBookModelPos = Vector(text) },
        { "hand_RotateXYZ", (row, text) => row.HandBookRotateXYZ = Vector(text) },
        { "hand_modelScale", (row, text) => row.HandBookModelScale = Vector(text) },
        { "pet_depict", (row, text) => row.desc.AddRange(Texts(text, '|')) },
        { "pet_getdesc", (row, text) => row.petGetDesc.AddRange(Texts(text, '|')) },
        { "PetSkill", (row, text) => FillInts(row.Skills, text) },
        { "pingji", (row, text) => FillInts(row.score_Interval, text) },
        { "Level_restrict", (row, text) => TakeInts(row.UplevelLimit, text) },
        { "succeed_probability", SetChances },
        { "anagenesis_Atk_zizhi", (row, text) => TakeInts(row.Atk, text) },
        { "anagenesis_MAtk_zizhi", (row, text) => TakeInts(row.MAtk, text) },
        { "anagenesis_Def_zizhi", (row, text) => TakeInts(row.Def, text) },
        { "anagenesis_MDef_zizhi", (row, text) => TakeInts(row.MDef, text) },
        { "anagenesis_Precise_zizhi", (row, text) => TakeInts(row.Precise, text) },
        { "anagenesis_Dodge_zizhi", (row, text) => TakeInts(row.Dodge, text) },
        { "anagenesis_Hp_zizhi", (row, text) => TakeInts(row.Hp, text) },
        { "anagenesis_Mp_zizhi", (row, text) => TakeInts(row.Mp, text) },
        { "eFPC_Hp", (row, text) => Fill(row.eFPC_Hp, text) },
        { "n32MaxMP", (row, text) => Fill(row.n32MaxMP, text) },
        { "n32PAttackUL", (row, text) => Fill(row.n32PAttackUL, text) },
        { "eFPC_Atk", (row, text) => Fill(row.eFPC_Atk, text) },
        { "n32MAttackDL", (row, text) => Fill(row.n32MAttackDL, text) },
        { "n32MAttackUL", (row, text) => Fill(row.n32MAttackUL, text) },
        { "eFPC_Def", (row, text) => Fill(row.eFPC_Def, text) },
        { "n32MDefense", (row, text) => Fill(row.n32MDefense, text) },
        { "eFPC_Precise", (row, text) => Fill(row.eFPC_Precise, text) },
        { "eFPC_Dodge", (row, text) => Fill(row.eFPC_Dodge, text) },
        { "n32MaxHP_intensify", (row, text) => row.SPID[0] = Int(text) },
        { "n32PDefense_intensify", (row, text) => row.SPID[1] = Int(text) },
        { "n32PAttack_intensify", (row, text) => row.SPID[2] = Int(text) },
        { "n32MAttack_intensify", (row, text) => row.SPID[3] = Int(text) },
        { "n32MDefense_intensify", (row, text) => row.SPID[4] = Int(text) },
        { "n32MaxMP_intensify", (row, text) => row.SPID[5] = Int(text) },
    };

    /// <summary>The names of the aptitudes in the columns, in the order of the aptitudes.</summary>
    static readonly string[] aptitudes = ["Hp", "Def", "Atk", "Mp", "MDef", "MAtk", "Gedang", "Dodge", "Precise"];

    static DataReadPetData()
    {
        for (int i = 0; i < aptitudes.Length; i++)
        {
            var aptitude = (eFighintAptitude)i;
            columns.Add($"L_{aptitudes[i]}_zizhi", (row, text) => row.aptitudeDatasNormal[aptitude] = Int(text));
            columns.Add($"H_{aptitudes[i]}_zizhi", (row, text) => row.aptitudeDatasMax[aptitude] = Int(text));
        }
    }

    public PetDataItem getPetData(int key) => RowOrNew(key);

    public List<PetDataItem> GetPetDataList() => [.. data.Values.OrderBy(pet => pet.Sort)];

    /// <summary>The pet that an item brings; for any other item the last pet of the table.</summary>
    public PetDataItem? getPetDataByItemId(int itemId)
    {
        PetDataItem? last = null;
        foreach (var pet in data.Values)
        {
            last = pet;
            if (pet.petItemId == itemId) break;
        }
        return last;
    }

    /// <summary>Reads the lucky stars for each evolution: "chance,stars,chance,stars" and so on. The client does not need the chances.</summary>
    static void SetChances(PetDataItem row, string text)
    {
        string[] pieces = Texts(text);
        for (int i = 0; i < row.evolutionStarNumber.Length; i++) row.evolutionStarNumber[i] = Int(pieces[2 * i + 1]);
    }

    static void Fill(float[] range, string text)
    {
        int i = 0;
        foreach (string piece in Texts(text)) range[i++] = Float(piece);
    }
}

sealed class PetDataItem : FighterDataItem
{
    public int id, exp, gold, hightPrice, skilltype, FPC_Precise, FPC_Dodge, pet_habitus, pet_power, pet_agility,
        pet_mind, TrainTimes, Skill, consultPrice, lowPrice, needItemNum;
    public float fly_speed;
    public string pszDisplayName = "", name = "", desName = "", broken_template = "", pszDisplayIcon = "",
        Base_Gup = "";
    public ePetType type;
    public PetProperty.PET_SURFACE_LIGHT surfaceLight;
    public Vector3 ModelPos, ResultPos, RotateXYZ, ModelScale, HandBookModelPos, HandBookRotateXYZ,
        HandBookModelScale;
    public List<string> desc = [], petGetDesc = [];
    /// <summary>The level that a player needs for this pet.</summary>
    public int level;
    /// <summary>The item that brings the pet.</summary>
    public int petItemId;
    /// <summary>The kind into which this pet can mutate.</summary>
    public int AberranceID;
    /// <summary>The pet's place in lists.</summary>
    public int Sort;
    /// <summary>The score from which the pet can be sold.</summary>
    public int nConsale_Score;
    /// <summary>The item that a rebirth takes.</summary>
    public uint needItemID;
    /// <summary>The scores at which the ratings begin, and the highest level after each number of evolutions.</summary>
    public int[] score_Interval = new int[5], UplevelLimit = new int[6];
    public int[] Skills = new int[6];
    public List<int>? unlockSkillCost;
    /// <summary>How many lucky stars make each evolution certain to succeed.</summary>
    public int[] evolutionStarNumber = new int[5];
    /// <summary>How much an attribute point adds to each fighting property. A property that two kinds of points raise has two factors.</summary>
    public float[] eFPC_Hp = new float[2], n32MaxMP = new float[2], n32PAttackUL = new float[2], eFPC_Atk = new float[2],
        n32MAttackDL = new float[2], n32MAttackUL = new float[2], eFPC_Def = new float[2], n32MDefense = new float[2],
        eFPC_Precise = new float[2], eFPC_Dodge = new float[2];
    /// <summary>The lowest and the highest value of each aptitude.</summary>
    public readonly Dictionary<eFighintAptitude, int> aptitudeDatasNormal = [], aptitudeDatasMax = [];
    /// <summary>By how many percent each evolution raises the aptitudes.</summary>
    public int[] Atk = new int[5], MAtk = new int[5], Def = new int[5], MDef = new int[5], Precise = new int[5],
        Dodge = new int[5], Hp = new int[5], Mp = new int[5];
    /// <summary>The rows that tell how life, defence, attack, magic attack, magic defence and mana are strengthened.</summary>
    public int[] SPID = new int[6];
    // What each level of strengthening gives and costs. Only the rows about strengthening have these values, so the arrays are created on demand.
    public int[] SPNumber => field ??= new int[15];
    public int[] itemType => field ??= new int[15];
    public int[] goldNumber => field ??= new int[15];
    public int[] liquidNumber => field ??= new int[15];
    public int[] starNumber => field ??= new int[15];
}

enum ePetType { ePet_None, ePet_escape, ePet_common, ePet_aberrance, ePet_boss, ePet_boss_aberrance }

enum eFighintAptitude
{
    eFPC_HPAptitude_Grow,
    eFPC_DefenseAptitude_Grow,
    eFPC_AttackAptitude_Grow,
    eFPC_BlastAttackAptitude_Grow,
    eFPC_BlastAttackAddAptitude_Grow,
    eFPC_TenacityAptitude_Grow,
    eFPC_BlastAttackReduce_Grow,
    eFPC_DodgeAptitude_Grow,
    eFPC_BeHit_Grow,
}
