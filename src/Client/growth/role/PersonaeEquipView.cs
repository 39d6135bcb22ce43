/*
 * Shows one wearer, the role or his clone, and switches between the two. The flag
 * FenShenManager.isFenShen, shared with PersonaeView, decides which: Worn, the name, the level and
 * the school read it while drawing, so a changed flag shows only after a redraw such as ShowAnew.
 * OnOpneUI fills the heading but not the slots, which wait for RefreshEquipments.
 */
namespace Qinglan;

/// <summary>The left half of the role window and of the bag: who the player is, and what he or his clone wears.</summary>
sealed class PersonaeEquipView : WearerPage
{
    [Child("bg_name/sprite_menpai/sprite_zhuansheng")] Image rebirthBadge = null!;
    [Child("btnFenShenChange")] Node cloneSwitch = null!;
    // only in the role window
    [Child("lable_RoleId")] Label? roleId = null;
    [Child("lable_MenPai")] Label? school = null;
    [Child("lable_ZhenYing")] Label? camp = null;

    protected override Dictionary<eEquipPart, EquipmentStruct> Worn => ShowsClone ? BagManager.Instance.FenShenEquipData : BagManager.Instance.EquipData;

    static bool ShowsClone => FenShenManager.Instance.isFenShen;
    static CharacterProperty Me => CharacterPlayer.character_property;

    public override void OnEnable()
    {
        base.OnEnable();
        FollowGrowth(RefreshLevel);
    }

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        // The switch appears only under a PersonaeView that runs the bag, so IsOpenBagPanel has to
        // be set before this page loads.
        cloneSwitch.Active = GetParentUI<PersonaeView>() is { IsOpenBagPanel: true };
        // The bag starts with the role, even if the flag was still set.
        if (cloneSwitch.Active) FenShenManager.Instance.isFenShen = false;
        RegistUIButton(cloneSwitch, _ => OnClickChangeFenShenOrRouShen());
    }

    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        ShowWearer();
        RefreshPartnerName();
        // Where a label is missing, the assignment is skipped and its right side is not evaluated.
        roleId?.Text = $": {Me.role_id}";
        school?.Text = $"门派：{Me.getMenPaiName()}";
        camp?.Text = CampLine;
    }

    public void RefreshName() => name.Text = FenShenManager.NameOf(ShowsClone);
    public void RefreshLevel() => level.Text = $"{FenShenManager.RecordOf(ShowsClone).getLevel()}级";
    public void RefreshSchool() => careerBadge.Sprite = ViewHelper.GetMenPaiIcon(FenShenManager.RecordOf(ShowsClone).getCareer()) ?? "";

    public void RefreshFightPowerValue()
    {
        // The fight power is the role's, so the whole line is hidden for the clone.
        power.Node.Parent!.Active = !ShowsClone;
        power.Text = $"{Me.getFightPower()}";
    }

    public void RefreshEquipments()
    {
        ShowEquip();
        if (ShowsClone) GetParentUI<PersonaeView>()?.ShowFigure();
    }

    public void ShowAnew()
    {
        // The open panels and the selection mark belong to the wearer shown before, so they go
        // before the redraw.
        ClosePanels();
        ShowSelectPart(eEquipPart.eNone);
        ShowWearer();
        RefreshEquipments();
    }

    public void OnClickChangeFenShenOrRouShen()
    {
        if (!FenShenManager.CheckWearsEquipment()) return;
        // The flag has to change before ShowAnew, which reads it to choose the wearer.
        FenShenManager.Instance.isFenShen = Input.Switched(ShowsClone);
        ShowAnew();
        BagManager.Instance.ShowCareerModel();
        // The bag marks the equipment that the shown role or clone cannot wear, so its cells are drawn anew.
        var bag = ItemManager.GetInstance();
        foreach (var item in bag.GetAllBagItemsList().Where(item => bag.GetTemplateByTempId(item.tempId).itemType == eItemType.eEquip))
            Gate.Send(MsgConstant.MSG_BAG_RUSH_ITEM, item);
    }

    void ShowWearer()
    {
        RefreshName();
        RefreshLevel();
        RefreshSchool();
        RefreshFightPowerValue();
        // While the role is shown the badge gets his clone's rebirth level; for the clone itself
        // it gets 0.
        FenShenManager.Instance.RefreshFenShunZhuanShengCount(rebirthBadge, ShowsClone ? 0 : Me.GetFenShenZhuanShengLv());
        cloneSwitch.Get<Label>("Label").Text = FenShenManager.SwitchCaption(ShowsClone);
    }
}
