/*
 * Draws a pet that arrives with a message. The mediator hands it to DisplayPetInfo, which puts it
 * in a field of PetManager, reveals the data and lets ShowPet fill the figure and the sheet.
 * ShowPet is static and takes its root node, so it can draw on another window that has the same
 * nodes.
 */
using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>Shows another player's pet, from the market or a link in the chat. The window is empty until the server has sent the pet.</summary>
sealed class PetShowView : UIBase
{
    public const string Window = "ui_pettrade";
    /// <summary>
    /// In the order of pet_Point: the position here is both the index of the points and the name of
    /// the row.
    /// </summary>
    static readonly string[] pointLabels = ["tizhivalue", "liliangvalue", "minjievalue", "zhilivalue"];
    /// <summary>
    /// The row of the table for a slot of the totals. Every slot in PetStrengthenPage.slotOfKind
    /// needs an entry here, or ShowAttribute throws when it looks up the row.
    /// </summary>
    static readonly Dictionary<int, int> rowOfSlot = new()
    {
        [PetSlot.Hp] = 0,
        [PetSlot.Mp] = 1,
        [PetSlot.PAttackUpper] = 2,
        [PetSlot.MAttackUpper] = 3,
        [PetSlot.PDefense] = 4,
        [PetSlot.MDefense] = 5,
        [PetSlot.Dodge] = 7,
        [PetSlot.Precise] = 8,
    };

    public override ViewMediator Register() => new PetShowMediator(this);

    public override void OnDisable()
    {
        base.OnDisable();
        // The field is shared through the manager, so it is left alone while the equipment window
        // is open.
        if (!UIManager.Instance.isWindowOpen(PetEquipView.Window)) PetManager.Instance.currentSelectPetEquipPDV = null;
    }

    public void DisplayPetInfo(PetDataVo pet)
    {
        // The tips of the pet's equipment take the pieces from this field.
        PetManager.Instance.currentSelectPetEquipPDV = pet;
        Reveal(Node, "basedata", true);
        ShowPet(F("basedata"), pet);
        PetPieceCell.ShowWorn(F("basedata/pet_data/equipList"), pet);
    }

    /// <summary>Shows the pet's figure, and the part pet_sheet beside it.</summary>
    public static void ShowPet(Node root, PetDataVo pet)
    {
        root.Get<PetStage>("pet_data").Show(pet);
        var sheet = root.Find("sheet");
        ShowAptitudes(sheet.Find("aptitude"), pet);
        PetSkillCells.Show(sheet.Find("skill"), pet.SkillIdList);
        ShowAttribute(sheet.Find("attribute"), pet);
    }

    static void ShowAttribute(Node table, PetDataVo pet)
    {
        int[] totals = setPetAtribute(pet);
        foreach (var (slot, row) in rowOfSlot) Write(table, $"{row}/value", AttributeText(totals, slot));
        // The index in slotOfKind is also the index in strengthenLevel. A kind whose slot is
        // PDefense, at level 3, puts "+3" in row 4.
        foreach (var (kind, slot) in PetStrengthenPage.slotOfKind.Index())
            Write(table, $"{rowOfSlot[slot]}/qianghuavalue", $"+{pet.strengthenLevel[kind]}");
        foreach (var (kind, label) in pointLabels.Index()) Write(table, $"{kind}/{label}", pet.pet_Point[kind]);
        Write(table, "5/jinhuavalue", pet.EvTimes);
        Write(table, "qianghus/value", pet.StrengthenSum);
        Write(table, "craisLabel/value", pet.CrasisLv);
        ShowFeathers(table, "featherLabel", "value", pet);
    }
}

/// <summary>
/// Its one message brings the pet, so this is what fills the empty window.
/// </summary>
sealed class PetShowMediator(PetShowView view) : ViewMediator<PetShowView>(view, MediatorName.PET_SHOW_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_PET_SHOW_DISPLAY_PANEL] = With<PetDataVo>(View.DisplayPetInfo),
    };
}
