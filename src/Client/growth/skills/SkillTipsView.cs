/*
 * Fills the tips window for one skill from its table row and passes the player's choice on to
 * PetManager. Notifications reach the mediator, which calls the view. A SkillVo is first resolved
 * to its row, which supplies the texts, and then the two buttons are set; a bare SkillDataItem
 * fills the texts and leaves the buttons as they were.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Explains one skill. For a skill of a pet it may offer to activate or to delete it.</summary>
sealed class SkillTipsView : TipsView
{
    const int WithActivate = 1, WithDelete = 2;

    [Child("icon")] Image _skillIconTex = null!;
    [Child("type")] Label _skillInfoLab = null!;
    [Child("cdTime")] Label _skillCdTimeLab = null!;
    [Child("title")] Label _skillNameLab = null!;
    [Child("desc")] Label _skillDescLab = null!;
    [Child("btnSkillActive")] Node _btnSkillActive = null!;
    [Child("btnSkillActive/Label")] Label _skillActiveLabel = null!;
    [Child("btnSkillDel")] Node _btnSkillDel = null!;

    public override ViewMediator Register() => new SkillTipsMediator(this);

    public override void Wake()
    {
        base.Wake();
        RegistUIButton(_btnSkillActive, SendAskActiveSkill);
        RegistUIButton(_btnSkillDel, SendAskDelSkill);
    }

    public override void Update() => CheckShowOrHide();

    public void ShowInfo(SkillVo skill, int mode)
    {
        var row = SkillDetails.Row(skill.tpl_id);
        ShowInfo(row);
        _btnSkillDel.Active = mode == WithDelete;
        // Passive skills get no activate button even in mode 1, and the special passive type is
        // tested separately from IsPassive.
        _btnSkillActive.Active = mode == WithActivate && !SkillDetails.IsPassive(row) && row.type != eSkillType.eSkillType_special_Passivity;
        if (skill.IsActive) UpdateActiveLabel(true);
    }

    public void ShowInfo(SkillDataItem row)
    {
        bool passive = SkillDetails.IsPassive(row);
        // An icon name that contains a slash goes with an empty second argument, a plain name with
        // SkillDetails.Icons.
        _skillIconTex.Texture = SourceManager.Instance.getTextByIconName(row.icon, row.icon.Contains('/') ? "" : SkillDetails.Icons);
        _skillInfoLab.Text = LanguageManager.GetText(passive ? "lbl_skill_passivity" : "lbl_skill_initiative");
        _skillCdTimeLab.Active = !passive;
        // The row's value is divided by 1000, so 8000 shows as 8. For a passive skill the label is
        // filled but hidden.
        _skillCdTimeLab.Text = ViewHelper.FormatLanguage("lbl_skill_cd_display", row.cool_down / 1000);
        _skillNameLab.Text = row.name;
        _skillDescLab.Text = row.szDesc;
    }

    public void UpdateActiveLabel(bool active) =>
        _skillActiveLabel.Text = LanguageManager.GetText(active ? "lbl_skill_active_label" : "lbl_skill_no_active_label");

    static void SendAskActiveSkill(Node button)
    {
        // The request carries no skill ID, so PetManager must already know which skill is meant.
        PetManager.Instance.SendAskPetSkillActive();
        TipsManager.Instance.CloseAllTipsUI();
    }

    static void SendAskDelSkill(Node button)
    {
        PetManager.Instance.SendAskPetSkillDel();
        TipsManager.Instance.CloseAllTipsUI();
    }
}

sealed class SkillTipsMediator(SkillTipsView view) : ViewMediator<SkillTipsView>(view, MediatorName.SKILL_TIPS_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_SKILL_TIPS_SHOWINFO] = With<SkillVo>(skill => View.ShowInfo(skill, int.TryParse(NotificationType, out int mode) ? mode : 0)),
        [MSG_SKILL_TIPS_SHOWINFO_DATA] = With<SkillDataItem>(View.ShowInfo),
        [MSG_SKILL_TIPS_SHOWSKILLACTIVE_LABEL] = With<bool>(View.UpdateActiveLabel),
    };
}
