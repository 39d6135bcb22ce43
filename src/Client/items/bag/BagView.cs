/*
 * Fills a compact bag window from ItemManager, BagManager and the player's own data. Wake builds
 * the cells once, and DisplayBagList and ShowEquip then refill them whenever the events that
 * OnEnable subscribes to report a change. The view keeps no copy of the items, so each refresh
 * reads the current state.
 */
namespace Qinglan;

/// <summary>The bag at a glance, in a window that leaves the world in sight: worn equipment, money and the places of the bag.</summary>
sealed class BagView : ModelView
{
    const int BAG_NUM_MAX = BagRules.MostPlaces;

    [Child("top_ui/userinfo/name")] Label _name = null!;
    [Child("top_ui/roleVip/FightLabel")] Label _fightTxt = null!;
    [Child("top_ui/content/info/info")] Label _bagNumLab = null!;
    [Child("top_ui/content/info/sj")] Label _crystal = null!;
    [Child("top_ui/content/info/zs")] Label _dimond = null!;
    [Child("top_ui/content/info/jb")] Label _gold = null!;
    [Child("top_ui/content/bagList/Grid")] Node _grid = null!;
    [Child("top_ui/content/bagList/prefab")] Node cellTemplate = null!;

    CellGrid<BagItem> cells = null!;

    /// <summary>
    /// Cells are numbered from 1, because DisplayBagList uses the number of a cell as the key of
    /// the item in it.
    /// </summary>
    public override void Wake() => cells = new(cellTemplate, _grid, first: 1, BAG_NUM_MAX);

    public override void OnEnable()
    {
        base.OnEnable();
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.BagWindow;
        WhileShown(() => Dispatcher.PlayerProperty += ShowEquip, () => Dispatcher.PlayerProperty -= ShowEquip);
        WhileShown(() => BuffManager.Instance.MedicineRests += DisplayBagList, () => BuffManager.Instance.MedicineRests -= DisplayBagList);
        FollowWealth(DisplayBagList);
        // The event reports only later changes, so the first display needs a call of its own.
        ShowEquip();
    }

    public override void OnDisable()
    {
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
        base.OnDisable();
    }

    public void DisplayBagList()
    {
        var (items, size) = (ItemManager.GetInstance().items, BagManager.Instance.CanUseBagSize);
        foreach (var (number, cell) in cells.All)
        {
            // With 30 open places, cells 1 to 30 are open and those from 31 on are locked. An
            // empty place yields null, which also goes to the cell so that it doesn't keep its
            // former item.
            cell.SetLock(number > size);
            cell.Show(items.GetValueOrDefault(number));
        }
        _bagNumLab.Text = $"{items.Count}/{size}";
        if (CharacterPlayer.character_asset is { } purse)
            (_gold.Text, _dimond.Text, _crystal.Text) = ($"{purse.gold}", $"{purse.diamond}", $"{purse.Crystal}");
    }

    public void ShowEquip()
    {
        var me = CharacterPlayer.character_property;
        (_name.Text, _fightTxt.Text) = (me.getNickName(), $"{me.getFightPower()}");
        // The slots in the layout are named after the numeric value of the part, so renumbering
        // eEquipPart would break these paths.
        for (var part = eEquipPart.eShoes; part <= eEquipPart.eCuff; part++)
            SetEquipIconAndBg(F<ItemCell>($"top_ui/userinfo/{(int)part}"), BagManager.Instance.GetEquipByPart(part));
    }

    static void SetEquipIconAndBg(ItemCell slot, EquipmentStruct? piece)
    {
        // A cell shows an ItemStruct, so a worn piece is wrapped as a stack of one. For a free
        // part the level is null, which is not above 0, and the label is emptied.
        slot.Show(piece is null ? null : new ItemStruct { instanceId = piece.instanceId, tempId = piece.templateId, num = 1 });
        slot.Node.Get<Label>("plus").Text = piece?.intensifyLevel > 0 ? ViewHelper.FormatLanguage("item_plus_msg", piece.intensifyLevel) : "";
    }
}
