/*
 * Shows the figure, worn equipment and ranks of an inspected player, and leads on to the windows
 * about his pet and his skills. OtherPlayerInfoManager.OpenWindow stores the equipment, opens the
 * window and then sends two messages, which the mediator passes to ShowEquip and
 * ShowOtherPlayerInfo. The panels about suits and moons read the stored equipment again when they
 * are opened. There are two ways out: ClosePanel ends the inspection and drops its data, while
 * LeadOnTo keeps the data for the next window.
 */
namespace Qinglan;

/// <summary>The window with the figure, the equipment and the ranks of another player. It has buttons for his pet and his skills.</summary>
sealed class OtherPlayerInfoView : UIBase
{
    const int LevelsOfAmbit = SkillRules.LevelsOfAmbit;

    [Child("top_ui/panel_roleshow")] Node figure = null!;
    [Child("top_ui/panel_roleshow/SuitAttrUi")] Node SuitAttriUi = null!;
    [Child("top_ui/panel_roleshow/starToMoonAttrUi")] Node starToMoonAttrUi = null!;

    /// <summary>
    /// Null while the window is not in memory or its node lacks this component, so callers must
    /// check.
    /// </summary>
    public static OtherPlayerInfoView? instance => UIManager.Instance.getUIFromMemory(UiNameConst.ui_otherPlayerInfo)?.GetOrNull<OtherPlayerInfoView>();

    /// <summary>
    /// Read from the manager at each access, so it follows the player inspected last. A template of
    /// 0 marks an entry without a piece.
    /// </summary>
    static IEnumerable<EquipmentStruct> Worn => OtherPlayerInfoManager.Instance.EquipData.Values.Where(piece => piece.templateId != 0);

    public override ViewMediator Register() => new OtherPlayerIfoMediactor(this);

    public override void Wake()
    {
        RegistUIButton("close_role", ClosePanel);
        RegistUIButton("btn/skill", OpenRoleSkillView);
        RegistUIButton("btn/pet", OpenRolePetView);
        RegistUIButton(figure.Find("suitAttr"), _ => ClickSuitAttr());
        RegistUIButton(SuitAttriUi, _ => ClickSuitAttiUi());
        RegistUIButton(figure.Find("starToMoonAttr"), _ => ClickStarToMoonPanel());
        RegistUIButton(starToMoonAttrUi, _ => OpenStarToMoonAttr());
        // Each handler captures the panel of its own pass through the loop, so a close button
        // hides just the panel it lies in.
        foreach (var panel in (Node[])[SuitAttriUi, starToMoonAttrUi]) RegistUIButton(panel.Find("close"), _ => panel.Active = false);
    }

    /// <summary>
    /// Runs on the way to the pet or skill window too, not just after ClosePanel. Data that those
    /// windows need must therefore not be cleared here.
    /// </summary>
    public override void OnDisable()
    {
        base.OnDisable();
        TipsManager.Instance._showOtherEquipTips = false;
        OtherPlayerInfoManager.ReleaseFigure();
    }

    /// <summary>
    /// Entries without a piece are skipped, and their slots are left untouched.
    /// </summary>
    public void ShowEquip(Dictionary<eEquipPart, EquipmentStruct> equipData)
    {
        foreach (var piece in equipData.Values.Where(piece => piece.templateId != 0)) SetEquipIconAndBg(piece);
    }

    void SetEquipIconAndBg(EquipmentStruct piece)
    {
        // The slots in the layout are named by the number of the equipment part: part 3 is drawn
        // in "equipList/3".
        var slot = figure.Get<WornSlot>($"equipList/{(int)piece.equipPart}");
        slot.Show(piece, ofStranger: true);
        slot.Plus = piece.intensifyLevel > 0 ? $"+{piece.intensifyLevel}" : "";
        // The click handler of the icon works from this item. Until it is set, a click on the slot
        // does nothing.
        slot.Node.Get<BtnOtherPlayerTipsMsg>("equipIcon").Iteminfo = new(piece.templateId, 0, 0, 1) { wearPos = piece.equipPart };
    }

