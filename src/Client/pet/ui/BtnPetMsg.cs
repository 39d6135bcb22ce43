using static Qinglan.MsgConstant;
using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>The buttons of the pet windows. One that is named "tab" and a number chooses that tab of the pet window.</summary>
sealed class BtnPetMsg : Buttons
{
    const float SummonSeconds = 5, RebirthPause = 2, HoldSeconds = 0.5f;

    bool awaitsRebirth;

    static PetManager Pets => PetManager.Instance;

    /// <summary>Rows and cells are named by their number.</summary>
    string Row => Node.Parent!.Name;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["btnClosePet"] = CloseWindow,
        ["btnClosePetEquip"] = CloseWindow,
        ["BtnClose"] = CloseWindow,
        ["show_select_pet"] = () => Gate.Send(MSG_PET_SHOW_SELECT_PET, Node.Parent.Number()),
        ["btnout"] = CallOutOrBack,
        ["btngive"] = AskToRelease,
        ["btnSale"] = Pets.OpenConsSaleTips,
        ["btnReName"] = () => Gate.Send(MSG_PET_SHOW_RENAME, true),
        ["rename_sure"] = () => Gate.Send(MSG_PET_RENAME_SURE),
        ["rename_cancel"] = () => Gate.Send(MSG_PET_SHOW_RENAME, false),
        ["btnPetHelp"] = () => Gate.Send(MSG_PET_SHOW_PET_RULE_TIP, true),
        ["closePetHelp"] = () => Gate.Send(MSG_PET_SHOW_PET_RULE_TIP, false),
        ["btnPetEquip"] = OpenEquipment,
        ["ExchangeCoin"] = OpenGoldExchange,

        ["btnPlus"] = () => Gate.Send(MSG_PET_IMPROVE_POINT_CHANGE, 1, Row),
        ["btnReduce"] = () => Gate.Send(MSG_PET_IMPROVE_POINT_CHANGE, -1, Row),
        ["btnAddPoint"] = () => Gate.Send(MSG_PET_SEND_ASK_ADD_POINT),
        ["btnReset"] = () => Pets.SendRequestPetTrain(PetTraining.ResetPoints),
        ["btnFeed"] = () => Pets.SendRequestPetTrain(PetTraining.Forage),

        ["SureUnlockBtn"] = Pets.SendUnLockSkillSlot,
        ["btnSkillBook"] = () => Gate.Send(MSG_PET_SHOW_LEARN_SKILL_LIST),
        ["btnLearnSkillBack"] = () => Gate.Send(MSG_PET_CLOSE_LEARN_SKILL_LIST),
        ["btnSelectLearnSkill"] = () => Gate.Send(MSG_PET_SELECT_LEARN_SKILL, Row),
        ["LearnSkillIcon"] = Pets.ShowLearnSkillTips,
        ["btnLearnSkill"] = Pets.SendAskStudyPetSkill,

        ["check1"] = () => Gate.Send(MSG_PET_CHANGE_USE_BOOK),
        ["btnreborn"] = AskForRebirth,
        ["strengthenButton"] = () => Gate.Send(MSG_PET_STRENTHEN_PET),
        ["evolutionBtn"] = () => Gate.Send(MSG_PET_EVOLUTION_PET),
        ["Icon"] = PickPartner,

        ["btnShowMainPetList"] = () => Gate.Send(MSG_PET_SHOW_INOSCULATE_PET_LIST, Inosculate_type.main),
        ["btnShowAssistantPetList"] = () => Gate.Send(MSG_PET_SHOW_INOSCULATE_PET_LIST, Inosculate_type.assistant),
        ["closeSelectList"] = () => Gate.Send(MSG_PET_CLOSE_INOSCULATE_PET_LIST),
        ["btnSelectInosculatePet"] = () => Gate.Send(MSG_PET_SELECT_INOSCULATE_PET),
        ["btnPreview"] = () => Gate.Send(MSG_PET_SHOW_RREVIEW_PET),
        ["btnClosePreview"] = () => Gate.Send(MSG_PET_CLOSE_RREVIEW_PET),
        ["btnInosculate"] = Pets.SendAskPetInosulate,
        ["btnInosculateResult"] = Pets.PetInosulateMakeSure,

