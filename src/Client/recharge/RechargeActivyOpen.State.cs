using static Qinglan.RechargeLabs;

namespace Qinglan;

// Computes the state of the recharge window's tabs for the player.

partial class RechargeActivyOpen
{
    const int ByRoleDay = 1, ByServerTime = 2;

    public RechargeLabs Label => (RechargeLabs)id;

    /// <summary>True if the player has bought the fund, or has taken the gift for the first recharge.</summary>
    public bool MaskValue => RechargeManager.getMaskValue(maskType, mask);

    public bool BOpen => type switch
    {
        ByServerTime => Covers(Global.getServetTime()),
        ByRoleDay => Covers(RoleDay) || MaskValue && StillPays,
        _ => false,
    };

    static long RoleDay => Global.CreateRoleTime_Day + 1L;

    bool StillPays => RechargeManager.Instance.GetRechargetList(Label) is var rows && Label == RechargeLabs_dh
        ? rows is [.., var last] && last.condition >= RoleDay
        : rows.Exists(row => row.State != RechargeNormlVo.Taken);

    public string countDown() => type == ByRoleDay && Covers(RoleDay) ? $"剩余{endTime - RoleDay}天" : "";

    bool Covers(long time) => startTime <= time && time <= endTime;
}
