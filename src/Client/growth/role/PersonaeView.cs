using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Runs both the role window and the bag window: the figure with its equipment at the left, and beside it the page that
/// the tabs choose.</summary>
sealed class PersonaeView : UIBase
{
    public const string RoleWindow = "ui_role_new1", BagWindow = "ui_bag";

    /// <summary>True if this view runs the bag window. Set this before the window is loaded. It is false again once the window is hidden.</summary>
    public bool IsOpenBagPanel { get; set; }

    [Child("top_ui/leftPanel/xinFaJinJie")] Label realm = null!;
    [Child("top_ui/leftPanel/bg/fazhen")] FigureStand stand = null!;
    [Child("top_ui/rightPanel")] Node? attributePage = null;
    [Child("top_ui/infoPanel")] Node? infoPage = null;
    [Child("top_ui/bagPanel")] Node? bagPage = null;
    [Child("top_ui/storehosePanel")] Node? depotPage = null;
    [Child("top_ui/HuiShouPanel")] Node? recyclePage = null;
    [Child("top_ui/daibiPanel")] Node? tokenPage = null;
    [Child("tab/btnDaiBi")] Toggle? tokenTab = null;
    [Child("tab/role")] Toggle? attributeTab = null;
    [Child("tab/info")] Toggle? infoTab = null;
    [Child("tab/bag")] Toggle? bagTab = null;
    [Child("tab/btnDepot")] Toggle? depotTab = null;
    [Child("decorate/dummyLoad")] Node? placeholder = null;
    [Child("Setting/SettingUI")] Node? settings = null;

    public PersonaeEquipView Equipment { get; private set; } = null!;

    public override ViewMediator Register() => new RoleMediator(this);

    public override void OnEnable()
    {
        base.OnEnable();
        WhileShown(() => Dispatcher.PlayerProperty += ChangeFightPower, () => Dispatcher.PlayerProperty -= ChangeFightPower);
        // A shop may have covered this window, which is then about the role again, not the clone. The equipment is drawn anew, or a tap on the
        // clone's pieces would act on the role's.
        Equipment?.ShowAnew();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        FenShenManager.Instance.isFenShen = false;
        IsOpenBagPanel = false;
    }

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        Global.SetActiveSafe(bagPage, false);
        Equipment = RegistUIBase<PersonaeEquipView>(F("top_ui/leftPanel"))!;
        if (!IsOpenBagPanel)
        {
            RegistUIBase<PersonaeAttributeView>(attributePage);
            RegistUIBase<RoleView>(infoPage);
        }
        else
        {
            RegistUIBase<PersonBagView>(bagPage);
            RegistUIBase<DepotView>(depotPage);
            RegistUIBase<DaiBiShopView>(tokenPage);
            RegistUIBase<HuiShowView>(recyclePage);
        }
        foreach (var tab in (ReadOnlySpan<Toggle?>)[attributeTab, infoTab, bagTab, depotTab, tokenTab]) RegistUIToggle(tab, TogglePage);
        RegistUIButton("Background/bt_close", CloseWindow);
        RegistUIButton(placeholder?.Find("close"), _ => CloseDummy());
        RegistUIButton(Node.FindOrNull("Setting/btnSetting"), _ => OpenSettingUI(true));
        RegistUIButton(settings?.Find("btnCloseSettingUI"), _ => OpenSettingUI(false));
        RegistUIButton(settings?.Find("btnChangeName"), _ => Click_btnChangeName());
    }

    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        TogglePage();
        RefreshXinFaJinJie();
        Gate.Send(MSG_BAG_SHOWEQUIPDATA);
    }

    public override void OnCloseUI()
    {
        base.OnCloseUI();
        UIManager.Instance.closeWindow(Node.Name);
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
        NPCManager.Instance.createCamera(false);
    }

    public void CloseWindow()
    {
        FenShenManager.Instance.isFenShen = false;
        OnCloseUI();
    }

    /// <summary>Shows the pages of the tabs that are on.</summary>
    public void TogglePage()
    {
        bool attributes = attributeTab is { On: true }, bag = bagTab is { On: true }, depot = depotTab is { On: true };
        Equipment.Active = attributes || bag;
        Global.SetActiveSafe(attributePage, attributes);
        Global.SetActiveSafe(infoPage, infoTab is { On: true });
        Global.SetActiveSafe(bagPage, bag || depot || tokenTab is { On: true });
        Global.SetActiveSafe(tokenPage, tokenTab is { On: true });
        Global.SetActiveSafe(depotPage, depot);
    }

    /// <summary>Called when a tab was tapped, and whenever the warehouse is opened.</summary>
    public void TogglePage(Node? tab)
    {
        BagManager.Instance.eEquipPartPos = 0;
        TipsManager.Instance._showTipsDuibi = TipsManager.Instance._showOtherEquipTips = false;
        TogglePage();
    }

    public void ToggleOpenBagFromOtherScript()
    {
        bagTab?.On = true;
        TogglePage();
    }

    /// <summary>Shows the recycling page in place of the figure, or hides it. Then the page of tokens appears if its tab is on, else the
    /// figure.</summary>
    public void ShowHuishouUI(bool shown)
    {
        Global.SetActiveSafe(recyclePage, shown);
        bool tokens = tokenTab is { On: true };
        Global.SetActiveSafe(tokenPage, !shown && tokens);
        Equipment.Active = !shown && !tokens;
    }

    public void CloseCK(bool shown) => Global.SetActiveSafe(depotPage, shown);

    /// <summary>Shows the figure of the player, or of his clone while the window is about the clone.</summary>
    public void ShowFigure()
    {
        if (FenShenManager.Instance.isFenShen) FenShenManager.Instance.InitFenShenModel(stand.Node);
        else stand.ShowPlayer();
    }

    public void HideFigure() => stand.Clear();

    public void ShowSelectPart(eEquipPart part) => Equipment.ShowSelectPart(part);
    public void ChangeFightPower() => Equipment?.RefreshFightPowerValue();

    public void RefreshXinFaJinJie()
    {
        int stage = Global.u16CittaArray.Sum() / SkillRules.LevelsOfAmbit;
        int career = (int)CharacterPlayer.character_property.career;
        realm.Text = ConfigDataManager.GetInstance().getAmbitConfig().getAmbitData(career * 1000 + stage).name;
    }

    public void OpenDummy() => Global.SetActiveSafe(placeholder, true);
    public void CloseDummy() => Global.SetActiveSafe(placeholder, false);
    public void OpenSettingUI(bool shown) => Global.SetActiveSafe(settings, shown);

    public void Click_btnChangeName()
    {
        OpenSettingUI(false);
        if (ItemManager.GetInstance().GetItemNumById(RenamingRules.Card) > 0) ChangeInputView.OpenToRename();
        else UIManager.Instance.ShowDialog(eDialogSureType.eChangeName, LanguageManager.GetText("eChangeName"));
    }
}

/// <summary>For scripts: the role window for layouts that have only the figure and the attributes, without tabs.</summary>
sealed class PersonaeEquipAndPropertyView : UIBase
{
    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        RegistUIBase<PersonaeEquipView>(F("top_ui/leftPanel"));
        RegistUIBase<PersonaeAttributeView>(F("top_ui/rightPanel"));
    }
}
