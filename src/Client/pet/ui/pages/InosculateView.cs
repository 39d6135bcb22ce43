/*
 * Lets the player choose a main and an assistant pet, shows both with the cost and the success
 * rate, and presents the fused pet. The choices are kept in PetManager and Draw renders from them,
 * so a method changes a choice first and calls Redraw afterwards. Choosing runs from
 * ShowInosculateSelectPetList, which remembers the side, through InosculateSelectPetShowInfo,
 * which remembers the highlighted index, to btnSureSelectInosculatePet. A result starts the effect
 * at once; after a delay it fills the result panel and becomes the new main pet.
 */
using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>Fusion: the two pets side by side, the list from which each is chosen, the preview and the result.</summary>
sealed class InosculateView : PetPage
{
    /// <summary>
    /// Both are in seconds. The result appears 0.2 seconds before the effect is cleared, so the two
    /// overlap.
    /// </summary>
    const float ResultDelay = 1.3f, EffectSeconds = 1.5f;
    /// <summary>The panel that each tab shows. A tab is recognised by the last letters of its name.</summary>
    static readonly (string Tab, string Panel)[] details = [("Zz", "attributes"), ("Sx", "shuxingList"), ("Jn", "skills"), ("Qh", "qianghuaList")];
    /// <summary>
    /// The position in the array is the number of the row in shuxingList, so the order matters.
    /// </summary>
    static readonly int[] slotOfRow = [PetSlot.Hp, PetSlot.Mp, PetSlot.PAttackUpper, PetSlot.MAttackUpper, PetSlot.PDefense, PetSlot.MDefense];

    [Child("petMain")] Node petMain = null!;
    [Child("petAssistant")] Node petAssistant = null!;
    [Child("petSelectList")] Node _inosculatePetListObj = null!;
    [Child("petSelectList/list/grid")] Node _inosculatePetGrid = null!;
    [Child("Preview")] Node _previewPetObj = null!;
    [Child("Preview/head/main/name")] Label _previewPetName = null!;
    [Child("Result")] Node _resultPetObj = null!;
    ResultEffect? rongheEffect;

    /// <summary>True if the player adds lucky stars, which make the fusion certain.</summary>
    public bool isCheck;
    /// <summary>
    /// The side for which the list was last opened; btnSureSelectInosculatePet gives the pet to
    /// this side.
    /// </summary>
    Inosculate_type _inosculateType;

    /// <summary>
    /// Null while there is no pet view, so callers must check it.
    /// </summary>
    public static InosculateView? _instance => PetView.petView?.inosculate;

    /// <summary>
    /// Null if the stored index lies outside the list, for example when the list is empty.
    /// </summary>
    PetDataVo? Highlighted => Pets.InosculatePetList.ElementAtOrDefault(Pets.SelectInosculatePetNum);

    public override void Wake() => InitalInosculate();

    void InitalInosculate()
    {
        RegistUIButton("LuckyStar/check", CheckClick);
        foreach (var cell in _inosculatePetGrid.Children) OnTap(cell, () => OnClickSelectInosculatePet(cell));
        foreach (var tab in petMain.Find("tab").Children) OnTap(tab, () => MainToggleClick(tab.Name));
        foreach (var tab in petAssistant.Find("tab").Children) OnTap(tab, () => ToggleClick(tab.Name));
        // Sets a starting tab on each side; until the first tap the panels would otherwise keep
        // the state in which they were loaded.
        MainToggleClick("mainZz");
        ToggleClick("assistZz");
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // The choices live in PetManager and would otherwise still be there when the page is
        // opened again.
        Pets.SelectMainPet = null;
        Pets.SelectAssistantPet = null;
        CloseInosculateSelectPetList();
        ClosePetPreview();
    }

    /// <summary>
    /// The parameter is not used: the page shows the pets chosen for the fusion, whichever pet is
    /// passed in.
    /// </summary>
    protected override void Draw(PetDataVo pet)
    {
        DisplayMainPetInfo();
        DisplayAssistantPetInfo();
        RefreshDaoJvNum();
        RefreshGoldNum();
    }

