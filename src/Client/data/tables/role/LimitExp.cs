namespace Qinglan;

/// <summary>How much of a monster's experience a role gets, in percent, by how far the rebirths of its clone are ahead of the server's level. The IDs
/// have no gaps.</summary>
sealed class DataReadLimitExp : TableReader<LimitExpVo>;

sealed class LimitExpVo
{
    public int ID, L_level, H_level, GetExp;
}
