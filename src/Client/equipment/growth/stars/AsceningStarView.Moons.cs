/*
 * Runs the moon panel, where a piece with all its stars has them turned into moons by means of
 * stones. ShowPanel calls ShowMoons, which redraws icon, stars, moons and costs from the selected
 * piece; choosing a moon stores its index in the manager and redraws the same way. The picker
 * keeps two stones apart: the highlighted one lives in the view, and confirming copies it to the
 * manager. PrepareMoons has to run from Wake, since it registers the buttons and resets the
 * manager's moon fields.
 */
namespace Qinglan;

// The panel of moons, with its picker of stones and the list of states.
partial class AsceningStarView
{
    const int FirstStone = 18600000;
    const string Moon = "Right/StarToMoonUI/", Request = Moon + "GoMoonInfo", Picker = Moon + "StarAndMoonItems", States = Moon + "starToMoonAttrUi";

    /// <summary>
    /// Indexed by the moon's place in the list, so a list of more than nine moons would run past
    /// the end.
    /// </summary>
    static readonly Vector2[] moonPositions =
        [new(90, 215), new(145, 117), new(131, -9), new(5, -60), new(-132, -9), new(-141, 117), new(-89, 215), new(25, 150), new(-22, 38)];

    [Child(Moon + "starToMoonEffect")] ResultEffect moonEffect = null!;

    /// <summary>The stone that is highlighted in the picker. The manager keeps the confirmed one.</summary>
    int curStarToMoonSelectItem = FirstStone;

    MoonStoneVo? Highlighted => Manager.GetMoonStoneVoByID(curStarToMoonSelectItem);
    static MoonStoneVo? Confirmed => Manager.GetMoonStoneVoByID(Manager.curStarToMoonSelectItem);
    /// <summary>
    /// Yields 0 when nothing is selected or the index lies outside the piece's list, so callers can
    /// ask without checking either.
    /// </summary>
    static int ValueOf(int moon) => _selectVo?.InstanceEquipData.starToMoon.ElementAtOrDefault(moon) ?? 0;

    /// <summary>
    /// A success that arrives after the player has left the moon panel plays no effect.
    /// </summary>
    public void RefreshStarToMoonEffect()
    {
        if (curPanel == Moons) moonEffect.Play(succeeded: true);
    }

    /// <summary>
    /// The manager is shared and keeps its fields between windows, so the moon, the confirmed stone
    /// and the lucky choice start again from 0 here.
    /// </summary>
    void PrepareMoons()
    {
        Manager.curStartToMoonMoon = Manager.curStarToMoonSelectItem = Manager.isSelectLuckyItem = 0;
        RegistUIButton(Request + "/GoMoonItem1", OpenStarToMoonItemsWnd);
        RegistUIButton(Request + "/luckySelect", SelectOrCancelLuckyItem);
        RegistUIButton(Picker + "/Btn_GoMoonSure", () => CloseStarToMoonItemsWnd(confirm: true));
        RegistUIButton(Picker + "/Btn_GoMoonClose", () => CloseStarToMoonItemsWnd(confirm: false));
        RegistUIButton(Moon + "BtnShowAllAttr", ClickStarToMoonPanel);
        HideOnTap(States);
        RegistUIButton(States + "/close", () => F(States).Active = false);
    }

    /// <summary>
    /// The check comes before InitPanelButton, so a refused tap leaves the current panel and its
    /// marked button as they were.
    /// </summary>
    void OpenStarToMoon()
    {
        if (!GrowthChecks.Holds(_selectVo is { HasMoons: true }, NeedsAllStars)) return;
        InitPanelButton(Moons);
        Manager.curStartToMoonMoon = 0;
        ShowPanel();
    }

    void ShowMoons(AsceningStarVo piece)
    {
        var moons = Manager.GetAllMoonToStarByService(piece.InstanceEquipData);
        DefaultShowStarToMoonCurrEquipIcon(piece);
        ShowStarToMoonAttrFillAmount(moons);
        ShowStarToMoonStars(moons);
        RefreshGoMoonItemCount();
    }

    void ShowStarToMoonStars(List<int>? moons) => ViewHelper.FormatTemplate(F(Moon + "star"), F(Moon + "ToMoonInfo"), moons,
        (int value, Node star) => star.Get<Image>().Sprite = SpriteOf(value));