    public void ShowOtherPlayerInfo(CheckOtherPlayerBaseInfo info)
    {
        // The skill window picks its trees by this career when it wakes, so it must be stored
        // before the player can move on to that window.
        OtherPlayerSkillInfoManager.currShowPlayerCareer = info.career;
        ShowOtherModel(ViewHelper.GetModelByCareer(info.career, 1), "", ConfigDataManager.GetInstance().getModelPos().getModelInfo((int)info.career),
            info.career, info.weaponId, info.coatId, (int)info.fashionId, info.wingId, info.sex, info.hairId, info.faceId, info.hairIdType,
            info.FashionColor, info.hairColor, isrotate: true);
        figure.Get<Label>("power/num").Text = $"{info.fpsScore}";

        var decorations = ZhuangBanManager.Instance;
        F<Label>("left/topInfo/playerName").Text = info.name;
        F<Label>("left/topInfo/playerGuild").Text = info.guildName == "" ? LanguageManager.GetText("暂无公会") : "帮派：" + info.guildName;
        F<Image>("left/topInfo/playerPhoto").Sprite = decorations.SetCurrentTitleIcon(info.curUsedTitleID, info.career, (eUseSex)info.sex);
        decorations.SetCurrentTitleKuangIcon(F<Image>("left/topInfo/playerPhotoKuang"), info.curUsedTitleKuangID);
        FenShenManager.Instance.RefreshFenShunZhuanShengCount(F<Image>("left/bottomInfo/info1/FenShenZhuanShengLv"), info.fenShenZhuanShengLv);

        Write("info1/currentLevel", $"{info.level}");
        // Ranks are looked up by number in other managers. A number without an entry gives a
        // fallback text instead of an exception.
        Write("info2/honorLevel", MedalManager.Instance.FindVoByID((int)info.Hornor)?.Title ?? "暂无称号");
        Write("info3/xinfa", InnerArtsOf(info));
        Write("info5/qishuLevel", info.MountLevel == 0 ? "0阶" : MountManager.Instance.GetMountUnLockData(info.MountLevel, false)?.mountsName ?? "");
        Write("info6/wingLevel", WingManager.Instance.WingHash.GetValueOrDefault(info.WingLevel)?.wingName ?? "无");
        Write("info7/mateName", info.mateName == "" ? "无" : info.mateName);

        void Write(string row, string text) => F<Label>($"left/bottomInfo/{row}").Text = text;
    }

    /// <summary>
    /// From LevelsOfAmbit upwards the text starts with the name of a stage, found under career *
    /// 1000 + stage, where the stage is the whole quotient of level and LevelsOfAmbit. Career
    /// number 2 at exactly twice LevelsOfAmbit thus looks up 2002. The number shown is the full
    /// level, not the remainder within the stage.
    /// </summary>
    static string InnerArtsOf(CheckOtherPlayerBaseInfo info) => info.CittaStateLevel switch
    {
        0 => "暂无心法",
        < LevelsOfAmbit and var level => $"{level}级",
        var level => $"{ConfigDataManager.GetInstance().getAmbitConfig().getAmbitData((int)info.career * 1000 + level / LevelsOfAmbit).name}{level}级",
    };

    public void ClickSuitAttr() => OutfitPanels.ShowSuit(SuitAttriUi, starToMoonAttrUi, Worn);
    public void ClickStarToMoonPanel() => OutfitPanels.ShowMoons(starToMoonAttrUi, SuitAttriUi, Worn);
    public void ClickSuitAttiUi() => SuitAttriUi.Active = false;
    public void OpenStarToMoonAttr() => starToMoonAttrUi.Active = Input.Switched(starToMoonAttrUi.Active);

    /// <summary>
    /// Ends the inspection. Skills must be cleared because the records for the next player only add
    /// or overwrite entries, so skills he lacks would remain from this one. With the ranked role at
    /// 0, ReturnTo finds no player to go back to.
    /// </summary>
    public static void ClosePanel()
    {
        UIManager.Instance.closeWindow(UiNameConst.ui_otherPlayerInfo);
        RankManager._roleId = 0;
        OtherPlayerSkillInfoManager.ClearDic();
        OtherPlayerPetDataManager.clearPetDataVoList();
        OtherPlayerInfoManager.ShowCityOwnerModel(true);
    }

    public static void OpenRoleSkillView() => LeadOnTo(UiNameConst.ui_skillInfo);

    public static void OpenRolePetView()
    {
        // Shown is null just when the list of pets is empty. The window then stays open beneath
        // the message.
        if (OtherPlayerPetView.Shown is null) ViewHelper.DisplayMessageLanguage("pet_have_no_pet_active");
        else LeadOnTo(UiNameConst.ui_petInfo);
    }

    /// <summary>
    /// Closes the window directly instead of through ClosePanel, which would empty the skills and
    /// pets that the next window shows and forget the role to return to.
    /// </summary>
    static void LeadOnTo(string window)
    {
        UIManager.Instance.closeWindow(UiNameConst.ui_otherPlayerInfo);
        UIManager.Instance.openWindow(window);
    }
}

sealed class OtherPlayerIfoMediactor(OtherPlayerInfoView view) : ViewMediator<OtherPlayerInfoView>(view, MediatorName.OTHER_PLAYER_INFO_MEDIATOR)
{
    /// <summary>
    /// The types given to With must match what OpenWindow sends with each message: the equipment
    /// dictionary, then the whole player record.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_OTHER_PLAYER_SHOWEQUIPDATA] = With<Dictionary<eEquipPart, EquipmentStruct>>(View.ShowEquip),
        [MsgConstant.MSG_OTHER_PLAYER_INFO] = With<CheckOtherPlayerBaseInfo>(View.ShowOtherPlayerInfo),
    };
}

/// <summary>The icon of a piece of equipment that the inspected player wears.</summary>
sealed class BtnOtherPlayerTipsMsg : Component
{
    public ItemInfo? Iteminfo { get; set; }

    public override void OnClick()
    {
        if (Iteminfo is null) return;
        // If IconName is that of a worn piece, the tips show the gems of the inspected player. Only scripts read eEquipPartPos.
        BagManager.Instance.eEquipPartPos = 0;
        // Must be set before the tips are opened, since they read it.
        BagManager.Instance.IconName = Node.Name;
        TipsManager.Instance.ShowOtherPlayerCommonInfo(Iteminfo, Node);
    }
}
