using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>Somebody else's pet, from the market or a link in the chat. It is empty until the server has sent the pet.</summary>
sealed class PetShowView : UIBase
{
    public const string Window = "ui_pettrade";

    public override ViewMediator Register() => new PetShowMediator(this);

    public override void OnDisable()
    {
        base.OnDisable();
        if (!UIManager.Instance.isWindowOpen(PetEquipView.Window)) PetManager.Instance.currentSelectPetEquipPDV = null;
    }

    public void DisplayPetInfo(PetDataVo pet)
    {
        // The tips of its equipment look for the pieces there.
        PetManager.Instance.currentSelectPetEquipPDV = pet;
        Reveal(Node, "basedata", true);
        ShowPet(F("basedata"), pet);
        PetPieceCell.ShowWorn(F("basedata/pet_data/equipList"), pet);
    }

    /// <summary>Its figure, and the part pet_sheet beside it.</summary>
    public static void ShowPet(Node root, PetDataVo pet)
    {
        root.Get<PetStage>("pet_data").Show(pet);
        var sheet = root.Find("sheet");
        ShowAptitudes(sheet.Find("aptitude"), pet);
        PetSkillCells.Show(sheet.Find("skill"), pet.SkillIdList);
        ShowAttributes(sheet.Find("attribute"), PetManager.SetPetAttribute(pet).Totals);
        foreach (var (kind, slot) in PetStrengthenPage.slotOfKind.Index()) Write(sheet, $"attribute/{slot}/qianghuavalue", $"+{pet.strengthenLevel[kind]}");
        int[] growth = [.. pet.pet_Point.Take(PetRules.PointKinds), pet.EvTimes, pet.StrengthenSum, pet.CrasisLv, pet.FeatherNum];
        foreach (var (index, number) in growth.Index()) Write(sheet, $"growth/{index}/numberLabel", number);
    }
}

sealed class PetShowMediator(PetShowView view) : ViewMediator<PetShowView>(view, MediatorName.PET_SHOW_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_PET_SHOW_DISPLAY_PANEL] = With<PetDataVo>(View.DisplayPetInfo),
    };
}
