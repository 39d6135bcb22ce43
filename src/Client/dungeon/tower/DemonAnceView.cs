/*
 * Shows how a climb has ended. DemonManager.OpenDemonAnceWindow opens the window and sends
 * MSG_DEMON_ARCE_DISPLAY_PAGE, which the mediator passes to DisplaySwtingPage. That sets the
 * banner, the gate and the countdown at once, and the awards half a second later. The gate comes
 * from Global.cur_TowerId and the awards from AwardManager's CurAwardItemList, so the sender has
 * to fill both first.
 */
namespace Qinglan;

/// <summary>The window at the end of a climb: the gate where it has ended, the awards, and the seconds until the player returns.</summary>
sealed class DemonAnceView : UIBase
{
    public enum DemonArceType { Death, NextStop, Perfect }

    public const string Window = "ui_demonAnce";
    const string WIN_SP = "tongguan_wanmei", LOSE_SP = "tongguan_zaijiezaili";
    const float AwardsAfter = 0.5f;

    [Child("Title")] Image _title = null!;
    [Child("Gate/LabelCt")] Label _gate = null!;
    [Child("Gate/LevelLimit")] Label _levelLimit = null!;
    [Child("ReTime/Time")] Label _time = null!;
    [Child("Tips/panel")] AwardRow grid = null!;

    static int Current => (int)Global.cur_TowerId;

    public override ViewMediator Register() => new DemonAnceMediator(this);

    public void DisplaySwtingPage(DemonArceType table)
    {
        switch (table)
        {
            case DemonArceType.Death: DisplayPage(LOSE_SP, Current); break;
            case DemonArceType.Perfect: DisplayPage(WIN_SP, Current); break;
            case DemonArceType.NextStop: Display_LevelNotEnoughPage(); break;
            default: return;
        }
        After(AwardsAfter, RefreshAward);
    }

    void Display_LevelNotEnoughPage()
    {
        // The gate line takes the id that TowerRules.Before gives for the current one, while the
        // level limit below is that of the current gate itself.
        DisplayPage(LOSE_SP, TowerRules.Before(Current));
        _levelLimit.Active = true;
        _levelLimit.Text = $"[d9cda8]下一关需要人物等级 : [-][ff0101]{DemonManager.Instance.GetDemonVoById(Current)?.UnLockLevel}[-]";
    }

    void DisplayPage(string banner, int id)
    {
        _title.Sprite = banner;
        // An id without a DemonVo leaves the gate's text as it was, but the countdown still
        // starts.
        if (DemonManager.Instance.GetDemonVoById(id) is { } gate) _gate.Text = DemonManager.GateLine(gate.Diff, gate.Level, "ffffff");
        Run(DeathView.LoseTime(DeathManager.Instance.ToCityTime, left => _time.Text = left, DeathManager.Instance.ToCity));
    }

    void RefreshAward()
    {
        var gained = AwardManager.Instance.Vo.CurAwardItemList;
        grid.Show(gained.Select(item => ((int)item.tempId, (int)item.num)));
        F("Tips/Label0").Active = gained.Count == 0;
    }
}

sealed class DemonAnceMediator(DemonAnceView view) : ViewMediator<DemonAnceView>(view, MediatorName.DEMON_ANCE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_DEMON_ARCE_DISPLAY_PAGE] = With<DemonAnceView.DemonArceType>(View.DisplaySwtingPage),
    };
}
