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

/// <summary>The spirit of the player's clone.</summary>
sealed class FenShenYuanShenInfoFromService
{
    public const int QiLines = 6;

    /// <summary>Its cultivation, its realm, its stage of qi and its look.</summary>
    public uint uXiuXing, uJingJie, uYuanQiTuPo, uHuanHua;
    public readonly uint[] uYuanQi = new uint[QiLines];
    /// <summary>A bit for each look that is unlocked.</summary>
    public readonly int[] uHadJiHuo = new int[2];
}

/// <summary>A skill that the clone uses by itself, and whether it rests.</summary>
sealed class FenShenSkillCDInfo
{
    public int SkillId { get; set; }
    /// <summary>Seconds.</summary>
    public int MaxCdTime { get; set; }
    public bool isCdTime;
}
