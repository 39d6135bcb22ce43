using static Qinglan.MsgConstant;

namespace Qinglan;

enum petState : byte { Idle, Die, OutFigt }

// The pet that is out with the player. There can only be one at a time.
partial class PetManager
{
    /// <summary>The pet that is out; null if there is none.</summary>
    public PetDataVo? CurrentPet { get; private set; }
    /// <summary>The pet that is out, and the pet that has fallen; 0 for none.</summary>
    public ulong OutPetId, DeadPetId;

    /// <summary>The progress bar for calling a pet, or the last one that was shown.</summary>
    public HealthBar? CallBar;

    /// <summary>The highest health and mana of the pet that is out.</summary>
    public int mypetHP, mypetMP;
    /// <summary>For scripts: true from a change of the pet's health or mana until its bars are drawn. The game itself does not read this.</summary>
    public bool isAddHP, isAddMP;
    /// <summary>The health and mana that the pet's bars show while it has no figure on the map.</summary>
    public int mypetCurHP, mypetCurMp;

    /// <summary>True while no pet can come out: the player has fallen, fights a duel, watches a cut-scene or changes maps.</summary>
    public static bool NoneCanCome => CharacterPlayer.sPlayerMe is not { Exists: true, Active: true } me
        || me.GetState() == Appear.BATTLE_STATE.BS_DIE || Global.InMapType(MapCate.Arena);

    /// <summary>The server's values of the pet that is out: health, mana, then the properties from the most health to dodge.</summary>
    public List<int> petInfoByShenShouZhiXinBuff = [];
    public ulong petInstanceIDByShenShouZhiXinBuff;

    /// <summary>Marks the pet that is out, and no other.</summary>
    public void SetOut(ulong petId)
    {
        OutPetId = petId;
        CurrentPet = GetPetDataByID(petId);
        foreach (var pet in DictionaryPetData) pet.BOutFight = pet == CurrentPet;
        if (CurrentPet is null) return;
        int health = accountPetHpMax(CurrentPet);
        CurrentPet.pet_property.setHPMax(health);
        CurrentPet.pet_property.setHP(health);
    }

    /// <summary>Asks to call a pet or to send it back. Nothing is sent if there is no free cell beside the player.</summary>
    public void SendAskSetPetStatus(ulong u64PetID, byte u8Status)
    {
        var cell = new Global.MoveGrid();
        if (CharacterPlayer.sPlayerMe is { } me && AStarAlgorithm.GetInstance().GamePointRandCanPassServerPointNeibor(me.mirroPos, ref cell))
            new GSNotifySetPetStatus(u64PetID, u8Status, cell).Send();
    }

    /// <summary>Calls the pet that has fallen, so that it comes out again.</summary>
    public void PetReBorn()
    {
        if (GetPetDataByID(DeadPetId) is { } fallen && !IsPartner(fallen) && !NoneCanCome)
            SendAskSetPetStatus(DeadPetId, (byte)petState.OutFigt);
    }

    public void PetOutFightResult(ulong petId, byte uStatus, int posZ, int posX)
    {
        if ((petState)uStatus is petState.Idle or petState.Die) TakeBack(petId, fell: (petState)uStatus == petState.Die);
        else BringOut(petId, PathGrid.Center(posX, posZ));
        Gate.Send(MSG_PET_DISPLAY_PET_LIST, true);
        Gate.Send(MSG_PET_CHANGE_OUT_FIGHT_BTN_STATE);
        ShowOutPet();
        RefreshCloneWindow();
    }

    public void SetVitals(CharacterPetNew pet, int hp, int mostHp, int mp, int mostMp)
    {
        mypetCurHP = hp;
        mypetCurMp = mp;
        mypetHP = mostHp;
        mypetMP = mostMp;
        isAddHP = true;
        isAddMP = true;
        pet.pet_property.SetVitals(hp, mostHp, mp, mostMp);
    }

    public void SetFightValues(ulong petId, List<int> values)
    {
        petInstanceIDByShenShouZhiXinBuff = petId;
        petInfoByShenShouZhiXinBuff = values;
        if (CharacterPlayer.sPlayerMe?.m_kPet is { Exists: true } pet && pet.Is(petId) && values is [var hp, var mp, var mostHp, var mostMp, ..])
        {
            SetVitals(pet, hp, mostHp, mp, mostMp);
            if (MainView.mainView.Exists) MainView.mainView.UpdatePetHP();
        }
        Gate.Send(MSG_PET_CHANGE_OUT_FIGHT_BTN_STATE);
    }

    public void ShowOutPet()
    {
        if (MainView.mainView.Exists) MainView.mainView.SetPetIconShow(CurrentPet);
        Gate.Send(CurrentPet is null ? MSG_MAIN_HIDE_PET_INFO : MSG_MAIN_UPDATE_PET_INFO);
    }

    void TakeBack(ulong petId, bool fell)
    {
        SetOut(0);
        Tell(fell ? "ePet_Dead" : "ePet_Put_Back_Succeed");
        CharacterPlayer.sPlayerMe?.DestroyPet();
        if (!fell) return;
        DeadPetId = petId;
        MainLogic.sMainLogic?.OutPetReBorn();
    }

    void BringOut(ulong petId, Vector3 place)
    {
        DeadPetId = 0;
        if (GetPetDataByID(petId) is not { } pet) return;
        SetOut(petId);
        CharacterPlayer.sPlayerMe?.CreatePet((uint)pet.Id, petId, place, 1);
        ViewHelper.DisplayRoutine(LanguageManager.GetText("ePet_Put_Out_Succeed"));
        ChangePetList();
    }

    static void RefreshCloneWindow()
    {
        if (UIManager.Instance.isWindowOpen("ui_role_fenshen")) Gate.Send(MSG_REFRESH_FENSHEN_EMPORT_INFO);
    }
}
