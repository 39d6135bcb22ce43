/*
 * Maps the clicks on the pet windows' buttons to actions, chosen by the name of the button's node.
 * Many of them only send a message through Gate, which leaves the work to the open window, while
 * others call PetManager directly or open another window. Buttons in a list learn their row or
 * cell from the name of their parent node. Tabs are recognised by a pattern in NodeClick, and the
 * feed button also reacts to being held, through OnPress. Timers cover the start of the feeding
 * and the pause between two requests for rebirth.
 */
using static Qinglan.MsgConstant;
using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>The buttons of the pet windows. A button that is named "tab" and a number chooses that tab of the pet window.</summary>
sealed class BtnPetMsg : Buttons
{
    /// <summary>
    /// These strings must equal the node names in the windows' layouts; a node that is renamed
    /// there no longer finds its action.
    /// </summary>
    const string BTN_LEARN_SKILL_LOCK = "SureUnlockBtn", CLOSEPET = "btnClosePet", BTN_SHOW_SELECT_PET = "show_select_pet",
        BTN_PETFRIE_SHOW = "Icon", BTN_USE_BAODI_BOOK = "check1", BTN_REBORN = "btnreborn", BTN_PET_HELP = "btnPetHelp",
        BTN_CLOSE_PET_HELP = "closePetHelp", BTN_GIVEUP = "btngive", BTN_SALE = "btnSale", BTN_OUT = "btnout",
        BTN_RENAME = "btnReName", BTN_RENAME_SURE = "rename_sure", BTN_RENAME_CANCEL = "rename_cancel",
        BTN_IMPROVE_PLUS = "btnPlus", BTN_IMPROVE_REDUCE = "btnReduce", BTN_SKILL_BOOK = "btnSkillBook",
        BTN_LEARN_SKILL_LIST_BACK = "btnLearnSkillBack", BTN_SELECT_LEARN_SKILL = "btnSelectLearnSkill",
        BTN_LEARN_SKILL_TIPS = "LearnSkillIcon", BTN_LEARN_SKILL = "btnLearnSkill", BTN_PET_FEED = "btnFeed",
        BTN_PET_RESET = "btnReset", BTN_ADD_POINT = "btnAddPoint", BTN_SHOW_MAIN_PET_LIST = "btnShowMainPetList",
        BTN_SHOW_ASSISTANT_PET_LIST = "btnShowAssistantPetList", BTN_SELECT_INOSCULATE_PET = "btnSelectInosculatePet",
        BTN_PREVIEW = "btnPreview", BTN_CLOSE_PREVIEW = "btnClosePreview", BTN_INOSCULATE = "btnInosculate",
        BTN_INOSCULATE_RESULT = "btnInosculateResult", BTN_GET_PET_DESC = "btnGetPetDecs", STRENGTHEN_PET = "strengthenButton",
        EVOLUTION_PET = "evolutionBtn", BTN_EXCHANGE_COIN = "ExchangeCoin",
        BTN_HAND_BOOD_SELECT_PET_ITEM = "hand_book_select_pet", BTN_PET_PUTONG = "putong", BTN_PET_SHENSHOU = "shenshou",
        BTN_PET_FIND = "BtnFind", BTN_CLOSE_PETFIND = "BtnClose", BTN_PET_EQUIP = "btnPetEquip",
        BTN_CLOSE_PET_EQUIP = "btnClosePetEquip";
    /// <summary>
    /// All in seconds: how long the bar runs when a pet is called out, how long the rebirth button
    /// ignores further clicks, and how long the feed button must be held before feeding repeats.
    /// </summary>
    const float SummonSeconds = 5, RebirthPause = 2, _delayTime = 0.5f;

    /// <summary>
    /// True from an accepted click on the rebirth button until its pause has run out. It belongs to
    /// this button object alone.
    /// </summary>
    bool awaitsRebirth;

    static PetManager Pets => PetManager.Instance;

    /// <summary>The name of the row or cell that holds the button, which is its number.</summary>
    string Row => Node.Parent!.Name;

