namespace Qinglan;

// The transformation, and what the player drinks.
partial class ShortcutView
{
    const float Full = 0.99f;
    const int Medicine = 900604;

    [Child("Bottom_Right/Skill_Function/Skll_anger")] Node anger = null!;
    [Child("Bottom_Right/Skill_Function/Skll_anger/powerBg/angerBar")] Image angerBar = null!;
    [Child("Bottom_Right/Skill_Function/Skll_anger/powerBg/angerFill")] Node angerFill = null!;
    [Child("Bottom_Right/Skill_Function/Skll_blood")] Node medicine = null!;
    [Child("Bottom_Right/Skill_Function/Skll_blood/MediciPanel")] Node mediciPanel = null!;

    public void UnlockAnger() =>
        anger.Active = ShortcutManager.Instance.CheckAngerBianShenFunctionOpen() && ShortcutManager.Instance.AngerUnClock;

    public void UpdateAngerValue()
    {
        var me = CharacterPlayer.character_property;
        int most = me.GetMaxAngerValue();
        angerBar.Fill = most > 0 ? (float)me.GetAngerValue() / most : 0;
        angerFill.Active = angerBar.Fill >= Full;
    }

    public void UnlockMedicine()
    {
        if (!Global.bInGloryField && !Global.bInArena) medicine.Active = FastOpenManager.Instance.CheckFunctionIsOpen(Medicine, false);
    }

    public void CloseMedicinePanel() => mediciPanel.Active = false;
}