    /// <summary>
    /// Once the piece has its full number of complete moons, the request controls give way to the
    /// text for a finished piece.
    /// </summary>
    void DefaultShowStarToMoonCurrEquipIcon(AsceningStarVo piece)
    {
        bool complete = OutfitRules.FullMoons(piece.InstanceEquipData.starToMoon) >= EquipmentStruct.Moons;
        F<GrowthCell>(Moon + "MoonItem").ShowPiece(piece);
        Write(Moon + "MoonAllPer/MoonInfoLab", $"{piece.InstanceEquipData.MoonSum}%");
        Write(Moon + "CurMoonInfoLab", $"当前月亮加成：{ValueOf(Manager.curStartToMoonMoon)}%");
        Write(Moon + "curMoonState/MoonPer", GetCurAllMoonState());
        F(Request).Active = !complete;
        F(Moon + "maxMoonDesc").Active = complete;
    }

    void ShowStarToMoonAttrFillAmount(List<int>? moons) =>
        ViewHelper.FormatTemplate(F(Moon + "moon"), F(Moon + "MoonPar/Moons"), moons, (value, i, row) =>
        {
            // The row index ties three things together: the position, the highlight and the moon
            // that a tap selects.
            row.LocalPosition = new(moonPositions[i], 0);
            row.Get<Image>("Moon").Sprite = Manager.StarToMoonSelectMoonIcon(value);
            row.Get<Label>("value").Text = value > 0 ? $"{value}%" : "";
            row.Find("xz").Active = i == Manager.curStartToMoonMoon;
            row.Events.Click = _ => ShowSelectStarToMoonMoon(i);
        });

    /// <summary>
    /// Moons open in order. With values 40, 0, 0, moon 1 can be chosen because moon 0 is above 0,
    /// but moon 2 cannot because moon 1 is still 0. Tapping the current moon returns before the
    /// check.
    /// </summary>
    void ShowSelectStarToMoonMoon(int moon)
    {
        if (moon == Manager.curStartToMoonMoon || !GrowthChecks.Holds(moon == 0 || ValueOf(moon - 1) > 0, "msg_startomoon_need_unlock")) return;
        Manager.curStartToMoonMoon = moon;
        ShowPanel();
    }

    // ---- what it costs

    void RefreshGoMoonItemCount()
    {
        // This cell follows the confirmed stone, while the other two cells and the price below
        // follow the highlighted one, so costs can be shown before anything is confirmed.
        var stoneCell = F<GrowthCell>(Request + "/GoMoonItem1");
        stoneCell.Node.Find("add").Active = Confirmed is null;
        if (Confirmed is { } confirmed) stoneCell.ShowMaterial(confirmed.ID, confirmed.BaseItemUsed_1);
        else stoneCell.Empty();
        // An open picker is redrawn too, because this method also runs when wealth changes and its
        // rows show materials.
        if (F(Picker).Active) ShowStones();
        if (Highlighted is not { } stone) return;
        F<GrowthCell>(Request + "/GoMoonItem2").ShowMaterial(stone.BaseItemUsedID_2, stone.BaseItemUsedNum_2);
        F<GrowthCell>(Request + "/GoMoonItem3").ShowMaterial(stone.LuckyItemID, stone.LuckyItemNum);
        // A moon that has reached FullMoon costs nothing more, so its price is written as 0.
        Write(Request + "/consume/numLabel", ValueOf(Manager.curStartToMoonMoon) < AsceningStarManager.FullMoon ? stone.SpendMoney : 0);
    }

    void SelectOrCancelLuckyItem()
    {
        bool chosen = Input.Switched(Manager.isSelectLuckyItem != 0);
        // Only ticking is checked; unticking goes straight through. The lucky item is refused if
        // the stone alone reaches SureRate or if the bag holds too few. Until a stone is
        // confirmed, the highlighted one is judged.
        if (chosen && (Confirmed ?? Highlighted) is { } stone
            && !(GrowthChecks.Holds(stone.Chance < SureRate, "shengxing_full", ItemTemplate.Of(stone.LuckyItemID)?.name ?? "")
                && GrowthChecks.Owns(stone.LuckyItemID, stone.LuckyItemNum, "msg_startomoon_need_itemnum"))) return;
        ChooseLuckyItem(chosen);
    }

