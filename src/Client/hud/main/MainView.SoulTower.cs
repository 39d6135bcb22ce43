namespace Qinglan;

// The soul tower takes the place of the tasks at the left: the floor, the way on, and at the top its lord and what he gives.
partial class MainView
{
    const string TowerColour = "FFE6B0FF";
    const int TowerWays = 3, DegreesBetweenWays = 60, TowerRewards = 3;

    [Child("left/GoToMoHunTa")] Node _mohunta = null!;
    [Child("left/GoToMoHunTa/panel_guildinfo/Sprite_guocheng")] Node _Sprite_guocheng = null!;
    [Child("left/GoToMoHunTa/panel_guildinfo/Sprite_jieguo")] Node _Sprite_jieguo = null!;
    [Child("left/GoToMoHunTa/panel_guildinfo/Sprite_shuliang /Label_num")] Label _dijiceng = null!;

    /// <summary>When the tower ends, in Unix seconds.</summary>
    uint alltime;

    /// <param name="isOpen">Whether the player is still on his way through the tower. Otherwise the result is shown.</param>
    public void CloseOrOpenMoHunTaUI(bool isOpen)
    {
        var state = MainManager.Instance;
        state.isOpenUI = true;
        COUI(true);
        (_Sprite_guocheng.Active, _Sprite_jieguo.Active) = (isOpen, !isOpen);
        ShowOrHide();
        ShowXLsp(state.tagoritem);
        _dijiceng.Text = $"第{state.ceng}层";
        alltime = Global.GetTimeStamp((int)state.leftTiem / 100, (int)state.leftTiem % 100);
        ShowLeftTime();
        if (!isOpen) ShowItem(state.allst);
        var tip = _mohunta.Find("tip");
        tip.Events.Click = ToggleTowerTip;
        // The key Escape closes the hint by clicking this plate, which the pointer can't click.
        tip.Find("Sprite_Box").Events.Click = _ => ToggleTowerTip(tip);
    }

    public void COUI(bool co) => (_taskandteam.Active, _mohunta.Active) = (!co, co);
    public void ShowOrHide() => _Sprite_jieguo.Find("Sprite_ko").Active = MainManager.Instance.koBoss == 1;

    static void ToggleTowerTip(Node tip) =>
        tip.Find("tip_content").Active = tip.Find("Sprite_Box").Active = Input.Switched(tip.Find("Sprite_Box").Active);

    /// <param name="way">The right way to the next floor: 1 to 3 from left to right, or 0 while it is unknown.</param>
    void ShowXLsp(uint way)
    {
        if (way > TowerWays) return;
        var mark = _Sprite_guocheng.Find("Sprite_start/Sprite_haveTag");
        _Sprite_guocheng.Get<Label>("Label_xulu").Text = way == 0 ? "找到前往下一层的正确道路" : "自动记录已走过的正确方向";
        (_Sprite_guocheng.Find("Sprite_start/Sprite_noTag").Active, mark.Active) = (way == 0, way != 0);
        mark.LocalAngles = new(0, 0, (TowerWays - way) * DegreesBetweenWays);
    }

    /// <param name="text">The name of the lord, then "item,count" for each reward, joined by '|'.</param>
    void ShowItem(string text)
    {
        if (text.Length == 0) return;
        string[] parts = text.Split('|');
        _Sprite_jieguo.Get<Label>("KOBossDes").Text = parts[0];
        for (int i = 1; i <= TowerRewards && i < parts.Length; i++)
        {
            if (parts[i].Split(',') is not [var item, var count]) continue;
            var cell = _Sprite_jieguo.Get<ItemCell>($"Item{i}");
            cell.Show(Cells.Int(item));
            cell.Node.Get<Label>("Label").Text = Global.ItemNumToString(Cells.Int(count), "X");
        }
    }

    void ShowLeftTime()
    {
        if (_mohunta.Active) _mohunta.Get<Label>("Sprite_titlename/Label_shengyuSJ").Text =
            Global.ShowTime((int)Math.Max((long)alltime - Global.getServetTime(), 0), 1, TowerColour);
    }
}