    /// <summary>
    /// Builds a new table on each access. Entries that name a method of Pets directly bind to the
    /// manager at that moment, while the lambdas look up Pets and Node only when the click comes.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        [CLOSEPET] = CloseWindow,
        [BTN_CLOSE_PET_EQUIP] = CloseWindow,
        [BTN_CLOSE_PETFIND] = CloseWindow,
        [BTN_SHOW_SELECT_PET] = () => Gate.Send(MSG_PET_SHOW_SELECT_PET, Node.Parent.Number()),
        [BTN_OUT] = CallOutOrBack,
        [BTN_GIVEUP] = AskToRelease,
        [BTN_SALE] = Pets.OpenConsSaleTips,
        [BTN_RENAME] = () => Gate.Send(MSG_PET_SHOW_RENAME, true),
        [BTN_RENAME_SURE] = () => Gate.Send(MSG_PET_RENAME_SURE),
        [BTN_RENAME_CANCEL] = () => Gate.Send(MSG_PET_SHOW_RENAME, false),
        [BTN_PET_HELP] = () => Gate.Send(MSG_PET_SHOW_PET_RULE_TIP, true),
        [BTN_CLOSE_PET_HELP] = () => Gate.Send(MSG_PET_SHOW_PET_RULE_TIP, false),
        [BTN_PET_EQUIP] = OpenEquipment,
        [BTN_EXCHANGE_COIN] = OpenGoldExchange,

        [BTN_IMPROVE_PLUS] = () => Gate.Send(MSG_PET_IMPROVE_POINT_CHANGE, 1, Row),
        [BTN_IMPROVE_REDUCE] = () => Gate.Send(MSG_PET_IMPROVE_POINT_CHANGE, -1, Row),
        [BTN_ADD_POINT] = () => Gate.Send(MSG_PET_SEND_ASK_ADD_POINT),
        [BTN_PET_RESET] = () => Pets.SendRequestPetTrain(PetTraining.ResetPoints),
        [BTN_PET_FEED] = () => Pets.SendRequestPetTrain(PetTraining.Forage),

        [BTN_LEARN_SKILL_LOCK] = Pets.SendUnLockSkillSlot,
        [BTN_SKILL_BOOK] = () => Gate.Send(MSG_PET_SHOW_LEARN_SKILL_LIST),
        [BTN_LEARN_SKILL_LIST_BACK] = () => Gate.Send(MSG_PET_CLOSE_LEARN_SKILL_LIST),
        [BTN_SELECT_LEARN_SKILL] = () => Gate.Send(MSG_PET_SELECT_LEARN_SKILL, Row),
        [BTN_LEARN_SKILL_TIPS] = Pets.ShowLearnSkillTips,
        [BTN_LEARN_SKILL] = Pets.SendAskStudyPetSkill,

        [BTN_USE_BAODI_BOOK] = () => Gate.Send(MSG_PET_CHANGE_USE_BOOK),
        [BTN_REBORN] = AskForRebirth,
        [STRENGTHEN_PET] = () => Gate.Send(MSG_PET_STRENTHEN_PET),
        [EVOLUTION_PET] = () => Gate.Send(MSG_PET_EVOLUTION_PET),
        [BTN_PETFRIE_SHOW] = PickPartner,

        [BTN_SHOW_MAIN_PET_LIST] = () => Gate.Send(MSG_PET_SHOW_INOSCULATE_PET_LIST, Inosculate_type.main),
        [BTN_SHOW_ASSISTANT_PET_LIST] = () => Gate.Send(MSG_PET_SHOW_INOSCULATE_PET_LIST, Inosculate_type.assistant),
        ["closeSelectList"] = () => Gate.Send(MSG_PET_CLOSE_INOSCULATE_PET_LIST),
        [BTN_SELECT_INOSCULATE_PET] = () => Gate.Send(MSG_PET_SELECT_INOSCULATE_PET),
        [BTN_PREVIEW] = () => Gate.Send(MSG_PET_SHOW_RREVIEW_PET),
        [BTN_CLOSE_PREVIEW] = () => Gate.Send(MSG_PET_CLOSE_RREVIEW_PET),
        [BTN_INOSCULATE] = Pets.SendAskPetInosulate,
        [BTN_INOSCULATE_RESULT] = Pets.PetInosulateMakeSure,

