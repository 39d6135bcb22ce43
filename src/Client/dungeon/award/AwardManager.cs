namespace Qinglan;

/// <summary>Keeps the data of the player's run through an instance, and of the cards that he turns after it.</summary>
sealed class AwardManager
{
    const int LevelsPerCareer = 10000;

    /// <summary>The index of the card that the player has clicked, until the server answers.</summary>
    int? pendingCard;
    /// <summary>The player's gold when <see cref="AwardVo.GetMoney"/> was last worked out.</summary>
    int lastGold;

    public static AwardManager Instance => One<AwardManager>.Instance;

    public AwardVo Vo { get; set; } = new();

    static CharacterProperty Me => CharacterPlayer.character_property;
    static int Gold => CharacterPlayer.character_asset?.gold ?? 0;

    /// <summary>Notes the player's level, experience and gold when a run begins.</summary>
    public void EnterPoint()
    {
        Vo.IsUseRevive = false;
        (Vo.EnterMoney, Vo.EnterTime, Vo.EnterExp, Vo.EnterLevl) = (Gold, Time.Now, (long)Me.getExperience(), Me.getLevel());
    }

    /// <summary>Works out what the run has brought, and its grade.</summary>
    public void InitialAwardInfo()
    {
        var levels = ConfigDataManager.GetInstance().getRoleConfig();
        long ofLevelsPassed = Enumerable.Range(Vo.EnterLevl, Math.Max(Me.getLevel() - Vo.EnterLevl, 0))
            .Sum(level => (long)levels.getRoleData(level + (int)Me.getCareer() * LevelsPerCareer).upgrade_exp);
        Vo.GetTime = (int)(Time.Now - Vo.EnterTime);
        (Vo.GetMoney, lastGold) = (Gold - Vo.EnterMoney, Gold);
        Vo.GetExp = (long)Me.getExperience() + ofLevelsPassed - Vo.EnterExp;
        Vo.AssessLvl = (AwardView.AssessLevel)GateRules.Stars(Vo.IsUseRevive, Vo.GetTime);
    }

    /// <summary>Adds the gold that has come since the award was worked out. What the player pays meanwhile, for example for potions that are bought
    /// automatically, does not lessen his award.</summary>
    public void CountGold()
    {
        Vo.GetMoney += Math.Max(Gold - lastGold, 0);
        lastGold = Gold;
    }

    /// <summary>Reports the completed run to the server and to the quests.</summary>
    public void SendGoHome()
    {
        new GCReportPassGate((uint)Me.getServerMapID(), (uint)Me.getServerSceneID(), (uint)Me.getHP(), (uint)Me.getMP(),
            (uint)Vo.GetExp, (uint)Vo.GetMoney, takeAll: true, (uint)Vo.GetTime).Send();
        TaskManager.Instance.checkTaskComplete(eTaskFinish.finishGate, SceneManager.Instance.nextMapID);
    }

    /// <summary>Takes over the grade that the server has given. In team dungeons the client's own grade stays.</summary>
    public void resetStar(byte stars, uint time)
    {
        if (!Global.InMapType(MapCate.Dungeon)) (Vo.AssessLvl, Vo.GetTime) = ((AwardView.AssessLevel)stars, (int)time);
    }

    /// <summary>Clears the awards when the player may be leaving the instance. The data of the run's beginning are kept, as he can still decline to
    /// leave, or revive inside.</summary>
    public void ClearOtherInfo()
    {
        Vo.CurAwardItemList.Clear();
        Vo.IsUseRevive = false;
    }

    /// <summary>Opens the award window for a run that the server has timed.</summary>
    public void ShowResult(int seconds, bool revived, IEnumerable<ItemStruct> items)
    {
        // The additional half second keeps the whole seconds the same until the window reads them.
        (Vo.EnterTime, Vo.IsUseRevive, Vo.MapName) = (Time.Now - seconds - 0.5, revived, SceneManager.Instance.GetCurMapData()?.name ?? "");
        Vo.CurAwardItemList.Clear();
        Vo.CurAwardItemList.AddRange(items);
        UIManager.Instance.openWindow(AwardView.Window, isCloseAll: true);
    }

    // ---- the cards

    public CardView? cardView
    {
        get;
        set
        {
            field = value;
            TurnCount = 0;
        }
    }

    /// <summary>How many cards the player has turned, as the server has last told it.</summary>
    public int TurnCount { get; set; }

    public void requestCard(int index)
    {
        if (cardView is null || CardView.isTurnMax(TurnCount) || pendingCard is not null) return;
        pendingCard = index;
        new CopyMapOpenCardReq((byte)(TurnCount + 1)).Send();
        AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Use_Item_Success);
    }

    public void turnCardResult(uint itemId, short itemCount, byte turnCount)
    {
        if (pendingCard is not { } index) return;
        clearTurnIndex();
        cardView?.startCard(itemId, itemCount, index);
        cardView?.setTurnCount(turnCount);
    }

    public void clearTurnIndex() => pendingCard = null;
}

sealed class AwardVo
{
    public string MapName = "";
    /// <summary>True if the player has paid for a revival, which lowers the grade.</summary>
    public bool IsUseRevive;

    /// <summary>The time, and the player's gold, level and experience, when the run began.</summary>
    public double EnterTime;
    public int EnterMoney, EnterLevl;
    public long EnterExp;

    /// <summary>How many seconds the run has taken, and the gold and experience that it has brought.</summary>
    public int GetTime, GetMoney;
    public long GetExp;
    public List<ItemStruct> CurAwardItemList { get; } = [];
    public AwardView.AssessLevel AssessLvl;
}
