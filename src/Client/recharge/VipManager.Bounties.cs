/*
 * Reads the bounty privileges of the current VipLevel; a missing level, a missing column or text
 * that is no number counts as 0, which turns the flags off.
 */
namespace Qinglan;

// What the player's rank allows him with bounties.
partial class VipManager
{
    public int MonsterRewardCount => PrivilegeOf("xuanshang_num");
    public bool MonsterRewardQuick => PrivilegeOf("xuanshang_kuaisu") != 0;
    public bool MonsterRewardOneClear => PrivilegeOf("xuanshang_yijian") != 0;

    int PrivilegeOf(string column) =>
        int.TryParse(Vips.GetValueOrDefault(VipLevel)?.Privileges.GetValueOrDefault(column)?.Value, out int value) ? value : 0;
}
