namespace Qinglan;

/// <summary>A clone as its owner knows it, to be written further.</summary>
sealed partial class FenShenDataVo
{
    public bool bFenShenFight;
    public int nFenShenPosX, nFenShenPosZ, nFenShenPower;
    public uint uZhuanShengLv, uHuanHua;
    public readonly FenShenProperty fenshen_property = new();
}
