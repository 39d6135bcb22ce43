using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>Fusion: the two pets side by side, the list from which each is chosen, the preview and the result.</summary>
sealed class InosculateView : PetPage
{
    const float ResultDelay = 1.3f, EffectSeconds = 1.5f;
    static readonly string[] details = ["attributes", "shuxingList", "skills", "qianghuaList"];

    /// <summary>Lucky stars shall make it sure.</summary>
    public bool isCheck;
    Inosculate_type _inosculateType;

    public static InosculateView? _instance => PetView.petView?.Fusion;

    Node Candidates => F("petSelectList");
    PetDataVo? Highlighted => Pets.InosculatePetList.ElementAtOrDefault(Pets.SelectInosculatePetNum);

    public override void Wake() => InitalInosculate();

    void InitalInosculate()
    {
        RegistUIButton("LuckyStar/check", CheckClick);
        foreach (var cell in Candidates.Find("list/grid").Children) OnTap(cell, () => InosculateSelectPetShowInfo(cell.Number()));
        foreach (var side in (Node[])[F("petMain"), F("petAssistant")])
        {
            foreach (var tab in side.Find("tab").Children) OnTap(tab, () => ToggleClick(side, tab.Number()));
            ToggleClick(side, 0);
        }
    }

    public override void OnEnable()
    {
        base.OnEnable();
        (Pets.SelectMainPet, Pets.SelectAssistantPet) = (null, null);
        CloseInosculateSelectPetList();
        ClosePetPreview();
    }

    protected override void Draw(PetDataVo pet)
    {
        DisplayMainPetInfo();
        DisplayAssistantPetInfo();
        var row = Pets.NextFusionOf(Pets.SelectMainPet);
        F<ItemCell>("lingdong").ShowNeed(PetRules.CleverStone, row?.NeedItem[1] ?? 0);
        F<ItemCell>("LuckyStar").ShowNeed(PetRules.LuckyStar, row?.LuckStoneItem[1] ?? 0);
        Write("Desc/Label", $"成功率 [37e532]{(isCheck ? 100 : row?.SuccessRate ?? 50)}%[-]");
        Reveal("LuckyStar/check/Sprite", isCheck);
        ShowGold("expendableUse", row?.NeedMoney ?? 0);
        var needs = row ?? Pets.PetMixDic.GetValueOrDefault(1) ?? new();
        Write("needs", $"两只同融合等级的变异宠物：{needs.NeedPetLv}级，进化{needs.NeedPetTimes}次，强化共{needs.NeedPetIntensify}级，技能格{needs.NeedPetSkillNum}个");
    }

    void DisplayMainPetInfo() => ShowSide(F("petMain"), Pets.SelectMainPet, "选择主宠");
    void DisplayAssistantPetInfo() => ShowSide(F("petAssistant"), Pets.SelectAssistantPet, "选择副宠");

    void CheckClick()
    {
        isCheck = !isCheck;
        Redraw();
    }

    static void ToggleClick(Node side, int chosen)
    {
        foreach (var (index, detail) in details.Index()) side.Find(detail).Active = side.Find($"tab/{index}/chosen").Active = index == chosen;
    }

    static void ShowSide(Node side, PetDataVo? pet, string prompt)
    {
        Paint(side, "icon", HeadOf(pet));
        PetWidgets.Reveal(side, "zhenpin", pet?.IsRare == true);
        PetWidgets.Write(side, "name", pet?.PetName ?? prompt);
        PetWidgets.Write(side, "levelLabel", pet is null ? "点击左侧选择" : $"{pet.PetLv}级　融合等级 [fcb136]{pet.CrasisLv}[-]");
        ShowAptitudes(side.Find("attributes"), pet);
        PetSkillCells.Show(side.Find("skills/grid"), pet?.SkillIdList);
        ShowAttributes(side.Find("shuxingList"), pet is null ? new int[PetSlot.Count] : PetManager.SetPetAttribute(pet).Totals);
        for (int kind = 0; kind < PetRules.PointKinds; kind++) PetWidgets.Write(side, $"shuxingList/point{kind}/numberLabel", pet?.pet_Point[kind] ?? 0);
        for (int kind = 0; kind < PetRules.StrengthenKinds; kind++)
            PetWidgets.Write(side, $"qianghuaList/{kind}/numberLabel", $"+{pet?.strengthenLevel[kind] ?? 0}");
        PetWidgets.Write(side, "qianghuaList/qianghualevel/numberLabel", pet?.StrengthenSum ?? 0);
        PetWidgets.Write(side, "qianghuaList/jinhuaNum/numberLabel", pet?.EvTimes ?? 0);
        PetWidgets.Write(side, "qianghuaList/featherNum/numberLabel", pet?.FeatherNum ?? 0);
    }

