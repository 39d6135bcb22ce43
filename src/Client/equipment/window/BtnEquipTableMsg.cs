/*
 * Turns taps on nodes of the equipment window into actions. NodeClick looks first for a row of the
 * strengthening or stars list, then for a tab, and leaves the rest to the base class, while Clicks
 * supplies actions by node name. The actions send messages through Gate or call managers;
 * EquipMediator passes the window's own messages on to EquipView. Handlers for slots take the part
 * of the body from the number of the tapped node's parent, so they depend on the layout.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of the equipment window, and most of those on its pages.</summary>
sealed class BtnEquipTableMsg : Buttons
{
    static StrengthenEquipManager Strengthening => StrengthenEquipManager.Instance;
    static AsceningStarManager Stars => AsceningStarManager.Instance;

    /// <summary>
    /// Each read builds a new dictionary. The open tab therefore decides at that read what "icon"
    /// does, whereas "wenhao" looks up the tab only when its action runs.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Close"] = Close,
        ["wenhao"] = () => Gate.Send(MSG_EQUIP_DEC, EquipView._curTabel),
        ["colse"] = () => Gate.Send(MSG_EQUIP_COLSE, false),
        ["addgold"] = BuyGold,
        ["addSprite"] = BuyGold,
        ["equipIcon"] = SelectBesideBag,

        // advancing
        ["icon"] = EquipView._curTabel == Table.Table5 ? SelectToInherit : SelectToAdvance,
        ["Button_Advance"] = () => Gate.Send(MSG_ADVANCED_ASK_ST),

        // strengthening
        ["equipment"] = () => ListToStrengthen(worn: true),
        ["bag"] = () => ListToStrengthen(worn: false),
        ["btn_normal"] = Strengthening.AskEquipStrengthen,
        ["btn_move"] = Strengthening.AskEquipMove,

        // stars and moons
        ["equipBtn"] = () => ListForStars(worn: true),
        ["bagBtn"] = () => ListForStars(worn: false),
        ["StrenBtn"] = Stars.AskEquipAsceningStar,
        ["MoveBtn"] = Stars.AskEquipMove,
        ["Btn_GoMoon"] = Stars.RequestStarToMoon,
        ["toForge"] = () => UIManager.Instance.OpenAlone(HomeSteadManager.Instance.OpenRefining),

        // gems and inheriting
        ["btn_remove"] = () => InlayManager.Instance.RemoveGem(Node.Parent.Number()),
        ["closePanel"] = () => Gate.Send(MSG_INHERIT_CLOSE_EQUIP_PANEL),
        ["choose1"] = () => Gate.Send(MSG_INHERIT_CHOOSE_REFINE),
        ["choose2"] = () => Gate.Send(MSG_INHERIT_CHOOSE_STRENGTH),

        // only scripts hear these
        ["Button_streng"] = AskBreakthrough,
        ["Button_breach"] = AskBreakthrough,
        ["btnUseBaodi"] = () => Gate.Send(MSG_STRENGTHEN_USE_BAODI_BOOK),
        ["btnUseLuckyStone"] = () => Gate.Send(MSG_STRENGTHEN_USE_LUCKY_STONE),
        ["Item3"] = () => Gate.Send(MSG_STRENGTHEN_SHOW_STONE_PANEL),
        ["luckyStone1"] = PickLuckStone,
        ["luckyStone2"] = PickLuckStone,
        ["luckyStone3"] = PickLuckStone,
        ["closeStarPanel"] = () => Gate.Send(MSG_STAR_CLOSE_EQUIP_PANEL),
        ["btnMenu"] = () => Gate.Send(MSG_STAR_SHOW_OR_HIDE_MENU, true),
        ["btnMenuMask"] = () => Gate.Send(MSG_STAR_SHOW_OR_HIDE_MENU, false),
    };

    /// <summary>
    /// The order matters: rows are tried before tab names, and PlaceOf yields null for a node
    /// outside the given list. A node named "Table3" parses to Table.Table3 and gets the feature
    /// Refine from Tabs. The lookup in Tabs is needed too, as "None" also parses but has no page.
    /// </summary>
    protected override Action? NodeClick =>
        PieceRow.PlaceOf(Node, StrengthenEquipManager.EQUIP_STRENGTHEN) is { } toStrengthen ? () => Strengthening.SelectRow(toStrengthen, Node.Parent!)
        : PieceRow.PlaceOf(Node, AsceningStarManager.EQUIPS_ASCENINGSTAR) is { } forStars ? () => Stars.SelectRow(forStars, Node.Parent!)
        : Enum.TryParse(Node.Name, out Table table) && EquipView.Tabs.TryGetValue(table, out var tab) ? () => Switch(table, tab.Function)
        : base.NodeClick;

    static void Switch(Table table, int function)
    {
        // A closed feature stops the switch here, before any message. Table1 and Table5 share one
        // feature, so they open together. A tap on the current tab does get through, but
        // EquipView.SwitchingTable ignores it.
        if (FastOpenManager.Instance.CheckFunctionIsOpen(function, true)) Gate.Send(MSG_EQUIP_SWITCHING_TABLE, table);
    }

    void Close()
    {
        GuideInfoManager.Instance.LeaveTransfer();
        CloseWindow();
        SkillTalentManager.Instance.ClearEffect();
    }

    static void BuyGold()
    {
        UIManager.canOpenWindow = true;
        CoinChangeManager.Instance.OpenWindow(eGoldType.gold);
    }

    /// <summary>
    /// The icon's parent is the slot, named by the number of its part, so a tap in slot "3" chooses
    /// (eEquipPart)3. The choice is sent before the page is updated.
    /// </summary>
    void SelectToAdvance()
    {
        Gate.Send(MSG_EQUIP_PART_SELECT, (eEquipPart)Node.Parent.Number());
        AdvancedManager.Instance.UpdateView();
    }

    void SelectToInherit()
    {
        int place = EquipmentRules.RolePlaces + Node.Parent.Number();
        Gate.Send(MSG_EQUIP_PART_SELECT, (eEquipPart)Node.Parent.Number());
        // Only a change of piece is sent on, while the slot is marked at every tap. With nothing
        // selected yet, SelectVo is null, the comparison holds, and the piece is sent.
        if (place != InheritManager.Instance.SelectVo?.InstanceId) Gate.Send(MSG_INHERIT_SELECT_ITEM, place);
    }

    void SelectBesideBag()
    {
        Gate.Send(MSG_EQUIP_PART_SELECT, (eEquipPart)Node.Parent.Number());
        Gate.Send(MSG_BAG_UPDATE_ITEM_SELECT, "-1");
    }

    /// <summary>Switches between the lists of worn pieces and of pieces in the bag. The list that is already on show keeps its chosen
    /// piece.</summary>
    static void ListToStrengthen(bool worn)
    {
        if (Strengthening._isEquip == worn) return;
        Gate.Send(worn ? MSG_SHOWEQUIPLIST : MSG_SHOWEQUIP_BAGLIST, true);
        // Both lists use this one message for the default choice, unlike those for stars.
        // EquipView.OpenPage sends the same pair when the tab opens.
        Gate.Send(MSG_DEFAULT_EQUIP);
    }

    static void ListForStars(bool worn)
    {
        if (Stars._isEquip == worn) return;
        // Set only when the list really changes, as the return above skips it for the list already
        // on show.
        Stars._isBtnStarToMoon = true;
        Gate.Send(worn ? MSG_SHOWSXEQUIPLIST : MSG_SHOWSXBAGLIST, true);
        Gate.Send(worn ? MSG_DEFAULT_SXEQUIP : MSG_DEFAULT_BAGSX);
    }

    static void AskBreakthrough()
    {
        Gate.Send(MSG_STRENGTHEN_ASK_ST);
        Gate.Send(MSG_STRENGTHEN_DISPLAY_LEVELLIMIT);
    }

    void PickLuckStone()
    {
        // The three stone buttons share this method, and the tapped node tells which stone is
        // meant. Without item info nothing is stored or sent, so this tap does not ask for the
        // panel to be hidden.
        if (Node.GetOrNull<BtnTipsMsg>("Icon")?.Iteminfo is not { } stone) return;
        StrengThenManager.Instance._stoneItemInfo = new(stone.Id, 0, 1, 0);
        Gate.Send(MSG_STRENGTHEN_DISPLAY_BTN_STONE);
        Gate.Send(MSG_STRENGTHEN_HIDE_STONE_PANEL);
    }
}
