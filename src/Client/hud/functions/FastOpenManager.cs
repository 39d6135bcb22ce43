namespace Qinglan;

/// <summary>Knows which features are open, and which of them are to be announced.</summary>
sealed partial class FastOpenManager
{
    public static FastOpenManager Instance => One<FastOpenManager>.Instance;

    public Dictionary<int, FastOpenVo> FastOpenHash { get; } = [];
    /// <summary>All features in the order of the table: by rising level.</summary>
    public List<FastOpenVo> FastOpenList { get; } = [];
    /// <summary>Features that were open already, and are not announced again.</summary>
    public HashSet<FastOpenVo> PrevLevelFunctionSet { get; } = [];
    /// <summary>The features that are still to be announced, the oldest first.</summary>
    public List<FastOpenVo> FunctionEffectList { get; } = [];
    /// <summary>The features that are shown to the player before they open.</summary>
    public List<FastOpenVo> SoonOpenList { get; } = [];
    /// <summary>How far the player has come with each kind of condition that opens features.</summary>
    public Dictionary<OpenType, int> DirOpenTypeValue { get; } = [];

    /// <summary>True from the login until the buttons have been shown once.</summary>
    public bool IsLogin = true;
    /// <summary>Whether these events are running: the first seven days, the feast of a new server, a festival.</summary>
    public bool IsLogin_SevenDayAward, IsLogin_KaiFuYouLi, IsLogin_JieRiHuoDong;

    public bool this[int key] => FastOpenHash.TryGetValue(key, out var row)
        && DirOpenTypeValue.TryGetValue(row.Type, out int reached) && reached >= row.Value;

    /// <param name="showMessage">Whether a message names the level that opens the feature, if it is not open yet.</param>
    public bool CheckFunctionIsOpen(int key, bool showMessage)
    {
        if (!FastOpenHash.TryGetValue(key, out var row)) return false;
        if (IsReached(row)) return true;
        if (showMessage)
        {
            ViewHelper.DisplayMessage(ViewHelper.FormatLanguage("msg_function_need_level_open", row.Value));
            AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Strength_Failed);
        }
        return false;
    }

    /// <summary>Whether an item may lead to this feature. A feature that the table lacks counts as open.</summary>
    public bool CheckFunctionIsCanOpenByLevel(int key, bool showMessage)
    {
        if (key == FunctionName.openPetEquipWnd && PetManager.Instance.DictionaryPetData.Count == 0)
        {
            ViewHelper.DisplayMessageLanguage("pet_not_have_to_use");
            return false;
        }
        return !FastOpenHash.ContainsKey(key) || CheckFunctionIsOpen(key, showMessage);
    }

    /// <summary>Whether the player has the level that opens a feature, or his clone the rebirths.</summary>
    public static bool IsReached(FastOpenVo row)
    {
        var me = CharacterPlayer.character_property;
        return row.OpenValue_ZhuanSheng == 0 ? me.getLevel() >= row.Value : me.GetFenShenZhuanShengLv() >= row.OpenValue_ZhuanSheng;
    }

    /// <summary>Notes that a feature is open, and announces it if it has just opened.</summary>
    public void AddFunctionEffect(FastOpenVo vo)
    {
        if (IsLogin || (vo.Id == FunctionName.SevenAward && IsLogin_SevenDayAward) || (vo.Id == FunctionName.KaiFuYouLi && IsLogin_KaiFuYouLi))
        {
            PrevLevelFunctionSet.Add(vo);
            return;
        }
        if (!vo.IsNotice || vo.IsPreview != 1 || PrevLevelFunctionSet.Contains(vo) || !CheckFunctionIsOpen(vo.Id, true)) return;
        FunctionEffectList.Add(vo);
        PrevLevelFunctionSet.Add(vo);
    }

    public void GetFunction()
    {
        SoonOpenList.Clear();
        SoonOpenList.AddRange(FastOpenList.Where(static row => row.IsPreview == 1));
    }

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection. The rules by which features open
    /// stay.</summary>
    public void Clear()
    {
        ForgetProgress();
        IsLogin_SevenDayAward = IsLogin_KaiFuYouLi = IsLogin_JieRiHuoDong = false;
    }

    /// <summary>For scripts: forgets which features are open, and also the rules by which they open.</summary>
    public void clearFastOpen()
    {
        ForgetProgress();
        FastOpenList.Clear();
        FastOpenHash.Clear();
        IsFastAddFriend = false;
    }

    void ForgetProgress()
    {
        FunctionEffectList.Clear();
        PrevLevelFunctionSet.Clear();
        DirOpenTypeValue.Clear();
        IsLogin = true;
    }
}
