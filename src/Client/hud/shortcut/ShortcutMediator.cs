/*
 * Turns notifications into calls on the skill bar. handleNotification drops them once the view is
 * gone, treats a changed skill slot itself, and leaves the others to the base class and the
 * Handlers table. A request to use a skill goes to ShortcutManager instead of the view.
 */
namespace Qinglan;

/// <summary>What the skill bar does at each notification.</summary>
sealed class ShortcutMediator(ShortcutView view) : ViewMediator<ShortcutView>(view, MediatorName.SHORTCUT_MEDIATOR)
{
    public override void handleNotification(INotification notification)
    {
        if (!View.Exists) return;
        // This notification carries the slot number as text in its type, which a handler never
        // sees, as it gets a single object. So it is caught here, and its entry in Handlers does
        // nothing. A type that isn't a number is ignored; a null body reaches DisplaySkills as no
        // skill.
        if (notification.notifyId != MsgConstant.MSG_SHORTCUT_SKILL_CHANGE) base.handleNotification(notification);
        else if (int.TryParse(notification.type, out int slot)) View.DisplaySkills(slot, (SkillDataItem?)notification.body);
    }

    /// <summary>
    /// The casts unbox, so a sender must pass exactly the type named here: a uint or null in place
    /// of an int throws.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_FIGHT_SEND_USE_SKILL] = id => ShortcutManager.Instance.SendUseSkill((int)id!),
        [MsgConstant.MSG_CLOSE_MEDICINE_PANEL] = _ => View.CloseMedicinePanel(),
        [MsgConstant.MSG_OPEN_MEDICINE_PANEL] = kind => View.DisplayMeidcineList((eItemType)kind!),
        [MsgConstant.MSG_DISPLAY_BTN_MEDICINE] = medicine => View.DisplayBtnMedicine((MedicineItemData)medicine!),
        [MsgConstant.MSG_UPDATE_BLOOD_NUM] = _ => CountMedicine(),
        [MsgConstant.MSG_SHOW_MEDICINE_CD_TIME] = group => View.ShowMediciCDTime((int)group!),
        [MsgConstant.MSG_BIAN_SHEN_UPDATE_FUNCTION] = _ => View.UnlockAnger(),
        [MsgConstant.MSG_MEDICINE_UPDATE_FUNCTION] = _ => View.UnlockMedicine(),
        [MsgConstant.MSG_SHOW_OR_HIDE_SKLL_PANEL] = show => View.ShowOrHideSkillPanel((bool)show!),
        [MsgConstant.MSG_SHORTCUT_INIT] = _ => View.Init(),
        [MsgConstant.MSG_SHOW_SKILL_CD_TIME] = id => View.DisplaySkillCD((int)id!),
        [MsgConstant.MSG_UPDATE_SHORTCUT_VIEW] = id => View.UpdateSkillAddInfo((int)id!),
        [MsgConstant.MSG_SHORTCUT_SKILL_CHANGE] = _ => { },
        [MsgConstant.MSG_SHORTCUT_SKILL_INIT] = _ => View.DisplaySkills(),
        [MsgConstant.MSG_SHORTCUT_SWITCH_SKILL] = _ => View.SwitchSkillTab(),
        [MsgConstant.MSG_SHORTCUT_UPDATE_SKILL_STATE] = _ => View.UpdateSkillState(),
        [MsgConstant.MSG_UPDATE_SHOW_CD] = _ => View.DisplaySkillCD(),
    };

    void CountMedicine()
    {
        // Filling comes first, as a button whose medicine has run out may get another one, whose
        // number is then updated.
        View.InitMedicine();
        View.updateBloodNum();
    }
}
