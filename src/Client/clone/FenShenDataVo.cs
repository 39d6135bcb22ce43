namespace Qinglan;

/// <summary>What the client knows of a player's clone, whether it is summoned or not.</summary>
sealed class FenShenDataVo
{
    public bool bFenShenFight;
    public int nFenShenPosX, nFenShenPosZ, nFenShenPower;
    public uint uZhuanShengLv, uHuanHua;
    /// <summary>The clone's combat attributes, indexed by <see cref="eFighintPropertyCate"/>.</summary>
    public readonly int[] FenShenShuXingValue = new int[(int)eFighintPropertyCate.eFPC_Thorns + 1];
    public readonly FenShenProperty fenshen_property = new();
}

/// <summary>The spirit of the player's clone.</summary>
sealed class FenShenYuanShenInfoFromService
{
    public const int QiLines = 6;

    /// <summary>The spirit's levels of cultivation and realm, the stage of its qi, and the look that the clone wears.</summary>
    public uint uXiuXing, uJingJie, uYuanQiTuPo, uHuanHua;
    public readonly uint[] uYuanQi = new uint[QiLines];
    /// <summary>A bit for each look that is unlocked.</summary>
    public readonly int[] uHadJiHuo = new int[2];
}

/// <summary>A skill that the clone uses by itself, and whether it has been on cooldown since the clone's skills were listed.</summary>
sealed class FenShenSkillCDInfo
{
    public int SkillId { get; set; }
    /// <summary>The skill's cooldown in seconds.</summary>
    public int MaxCdTime { get; set; }
    public bool isCdTime;
}
