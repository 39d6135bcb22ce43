namespace Qinglan;

/// <summary>The offices that prestige earns, their salary, and the requests of the imperial board.</summary>
sealed class GuanZhiXiTongManager
{
    public const string Window = "ui_guanzhi", BoardWindow = "ui_guanzhihuangbangtask";
    /// <summary>The number of the ranking of office holders.</summary>
    public const int GuanZhiBaiGuanBangTable = 22;

    /// <summary>The task on the board, and how often it was drawn anew.</summary>
    public IdStruct currentHuangBangRenWu = new();
    /// <summary>The office that the player holds, and the one whose salary he gets; 0 for none.</summary>
    public int currentHadReceivedGuanZhiID, currentLastReceivedGuanZhiID;
    public bool isHadReceiveFengLu;

    public static GuanZhiXiTongManager Instance => One<GuanZhiXiTongManager>.Instance;

    public Dictionary<int, GuanZhiVo> GuanZhiInfoHash { get; } = [];

    public int Prestige => ShopActiveManager.Instance.RefreshPlayerAsset((int)eGoldType.prestige);
    public bool CanClaimSalary => !isHadReceiveFengLu && GetCurrentSelectGuanZhiVoByID(currentLastReceivedGuanZhiID) is not null;

    public GuanZhiVo? GetCurrentSelectGuanZhiVoByID(int id) => id == 0 ? null : GuanZhiInfoHash.GetValueOrDefault(id);

    /// <summary>True if the player can take the next office or claim a salary.</summary>
    public bool CheckGuanZhiIsNotify()
    {
        var next = GetCurrentSelectGuanZhiVoByID((GetCurrentSelectGuanZhiVoByID(currentHadReceivedGuanZhiID)?.ID ?? 0) + 1);
        return Prestige >= 1 && Prestige >= next?.guanzhi_type_value || CanClaimSalary;
    }

    public void openGuanZhiWindow() => FastOpenManager.Open(Window, closeOthers: true);
    public void openHuangBangTaskWindow() => FastOpenManager.Open(BoardWindow, closeOthers: true);

    public void RequestReceiveGuanZhi(int curSelectGuanZhiID) => new C2S_827_GCReqGuanZhi(OfficeRequest.TakeOffice, curSelectGuanZhiID).Send();
    public void RequestReceiveFengLu() => new C2S_827_GCReqGuanZhi(OfficeRequest.ClaimSalary).Send();

    // ---- the imperial board

    public void RequestRefreshTask() => new C2S_827_GCReqGuanZhi(OfficeRequest.RefreshBoard).Send();

    public void RequestReceiveTask()
    {
        UIManager.Instance.closeWindow(BoardWindow);
        new GCAcceptDialyTaskReq(TaskType.TaskType27_HuangBang, true, 0).Send();
    }

    public void RequestReceiveAward()
    {
        if (TaskManager.Instance.GetTaskItemByType(TaskType.TaskType27_HuangBang) is [var task, ..]) new GCSubmitTask((uint)task.taskID).Send();
    }

    public void RefreshHuangBanTaskInfo(IdStruct idStruct)
    {
        if (UIManager.Instance.isWindowOpen(BoardWindow)) Gate.Send(MsgConstant.MSG_REFRESH_HUANGBANG_TASK);
    }
}
