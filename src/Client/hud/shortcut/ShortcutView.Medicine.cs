/*
 * Fills, counts and uses the medicines on the bar's buttons. InitMedicine gives each button its
 * medicine, and a choice from the list comes back through DisplayBtnMedicine. ButtonFor leads from
 * a kind of medicine to its button, and the methods that take one kind rely on it.
 */
using static Rules.eItemType;

namespace Qinglan;

// The medicines of the bar: three buttons, and the list from which the player fills them.
partial class ShortcutView
{
    [Child("Bottom_Right/Skill_Function/Skll_blood")] Node medicine = null!;
    [Child("Bottom_Right/Skill_Function/Skll_blood/MediciPanel")] Node mediciPanel = null!;
    [Child("Bottom_Right/Skill_Function/Skll_blood/MediciPanel/List")] ScrollView mediciList = null!;
    [Child("Bottom_Right/Skill_Function/Skll_blood/MediciPanel/List/Grid")] Grid mediciGrid = null!;
    [Child("Bottom_Right/Skill_Function/Skll_blood/MediciPanel/List/item")] Node mediciRow = null!;

    BtnMedicineItem[] potions = [];

    public bool ShowsMedicines => mediciPanel.Active;
    static bool MedicineOpen => FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Medicine, false);

    public void UnlockMedicine()
    {
        // In the glory field and the arena this changes nothing, while InitMedicine hides the
        // buttons there. It only shows them and doesn't fill them.
        if (!Global.bInGloryField && !Global.bInArena) medicine.Active = MedicineOpen;
    }

    /// <summary>Fills each button with the medicine that the player chose for it. If he has none left or never chose one, it gets another medicine
    /// that he has.</summary>
    public void InitMedicine()
    {
        medicine.Active = MedicineOpen && !Global.bInGloryField && !Global.bInArena;
        if (!medicine.Active) return;
        foreach (var button in potions)
        {
            // MedicineFor gets the button's kind and the player's choice; when it finds nothing,
            // the button is emptied.
            if (BuffManager.Instance.MedicineFor(button.UseMedicineType, button.Chosen) is { } one) button.DisplayItem(one);
            else button.Reset();
        }
    }

    /// <summary>
    /// The id must have a template, as its kind picks the button. SetShortUseMedicineByItemId
    /// checks that before it sends the data.
    /// </summary>
    public void DisplayBtnMedicine(MedicineItemData data) =>
        ButtonFor(ItemManager.GetInstance().GetTemplateByTempId(data.id).itemType)?.Choose(data);

    public void DisplayMeidcineList(eItemType kind)
    {
        mediciPanel.Active = true;
        // The list is made for the button's own kind, which can differ from the one asked for. A
        // kind without a button opens an empty list.
        List<MedicineItemData> all = ButtonFor(kind) is { } button
            ? [.. BuffManager.Instance.GetAllConfigMedicinesByType(button.UseMedicineType).Values]
            : [];
        ViewHelper.FormatTemplate(mediciRow, mediciGrid.Node, all, static (MedicineItemData one, Node row) => row.Get<MedicineItem>().DisplayItem(one));
        mediciGrid.Arrange();
        mediciList.Reset();
    }

    public void updateBloodNum()
    {
        foreach (var button in potions) button.updateMedicineNum();
    }

    public void ShowMediciCDTime(int group)
    {
        foreach (var button in potions) button.ShowMediciCDTime(group);
    }

    public void CloseMedicinePanel() => mediciPanel.Active = false;

    public void PressMedicine(eItemType kind)
    {
        // The list closes even if the buttons are hidden and nothing can be drunk.
        CloseMedicinePanel();
        if (medicine.Active) ButtonFor(kind)?.Drink();
    }

    /// <summary>
    /// Both kinds of HP medicine share a button: eAbidanceHPMedicine is looked up as eHPMedicine.
    /// Null if no button has the kind, so callers must allow for it.
    /// </summary>
    BtnMedicineItem? ButtonFor(eItemType kind) =>
        Array.Find(potions, button => button.UseMedicineType == (kind == eAbidanceHPMedicine ? eHPMedicine : kind));
}
