/*
 * Opens the honour window and switches its tabs. The tag given to openWindow arrives in OnOpneUI,
 * which falls back to the medal tab if it gets no string, and clicks on tabs end in the same
 * TagChange. The button on the medal page leads on to the arena.
 */
namespace Qinglan;

sealed class HonorManager
{
    public const string Window = "ui_honor", MEDAL = "Medal";

    public static HonorManager Instance => One<HonorManager>.Instance;

    public void openWindow(string tag) => FastOpenManager.Open(Window, closeOthers: true, tag);
}

/// <summary>Runs the tabs of the honour window. Each tab shows the page of its own name.</summary>
sealed class HonorView : UIBase
{
    [Child("FunctionTag")] Node _tags = null!;

    string _currentTag = "";

    public override void Wake()
    {
        RegistUIButton("Background/btn_close", () => UIManager.Instance.closeWindow(HonorManager.Window));
        RegistUIButton("Medal/bottom/btn_Get", ShowActive);
        foreach (var tab in _tags.Children) RegistUIButton(tab, _ => TagChange(tab.Name));
    }

    public override void OnOpneUI(object? args) => TagChange(args as string ?? HonorManager.MEDAL);

    void TagChange(string tag)
    {
        // A tab that is already open or a name without a tab changes nothing, so the present page
        // stays.
        if (tag == _currentTag || _tags.FindOrNull(tag) is null) return;
        _currentTag = tag;
        foreach (var tab in _tags.Children)
        {
            bool chosen = tab.Name == tag;
            (F(tab.Name).Active, tab.Find("select").Active, tab.Find("normal").Active) = (chosen, chosen, !chosen);
        }
    }

    /// <summary>Leads to the arena, which gives honour.</summary>
    static void ShowActive()
    {
        // The message gets the days still to wait: with a first day of 5 and 3 days open, that is
        // 5 - 3 = 2.
        if (Global.openServerDays < ArenaRules.FirstDay)
        {
            ViewHelper.DisplayMessageLanguage("openSeverDayNoEnouch", ArenaRules.FirstDay - Global.openServerDays);
            return;
        }
        FastOpenManager.Instance.OpenWindow(FunctionName.Event, closeAllUi: true);
        Gate.Send(MsgConstant.MSG_ACTIVE_SWTICHING_TABLE, "Table5");
    }
}