        [BTN_PET_PUTONG] = () => TurnHandbook(MSG_PET_PUTONG),
        [BTN_PET_SHENSHOU] = () => TurnHandbook(MSG_PET_SHENSHOU),
        [BTN_HAND_BOOD_SELECT_PET_ITEM] = () => PetView.petView?.handbook?.Choose(Node.Parent.Number()),
        [BTN_PET_FIND] = () => UIManager.Instance.openWindowUI(PetFindView.Window, null),
        [BTN_GET_PET_DESC] = OpenShop,
    };

    /// <summary>
    /// The name "tab3" gives Table 3. A name such as "tab" or "tabs" has no number after the prefix
    /// and falls back to the table of clicks.
    /// </summary>
    protected override Action? NodeClick => Node.Name is ['t', 'a', 'b', .. var number] && int.TryParse(number, out int tab)
        ? () => ShowTab((Table)tab) : base.NodeClick;

    /// <summary>
    /// Holding the feed button for half a second starts repeated feeding, and letting go ends it.
    /// Released after 0.3 seconds, the timer is cancelled before it fires, and only the single
    /// request from Clicks remains.
    /// </summary>
    public override void OnPress(bool down)
    {
        if (Node.Name != BTN_PET_FEED) return;
        // Comes before a new timer is set, so that quick presses cannot leave several of them
        // waiting.
        Cancel(KeepFeeding);
        if (down) After(_delayTime, KeepFeeding);
        else Pets.StopFeed();
        // The feeding also ends when the pointer leaves the button.
        Node.Events.Hover = (_, on) =>
        {
            if (!on) OnPress(false);
        };
    }

    void ShowTab(Table tab)
    {
        // A click on the tab that was clicked last is ignored, so the page is not switched to
        // again.
        if (UIManager._lastPetClickName == Node.Name) return;
        if (Pets.DictionaryPetData.Count == 0) Tell(PetManager.NoPet);
        else Gate.Send(MSG_PET_SWITCH_TAB, tab, "1");
    }

    /// <summary>
    /// A named method and not a lambda, so that OnPress can hand the same one to After and to
    /// Cancel.
    /// </summary>
    static void KeepFeeding()
    {
        Pets.IsFeed = true;
        Pets.AutoFeed();
    }

    /// <summary>
    /// A partner can't be called out, and a pet that is out is sent back at once. For any other pet
    /// this only starts the bar and sends no request itself. Nothing happens while a bar is being
    /// read or its window is open, so a second click cannot start the call over.
    /// </summary>
    static void CallOutOrBack()
    {
        var windows = UIManager.Instance;
        if (Pets.SelectPetData is not { } pet) return;
        if (Pets.IsPartner(pet)) Tell("pet_huoban_chuzhan");
        else if (pet.BOutFight) Pets.SendAskSetPetStatus(pet.InstanceId, (byte)petState.Idle);
        else if (Pets.CallBar is not { IsReading: true } && !windows.isWindowOpen(UiNameConst.ui_collect))
        {
            windows.openWindowUI(UiNameConst.ui_collect, null);
            // The window is fetched only after it has been opened. If it is not found, both steps
            // below are skipped.
            var window = windows.getUIFromMemory(UiNameConst.ui_collect);
            window?.LocalPosition = new(-20, -225, 0);
            window?.All<HealthBar>().FirstOrDefault()?.SetValueTime(SummonSeconds, 0);
        }
    }

    /// <summary>
    /// A partner can't be released, and a pet that wears equipment leads to the question whether to
    /// take it all off. Only a pet without either gets the question about releasing it.
    /// </summary>
    static void AskToRelease()
    {
        if (Pets.SelectPetData is not { } pet) return;
        if (Pets.IsPartner(pet))
        {
            Tell("pet_huoban_fangsheng");
            return;
        }
        // Stops a call that is still running before any question is shown.
        Pets.CallBar?.StopReadValue();
        if (PetManager.IsHadPetEquipMentOnPet(pet)) PetManager.AskToTakeOffAll(eDialogSureType.eTakeOffAllPetEquips);
        else UIManager.Instance.ShowDialog(eDialogSureType.eGiveUpPet, LanguageManager.GetText("eMake_sure_give_up_pet"), pet);
    }

    /// <summary>
    /// The pause ends by time and does not wait for an answer: of clicks at 0, 1.5 and 2.5 seconds,
    /// the first and the third are sent.
    /// </summary>
    void AskForRebirth()
    {
        if (awaitsRebirth) return;
        awaitsRebirth = true;
        After(RebirthPause, DelayTime);
        Pets.SendAskReborn();
    }

    void DelayTime() => awaitsRebirth = false;

    void PickPartner()
    {
        // Stored before the message goes out, because the message carries no position itself.
        Pets.selectpetindex = Node.Parent.Number();
        Gate.Send(MSG_PETFRIEND_SHOW);
    }

    /// <summary>Shows one of the handbook's lists. If that list is already on show, it keeps its scroll position and its choice.</summary>
    void TurnHandbook(int list)
    {
        if (!Node.Get<Toggle>().On) Gate.Send(list);
    }

    /// <summary>
    /// The flag is set before the window opens, so it is already in place when the window is built.
    /// </summary>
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

    /// <summary>
    /// Closes the pet window first, then permits the next window, and only then asks for the shop's
    /// data.
    /// </summary>
    static void OpenShop()
    {
        Gate.Send(MSG_CLOSE_PET_UI);
        UIManager.canOpenWindow = true;
        ShopManager.Instance.AskShopData(0, 1);
    }
}