    /// <summary>
    /// Where NextFusionOf gives no row, the cost is shown as 0.
    /// </summary>
    void RefreshGoldNum() => ShowGold("expendableUse", Pets.NextFusionOf(Pets.SelectMainPet)?.NeedMoney ?? 0);

    void RefreshDaoJvNum()
    {
        var row = Pets.NextFusionOf(Pets.SelectMainPet);
        F<ItemCell>("lingdong").ShowNeed(PetRules.CleverStone, row?.NeedItem[1] ?? 0);
        F<ItemCell>("LuckyStar").ShowNeed(PetRules.LuckyStar, row?.LuckStoneItem[1] ?? 0);
        Reveal("LuckyStar/check/Sprite", isCheck);
        // With no row for the main pet, the texts fall back to the entry with key 1 and then to an
        // empty one, so the conditions can be read before a pet is chosen. The item cells above do
        // not use this fallback and show a need of 0.
        var needs = row ?? Pets.PetMixDic.GetValueOrDefault(1) ?? new();
        Write("Desc/Label", $"成功率 [37e532]{(isCheck ? 100 : needs.SuccessRate)}%[-]");
        Write("needs", $"两只同融合等级的变异宠物：{needs.NeedPetLv}级，进化{needs.NeedPetTimes}次，强化共{needs.NeedPetIntensify}级，技能格{needs.NeedPetSkillNum}个");
    }

    void DisplayMainPetInfo() => ShowSide(petMain, Pets.SelectMainPet, "选择主宠", OnShowMainPetSkillTips);
    void DisplayAssistantPetInfo() => ShowSide(petAssistant, Pets.SelectAssistantPet, "选择副宠", OnShowAssistantPetSkillTips);

    void CheckClick()
    {
        isCheck = Input.Switched(isCheck);
        Redraw();
    }

    void MainToggleClick(string tab) => ShowDetail(petMain, tab);
    void ToggleClick(string tab) => ShowDetail(petAssistant, tab);

    /// <summary>
    /// The full name decides which tab is marked, its ending which panel is shown. A name ending in
    /// "Jn", for example, shows "skills" and hides the other three panels.
    /// </summary>
    static void ShowDetail(Node side, string chosen)
    {
        foreach (var tab in side.Find("tab").Children) PetWidgets.Reveal(tab, "chosen", tab.Name == chosen);
        foreach (var (tab, panel) in details) PetWidgets.Reveal(side, panel, chosen.EndsWith(tab, StringComparison.Ordinal));
    }

    /// <summary>
    /// Serves both sides and also draws the empty state: with a null pet, the prompt, zeros and a
    /// hidden fusion number replace whatever the former pet left behind.
    /// </summary>
    static void ShowSide(Node side, PetDataVo? pet, string prompt, Action<SkillVo, int> skillTapped)
    {
        Paint(side, "icon", HeadOf(pet));
        PetWidgets.Reveal(side, "zhenpin", pet?.IsRare == true);
        PetWidgets.Write(side, "name", pet?.PetName ?? prompt);
        PetWidgets.Write(side, "levelLabel", pet is null ? "点击左侧选择" : $"{pet.PetLv}级");
        PetWidgets.Reveal(side, "inosculateNum", pet is not null);
        PetWidgets.Write(side, "inosculateNum/label", pet?.CrasisLv ?? 0);
        ShowAptitudes(side.Find("attributes"), pet);
        PetSkillCells.Show(side.Find("skills/grid"), pet?.SkillIdList, skillTapped);
        // Computed once and shared by the two attribute lists below.
        int[] totals = setPetAtribute(pet);
        ShowInoAttribute(side.Find("shuxingList"), totals);
        ShowInoAddAttribute(side.Find("shuxingList/addAttribute"), pet, totals);
        for (int kind = 0; kind < PetRules.StrengthenKinds; kind++)
            PetWidgets.Write(side, $"qianghuaList/{kind}/Value", $"+{pet?.strengthenLevel[kind] ?? 0}");
        PetWidgets.Write(side, "qianghuaList/qianghualevel/Value", pet?.StrengthenSum ?? 0);
        PetWidgets.Write(side, "qianghuaList/jinhuaNum/Value", pet?.EvTimes ?? 0);
        ShowFeathers(side, "qianghuaList/featherNum", "Value", pet);
    }