    /// <summary>
    /// Changes the stored choice and its tick together; a caller that set just the manager's field
    /// would leave the old tick on screen.
    /// </summary>
    void ChooseLuckyItem(bool chosen)
    {
        Manager.isSelectLuckyItem = chosen ? 1 : 0;
        F(Request + "/luckySelect/luckySure").Active = chosen;
    }

    // ---- the picker

    void OpenStarToMoonItemsWnd()
    {
        F(Picker).Active = true;
        ShowStones();
    }

    /// <summary>
    /// The whole list is rebuilt for each new highlight, because a row learns whether it is marked
    /// when it is shown.
    /// </summary>
    void ShowStones() => ViewHelper.FormatTemplate(F(Picker + "/item"), F(Picker + "/itemList"), Manager.GetAllMoonStoneVo(), (MoonStoneVo stone, Node row) =>
    {
        row.Get<MaterialChoice>().Show(stone.ID, stone.BaseItemUsed_1, stone.ID == curStarToMoonSelectItem, () => ShowCurSlectStarToMoonItem(stone));
        row.Get<Label>("plus").Text = stone.PercentDesc;
    });

    void ShowCurSlectStarToMoonItem(MoonStoneVo stone)
    {
        curStarToMoonSelectItem = stone.ID;
        ShowStones();
    }

    void CloseStarToMoonItemsWnd(bool confirm)
    {
        // A stone that the player does not own cannot be confirmed, and the picker then stays open
        // with its highlight unchanged.
        if (confirm && !GrowthChecks.Owns(curStarToMoonSelectItem, 1, "msg_startomoon_need_itemnum")) return;
        if (confirm)
        {
            Manager.curStarToMoonSelectItem = curStarToMoonSelectItem;
            // The newly confirmed stone may already be certain to succeed, which makes a lucky
            // item ticked earlier pointless, so it is unticked.
            if (Confirmed is { Chance: >= SureRate }) ChooseLuckyItem(false);
        }
        else curStarToMoonSelectItem = Confirmed?.ID ?? FirstStone;
        // By now the highlight matches the confirmed stone, or FirstStone after a cancel with none
        // confirmed, so the refresh below shows the matching costs.
        F(Picker).Active = false;
        RefreshGoMoonItemCount();
    }

    // ---- the states of a whole outfit

    static bool HasReached(MoonStateVo state)
    {
        // The instance ID of the selected piece tells which outfit is judged. With no selection
        // the comparison is false, and the player's own outfit is used.
        bool ofClone = _selectVo?.instanceId >= BagManager.FEN_SHEN_EQUIP_BEGIN;
        var worn = (ofClone ? BagManager.Instance.FenShenEquipData : BagManager.Instance.EquipData).Values;
        // The count is checked first because All would also hold for an incomplete or empty
        // outfit. For a MoonNumber of 3, a full outfit fails if one piece has 2 full moons.
        return worn.Count >= EquipmentRules.Parts.Count && worn.All(piece => OutfitRules.FullMoons(piece.starToMoon) >= state.MoonNumber);
    }

    /// <summary>
    /// Picks the reached state with the highest MoonNumber, the word for none if no state is
    /// reached, and an empty text if there is no table of states.
    /// </summary>
    static string GetCurAllMoonState() =>
        Manager.GetAllMoonStateVo() is { } states ? states.Where(HasReached).MaxBy(state => state.MoonNumber)?.Stage ?? "无" : "";

    void ClickStarToMoonPanel()
    {
        F(States).Active = true;
        ViewHelper.FormatTemplate(F(States + "/LabePre"), F(States + "/DescGrid"), Manager.GetAllMoonStateVo(), (MoonStateVo state, Node row) =>
        {
            // Each state is tested on its own, so the lower states of a reached one are coloured
            // as reached as well.
            string color = HasReached(state) ? ColorConst.Color_Green : ColorConst.ColorRankOfline;
            string attribute = ColorConst.GetClearColorString(LanguageManager.GetText($"{(eFighintPropertyCate)state.attrID}"));
            row.Get<Label>().Text = ColorConst.Format(color, state.Stage + state.Desc);
            row.Get<Label>("LabelAdd").Text = ColorConst.Format(color, $"{attribute}+{state.attrNum}");
        });
    }
}
