namespace Qinglan;

// The page on which the player gets back rewards that he has missed. The server keeps the list.
partial class SignInView
{
    const uint Premium = 1;
    const int TicketPrice = 5, EntryHeight = 109, RewardCells = 3;

    readonly Dictionary<uint, FindExpDataFromLua> _FindExpDataFromLua = [];
    [Child("getback/ItemPre")] Node _dataBox = null!;
    [Child("getback/Scroview/rows")] Node _dataBoxPar = null!;
    [Child("getback/ui_detail")] Node _ui_detail = null!;
    /// <summary>The ID of the entry whose details were opened last, the way of paying for it, and its row.</summary>
    uint _askBianHao, _askType;
    Node? _askGameObj;
    bool _allowFind;
    string? ticketHint;

    public void ShowRetrieveRes() => ShowPage("getback", _ =>
    {
        _ui_detail.Find("bt_sure").Events.Click = _ui_detail.Find("bt_cancel").Events.Click = ClickBt;
        FollowDay(AskForMissed);
        FollowWealth(ShowBalance);
    });

    /// <summary>Requests the list anew on a new day, as the missed rewards and their prices change each day.</summary>
    void AskForMissed()
    {
        // The client also reports a new day once soon after its start, when it first learns the date. A list that has arrived by then is up to date.
        if (Global.serverDay == 0 && _FindExpDataFromLua.Count > 0) return;
        _ui_detail.Active = false;
        _FindExpDataFromLua.Clear();
        _dataBoxPar.DestroyChildren();
        PlaceEntries();
        LuaAction.sendAction(WelfareActions.Retrieve, 0, 0);
    }

    /// <param name="content">"name|amount|gold|tickets|rewards for gold|rewards for tickets"; rewards read "item_count,item_count".</param>
    public void UpdateRetrieveState(uint bianHao, string content)
    {
        if (content.Split('|') is not [var name, var amount, var gold, var tickets, var rewards, var fullRewards])
        {
            Log.Error(content);
            return;
        }
        // The list may have been requested twice at midnight, so the entry may have a row already.
        var row = _dataBoxPar.FindOrNull($"{bianHao}") ?? AwardCells.Copy(_dataBox, _dataBoxPar, $"{bianHao}", default);
        (row.Get<Label>("name").Text, row.Get<Label>("Num").Text) = (name, amount);
        (row.Get<Label>("price").Text, row.Get<Label>("pPrice").Text) = (gold, tickets);
        row.Find("bt_pFind").Events.Click = row.Find("bt_Find").Events.Click = ClickBt;
        _FindExpDataFromLua[bianHao] =
            new() { bianHao = bianHao, name = name, findPrice = gold, pFindPrce = tickets, findItem = rewards, pFindItem = fullRewards };
        PlaceEntries();
        // The player has seen the list, so its red dot goes. If it stayed, he would not notice the dot of the next free gift.
        if (Welfare.RetrieveFlag1 == 1) Welfare.RetrieveFlag1 = 2;
    }

    public void ClickBt(Node widget)
    {
        if (widget.Name == "bt_sure") Retrieve();
        else if (widget.Name == "bt_cancel") _ui_detail.Active = false;
        else if (widget.Name is "bt_pFind" or "bt_Find")
        {
            (_askGameObj, _askBianHao, _askType) = (widget.Parent, Cells.UInt(widget.Parent!.Name), widget.Name == "bt_pFind" ? Premium : 0);
            ShowFindDetail();
        }
    }

    public void ShowFindDetail()
    {
        if (!_FindExpDataFromLua.TryGetValue(_askBianHao, out var entry)) return;
        bool premium = _askType == Premium;
        long need = Cells.Int(premium ? entry.pFindPrce : entry.findPrice);
        long have = premium ? ItemManager.GetInstance().GetItemNumById(WelfareRules.RetrievalTicket) : Cost.BalanceOf(eGoldType.gold);
        _allowFind = have >= need;
        (_ui_detail.Active, _ui_detail.Find("pNum").Active, _ui_detail.Find("num").Active) = (true, premium, !premium);
        _ui_detail.Get<Label>("name").Text = entry.name;
        _ui_detail.Get<Label>(premium ? "pNum/showNum" : "num/showNum").Text = ColorConst.Format(_allowFind ? "37E532" : "f61515", $"{have}/{need}");
        var hint = _ui_detail.Get<Label>("pNum/Label");
        (hint.Active, hint.Text) = (!_allowFind, string.Format(ticketHint ??= hint.Text, (need - have) * TicketPrice, need));
        ShowRewards((premium ? entry.pFindItem : entry.findItem).Split(','));
    }

    /// <summary>Redraws the price in the open details after the player's money or bag has changed.</summary>
    void ShowBalance()
    {
        if (_ui_detail.Active) ShowFindDetail();
    }

    void ShowRewards(string[] pairs)
    {
        if (pairs.Length > RewardCells) Log.Error($"{_askType}  {_askBianHao}");
        for (int i = 0; i < RewardCells; i++)
        {
            var cell = _ui_detail.Get<item>($"item{i}");
            cell.Active = i < pairs.Length;
            if (!cell.Active || pairs[i].Split('_') is not [var id, var count]) continue;
            decimal tenThousands = Cells.Int(count) / 10000m;
            cell.SetInfo(Cells.Int(id));
            cell.SetItemNum(tenThousands >= 1 ? $"X {tenThousands:F2}w" : count);
            cell.Node.LocalPosition = new(110 * i - 55 * (pairs.Length - 1), 86, 0);
        }
    }

    void Retrieve()
    {
        if (!_allowFind)
        {
            ViewHelper.DisplayMessageLanguage(_askType == Premium ? "NotEnoughOfLing" : "shengxing_gold_notenough");
            return;
        }
        NetBase.GetInstance().Send(LuaAction.Instance.ToBytes(WelfareActions.Retrieve, 1, _askBianHao, _askType, 0), true);
        _FindExpDataFromLua.Remove(_askBianHao);
        if (_FindExpDataFromLua.Count == 0) Welfare.RetrieveFlag1 = 0;
        _ui_detail.Active = false;
        _askGameObj?.Destroy();
        PlaceEntries();
    }

    void PlaceEntries()
    {
        foreach (var (i, row) in _dataBoxPar.Children.Index()) row.LocalPosition = new(0, -EntryHeight * i, 0);
        F("getback/nothing").Active = !_dataBoxPar.Children.Any();
    }
}
