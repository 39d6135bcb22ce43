namespace Qinglan;

/// <summary>What is known of a player's clone, whether it is out or not.</summary>
sealed class FenShenDataVo
{
    public bool bFenShenFight;
    public int nFenShenPosX, nFenShenPosZ, nFenShenPower;
    public uint uZhuanShengLv, uHuanHua;
    /// <summary>What it fights with, by <see cref="eFighintPropertyCate"/>.</summary>
    public readonly int[] FenShenShuXingValue = new int[(int)eFighintPropertyCate.eFPC_Thorns + 1];
    public readonly FenShenProperty fenshen_property = new();
}

/// <summary>The spirit of the player's clone, of which only its look is known here.</summary>
[Unbuilt]
sealed class FenShenYuanShenInfoFromService
{
    public uint uHuanHua;
}

/// <summary>A skill that the clone uses by itself, and whether it rests.</summary>
sealed class FenShenSkillCDInfo
{
    public int SkillId { get; set; }
    /// <summary>Seconds.</summary>
    public int MaxCdTime { get; set; }
    public bool isCdTime;
}
