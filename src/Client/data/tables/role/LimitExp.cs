namespace Qinglan;

/// <summary>How much experience, in percent, a kill gives within a band of level differences. The IDs have no gaps.</summary>
sealed class DataReadLimitExp : TableReader<LimitExpVo>;

sealed class LimitExpVo
{
    public int ID, L_level, H_level, GetExp;
}
