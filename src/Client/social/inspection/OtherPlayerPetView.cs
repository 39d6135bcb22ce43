using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>The window with a pet of the inspected player.</summary>
sealed class OtherPlayerPetView : UIBase
{
    public const string Worship = "ui_kingWorship";

    /// <summary>The rows of attributes. Each has the attribute, the label for its value, and the label for a second value beside it.</summary>
    static readonly (int Slot, string Value, string Beside)[] rows =
    [
        (PetSlot.Hp, "bloodValue", "tizhi"), (PetSlot.Mp, "magicValue", "power"),
        (PetSlot.PAttackUpper, "wuliAtkValue", "minjie"), (PetSlot.MAttackUpper, "magicAtkValue", "zhili"),
        (PetSlot.PDefense, "wuliDefValue", "mingzhong"), (PetSlot.MDefense, "magicDefValue", "shanbi"),
    ];

    [Child("left/show/data")] Node data = null!;
    [Child("right/aptitudeSkill/attributeList")] Node attributeList = null!;
    [Child("right/shuxingList")] Node shuxingList = null!;

    /// <summary>The pet that the window shows: the one that is fighting beside the player, else his best one. If a certain pet was requested, it is
    /// the last one in the list.</summary>
    public static PetDataVo? Shown => OtherPlayerPetDataManager.otherpetList is var pets && UIManager.canShowPet ? pets.LastOrDefault()
        : pets.Find(pet => pet.BOutFight) ?? pets.MaxBy(pet => pet.PetScore);

    public override void Wake() => RegistUIButton("btnClose/btnNormal", Close);

    public override void OnOpneUI(object? args)
    {
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
        ShowGrid();
    }

    /// <summary>The player's own windows use the same selection, and must not treat this pet as one of his.</summary>
    public override void OnDisable()
    {
        PetManager.Instance.SelectPetData = null;
        PetManager.Instance.currentSelectPetEquipPDV = null;
        UIManager.canShowPet = false;
        OtherPlayerInfoManager.ReleaseFigure();
    }

    void ShowGrid()
    {
        if (Shown is not { } pet) return;
        // The tips of the pet's equipment use this selection.
        PetManager.Instance.SelectPetData = PetManager.Instance.currentSelectPetEquipPDV = pet;
        PetSkillCells.Show(F("left/show/petList/grid"), pet.SkillIdList);
        ShowPetModle(pet);
        ShowAptitudes(pet);
        ShowPetAttribute(pet);
        PetPieceCell.ShowWorn(F("left/show/equipList"), pet);
    }

    void ShowPetModle(PetDataVo pet)
    {
        Write(data, "name", pet.PetName);
        Write(data, "level/label", pet.PetLv);
        Write(data, "power/score", pet.PetScore);
        data.Get<Image>("flag").Sprite = PetManager.GetPetFlagByType(pet.SG_petItem.type);
        PetStage.Stand(data.Get<FigureStand>("petRotBg"), pet.SG_petItem);
    }

    void ShowAptitudes(PetDataVo pet)
    {
        Write(attributeList, "cwcz/numberLabel", pet.GrowUp);
        ShowGrade(attributeList, pet);
        foreach (int kind in PetSlot.Shown)
        {
            var (value, most) = (pet.aptitudeData[kind], HighestOf(pet, kind));
            Write(attributeList, $"{kind}/minLabel", $"{value}/{most}");
            attributeList.Get<Slider>($"{kind}/Slider").Value = most > 0 ? (float)value / most : 0;
        }
    }

    void ShowPetAttribute(PetDataVo pet)
    {
        var sheet = PetManager.SetPetAttribute(pet);
        long[] beside = [.. pet.pet_Point.Take(4).Select(points => (long)points), sheet.Totals[PetSlot.Precise], sheet.Totals[PetSlot.Dodge]];
        foreach (var (index, row) in rows.Index())
        {
            Write(shuxingList, $"{index}/{row.Value}", AttributeText(sheet.Totals, row.Slot));
            Write(shuxingList, $"{index}/{row.Beside}Label/{row.Beside}Value", $"+{beside[index]}");
            int strengthening = pet.strengthenLevel[Array.IndexOf(PetStrengthenPage.slotOfKind, row.Slot)];
            Write(shuxingList, $"{index}/strengthenLabel/strengthenValue", $"+{strengthening}");
        }
        Write(shuxingList, "jinhua/jinhuaNum", pet.EvTimes);
        Write(shuxingList, "jinhua/strengthenLabel/strengthenNum", pet.StrengthenSum);
        Write(shuxingList, "jinhua/craiseLabel/craiseNum", pet.CrasisLv);
        ShowFeathers(shuxingList, "jinhua/featherLabel", "featherNum", pet);
        Write(data, "powerNew/label", sheet.Power);
    }

    static void Close()
    {
        bool cameDirectly = UIManager.canShowPet;
        UIManager.Instance.closeWindow(UiNameConst.ui_petInfo);
        if (UIManager.Instance.isWindowOpen(Worship)) OtherPlayerInfoManager.Instance.ReturnTo((uint)CityWarManager.Instance.CurCastellanVo.ID);
        else if (!cameDirectly) OtherPlayerInfoManager.Instance.ReturnTo(RankManager._roleId);
    }
}
