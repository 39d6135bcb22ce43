namespace Qinglan;

/// <summary>The floors of the dreamland, how far the player has come, and the page that its window shows.</summary>
sealed class PetDreamLandManager
{
    public const int STAGE_ITEM_NUM = 5, STAGE_MAX_NUM = PetRules.DreamlandFloors;

    public static PetDreamLandManager Instance => One<PetDreamLandManager>.Instance;

    public Dictionary<int, petDreamLandVo> PetDreamLandHash { get; } = [];
    /// <summary>The floors for the player's level, by their number.</summary>
    public Dictionary<int, petDreamLandVo> PetDreamLandLevelHash { get; } = [];
    public int _curPage;

    /// <summary>How many floors the player has cleared.</summary>
    public int Cleared { get; private set; }
    /// <summary>The floor that can be challenged. The last one can be repeated.</summary>
    public int CurFloor => Math.Min(Cleared + 1, STAGE_MAX_NUM);

    /// <summary>True if there is a page before this one.</summary>
    public bool IsFristPage => _curPage > 0;
    /// <summary>True if there is a page after this one.</summary>
    public bool IsLastPage => _curPage + 1 < PetDreamLandLevelHash.Count / STAGE_ITEM_NUM;

    public petDreamLandVo? GetPetDreamLandDataByKey(int id) => PetDreamLandHash.GetValueOrDefault(id);

    public static int NumberOf(petDreamLandVo stage) => stage.id % 1000;
    public static void SendAskPetDreamLandInfo() => LuaAction.sendAction(LuaAction.ACTION_ASK_PET_DREAM_LAND_INFO, 0, 0);

    public static void SendAskChallenge()
    {
        if (MessageManager.HasRoomFor(MapIds.PetDreamland)) LuaAction.sendAction(LuaAction.ACTION_PET_DREAM_LAND_CHALLENGE, 0, 0);
    }

    /// <summary>Stores how many floors are cleared, and turns to the page of the next one.</summary>
    public void Climb(int cleared)
    {
        Cleared = cleared;
        _curPage = (CurFloor - 1) / STAGE_ITEM_NUM;
    }

    public void OpenWindow()
    {
        SetPetDreamLandListByLevel();
        UIManager.Instance.openWindowUI(PetDreamlandView.Window, null);
        SendAskPetDreamLandInfo();
    }

    public void SetPetDreamLandListByLevel()
    {
        int level = CharacterPlayer.character_property.getLevel();
        PetDreamLandLevelHash.Clear();
        foreach (var stage in PetDreamLandHash.Values.Where(stage => stage.downLimitLevel <= level && level <= stage.uplimitLevel))
            PetDreamLandLevelHash.TryAdd(NumberOf(stage), stage);
    }

    public List<petDreamLandVo> GetPetDreadLandList(int page) =>
        [.. Enumerable.Range(page * STAGE_ITEM_NUM + 1, STAGE_ITEM_NUM).Select(PetDreamLandLevelHash.GetValueOrDefault).OfType<petDreamLandVo>()];
}
