using static Qinglan.eItemGetPathType;

namespace Qinglan;

/// <summary>Where the ways to an item lead. Each way has a row in the table of functions, with its number as the id.</summary>
sealed class ItemSourceWindows : Entries<FunctionWindow>
{
    public override IEnumerable<FunctionWindow> All =>
    [
        .. Lead([ShangCheng, ShangHui, ShangPu], static () => Open(FunctionName.Shop)),
        .. Lead([JiaoYiHang], static () => Open(FunctionName.Trade)),
        .. Lead([HuoDong, FuBen], static () => Open(FunctionName.Event)),
        .. Lead([WorldBoss], static () => Open(FunctionName.Event, MsgConstant.MSG_ACTIVE_SWTICHING_TABLE, "Table3")),
        .. Lead([PengRen, NiangJiu, DiaoYu, WaKuang, CaiJi],
            static () => Open(FunctionName.SKILL, MsgConstant.MSG_CITTA_SELECT_TABLE, Table.Table3)),
        .. Lead([DaZhao], static () => HomeSteadManager.Instance.OpenEquipProduceWindow()),
    ];

    static IEnumerable<FunctionWindow> Lead(eItemGetPathType[] ways, Action open) =>
        ways.Select(way => new FunctionWindow((int)way, _ => open()));

    static void Open(int function) => FastOpenManager.Instance.OpenWindow(function);

    static void Open(int function, int turnPage, object page)
    {
        Open(function);
        Gate.instance.sendNotification(turnPage, page);
    }
}
