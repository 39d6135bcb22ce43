using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The player's pets, what the windows have selected of them, and all that he can ask for them.</summary>
sealed partial class PetManager
{
    public const string NoPet = "pet_not_have_to_use";
    const int MutantOffset = 10000;

    public static PetManager Instance => One<PetManager>.Instance;

    public List<PetDataVo> DictionaryPetData { get; } = [];
    /// <summary>The pet that the pet window shows, and that most requests are about.</summary>
    public PetDataVo? SelectPetData;
    public int SelectPetNum => SelectPetData is { } pet ? Math.Max(DictionaryPetData.IndexOf(pet), 0) : 0;

    /// <summary>The position of the kind that is chosen in the handbook, and the kind that the find window shows.</summary>
    public int curIndexPet, curPetID;
    public List<PetDataItem> PtPets => field ??= KindsOf(ePetType.ePet_common);
    public List<PetDataItem> SsPets => field ??= KindsOf(ePetType.ePet_boss);

    /// <summary>Forgets the player's pets, as the next role has others.</summary>
    public void init()
    {
        CallBar?.StopReadValue();
        CallBar = null;
        CurrentPet = null;
        OutPetId = 0;
        DeadPetId = 0;
        SelectPetData = null;
        SelectMainPet = null;
        SelectAssistantPet = null;
        fusedPet = null;
        currentSelectPetEquipPDV = null;
        severPetlists = new ulong[PetRules.PartnerSlots];
        DictionaryPetData.Clear();
        PetEquipmentInfoList.Clear();
        NamesOfOthers.Clear();
        ForgetForScripts();
    }

    public PetDataVo? GetPetDataByID(ulong petInstancid) => DictionaryPetData.Find(pet => pet.InstanceId == petInstancid);
    public PetDataVo? GetPetDataByIndex(int index) => DictionaryPetData.ElementAtOrDefault(index);

    /// <summary>Adds a pet, or replaces it if it is already known.</summary>
    public void Add(PetDataVo pet)
    {
        DictionaryPetData.RemoveAll(known => known.InstanceId == pet.InstanceId);
        DictionaryPetData.Add(pet);
        EDispatcher.GetInstance().OnPetPointNotify();
    }

    /// <summary>Sorts the pets as windows show them: the one that is out first.</summary>
    public List<PetDataVo> ChangePetList()
    {
        List<PetDataVo> sorted = [.. DictionaryPetData.OrderBy(pet => (pet != CurrentPet, pet.Sort, pet.PetLv))];
        DictionaryPetData.Clear();
        DictionaryPetData.AddRange(sorted);
        return DictionaryPetData;
    }

    /// <summary>The kind that the find window shows, in its common or its mutated form.</summary>
    public int GetAllPetID(Table tab) => tab switch
    {
        Table.Table1 => curPetID,
        Table.Table2 => curPetID + MutantOffset,
        _ => 0,
    };

    public static string GetPetFlagByType(ePetType type) => type switch
    {
        ePetType.ePet_escape or ePetType.ePet_aberrance or ePetType.ePet_boss_aberrance => "IMG_chongwuchengzhangjieduan_bianyi",
        ePetType.ePet_common => "pet_baobao",
        ePetType.ePet_boss => "IMG_chongwuchengzhangjieduan_shenshou",
        _ => "pet_yesheng",
    };

    public static PetDataItem KindOf(int id) => ConfigDataManager.GetInstance().GetPetDataConfig().getPetData(id);

    // ---- the pet window

    public void OpenPetWindowAsy() => UIManager.Instance.openWindowAsy<PetView>(PetView.Window, isCloseAll: true);

    /// <summary>Opens the pet window at one of its pages, for items that lead there and for the way back from the market.</summary>
    public void OpenAimWindow(Table table, Table childTabel)
    {
        if (DictionaryPetData.Count == 0) Tell(NoPet);
        else UIManager.Instance.openWindowAsy<PetView>(PetView.Window, isCloseAll: true, complete: _ =>
        {
            Gate.Send(MSG_PET_SWITCH_TAB, table);
            Gate.Send(MSG_PET_SWITCH_AIM_CHILD_TAB, childTabel);
        });
    }

    public void OpenWindow(Table table, Table childTabel)
    {
        ChangePetList();
        if (!UIManager.Instance.isWindowOpen(PetView.Window)) UIManager.Instance.openWindow(PetView.Window);
        if (DictionaryPetData.Count > 0) Gate.Send(MSG_PET_DISPLAY_PET_LIST, false);
        Gate.Send(MSG_PET_SWITCH_TAB, table);
        if (childTabel != Table.None) Gate.Send(MSG_PET_SWITCH_CHILD_TAB, childTabel);
    }

    /// <summary>Selects a pet again after something about it has changed, so that it is drawn anew.</summary>
    void ShowChanged(PetDataVo? pet = null) => Gate.Send(MSG_PET_SHOW_SELECT_PET, pet is null ? SelectPetNum : DictionaryPetData.IndexOf(pet), "1");

    void Remove(ulong petId)
    {
        DictionaryPetData.RemoveAll(pet => pet.InstanceId == petId);
        ChangePetList();
        EDispatcher.GetInstance().OnPetPointNotify();
    }

    static void Tell(string key) => ViewHelper.DisplayMessageLanguage(key);
    static long Owned(long itemId) => ItemManager.GetInstance().GetItemNumById((uint)itemId);
    static IEnumerable<ItemStruct> StacksOf(uint itemId) => ItemManager.GetInstance().items.Values.Where(item => item.tempId == itemId);

    static List<PetDataItem> KindsOf(ePetType type) =>
        ConfigDataManager.GetInstance().GetPetDataConfig().GetPetDataList().FindAll(kind => kind.type == type);
}