    static void ShowInoAttribute(Node list, int[] totals)
    {
        // Index yields the position first, so row is the place in slotOfRow.
        foreach (var (row, slot) in slotOfRow.Index()) PetWidgets.Write(list, $"{row}/Value", AttributeText(totals, slot));
    }

    /// <summary>
    /// The points fill the rows from 0 up, while precise and dodge are fixed at rows 4 and 5.
    /// PointKinds can therefore not exceed 4 unless these two move.
    /// </summary>
    static void ShowInoAddAttribute(Node list, PetDataVo? pet, int[] totals)
    {
        for (int kind = 0; kind < PetRules.PointKinds; kind++) PetWidgets.Write(list, $"{kind}/Value", pet?.pet_Point[kind] ?? 0);
        PetWidgets.Write(list, "4/Value", totals[PetSlot.Precise]);
        PetWidgets.Write(list, "5/Value", totals[PetSlot.Dodge]);
    }

    static void OnShowMainPetSkillTips(SkillVo skill, int slot) => PetSkillCells.Describe(skill);
    static void OnShowAssistantPetSkillTips(SkillVo skill, int slot) => PetSkillCells.Describe(skill);
    static void OnShowInosculatePetSkillTips(SkillVo skill, int slot) => PetSkillCells.Describe(skill);
    static void OnShowPreviewPetSkillTips(SkillVo skill, int slot) => PetSkillCells.Describe(skill);

    // ---- choosing

    /// <summary>Opens the list of candidates for one side. It covers the other side.</summary>
    public void ShowInosculateSelectPetList(Inosculate_type side)
    {
        if (side == Inosculate_type.assistant && Pets.SelectMainPet is null)
        {
            Tell("请先选择主宠");
            return;
        }
        // The side is remembered and passed on in one step. The candidates must be collected
        // before their count is read below.
        Pets.SetInosculatePetList(_inosculateType = side);
        _inosculatePetListObj.Active = Pets.InosculatePetList.Count > 0;
        if (!_inosculatePetListObj.Active) Tell("您当前没有宠物可选");
        _inosculatePetListObj.LocalPosition = (side == Inosculate_type.main ? petAssistant : petMain).LocalPosition;
        // Highlights the first candidate; with an empty list the call returns without changing
        // anything.
        InosculateSelectPetShowInfo(0);
    }

    public void CloseInosculateSelectPetList() => _inosculatePetListObj.Active = false;

    /// <summary>
    /// The list closes whatever the outcome. A partner or a pet that is out is refused with a
    /// message, and the side keeps the pet it had.
    /// </summary>
    public void btnSureSelectInosculatePet()
    {
        CloseInosculateSelectPetList();
        if (Highlighted is not { } pet) return;
        if (Pets.IsPartner(pet)) Tell("pet_huoban_ronghe");
        else if (pet.BOutFight) Tell("pet_can_not_select_out_fight");
        else if (_inosculateType == Inosculate_type.main) Pets.SelectMainPet = pet;
        else Pets.SelectAssistantPet = pet;
        Redraw();
    }

    void OnClickSelectInosculatePet(Node cell) => InosculateSelectPetShowInfo(cell.Number());

