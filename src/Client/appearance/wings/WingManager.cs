using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The player's wing: its level and luck, the models that he has unlocked, and the one that he shows.</summary>
sealed class WingManager
{
    /// <summary>The ID of a wing is its level times this number; that of a model is the career times this number, plus the model's place in the
    /// ladder.</summary>
    const uint Thousand = 1000;
    const int ByWornModel = 1, ByItems = 2;

    public static WingManager Instance => One<WingManager>.Instance;

    public Dictionary<uint, WingVO> WingHash { get; } = [];
    public Dictionary<uint, WingModelVo> WingHashModel { get; } = [];
    /// <summary>All wings in the world. A setting can hide them.</summary>
    public readonly List<Node> wingList = [];

    /// <summary>The model that the player wears; 0 for none.</summary>
    public uint CurrentWingModelId { get; private set; }
    /// <summary>The place in the ladder of the model that the window shows.</summary>
    public int previewLadder = 1;

    uint _currentLuckNum, wingAcitveFlag;
    /// <summary>Whether the window waits for the server's report, and whether it was opened to show the model that an item unlocks.</summary>
    bool _openWingAsk, isOpenByItm;

    /// <summary>The player's wing at its level; null until he has one.</summary>
    public WingVO? CurrentWing { get; private set; }
    public WingVO? NextWing => CurrentWing is null ? null : WingHash.GetValueOrDefault(CurrentWing.id + Thousand);
    public uint CurrentLevel => (CurrentWing?.id ?? 0) / Thousand;
    public int CurrentModelIndex => (int)(CurrentWingModelId % Thousand);
    public WingModelVo? PreViewWingModel => ModelAt(previewLadder);

    static CharacterProperty Me => CharacterPlayer.character_property;

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets his wing.</summary>
    public void init()
    {
        previewLadder = 1;
        _currentLuckNum = 0;
        wingAcitveFlag = 0;
        CurrentWing = null;
        _openWingAsk = false;
    }

    public WingModelVo? ModelAt(int place) => WingHashModel.GetValueOrDefault((uint)Me.career * Thousand + (uint)place);
    /// <summary>False until the server has told which models are unlocked. The first model comes with the wing, so there is always one.</summary>
    public bool KnowsUnlocked => wingAcitveFlag != 0;
    public bool ModelUnLock(uint modeId) => modeId % Thousand >= 1 && (wingAcitveFlag >> (int)(modeId % Thousand - 1) & 1) != 0;
    public string getLadder() => LanguageManager.GetText($"wing_ladder_{CurrentLevel}");
    /// <summary>True if the item unlocks a model that the player already has.</summary>
    public bool IsUnlockedBy(int item) =>
        WingHashModel.Values.Any(model => model.openType == ByItems && model.openCondition.Id == item && ModelUnLock(model.id));

    public void setCurrentWing(uint wingID) => CurrentWing = WingHash.GetValueOrDefault(wingID);

    public void SetWingShowOrHide(bool isShow)
    {
        foreach (var wing in wingList) Global.SetActiveSafe(wing, isShow);
    }

    // ---- requests

