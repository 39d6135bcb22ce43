namespace Qinglan;

/// <summary>The guild's warehouse: its stock and records, and the panels for taking, donating and cleaning up.</summary>
sealed class CangKuView : UIBase
{
    const int CellsInRow = 6, EmptyBagCells = 18;

    static readonly string[] qualities = ["普通", "良品", "精品", "极品", "传说"];
    static CangKuView? _instance;

    [Child("ui_DuiHuanSure")] Node exchange = null!;
    [Child("ui_JuanXian")] Node bagPanel = null!;
    [Child("ui_JuanXianSure")] Node donation = null!;
    [Child("ui_PiLiang")] Node batch = null!;
    /// <summary>The item about which a dialog asks, or has last asked: an entry of the warehouse, or a stack in the player's bag.</summary>
    ItemStruct? m_item;
    /// <summary>Tells in which of the two lists that item was tapped.</summary>
    item.Click tapped;
    /// <summary>The stack that the dialog for donations shows, as it was when the dialog opened.</summary>
    ItemInfo? donated;

    /// <summary>The open window; null while it is closed.</summary>
    public static CangKuView? Instance => _instance.Exists ? _instance : null;

    /// <summary>True while a dialog asks about an item. The item's tips then stand beside the dialog and close with it.</summary>
    public static bool Asks => Instance is { } view && (view.exchange.Active || view.donation.Active);

    /// <summary>The selected entry of the warehouse as a piece of equipment, with its growth.</summary>
    public EquipmentStruct? SelectedPiece => Stock?.CangKuItemStruct.Find(entry => entry.Item == m_item)?.ToPiece(m_item!.tempId);

    static S2C_441? Stock => MessageManager.Instance.message.p441;
    static int Points => CharacterPlayer.character_asset?.SG_cangkuJiFen ?? 0;
    static bool IsLeader => GuildManager.Instance.InfoOwnType == GuildOffice.Leader;

    public override void Wake()
    {
        _instance = this;
        RegistUIButton("btnJuanXian", () => bagPanel.Active = true);
        RegistUIButton("ui_JuanXian/ClickNoThing", () => bagPanel.Active = false);
        RegistUIButton("ui_JuanXianSure/btnJuanXian", Donate);
        RegistUIButton("ui_JuanXianSure/btnQuXiao", EndDonation);
        RegistUIButton("ui_DuiHuanSure/btnDuiHuan", Exchange);
        RegistUIButton("ui_DuiHuanSure/btnQingLi", CleanOne);
        RegistUIButton("ui_DuiHuanSure/btnQuXiao", () => Close(exchange));
        RegistUIButton("btnPiLiang", OpenBatch);
        RegistUIButton("ui_PiLiang/btnQingLi", CleanBatch);
        RegistUIButton("ui_PiLiang/btnQuXiao", () => batch.Active = false);
        BindChoice("btnLV", "tip1");
        BindChoice("btnPinZhi", "tip2");
    }

    public override void OnOpneUI(object? args)
    {
        SetHuoBi(Points);
        ShowJiLu();
        FollowWealth(ShowMyCanJuanXian);
        new C2S_437().Send();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Close(exchange);
        Close(donation);
    }

    public void SetHuoBi(int num) => Node.SetLabel("huobi", num);

    /// <summary>Draws the stock of the warehouse.</summary>
    public void JuanXianItem()
    {
        List<ItemStruct> entries = [.. Stock!.ConfItemStruct, .. Stock.CangKuItemStruct.Select(entry => entry.Item)];
        Fill(F("Items/ItemGrid"), entries, Math.Max(entries.Count, GuildRules.StorePlaces), item.Click.TakeFromGuild);
    }

    /// <summary>Draws the records of the warehouse, the newest first, as only eight of them can be seen without scrolling.</summary>
    public void ShowJiLu()
    {
        List<JiLu> records = [.. Enumerable.Reverse(MessageManager.Instance.message.p442?.m_JiLuList ?? [])];
        ViewHelper.FormatTemplate(F("CangKuJiLu/JiLuPar/JiLu"), F("CangKuJiLu/JiLuPar/grid"), records,
            (record, line) => line.SetLabel("", record.Text));
    }

    /// <summary>Draws the items in the player's bag that he can donate.</summary>
    public void ShowMyCanJuanXian()
    {
        List<ItemStruct> stacks = [.. ItemManager.GetInstance().items.Values.Where(CanBeDonated)];
        Fill(bagPanel.Find("Items/ItemGrid"), stacks, stacks.Count + EmptyBagCells - stacks.Count % CellsInRow, item.Click.Donate);
    }

    public void ClickBZItem(item p)
    {
        if (p.m_pStruct is not { } entry) return;
        int price = Math.Max(entry.Template.guildprice, 1);
        bool standing = entry.instanceId >= GuildRules.FirstStanding;
        Ask(exchange, p, Math.Clamp(Math.Min((int)entry.num, Points / price), 1, standing ? GuildRules.StandingOfDay : ShopRules.MostAtOnce));
        exchange.Get<Image>("btnQingLi").Grey = standing;
        if (standing) exchange.SetLabel("words", $"常备之物，每日限兑{GuildRules.StandingOfDay}件");
    }

    public void ClickMyItem(item p)
    {
        if (p.m_pStruct is not { } stack) return;
        bagPanel.Active = false;
        donated = new(stack);
        Ask(donation, p, (int)stack.num);
    }

    static bool CanBeDonated(ItemStruct stack) => stack.Template.guildcontribute == 1 && stack.bind != 1
        && (stack.Template.itemType != eItemType.eEquip
            || EquipmentManager.GetInstance().GetDataByItemId(stack.instanceId) is { intensifyLevel: 0, starLevel: <= 0 });