    // ---- choosing

    /// <summary>The list covers the other side.</summary>
    public void ShowInosculateSelectPetList(Inosculate_type side)
    {
        if (side == Inosculate_type.assistant && Pets.SelectMainPet is null)
        {
            Tell("请先选择主宠");
            return;
        }
        Pets.SetInosculatePetList(_inosculateType = side);
        Candidates.Active = Pets.InosculatePetList.Count > 0;
        if (!Candidates.Active) Tell("您当前没有宠物可选");
        Candidates.LocalPosition = F(side == Inosculate_type.main ? "petAssistant" : "petMain").LocalPosition;
        InosculateSelectPetShowInfo(0);
    }

    public void CloseInosculateSelectPetList() => Candidates.Active = false;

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

    void InosculateSelectPetShowInfo(int index)
    {
        if (Pets.InosculatePetList.ElementAtOrDefault(index) is not { } pet) return;
        Pets.SelectInosculatePetNum = index;
        ShowPets(Candidates.Find("list/grid"), Pets.InosculatePetList, pet);
        Write("petSelectList/title", pet.PetName);
        ShowAptitudes(Candidates.Find("attributes"), pet);
        PetSkillCells.Show(Candidates.Find("skills/grid"), pet.SkillIdList);
    }

    // ---- preview and result

    public void ShowPreviewPet()
    {
        if (Pets.SelectMainPet is not { } main || Pets.SelectAssistantPet is not { } assistant)
        {
            Tell("pet_inosulate_need_two_pet");
            return;
        }
        Reveal("Preview", true);
        Paint(Node, "Preview/head/main/Sprite/Texture", HeadOf(main));
        Reveal("Preview/head/main/zhenpin", main.IsRare);
        Write("Preview/head/main/name", main.PetName);
        var sheet = F("Preview/attributes");
        Write("Preview/attributes/growUp/label", $"{Math.Min(main.GrowUp, assistant.GrowUp)}-{Math.Max(main.GrowUp, assistant.GrowUp)}");
        ShowGrade(sheet, main);
        foreach (int kind in PetSlot.Shown)
        {
            int[] both = [main.aptitudeData[kind], assistant.aptitudeData[kind]];
            ShowAptitude(sheet, kind, $"{both.Min()}-{both.Max()}", both.Max(), HighestOf(main.SG_petItem, kind));
        }
        var skills = main.SkillIdList.UnionBy(assistant.SkillIdList, skill => skill.tpl_id).Where(skill => skill.tpl_id > 0);
        PetSkillCells.Show(F("Preview/skills/grid"), [.. skills]);
    }

    public void ClosePetPreview() => F("Preview").Active = F("Result").Active = false;

    public void ShowPetInosculateResult(PetDataVo fused)
    {
        if (!Node.ActiveInTree) return;
        Pets.SelectAssistantPet = null;
        InosculateEffect();
        LaterDisplay(fused);
    }

    void InosculateEffect() => Play(F("effect"), "chongwu_ronghe/ronghe_texiao", EffectSeconds);
    void LaterDisplay(PetDataVo fused) => After(ResultDelay, () => ShowInosculateResultPet(fused));

    void ShowInosculateResultPet(PetDataVo fused)
    {
        if (!Node.ActiveInTree) return;
        CloseInosculateSelectPetList();
        Reveal("Result", true);
        F<PetStage>("Result/left").Show(fused);
        ShowAptitudes(F("Result/attributes"), fused);
        PetSkillCells.Show(F("Result/skills/grid"), fused.SkillIdList);
        Tell("pet_inosulate_success");
        Pets.SelectMainPet = fused;
        Redraw();
    }
}
