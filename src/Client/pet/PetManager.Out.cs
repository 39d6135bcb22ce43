namespace Qinglan;

enum petState : byte { Idle, Die, OutFigt }

// The player's pets, of which one at a time is out with him.
partial class PetManager
{
    public List<PetDataVo> DictionaryPetData { get; } = [];
    /// <summary>The one that is out.</summary>
    public PetDataVo? CurrentPet { get; private set; }
    /// <summary>0 if none is out, or none has fallen.</summary>
    public ulong OutPetId, DeadPetId;

    /// <summary>The most health and mana of the pet that is out.</summary>
    public int mypetHP, mypetMP;
    /// <summary>Its bars are to be drawn anew.</summary>
    public bool isAddHP, isAddMP;

    /// <summary>The next role has other pets.</summary>
    public void init()
    {
        (CurrentPet, OutPetId, DeadPetId) = (null, 0, 0);
        DictionaryPetData.Clear();
    }

    public PetDataVo? GetPetDataByID(ulong petInstancid) => DictionaryPetData.Find(pet => pet.pet_property.instance_id == petInstancid);
    public PetDataVo? GetPetDataByIndex(int index) => DictionaryPetData.ElementAtOrDefault(index);

    /// <summary>After a lost connection the server tells the same pets again.</summary>
    public void Add(PetDataVo pet)
    {
        (pet.PetName, pet.pet_property.move_speed) = (pet.SG_petItem.desName, pet.SG_petItem.move_speed);
        DictionaryPetData.RemoveAll(known => known.pet_property.instance_id == pet.pet_property.instance_id);
        DictionaryPetData.Add(pet);
    }

    /// <summary>Marks the pet that is out, and no other.</summary>
    public void SetOut(ulong petId)
    {
        (OutPetId, CurrentPet) = (petId, GetPetDataByID(petId));
        foreach (var pet in DictionaryPetData) pet.BOutFight = pet == CurrentPet;
    }

    /// <summary>Nothing is sent where there is no room beside the player.</summary>
    public void SendAskSetPetStatus(ulong u64PetID, byte u8Status)
    {
        var cell = new Global.MoveGrid();
        if (CharacterPlayer.sPlayerMe is { } me && AStarAlgorithm.GetInstance().GamePointRandCanPassServerPointNeibor(me.mirroPos, ref cell))
            new GSNotifySetPetStatus(u64PetID, u8Status, cell).Send();
    }

    /// <summary>Calls the pet that has fallen out again.</summary>
    public void PetReBorn()
    {
        if (GetPetDataByID(DeadPetId) is not null && !Global.InMapType(MapCate.Arena)
            && !CharacterAI.IsInState(CharacterPlayer.sPlayerMe, CharacterAI.CHARACTER_STATE.CS_DIE))
            SendAskSetPetStatus(DeadPetId, (byte)petState.OutFigt);
    }

    public void PetOutFightResult(ulong petId, byte uStatus, int posZ, int posX)
    {
        var me = CharacterPlayer.sPlayerMe;
        if ((petState)uStatus is petState.Idle or petState.Die)
        {
            bool fell = (petState)uStatus == petState.Die;
            if (fell) DeadPetId = petId;
            SetOut(0);
            ViewHelper.DisplayMessageLanguage(fell ? "ePet_Dead" : "ePet_Put_Back_Succeed");
            me?.DestroyPet();
        }
        else
        {
            DeadPetId = 0;
            if (GetPetDataByID(petId) is not { } pet) return;
            SetOut(petId);
            me?.CreatePet((uint)pet.Id, petId, PathGrid.Center(posX, posZ), 1);
            ViewHelper.DisplayRoutine(LanguageManager.GetText("ePet_Put_Out_Succeed"));
        }
        ShowOutPet();
    }

    public void SetLevel(ulong petId, int level)
    {
        if (GetPetDataByID(petId) is not { } pet) return;
        pet.PetLv = level;
        PlayerManager.Instance.getPlayerOtherPet(petId)?.pet_property.setLevel(level);
        ShowOutPet();
        ViewHelper.DisplayRoutine(LanguageManager.GetText("pet_level_up"));
    }

    public void SetVitals(CharacterPetNew pet, int hp, int mostHp, int mp, int mostMp)
    {
        (mypetHP, mypetMP, isAddHP, isAddMP) = (mostHp, mostMp, true, true);
        pet.pet_property.SetVitals(hp, mostHp, mp, mostMp);
    }

    public void ShowOutPet()
    {
        if (MainView.mainView.Exists) MainView.mainView.SetPetIconShow(CurrentPet);
        Gate.instance.sendNotification(CurrentPet is null ? MsgConstant.MSG_MAIN_HIDE_PET_INFO : MsgConstant.MSG_MAIN_UPDATE_PET_INFO);
    }
}
