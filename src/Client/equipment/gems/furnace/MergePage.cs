namespace Qinglan;

/// <summary>A page of the furnace: a list, and for its chosen row the product, the chance, the costs and the number of merges.</summary>
/// <param name="body">The child that holds list and details.</param>
/// <param name="rowChosen">The notification that chooses a row.</param>
abstract class MergePage(string body, int rowChosen) : HelperView
{
    const string Enough = "37E532", Lacking = "f61515";

    protected abstract Merging Manager { get; }

    Node Rows => F($"{body}/ItemPanel/Grid");

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(Manager.UpdateGem);
    }

    public static string Amount(bool enough, string text) => ColorConst.Format(enough ? Enough : Lacking, text);

    /// <summary>Chooses the first row, or nothing in an empty list.</summary>
    public void SelectIndex()
    {
        Gate.Send(rowChosen, Rows.GetOrNull<MergeDisplayItem>("0")?.Id ?? 0);
        F<ScrollView>($"{body}/ItemPanel").Reset();
    }

    /// <summary>Both pages have the same layout, so each puts its own class on the buttons.</summary>
    protected void AddButtons<TButtons>() where TButtons : MergeButtons, new()
    {
        F($"{body}/ItemPanel/Item").GetOrAdd<TButtons>();
        foreach (string button in (string[])["Top/Button_Select", "Buttom/minus", "Buttom/add", "Buttom/max", "Buttom/Button"])
            F($"{body}/Description/{button}").GetOrAdd<TButtons>();
        F($"{body}/Description/Buttom/Input").Events.Click = field => Keypad.Open(field, Merging.MAXCOUNT, Manager.SetMergeNum);
    }

    protected void ShowList<TEntry>(List<TEntry> entries, Action<TEntry, MergeDisplayItem> show)
    {
        ViewHelper.FormatTemplate(F($"{body}/ItemPanel/Item"), Rows, entries, (entry, row) => show(entry, row.Get<MergeDisplayItem>()));
        // A merge may use up the last gem of the list, but the details stay on show, so the hint stays hidden.
        F("Label").Active = entries.Count == 0 && Manager.Chosen is null;
    }

    protected void ShowDetails()
    {
        var _description = F($"{body}/Description");
        _description.Active = Manager.Chosen is not null;
        if (Manager.Chosen is not { } terms) return;
        foreach (var row in Rows.Children) row.Find("select").Active = row.Get<MergeDisplayItem>().Id == terms.Id;
        _description.Get<Label>("Buttom/Input/Label").Text = $"{Manager.SelectCount}";
        _description.Find("Top/Button_Select").Active = terms.TakesLuck;
        _description.Get<Label>("Top/Name").Text = MergeManager.FindItem(terms.Product).name;
        _description.Get<Label>("Top/prenum").Text = Manager.GetSucess();
        ShowItem(_description.Get<ItemHelper>("Top/Item"), terms.Product, null);
        ShowCosts(terms, [.. Enumerable.Range(1, Merging.MAX_CONSUME_ITEM).Select(i => _description.Get<ItemLabel>($"Center/Item{i}"))]);
    }

    void ShowCosts(MergeTerms terms, ItemLabel[] _consumeItem)
    {
        int times = Manager.SelectCount;
        foreach (var slot in _consumeItem) ShowOther(slot, null, eItemQuality.eGreen, null);
        ShowNeed(_consumeItem[0], terms.Material, terms.Count * times);
        ShowOther(_consumeItem[1], "gold", eItemQuality.ePurple, Amount(Manager.CheckTowHave(), Cost.Short((long)terms.Gold * times)));
        var luck = LuckStoneManager.Instance;
        if (luck.SelectedStone is not { } stone) return;
        if (luck.IsHaveItem(times)) ShowNeed(_consumeItem[2], stone.ConsumeItem[0].Id, stone.ConsumeItem[0].Value * times);
        else ShowOther(_consumeItem[2], "diamond", eItemQuality.eOrange, Amount(Manager.CheckThreeHave(), $"{stone.ConsumeDiamond * times}"));
    }

    static void ShowNeed(ItemHelper slot, int item, int need)
    {
        int have = Merging.GetNumById(item);
        ShowItem(slot, item, Amount(have >= need, $"{have}/{need}"));
    }

    static void ShowItem(ItemHelper slot, int id, string? label)
    {
        var item = MergeManager.FindItem(id);
        (slot.Id, slot.Icon, slot.Quality, slot.LabelBase, slot.setTips) = (id, item.icon, item.quality, label, id);
    }

    static void ShowOther(ItemHelper slot, string? icon, eItemQuality quality, string? label) =>
        (slot.Icon, slot.Quality, slot.LabelBase, slot.setTips) = (icon, quality, label, 0);
}

/// <summary>A row in the list of gems or of formulas.</summary>
sealed class MergeDisplayItem : Component
{
    [Child("icon")] Image picture = null!;
    [Child("boder")] Image frame = null!;
    [Child("name")] Label title = null!;

    public new int Id { get; private set; }

    /// <param name="count">How many merges the material in the bag allows.</param>
    public void Display(int id, string icon, string name, int count, string boder)
    {
        Id = id;
        picture.Texture = SourceManager.Instance.getTextByIconName(icon);
        frame.Sprite = boder;
        title.Text = count == 0 ? name : $"{name}  ({count})";
    }

    public void BindingTipsData(uint itemId) => BtnTipsMsg.On(picture.Node).Hold(new ItemInfo(itemId, 0, 0, 0));
}

/// <summary>The buttons and rows of a page of the furnace. The parameters are the notifications that they send.</summary>
abstract class MergeButtons(int rowChosen, int countChosen, int merge) : Buttons
{
    const string BTN_LUCKSTONE = "Button_Select", ADD = "add", MINUS = "minus", MAX = "max", Merge = "Button";

    protected abstract Merging Manager { get; }

    protected override Dictionary<string, Action> Clicks => new()
    {
        [BTN_LUCKSTONE] = () => LuckStoneManager.Instance.OpenWindow(Manager.SelectCount),
        [ADD] = () => Gate.Send(countChosen, Manager.SelectCount + 1),
        [MINUS] = () => Gate.Send(countChosen, Manager.SelectCount - 1),
        [MAX] = () => Gate.Send(countChosen, Manager.CanMergeCount),
        [Merge] = () => Gate.Send(merge),
    };

    protected override Action? NodeClick => Node.GetOrNull<MergeDisplayItem>() is { } row ? () => Gate.Send(rowChosen, row.Id) : base.NodeClick;
}
