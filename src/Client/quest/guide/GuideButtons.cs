namespace Qinglan;

/// <summary>For layouts of scripts: reports the clicks on a widget to the guide. The guide never points at this widget.</summary>
sealed class GuideBind : Component
{
    public new int Id;

    public override void OnClick() => new Trigger(TriggerType.ButtonClick, Id).Send();
}

/// <summary>For layouts of scripts: opens the bag for the guide about equipment, which counts as done if there is nothing to wear.</summary>
sealed class TipBindOpen : Component
{
    const string PACKAGE = "package";
    const int BagBind = 2, WearingStep = 3;

    public override void OnClick()
    {
        bool guided = Node.GetOrNull<TipBind>() is { Id: BagBind, IsStart: true };
        UIManager.Instance.closeAllUI(false, false);
        BagManager.Instance.OpenBag();
        if (guided && GuideManager.Instance.GetGuideDataById(WearingStep) is { ItemId.Length: > 0 } step
            && Cells.Ints(step.ItemId).All(id => ItemManager.GetInstance().GetItemByTempId(id) is null))
            GuideManager.Instance.NetSendComplate(step.Group);
    }

    [Callable]
    public void OtherFun()
    {
        if (Node.Name == PACKAGE) RoleManager.Instance.OpenRole();
    }
}

/// <summary>For layouts of scripts: a button that closes all windows and ends a talk with an NPC.</summary>
sealed class UiBtnClose : Component
{
    public override void OnClick() => OnClose();

    public void OnClose()
    {
        if (ServiceManager.Instance is { submitOpen: true } service)
        {
            service.OnCloseSendMsg();
            service.submitOpen = false;
            return;
        }
        var people = NPCManager.Instance;
        if (Node.Name == "closeTaskDialog")
        {
            if (people.openNPC is { } npc) npc.changeNPCLayer(false);
            else UIManager.Instance.ViewOf<TaskDialogView>("ui_task_dialog")?.changeLayer(false);
        }
        UIManager.Instance.closeAllUI(false, false);
        if (Announcement.instance.Exists) Announcement.instance.ShowAnnouncement(false);
        people.createCamera(false);
        NPCFunctionManager.Instance.CancelEvent();
    }
}