        ["putong"] = () => Gate.Send(MSG_PET_PUTONG),
        ["shenshou"] = () => Gate.Send(MSG_PET_SHENSHOU),
        ["hand_book_select_pet"] = () => PetView.petView?.Handbook?.Choose(Node.Parent.Number()),
        ["BtnFind"] = () => UIManager.Instance.openWindowUI(PetFindView.Window, null),
        ["btnGetPetDecs"] = OpenShop,
    };

    public override void OnClick()
    {
        if (!Node.Name.StartsWith("tab", StringComparison.Ordinal)) base.OnClick();
        else if (UIManager._lastPetClickName == Node.Name) return;
        else if (Pets.DictionaryPetData.Count == 0) Tell(PetManager.NoPet);
        else Gate.Send(MSG_PET_SWITCH_TAB, (Table)int.Parse(Node.Name["tab".Length..]), "1");
    }

    public override void OnPress(bool down)
    {
        if (Node.Name != "btnFeed") return;
        Cancel(KeepFeeding);
        if (down) After(HoldSeconds, KeepFeeding);
        else Pets.StopFeed();
    }

    static void KeepFeeding()
    {
        Pets.IsFeed = true;
        Pets.AutoFeed();
    }

    static void CallOutOrBack()
    {
        var windows = UIManager.Instance;
        if (Pets.SelectPetData is not { } pet) return;
        if (Pets.IsPartner(pet)) Tell("pet_huoban_chuzhan");
        else if (pet.BOutFight) Pets.SendAskSetPetStatus(pet.InstanceId, (byte)petState.Idle);
        else if (!windows.isWindowOpen(UiNameConst.ui_collect))
        {
            windows.openWindowUI(UiNameConst.ui_collect, null);
            windows.getUIFromMemory(UiNameConst.ui_collect)?.LocalPosition = new(-20, -225, 0);
            SummonBar?.SetValueTime(SummonSeconds, 0);
        }
    }

    static HealthBar? SummonBar => UIManager.Instance.getUIFromMemory(UiNameConst.ui_collect)?.All<HealthBar>().FirstOrDefault();

    static void AskToRelease()
    {
        if (Pets.SelectPetData is not { } pet) return;
        if (Pets.IsPartner(pet))
        {
            Tell("pet_huoban_fangsheng");
            return;
        }
        SummonBar?.StopReadValue();
        if (PetManager.IsHadPetEquipMentOnPet(pet)) PetManager.AskToTakeOffAll(eDialogSureType.eTakeOffAllPetEquips);
        else UIManager.Instance.ShowDialog(eDialogSureType.eGiveUpPet, LanguageManager.GetText("eMake_sure_give_up_pet"));
    }

    void AskForRebirth()
    {
        if (awaitsRebirth) return;
        awaitsRebirth = true;
        After(RebirthPause, () => awaitsRebirth = false);
        Pets.SendAskReborn();
    }

    void PickPartner()
    {
        Pets.selectpetindex = Node.Parent.Number();
        Gate.Send(MSG_PETFRIEND_SHOW);
    }

    static void OpenEquipment()
    {
        Pets.isOpenFromPetView = true;
        Pets.OpenPetEquipWnd(0);
    }

    static void OpenGoldExchange()
    {
        UIManager.canOpenWindow = true;
        CoinChangeManager.Instance.OpenWindow(eGoldType.gold);
    }

    static void OpenShop()
    {
        Gate.Send(MSG_CLOSE_PET_UI);
        UIManager.canOpenWindow = true;
        ShopManager.Instance.AskShopData(0, 1);
    }
}
