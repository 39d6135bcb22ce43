using static Qinglan.MsgConstant;
using static Rules.GateRules;

namespace Qinglan;

/// <summary>The chapters and their gates: which are passed, which can be entered, and which the windows show.</summary>
sealed class RaidManager
{
    public const string MapWindow = "ui_copy", GateWindow = "ui_raid";
    const uint FIRST_MAP_ID = FirstGate;
    const int FirstNormalChapter = 1, FirstHardChapter = 101;

    readonly Dictionary<uint, MapVo> maps = [];
    readonly List<int> normalChapters = [], hardChapters = [];
    bool gatesListed;
    /// <summary>The chapter that was last shown in each mode.</summary>
    int lastNormalChapter = FirstNormalChapter, lastHardChapter = FirstHardChapter;

    public static RaidManager Instance => One<RaidManager>.Instance;

    public Dictionary<int, ChapterVo> ChapterHash { get; } = [];
    /// <summary>The records of the gates that the player has passed, by the ID of the gate.</summary>
    public Dictionary<uint, sPassMap> PassMapHash { get; } = [];

    public ChapterVo? CurrentChapter { get; set; }
    public MapVo? CurrentRaid { get; set; }
    /// <summary>The template for the button of a gate in the picture of its chapter.</summary>
    public Template? RaidTemplate { get; private set; }
    /// <summary>True if the first of the two alternating panels shows the current chapter.</summary>
    public bool ShowChapter1 { get; private set; } = true;
    public int MaxChapterSequence { get; private set; }
    public int MinChapterSequence => showHard ? FirstHardChapter : FirstNormalChapter;
    public bool IsHardOpen { get; private set; }
    /// <summary>True if the player chooses among the elite gates, false for the normal ones.</summary>
    public bool showHard { get; private set; }
    /// <summary>True if the list of chapters shows the elite mode, false for the normal one.</summary>
    public bool isHard { get; set; }
    public List<int> ChapterList => isHard ? hardChapters : normalChapters;

    /// <summary>The chapter that is unfolded in the list.</summary>
    public CopyItemDisplayer? selectCopyItem
    {
        get;
        set
        {
            if (field.Exists && !ReferenceEquals(field, value)) field.showMap(false);
            field = value;
            Gate.Send(MSG_COPY_SELECT_CHAPTER, value);
        }
    }

    ref int LastChapter => ref showHard ? ref lastHardChapter : ref lastNormalChapter;

    // ---- the tables

    /// <summary>Adds a chapter to the list of the normal or the hard chapters.</summary>
    public void initChapterList(int chapter)
    {
        if (ChapterHash.TryGetValue(chapter, out var vo)) (vo.chapterType == 1 ? normalChapters : hardChapters).Add(chapter);
    }

    /// <summary>Finds the record of a map, or creates it. Null for the ID 0.</summary>
    public MapVo? getRaidVo(uint mapId)
    {
        if (mapId == 0) return null;
        if (!maps.TryGetValue(mapId, out var map)) maps.Add(mapId, map = new());
        return map;
    }

    public void initRaidVo()
    {
        if (!gatesListed)
            foreach (var gate in maps.Values.OrderBy(gate => gate.mapID)) ChapterHash.GetValueOrDefault(gate.whichChapter)?.mapVos.Add(gate);
        gatesListed = true;
        CurrentRaid?.isTaskGate = false;
    }

    public static uint getRelateID(uint mapID, bool getHard) => getHard ? mapID + EliteOffset : mapID - EliteOffset;

    // ---- progress

    /// <summary>Marks the gates as the pass records say, and makes the next one current.</summary>
    public void setVoViaPassMap()
    {
        MaxChapterSequence = 1;
        foreach (var record in PassMapHash.Values.Where(record => record.easy != 0 || record.normal != 0))
        {
            bool elite = record.normal != 0;
            IsHardOpen |= elite;
            if (Find(record.mapID, elite) is { } gate) (gate.isPass, gate.canEnter, gate.starNum) = (true, true, elite ? record.normal : record.easy);
        }
        if (PassMapHash.Count > 0 && NormalTwinOfNextElite() is not null)
        {
            IsHardOpen = true;
            NextElite()?.canEnter = true;
        }
        NextNormal()?.canEnter = true;
        if (NextOfShownMode() is not { } next) return;
        CurrentRaid = next;
        CurrentChapter = ChapterHash.GetValueOrDefault(next.whichChapter);
        MaxChapterSequence = next.whichChapter + 1;
        (next.isHard ? ref lastHardChapter : ref lastNormalChapter) = next.whichChapter;
    }

    /// <summary>Finds the last chapter that the player may look at. It is the one after the chapter of his next gate.</summary>
    public int getMaxChapterNum() => MaxChapterSequence = 1 + (NextOfShownMode()?.whichChapter ?? 0);

    MapVo? Find(uint gate, bool elite) => maps.GetValueOrDefault(MapOf(gate, elite));