    void Fill(Node grid, List<ItemStruct> stacks, int cells, item.Click click)
    {
        List<ItemStruct?> places = [.. stacks, .. new ItemStruct?[cells - stacks.Count]];
        ViewHelper.FormatTemplate(grid.Parent!.Find("itemPre"), grid, places, (stack, node) =>
        {
            var cell = node.Get<item>();
            (cell.SGCase, cell.SGIsShow) = (click, false);
            cell.SetInfoNull();
            if (stack is null) return;
            cell.SetInfo(stack);
            cell.SetItemNum();
        });
        MarkChosen(grid);
    }

    /// <summary>Marks the cell with the item that was tapped last, as long as some of it lies there.</summary>
    void MarkChosen(Node grid)
    {
        foreach (var cell in grid.All<item>())
            cell.Node.Find("select").Active = cell.SGCase == tapped && cell.m_pStruct is { } stack
                && stack.instanceId == m_item?.instanceId && stack.tempId == m_item.tempId;
    }

    /// <summary>Lets the next drawing of the stock mark nothing. When an entry is used up, the next one moves to its position, and may be of the same
    /// kind, but the player has not chosen it.</summary>
    void ForgetChosen() => m_item = null;

    /// <summary>Opens the dialog for a donation or for an exchange, in which the player chooses a count, with the item's tips beside it.</summary>
    void Ask(Node dialog, item chosen, int most)
    {
        var stack = m_item = chosen.m_pStruct!;
        tapped = chosen.SGCase;
        MarkChosen(F("Items/ItemGrid"));
        MarkChosen(bagPanel.Find("Items/ItemGrid"));
        dialog.Active = true;
        dialog.Get<item>("item").SetInfo(stack);
        dialog.Get<item>("item").ItemTips();
        dialog.SetLabel("itemName", stack.Template.name);
        dialog.SetLabel("words", stack.Template.FunctionDis);
        var stepper = dialog.Get<Stepper>("num");
        stepper.Changed = ShowPrice;
        stepper.Show(1, most);
        ShowPrice(1);

        void ShowPrice(int count) => dialog.SetLabel("price", (long)count * stack.Template.guildprice);
    }

    void Exchange()
    {
        int count = exchange.Get<Stepper>("num").Value;
        if (Points < m_item!.Template.guildprice) ViewHelper.DisplayMessageLanguage("-99999324");
        else if (IsInStock())
        {
            new C2S_433(m_item, count).Send();
            if (count == (int)m_item.num) ForgetChosen();
        }
        Close(exchange);
    }

    void Donate()
    {
        if (Stock is not null && ItemManager.IsStillThere(donated!)) new C2S_432(m_item!, donation.Get<Stepper>("num").Value).Send();
        EndDonation();
    }

    void EndDonation()
    {
        Close(donation);
        bagPanel.Active = true;
    }

    static void Close(Node dialog)
    {
        if (dialog.Active) TipsManager.Instance.CloseAllTipsUI();
        dialog.Active = false;
    }

    /// <summary>Whether the selected entry is still in the warehouse. Another member may have taken it, and the next entry may have moved to its
    /// position.</summary>
    bool IsInStock()
    {
        bool listed = Stock is { } stock && (stock.ConfItemStruct.Contains(m_item!) || stock.CangKuItemStruct.Exists(entry => entry.Item == m_item));
        if (listed) return true;
        Close(exchange);
        NetErrorMessage.Show(ResultCodes.GuildStoreChanged);
        return false;
    }

    // ---- cleaning up

    void CleanOne()
    {
        if (m_item!.instanceId >= GuildRules.FirstStanding) ViewHelper.DisplayMessageLanguage("DontClear");
        else if (!IsLeader) ViewHelper.DisplayMessageLanguage("OnlyGuildManagerCanClear");
        else if (IsInStock())
        {
            new C2S_434(single: true, 0, 0, m_item.instanceId).Send();
            ForgetChosen();
            Close(exchange);
        }
    }

    void OpenBatch()
    {
        if (IsLeader) batch.Active = true;
        else ViewHelper.DisplayMessageLanguage("-99999318");
    }

    /// <summary>Binds a button that opens a list of choices. The button then shows the choice that the player has made.</summary>
    void BindChoice(string button, string list)
    {
        var choices = batch.Find(list);
        RegistUIButton(batch.Find(button), _ =>
        {
            bool opens = Input.Switched(choices.Active);
            batch.Find("tip1").Active = batch.Find("tip2").Active = false;
            choices.Active = opens;
        });
        foreach (var choice in choices.Children.Select(child => child.GetOrNull<Label>()).OfType<Label>())
            RegistUIButton(choice.Node, _ =>
            {
                var shown = batch.Get<Label>($"{button}/Label");
                (shown.Text, shown.Color) = (choice.Text, choice.Color);
                choices.Active = false;
            });
    }

    void CleanBatch()
    {
        int quality = Array.FindIndex(qualities, name => LanguageManager.GetText(name) == batch.Get<Label>("btnPinZhi/Label").Text) + 1;
        if (quality == 0 || !Cells.TryInt(batch.Get<Label>("btnLV/Label").Text, out int level)) return;
        new C2S_434(single: false, level, quality, 0).Send();
        batch.Active = false;
    }
}

sealed class CangKuClicks : Entries<CellClick>
{
    public override IEnumerable<CellClick> All =>
    [
        new(item.Click.TakeFromGuild, cell => CangKuView.Instance?.ClickBZItem(cell)),
        new(item.Click.Donate, cell => CangKuView.Instance?.ClickMyItem(cell)),
    ];
}