    /// <summary>Opens the window of wings. If an item led here, it shows the model that the item unlocks.</summary>
    public void OpenWingWindow()
    {
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Wing, true) || !FastOpenManager.Open(UiNameConst.ui_wing, true)) return;
        Gate.Send(MSG_OPEN_WING, Table.Table2);
        askWingMsg();
        string? named = TipsManager.Instance.Iteminfo?.Item.param8.Split(',').ElementAtOrDefault((int)Me.career - 1);
        if (uint.TryParse(named, out uint model) && WingHashModel.ContainsKey(model))
        {
            previewLadder = (int)(model % Thousand);
            isOpenByItm = true;
        }
    }

    public void askWingMsg()
    {
        (_openWingAsk, isOpenByItm) = (true, false);
        new GCAskWingInfo().Send();
    }

    /// <summary>True if the player has the material for an evolution. If not, he is offered it.</summary>
    public bool canEvolute() => CurrentWing is { } wing && FeebManager.Instance.CheckIsHave(wing.evoCostItem, (int)wing.evoNum);

    public void beginEvolute(bool isAuto)
    {
        if (canEvolute()) new GCAskWingEvolution().Send();
        else if (isAuto) Gate.Send(MSG_WING_STOP_AUTO);
    }

    /// <summary>Checks the level that the next evolution requires, and tells the player if his own is too low.</summary>
    /// <returns>False if the player's level is too low, so that every attempt would be refused.</returns>
    public bool checkLimit()
    {
        if (NextWing is null || Me.getLevel() >= CurrentWing!.limitLevel) return true;
        Gate.Send(MSG_WING_UPDATE_LIMITELEVEL, CurrentWing.limitLevel);
        ViewHelper.DisplayMessageLanguage("-99999548", CurrentWing.limitLevel);
        return false;
    }

    /// <summary>Takes off, puts on or unlocks the model that the window shows.</summary>
    public void sendUnLockWing()
    {
        if (PreViewWingModel is not { } model) return;
        if (model.id == CurrentWingModelId) new GCSelectWingMode(0).Send();
        else if (ModelUnLock(model.id)) new GCSelectWingMode(model.id).Send();
        else if (MayUnlock(model)) new GCActiveWingMode(model.id).Send();
        else ViewHelper.DisplayMessage("解锁条件未达成");
    }

    bool MayUnlock(WingModelVo model) => model.openType switch
    {
        ByItems => ItemManager.GetInstance().GetItemNumById((uint)model.openCondition.Id) >= model.openCondition.Value,
        ByWornModel => CurrentModelIndex >= model.openCondition.Id,
        _ => true,
    };

    // ---- answers

    public void updateModelData(uint model)
    {
        if (model == CurrentWingModelId) return;
        CurrentWingModelId = model;
        Gate.Send(MSG_WING_UPDATE_SELECT, model);
    }

    public void updateModelDataFlag(uint flg)
    {
        if (flg == wingAcitveFlag) return;
        wingAcitveFlag = flg;
        Gate.Send(MSG_WING_UPDATE_SELECT, PreViewWingModel?.id ?? 0);
    }

    public void initWing(uint wingID, uint luckNum)
    {
        var (before, luckBefore) = (CurrentWing, _currentLuckNum);
        setCurrentWing(wingID);
        _currentLuckNum = luckNum;
        if (CurrentWing is not { } wing) return;
        if (before is null)
        {
            CharacterPlayer.sPlayerMe?.character_avatar?.installWing(0, false);
            ViewHelper.DisplayMessage(wing.wingName + "已解锁");
            return;
        }
        if (_openWingAsk) FillWindow();
        else TellAttempt(wing, wing != before, luckNum > luckBefore ? luckNum - luckBefore : 0);
        calSuccessRate(wing);
        if (NextWing is not null) Gate.Send(MSG_WING_UPDATE_LIMITELEVEL, wing.limitLevel);
    }

    void FillWindow()
    {
        if (!isOpenByItm) previewLadder = Math.Max(1, CurrentModelIndex);
        _openWingAsk = isOpenByItm = false;
        Gate.Send(MSG_WING_UPDATE_MODEL_LADDER);
        Gate.Send(MSG_WING_INIT, true);
    }

    static void TellAttempt(WingVO wing, bool evolved, uint luckGained)
    {
        if (evolved)
        {
            Gate.Send(MSG_WING_STOP_AUTO, true);
            ShowEffect(LanguageManager.GetText("wing_evo_success"));
            Gate.Send(MSG_WING_SHOW_SUCCESS);
            AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Strength_Success);
        }
        else if (luckGained > 0) ShowEffect(LanguageManager.GetText("wing_evo_per_time") + luckGained);
        Gate.Send(MSG_WING_INIT, evolved);

        void ShowEffect(string text) => Gate.Send(MSG_WING_SHOW_EFFECT, new List<string> { "1", text, wing.playEffect });
    }

    void calSuccessRate(WingVO wing)
    {
        double chance = WingRules.Chance(_currentLuckNum, wing.lowLimit, wing.highLimit, wing.sucRateAdd);
        string text = ViewHelper.FormatLanguage(chance > 0 ? "wing_success_higher" : "wing_success_lower", Math.Round(chance * 100));
        Gate.Send(MSG_WING_UPDATE_LUCK, new List<object> { _currentLuckNum, wing.highLimit, text });
    }
}