    uint HighestPassed(Func<sPassMap, byte> stars, uint least) =>
        PassMapHash.Values.Where(record => stars(record) != 0).Select(record => record.mapID).Append(least).Max();

    uint HighestElite => HighestPassed(record => record.normal, getRelateID(FIRST_MAP_ID, true) - 1);

    MapVo? NormalTwinOfNextElite() => Find(getRelateID(HighestElite + 1, false), false);

    /// <summary>An elite gate opens when its normal twin is passed.</summary>
    MapVo? NextElite() => NormalTwinOfNextElite() is { } twin ? Find(HighestElite + (twin.isPass ? 1u : 0), true) : null;

    MapVo? NextNormal()
    {
        if (PassMapHash.Count == 0) return Find(FIRST_MAP_ID, false);
        uint highest = HighestPassed(record => record.easy, FIRST_MAP_ID);
        return Find(highest + 1, false) ?? Find(highest, false);
    }

    MapVo? NextOfShownMode() => PassMapHash.Count > 0 && CurrentRaid is not null && showHard && NextElite() is { } elite ? elite : NextNormal();

    // ---- choosing

    /// <summary>Changes between the normal and the elite mode; false if the mode is already shown.</summary>
    public bool changeNormalHard(bool isHard)
    {
        if (isHard == showHard || !ChapterHash.TryGetValue(isHard ? lastHardChapter : lastNormalChapter, out var chapter)) return false;
        CurrentChapter = chapter;
        showHard = isHard;
        if (chapter.getMaxPassVo(isHard) is { } gate)
        {
            CurrentRaid = gate;
            getMaxChapterNum();
        }
        else MaxChapterSequence = LastChapter;
        return true;
    }

    /// <summary>Turns to the next or the previous chapter; false if there is none.</summary>
    public bool previewChapter(bool showNext)
    {
        if (CurrentChapter is null) return false;
        int sequence = CurrentChapter.chapterSequence + (showNext ? 1 : -1);
        if (sequence < MinChapterSequence || sequence > MaxChapterSequence || !ChapterHash.TryGetValue(sequence, out var chapter)) return false;
        CurrentChapter = chapter;
        CurrentRaid = chapter.getMaxPassVo(showHard) ?? CurrentRaid;
        LastChapter = sequence;
        ShowChapter1 = !ShowChapter1;
        return true;
    }

    /// <returns>The gate that was current before.</returns>
    public MapVo? changeCurentRaid(uint mapID)
    {
        var before = CurrentRaid;
        CurrentRaid = maps.GetValueOrDefault(mapID);
        return before;
    }

    // ---- the windows

    /// <summary>Opens the window that shows all chapters in a row.</summary>
    public void openCopyMap() => Open(MapWindow);

    /// <summary>Opens the window that shows one chapter at a time as a picture.</summary>
    public void OpenChapterPictures()
    {
        RaidTemplate = loadRaidSource("ui_raid_item");
        Open(GateWindow);
    }

    public static Template? loadRaidSource(string uiName) =>
        UIManager.Instance.getSourceVo(uiName)?.loadPath is { } path ? BundleMemManager.Instance.getTemplateByName(path) : null;

    public static void UpdateChapterAward(bool isHard) => Gate.Send(MSG_RAID_BTN_UPDATE_CHAPTER_AWARD, isHard);

    void Open(string window)
    {
        if (UIManager.Instance.isWindowOpen(window)) return;
        initRaidVo();
        showHard = CurrentRaid?.isHard ?? false;
        UIManager.Instance.openWindow(window, isCloseAll: true);
        ShowChapter1 = true;
        setVoViaPassMap();
        if (TaskManager.Instance is { IsTaskFollow: true, followTask: { taskState: eTaskState.eInProgress } task }
            && maps.GetValueOrDefault(task.mapId) is { canEnter: true } wanted)
        {
            CurrentRaid = wanted;
            wanted.isTaskGate = true;
        }
        // After the last elite gate has been passed, the current gate is a normal one again.
        showHard = CurrentRaid?.isHard ?? false;
        CurrentChapter = ChapterHash.GetValueOrDefault(CurrentRaid?.whichChapter ?? 0);
        Gate.Send(MSG_RAID_OPEN);
    }

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets his progress.</summary>
    public void resetAllMapVos()
    {
        MaxChapterSequence = 0;
        gatesListed = false;
        CurrentChapter = null;
        CurrentRaid = null;
        RaidTemplate = null;
        ShowChapter1 = true;
        lastNormalChapter = FirstNormalChapter;
        lastHardChapter = FirstHardChapter;
        showHard = false;
        IsHardOpen = false;
        foreach (var gate in maps.Values) (gate.isTaskGate, gate.isPass, gate.canEnter, gate.starNum) = (false, false, false, 0);
        foreach (var chapter in ChapterHash.Values) chapter.mapVos.Clear();
    }
}
