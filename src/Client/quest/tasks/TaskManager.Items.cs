namespace Qinglan;

// Tasks that are finished by handing items over.
partial class TaskManager
{
    public const string MalformedItemTask = "task配置表finish_value4错误,这里默认该字段的格式必须是(物品id,物品数量)";
    const uint PlayerChooses = 1;

    public bool TaskNeedItemIsEnough(Task task)
    {
        if (task.taskState == eTaskState.eFinish) return true;
        if (task.finishType == eTaskFinish.xingyao) return Candidates(task).Count >= task.FirstOfParam(1);
        return WantedItem(task) is { } wanted && CountHeld(wanted.Id) >= wanted.Value;
    }

    /// <summary>The stacks of the bag among which the player may choose.</summary>
    public List<ItemStruct> Candidates(Task task)
    {
        if (task.finishType == eTaskFinish.xingyao)
            return [.. task.GetTaskCondition().SelectMany(wanted => BagItems.Where(item => item.tempId == wanted.Id))];
        return WantedItem(task) is { } kind ? [.. BagItems.Where(item => TaskRules.SameFamily(item.tempId, (uint)kind.Id))] : [];
    }

    /// <summary>The places in the bag of the items that are wanted by tasks which the player has not done yet, for each task with the number that it
    /// wants. Tasks that he has not been given yet count as well, since he may get them next.</summary>
    public IEnumerable<(HashSet<ushort> Places, int Count)> WantedPlaces() =>
        from task in TaskHash.Values
        where task is { WantsItems: true, taskState: < eTaskState.eFinish }
        let places = Candidates(task).Select(static item => item.instanceId).ToHashSet()
        where places.Count > 0
        select (places, task.GetTaskCondition()[0].Value);

    /// <summary>Hands the items over at once, or lets the player choose.</summary>
    public void CommitTaskUI(Task? task)
    {
        if (task is not { WantsItems: true }) return;
        if (!TaskNeedItemIsEnough(task))
        {
            NPCTaskDialogView.Instance?.TellWhereToFind(task);
            return;
        }
        followTask = task;
        if (task.finish_value5 != PlayerChooses) CommitItemToServer(task.taskID, 0);
        else UIManager.Instance.OpenAlone(() => UIManager.Instance.openWindowAsy<CommitTask>(CommitTask.Window));
    }

    /// <param name="index">The place in the bag; 0 lets the server choose.</param>
    public void CommitItemToServer(uint taskId, uint index)
    {
        if (followTask is not { } task) return;
        new GCAskCommitTask(taskId, index).Send();
        task.taskState = eTaskState.eFinish;
        UIManager.Instance.closeAllUI(false, false);
        if (task.getRelateNPC() is { } npc) NPCTaskDialogView.Open(npc)?.showTask(task);
    }

    static IEnumerable<ItemStruct> BagItems => ItemManager.GetInstance().items.Values;

    static IdStruct? WantedItem(Task task)
    {
        if (Cells.Ints(task.Param(0)) is [var item, var count, ..]) return new(item, count);
        Log.Error(MalformedItemTask);
        return null;
    }

    /// <param name="byStacks">Each stack counts as one, however large it is.</param>
    static int CountHeld(int kind, bool byStacks = false)
    {
        if (ItemTemplate.Of(kind).itemType == eItemType.eEquip) return BagItems.Count(item => TaskRules.SameFamily(item.tempId, (uint)kind));
        return byStacks ? BagItems.Count(item => item.tempId == kind) : (int)ItemManager.GetInstance().GetItemNumById((uint)kind);
    }
}
