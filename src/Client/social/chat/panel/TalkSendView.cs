using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The pages of the panel beside an input.</summary>
sealed class TalkSendView : HelperView
{
    public const Table WordPage = Table.Table3, BagPage = Table.Table4, PetPage = Table.Table5;
    public const Table HistoryPage = Table.Table6, PhrasePage = Table.Table9;

    /// <summary>The name of a cell's node is the place of its item in the bag, plus this number.</summary>
    const int FirstCell = 6;

    static readonly Dictionary<Table, string> _funcs = new()
    {
        [Table.Table1] = "left/item1", [Table.Table2] = "left/item1", [WordPage] = "left/item4", [BagPage] = "left/item2",
        [PetPage] = "left/item5", [HistoryPage] = "left/item6", [Table.Table7] = "left/item7", [Table.Table8] = "left/item8",
        [PhrasePage] = "left/item9",
    };

    [Child("left")] ScrollView pages = null!;
    [Child("empty")] Label empty = null!;

    [Child("right/grid/button4")] Node items = null!;
    [Child("right/grid/button5")] Node pets = null!;
    [Child("right/grid/button6")] Node history = null!;
    Vector3 historyPlace;
    Table _curTable = Table.Table1;
    /// <summary>The items that the cells of the bag's page show: the place in the bag, and the kind of item that was there when the cell was
    /// filled.</summary>
    readonly List<(ushort Place, uint Kind)> shownItems = [];

    static TalkSendManager Panel => TalkSendManager.Instance;
    static DataReadTalkSendWords Words => ConfigDataManager.GetInstance().getTalkSendWordsConfig();

    public override ViewMediator Register() => new TalkSendMediator(this);

    public override void Wake()
    {
        historyPlace = history.LocalPosition;
        Words.getWordMData();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(() =>
        {
            if (_curTable == BagPage) UpdateBagList();
        });
    }

    public override void Update()
    {
        if (TalkSendManager.Served is null) CloseFace();
    }

    public void CloseFace() => UIManager.Instance.closeWindow(TalkSendManager.Window);

    /// <param name="check">True to leave the page as it is if it is shown already.</param>
    public void ActiveFunctionTable(Table page, bool check)
    {
        // Only text can be shouted with the loudspeaker, so links are not offered for it.
        bool takesLinks = TalkSendManager.Served != TalkSendType.Loud;
        (items.Active, pets.Active, history.LocalPosition) = (takesLinks, takesLinks, takesLinks ? historyPlace : items.LocalPosition);
        if ((check && page == _curTable) || !_funcs.TryGetValue(page, out string? shown)) return;
        foreach (string path in _funcs.Values) F(path).Active = path == shown;
        F<Toggle>($"right/grid/button{(int)page}").On = true;
        _curTable = Panel._curTabel = page;
        RefurbishChildFunction();
    }

    public void RefurbishChildFunction()
    {
        empty.Active = false;
        switch (_curTable)
        {
            case WordPage: DisplayWordList(); break;
            case BagPage: DisplayBagList(); break;
            case PetPage: DisplayPetList(); break;
            case HistoryPage: DisplayHistoryList(); break;
            case PhrasePage: DisplayWorldMList(); break;
        }
        pages.Reset();
    }

    public void DisplayWordList() => Fill(WordPage, Panel.WordList = Words.GetTalkSendWordsList(), "", (word, cell) =>
    {
        DisplayWord(word, cell);
        cell.Node.Get<Image>("name").Sprite = word.sprite;
    });

    public void DisplayWorldMList() => Fill(PhrasePage, Panel.WordMList, "", DisplayWord);

    public void DisplayHistoryList() => Fill(HistoryPage, Panel.HistoryList, "说过的话会留在这里", (text, cell) =>
    {
        cell.HistoryInfo = text;
        cell.Node.Get<Label>("name").Text = TalkManager.Plain(text);
    });

    public void DisplayPetList() => Fill(PetPage, PetManager.Instance.DictionaryPetData, "您还没有宠物", DisplayPet);

    public void DisplayBagList()
    {
        shownItems.Clear();
        UpdateBagList();
    }