    void InosculateSelectPetShowInfo(int index)
    {
        // An index beyond the last candidate changes nothing, so a tap on a surplus cell keeps the
        // present highlight.
        if (Pets.InosculatePetList.ElementAtOrDefault(index) is not { } pet) return;
        // Highlighted reads this index, so confirming takes the pet whose details are shown here.
        Pets.SelectInosculatePetNum = index;
        ShowPets(_inosculatePetGrid, Pets.InosculatePetList, pet);
        Write("petSelectList/title", pet.PetName);
        ShowAptitudes(_inosculatePetListObj.Find("attributes"), pet);
        PetSkillCells.Show(_inosculatePetListObj.Find("skills/grid"), pet.SkillIdList, OnShowInosculatePetSkillTips);
    }

    // ---- preview and result

    public void ShowPreviewPet()
    {
        if (Pets.SelectMainPet is not { } main || Pets.SelectAssistantPet is not { } assistant)
        {
            Tell("pet_inosulate_need_two_pet");
            return;
        }
        _previewPetObj.Active = true;
        Paint(Node, "Preview/head/main/Sprite/Texture", HeadOf(main));
        Reveal("Preview/head/main/zhenpin", main.IsRare);
        _previewPetName.Text = main.PetName;
        var sheet = F("Preview/attributes");
        // The lower value stands first, whichever pet it belongs to: growth of 42 and 30 is shown
        // as "30-42".
        Write("Preview/attributes/growUp/label", $"{Math.Min(main.GrowUp, assistant.GrowUp)}-{Math.Max(main.GrowUp, assistant.GrowUp)}");
        ShowGrade(sheet, main);
        foreach (int kind in PetSlot.Shown)
        {
            // The text gives the range of the two pets, while the greater value and the highest
            // value for the main pet are handed over as numbers.
            int[] both = [main.aptitudeData[kind], assistant.aptitudeData[kind]];
            ShowAptitude(sheet, kind, $"{both.Min()}-{both.Max()}", both.Max(), HighestOf(main, kind));
        }
        // UnionBy keeps the first skill of each tpl_id, so a skill that both pets have appears
        // once, as the main pet has it. Main 5, 0, 7 and assistant 7, 9 give 5, 7, 9, since ids
        // that are not above 0 are dropped.
        var skills = main.SkillIdList.UnionBy(assistant.SkillIdList, skill => skill.tpl_id).Where(skill => skill.tpl_id > 0);
        PetSkillCells.Show(F("Preview/skills/grid"), [.. skills], OnShowPreviewPetSkillTips);
    }

    /// <summary>
    /// Closes the result as well as the preview.
    /// </summary>
    public void ClosePetPreview() => _previewPetObj.Active = _resultPetObj.Active = false;

    public void ShowPetInosculateResult(PetDataVo fused)
    {
        // While the page is hidden nothing is played or changed. Otherwise the assistant is
        // dropped at once, and the main pet stays until the delayed display replaces it.
        if (!Node.ActiveInTree) return;
        Pets.SelectAssistantPet = null;
        InosculateEffect();
        LaterDisplay(fused);
    }

    void InosculateEffect()
    {
        rongheEffect = Play(F("effect"), "chongwu_ronghe/ronghe_texiao");
        Postpone(EffectSeconds, resetInosculateEffect);
    }

    void resetInosculateEffect() => rongheEffect?.Clear();
    void LaterDisplay(PetDataVo fused) => After(ResultDelay, () => ShowInosculateResultPet(fused));

    void ShowInosculateResultPet(PetDataVo fused)
    {
        // Asked again because the page may have been closed during the delay.
        if (!Node.ActiveInTree) return;
        CloseInosculateSelectPetList();
        _resultPetObj.Active = true;
        F<PetStage>("Result/left").Show(fused);
        ShowAptitudes(F("Result/attributes"), fused);
        PetSkillCells.Show(F("Result/skills/grid"), fused.SkillIdList, OnShowPreviewPetSkillTips);
        Tell("pet_inosulate_success");
        // The fused pet takes the main side before Redraw, so that the cost, the rate and the
        // conditions shown are those of its own next fusion.
        Pets.SelectMainPet = fused;
        Redraw();
    }
}
