/*
 * Turns messages into calls on the pet window. Those for the window itself close it, switch tabs,
 * choose a pet or redraw; the rest go to the page or panel concerned. Pages that are made when
 * their tab is first chosen are reached with ?., so a message that comes before that is dropped.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>
/// NotificationType carries a second value beside the body. For MSG_PET_SHOW_SELECT_PET a non-empty
/// one means that the pet has changed; for MSG_PET_IMPROVE_POINT_CHANGE it must be a whole number,
/// as int.Parse throws on null or other text.
/// </summary>
sealed class PetMediator(PetView view) : ViewMediator<PetView>(view, MediatorName.PET_MEDIATOR)
{
    /// <summary>
    /// Each read builds a new table. The entry for MSG_PET_SELECT_LEARN_SKILL takes a method of
    /// View.studySkill directly, so that page is looked up while the table is built, and the view's
    /// nodes must be bound by then. The lambdas look up their page when the message arrives.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CLOSE_PET_UI] = _ => UIManager.Instance.closeWindow(PetView.Window),
        [MSG_PET_SWITCH_TAB] = With<Table>(View.ActiveFunctionTable),
        [MSG_PET_SWITCH_CHILD_TAB] = With<Table>(View.ActiveChildFunctionTable),
        [MSG_PET_SWITCH_AIM_CHILD_TAB] = With<Table>(View.ActiveFunctionAimTable),
        [MSG_PET_DISPLAY_PET_LIST] = _ => View.DisplayShowPetList(),
        [MSG_PET_SHOW_SELECT_PET] = With<int>(index => View.SelectPetShowItem(index, !string.IsNullOrEmpty(NotificationType))),
        [MSG_PET_CHANGE_OUT_FIGHT_BTN_STATE] = _ => View.ChangeOutFightBtnState(),
        [MSG_PET_REFRESH_ITEM_NUMBER] = _ => View.OnPetItemChange(),
        [MSG_PET_EQUIP_TAKE_UP_OR_OFF] = _ => View.Redraw(),

        [MSG_PET_IMPROVE_POINT_CHANGE] = With<int>(step => View.petAddPointPanel.ImproveStrengthRefurbish(step, int.Parse(NotificationType!))),
        [MSG_PET_SEND_ASK_ADD_POINT] = _ => View.petAddPointPanel.SendAskAddPoint(),
        [MSG_PET_SELECT_FORAGE] = _ => View.petAddPointPanel.DisplayImproveInfo(),

        [MSG_PET_SHOW_LEARN_SKILL_LIST] = _ => View.studySkill.DisplayLearnSkillList(),
        [MSG_PET_CLOSE_LEARN_SKILL_LIST] = _ => View.studySkill.CloseLearnSkillList(),
        [MSG_PET_SELECT_LEARN_SKILL] = With<string>(View.studySkill.SelectLearnSkill),
        [MSG_PET_DISPLAY_LEARN_SKILL_INFO] = _ => View.studySkill.DisplayLearnSkillInfo(),

        [MSG_PET_CHANGE_USE_BOOK] = _ => View.renascence?.ChangeUseBookState(),
        [MSG_PET_STRENTHEN_PET] = _ => View.strengthen?.StrengthenPet(),
        [MSG_PET_EVOLUTION_PET] = _ => View.evolution?.EvolutionPet(),

        [MSG_PET_SHOW_INOSCULATE_PET_LIST] = With<Inosculate_type>(side => View.inosculate?.ShowInosculateSelectPetList(side)),
        [MSG_PET_CLOSE_INOSCULATE_PET_LIST] = _ => View.inosculate?.CloseInosculateSelectPetList(),
        [MSG_PET_SELECT_INOSCULATE_PET] = _ => View.inosculate?.btnSureSelectInosculatePet(),
        [MSG_PET_SHOW_RREVIEW_PET] = _ => View.inosculate?.ShowPreviewPet(),
        [MSG_PET_CLOSE_RREVIEW_PET] = _ => View.inosculate?.ClosePetPreview(),
        [MSG_PET_SHOW_INOSCULATE_RESULT] = With<PetDataVo>(pet => View.inosculate?.ShowPetInosculateResult(pet)),

        [MSG_PET_PUTONG] = _ => View.handbook?.GetPetList(),
        [MSG_PET_SHENSHOU] = _ => View.handbook?.GetSsPetlist(),
        [MSG_PET_SHOWPET_INFO] = With<int>(kind => View.handbook?.NewSelectPetItem(kind)),
    };
}
