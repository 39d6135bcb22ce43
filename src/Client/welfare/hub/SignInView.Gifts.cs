namespace Qinglan;

// The pages of the gifts for levels, for fight power and for time online.
partial class SignInView
{
    /// <summary>The cells by the ID of their row. A gift that was claimed before the page was built has no cell.</summary>
    readonly Dictionary<int, LevelAwardItemView> levelCells = [], powerCells = [];
    readonly Dictionary<int, OnLineGiftItemView> onlineCells = [];

    public void OpenLevelAward()
    {
        if (ShowPage("levelaward", page => AddGifts(page, Welfare.LevelAwardHash, levelCells, (cell, gift) => cell.InitLev(gift))))
            (msg.Active, msg.Text) = (levelCells.Count == 0, "等级礼包已全部领取完毕!");
    }

    public void OpenFightPointBox()
    {
        if (ShowPage("fightpointaward", page => AddGifts(page, Welfare.FightPointAwardHash, powerCells, (cell, gift) => cell.InitFightPoint(gift))))
            (msg.Active, msg.Text) = (powerCells.Count == 0, "战力礼包已全部领取完毕!");
    }

    public void OpenOnlineGift()
    {
        if (!ShowPage("onlinegift", _ => Every(1, 1, ShowOnlineTime))) return;
        foreach (var cell in onlineCells.Values) cell.Node.Destroy();
        foreach (var (i, gift) in Welfare.OnlineGiftHash.Values.OrderBy(gift => gift.day).Index())
        {
            onlineCells[gift.day] = AddCell(curRight!, gift.day, x: 220 * i).Get<OnLineGiftItemView>();
            onlineCells[gift.day].InitOnlineGift(gift);
        }
        ShowOnlineTime();
    }

    public void ShowOnlineTime()
    {
        Welfare.nowTime = (int)Global.getServetTime();
        F<Label>("onlinegift/onlineTime/Label").Text = Global.ShowTime(Welfare.GetTotalOnLineTime(), 1, "ff0000");
    }

    /// <summary>Redraws the gifts when the hub appears, and when the player's level, experience or fight power has changed.</summary>
    void ShowReached()
    {
        foreach (var gift in Welfare.LevelAwardHash.Values) levelCells.GetValueOrDefault(gift.day)?.SetState(Welfare.GetLevelAwardState(gift));
        foreach (var gift in Welfare.FightPointAwardHash.Values) powerCells.GetValueOrDefault(gift.day)?.SetState(Welfare.GetFightPointAwardState(gift));
        if (openedTabs.Contains(F("growupList"))) UpdateGrowUpBonus();
        foreach (var type in dottedTabs.Keys) RefreshLeftTabNotify(type);
    }

    static void AddGifts(Node page, Dictionary<int, GiftVo> table, Dictionary<int, LevelAwardItemView> cells, Action<LevelAwardItemView, GiftVo> init)
    {
        var open = table.Values.Where(gift => Welfare.FindGiftVoByDayAndType(gift.day, gift.type) is null).OrderBy(gift => gift.day);
        foreach (var (i, gift) in open.Index()) init(cells[gift.day] = AddCell(page, gift.day, y: -116 * i).Get<LevelAwardItemView>(), gift);
    }
}
