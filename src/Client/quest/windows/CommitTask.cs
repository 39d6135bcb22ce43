namespace Qinglan;

/// <summary>The window in which the player chooses the items that he hands over for the task that he follows.</summary>
sealed class CommitTask : Component
{
    public const string Window = "ui_CommitTask";

    [Child("close")] Node m_CloseBtn = null!;
    [Child("commit")] Node m_CommitBtn = null!;
    [Child("list/grid")] Node m_itemPar = null!;
    [Child("list/item")] Node m_itemPre = null!;
    [Child("chosen")] Label chosen = null!;

    Task? task;
    List<ItemStruct> m_itemList = [];
    /// <summary>The items of <see cref="m_itemList"/> as the list shows them.</summary>
    List<ItemInfo> shown = [];
    ItemInfo? m_seleceItem;

    public override void Start()
    {
        m_CloseBtn.Events.Click = _ => ClickBtn_Close();
        m_CommitBtn.Events.Click = _ => ClickBtn_Commit();
        ShowCommitItem();
    }

    public void ShowCommitItem()
    {
        task = TaskManager.Instance.followTask;
        m_itemList = task is null ? [] : [.. TaskManager.Instance.Candidates(task).OrderByDescending(stack => stack.instanceId)];
        (shown, m_seleceItem) = (m_itemList.ConvertAll(stack => new ItemInfo(stack)), null);
        ViewHelper.FormatTemplate(m_itemPre, m_itemPar, m_itemList, (ItemStruct stack, Node row) =>
        {
            var cell = row.Get<item>("cell");
            cell.SetInfo(stack);
            cell.SetItemNum();
            // A tap chooses the item. The cell's own click would open tips over the window.
            cell.Enabled = false;
            cell.Node.Events.Click = _ => ClickItem(row);
        });
        if (m_itemList.Count > 0) ClickItem(m_itemPar.Children[0]);
    }

    public void ClickItem(Node row)
    {
        if (shown.ElementAtOrDefault(row.Number()) is not { } item) return;
        (m_seleceItem, chosen.Text) = (item, item.Item.name);
        foreach (var other in m_itemPar.Children) other.Find("select").Active = other == row;
    }

    public void ClickBtn_Commit()
    {
        if (m_seleceItem is null || task is null) Log.Warn("m_seleceItem为空");
        else if (!ItemManager.IsStillThere(m_seleceItem)) ShowCommitItem();
        else
        {
            // If the player has moved by the keys meanwhile, he no longer follows the task. So it is set again.
            TaskManager.Instance.followTask = task;
            TaskManager.Instance.CommitItemToServer(task.taskID, (uint)m_seleceItem.InstanceId);
        }
    }

    public void ClickBtn_Close() => UIManager.Instance.closeWindow(Window);
}