    /// <summary>Updates the cells without moving any of them, as a click sends an item's link at once. If an item is used up, its cell stays empty;
    /// new items are added at the end.</summary>
    void UpdateBagList()
    {
        var items = ItemManager.GetInstance().items;
        var present = items.Values.OrderBy(item => item.instanceId).Select(item => (item.instanceId, item.tempId));
        shownItems.AddRange(present.Except(shownItems).ToList());
        var grid = F($"{_funcs[BagPage]}/grid");
        // The rows must have their indexes as names again, since the code below finds them by these.
        foreach (var (position, cell) in grid.Children.Index()) cell.Name = $"{position}";
        Fill(BagPage, shownItems, "背包里没有物品",
            (shown, cell) => DisplayItem(items.GetValueOrDefault(shown.Place) is { } item && item.tempId == shown.Kind ? item : null, cell));
        foreach (var cell in grid.Children)
            cell.Name = cell.Get<BtnTalkSendTipsMsg>().Iteminfo is { } item ? $"{item.InstanceId + FirstCell}" : $"used up {cell.Name}";
    }

    static void DisplayWord(TalkSendWordsItem word, BtnTalkSendTipsMsg cell)
    {
        cell.WordInfo = word;
        cell.Node.Get<Label>("Label").Text = word.name;
    }

    static void DisplayPet(PetDataVo pet, BtnTalkSendTipsMsg cell)
    {
        cell.PetInfo = pet;
        cell.Node.Get<Image>("icon").Texture = TargetInfoView.PetPicture(pet.Id);
        cell.Node.Get<Label>("name").Text = pet.SG_petItem.desName;
        cell.Node.Get<Label>("level/Label").Text = $"{pet.PetLv}";
    }

    static void DisplayItem(ItemStruct? item, BtnTalkSendTipsMsg cell)
    {
        cell.Iteminfo = item is null ? null : new(item);
        cell.Node.Get<ItemCell>().Show(item);
        // The icon must not take the click, as it would open the item's tips. The click then reaches the cell, which sends the link.
        cell.Node.Get<HitBox>("icon").Enabled = false;
        cell.Node.Get<Label>("level").Text = item?.Template.itemType == eItemType.eEquip ? $"{item.Template.usedLevel}级" : "";
    }

    void Fill<T>(Table page, IReadOnlyList<T> entries, string ifEmpty, Action<T, BtnTalkSendTipsMsg> show)
    {
        (empty.Active, empty.Text) = (entries.Count == 0, ifEmpty);
        ViewHelper.FormatTemplate(F($"{_funcs[page]}/template"), F($"{_funcs[page]}/grid"), entries,
            (T entry, Node cell) => show(entry, cell.Get<BtnTalkSendTipsMsg>()));
    }
}

sealed class TalkSendMediator(TalkSendView view) : ViewMediator<TalkSendView>(view, MediatorName.TALKSEND_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_TALKSEND_SWITCH_TAB] = With<Table>(page => View.ActiveFunctionTable(page, !string.IsNullOrEmpty(NotificationType))),
        [MSG_TALKSEND_UPDATE_HISTORY] = _ =>
        {
            if (TalkSendManager.Instance._curTabel == TalkSendView.HistoryPage) View.DisplayHistoryList();
        },
    };
}

/// <summary>A button that opens a page of the panel. The name of its node ends with the number of the page.</summary>
sealed class BtnTalkSendMsg : Component
{
    public override void OnClick()
    {
        Gate.Send(MSG_TALKSEND_SWITCH_TAB, (Table)int.Parse(Node.Name.Replace("button", "")), "1");
        TalkSendManager.GoOnWriting();
    }
}

/// <summary>A button with a face. The name of its sprite begins with the number of the face.</summary>
sealed class BtnFaceMsg : Component
{
    const int Digits = 3;

    public override void OnClick()
    {
        if (Node.GetOrNull<Image>() is { Sprite.Length: >= Digits } face) TalkSendManager.Insert("#" + face.Sprite[..Digits]);
    }
}
