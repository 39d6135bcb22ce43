/*
 * Shows what an NPC says and a few buttons for what he offers. Open is the way in: it opens the
 * window, attaches the view, sets the owner and has setTasks fill the rows. Afterwards showTask
 * can replace the words and showLuaEvent the buttons. setTasks calls changeNPCLayer(true) on the
 * owner and OnDisable takes that back, so the owner has to stay set until the window closes.
 */
namespace Qinglan;

/// <summary>The player talks to an NPC: his words, and what he offers.</summary>
sealed partial class NPCTaskDialogView : Component
{
    public const string Window = "ui_task_dialog";
    const int Rows = 3;

    [Child("Panel/btn_close")] public Node _close = null!;
    [Child("Panel/title")] public Label _npcName = null!;
    [Child("Panel/dialog/content/description")] public Label _descriptionLbl = null!;
    [Child("Panel/dialog/taskList/npcDialog")] public Node _dialogBtn = null!;
    [Child("Panel/dialog/taskList")] public Node _taskList = null!;

    public static NPCTaskDialogView? Instance;
    public NPC? owner { get; set; }

    public override void Wake() => _close.Events.Click = static _ => Close();

    public override void OnEnable() => Instance = this;

    public override void OnDisable()
    {
        // Another view may have become the Instance in the meantime, and that one has to stay.
        if (Instance == this) Instance = null;
        owner?.changeNPCLayer(false);
        NPCFunctionManager.Instance.CancelEvent();
    }

    public static NPCTaskDialogView? Open(NPC npc)
    {
        UIManager.Instance.openWindow(Window, true);
        if (UIManager.Instance.getUIFromMemory(Window) is not { } window) return null;
        var view = window.GetOrAdd<NPCTaskDialogView>();
        view.owner = npc;
        view.setTasks();
        return view;
    }

    public void setTasks()
    {
        _npcName.Text = owner?.npcName ?? "";
        _descriptionLbl.Text = owner?.defaultWord ?? "";
        _dialogBtn.Active = false;
        int level = CharacterPlayer.character_property.getLevel(), row = 0;
        foreach (var function in NPCFunctionManager.Instance.getFunction((int)(owner?.npcID ?? 0)))
            if (row < Rows && function.level <= level && function.taskId == 0)
                Fill(++row, function.talkTitle, () => NPCFunctionManager.Instance.showFunction(function));
        // The farewell needs a free row. After one offer it takes row 2 and row 3 is hidden; after
        // three offers it is left out, and HideFrom(4) has nothing to hide.
        if (row < Rows) Fill(++row, "告辞", Close);
        HideFrom(row + 1);
        owner?.changeNPCLayer(true);
    }

    public void showTask(Task task) => _descriptionLbl.Text = task.description;

    static void Close() => UIManager.Instance.closeWindow(Window);

    void HideFrom(int row)
    {
        for (; row <= Rows; row++) _taskList.Find($"npc_task{row}").Active = false;
    }

    /// <summary>
    /// Rows count from 1 to match the node names. Setting Click replaces the action of an earlier
    /// filling.
    /// </summary>
    void Fill(int row, string text, Action chosen)
    {
        var button = _taskList.Find($"npc_task{row}");
        button.Active = true;
        button.Get<Label>("Label").Text = text;
        button.Events.Click = _ => chosen();
    }
}
