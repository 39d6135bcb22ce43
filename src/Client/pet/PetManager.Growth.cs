using static Qinglan.MsgConstant;

namespace Qinglan;

// Points, experience, rebirth, strengthening and evolution.
partial class PetManager
{
    public const uint PETITEM_1 = 1000029, PETITEM_2 = 1000030, PETITEM_3 = 1000031;
    /// <summary>Why the server has sent a new record of a pet; any other number means a mutation.</summary>
    public const int Reborn = 2, Evolved = 3;

    /// <summary>The experience item whose use the player was last asked to confirm.</summary>
    public uint SelectAddExpItemId;
    public ItemInfo? SelectForage => BagManager.Instance.GetItemListByType(eItemType.ePetForage).FirstOrDefault();
    /// <summary>True while the button for feeding is held.</summary>
    public bool IsFeed;
    public bool BRebornUseBook;
    public int PetEvolutionFlag;
    public Dictionary<int, PetDataItem> petIntensifyDictionary { get; } = [];

    public PetDataItem? GetPetIntensifyData(int key, bool add) => petIntensifyDictionary.Row(key, add);

    // ---- points

    /// <summary>The pets that have points to spend.</summary>
    public List<PetDataVo> PointNotify => DictionaryPetData.FindAll(pet => pet.PointN != 0);
    public bool IsPointNotify() => PointNotify.Count > 0;

    /// <param name="addPoints">The points that each kind is to have in all.</param>
    public void SendAddEnhancePoint(int[] addPoints)
    {
        if (SelectPetData is { } pet) new GSRequestPetAddPoint(pet.InstanceId, [.. addPoints.Zip(pet.pet_Point, (all, had) => all - had)]).Send();
    }

    public void SetPoints(ulong petId, int[] points, int left, bool added)
    {
        if (GetPetDataByID(petId) is not { } pet) return;
        (pet.pet_Point, pet.PointN) = (points, left);
        ShowChanged();
        Tell(added ? "pet_add_point_success" : "pet_reset_point_success");
    }

    // ---- experience

    public void SendAskPetAddExp(ulong petId, uint itemId) => new GSAskAddPetExp(petId, itemId).Send();

    public void SetLevel(ulong petId, int level, int[] points, int left)
    {
        if (GetPetDataByID(petId) is not { } pet) return;
        (pet.PetLv, pet.pet_Point, pet.PointN) = (level, points, left);
        PlayerManager.Instance.getPlayerOtherPet(petId)?.pet_property.setLevel(level);
        ShowOutPet();
        RefreshCloneWindow();
        ViewHelper.DisplayRoutine(LanguageManager.GetText("pet_level_up"));
        ShowChanged();
        Gate.Send(MSG_PET_EQUIP_PET_LIST_REFRESH);
    }

    public void NoteFed(ulong petId, int level, int experience, int points)
    {
        if (GetPetDataByID(petId) is not { } pet) return;
        (pet.plevel, pet.pexp, pet.PointN) = (level, experience, points);
        ShowChanged();
        Tell("pet_feed_success");
    }

    /// <summary>Feeds forage from the bag once a second, for as long as the button is held.</summary>
    public void AutoFeed()
    {
        if (SelectForage is null) Tell("pet_select_Forage");
        else if (SelectPetData is { } pet) MainLogic.sMainLogic?.Run(IsAutoFeed(pet.InstanceId));
    }

    public void StopFeed() => IsFeed = false;

    /// <summary>Feeds this pet until the button is released, even if another one is selected meanwhile.</summary>
    IEnumerator IsAutoFeed(ulong petId)
    {
        do
        {
            yield return Wait.Seconds(1);
            if (GetPetDataByID(petId) is { } pet) Train(pet, PetTraining.Forage);
        }
        while (IsFeed && SelectForage is not null);
    }

    // ---- training

    public void SendRequestPetTrain(PetTraining flag)
    {
        if (SelectPetData is { } pet) Train(pet, flag);
    }

    void Train(PetDataVo pet, PetTraining flag)
    {
        int? place = flag == PetTraining.Forage ? SelectForage?.InstanceId : StacksOf(PetRules.ResetGrass).FirstOrDefault()?.instanceId;
        if (place is null) Tell(flag == PetTraining.Forage ? "pet_select_Forage" : "pet_hui_sheng_grass_is_null");
        else new GSNotifyRequestPetTrain(pet.InstanceId, flag, place.Value).Send();
    }

    public void SendAskReborn()
    {
        if (SelectPetData is not { } pet) return;
        var shortage = FeebManager.Instance;
        if (pet.BOutFight) Tell("pet_can_not_reborn_if_out_fight");
        else if (shortage.CheckIsHave(pet.SG_petItem.needItemID, pet.SG_petItem.needItemNum)
            && (!BRebornUseBook || shortage.CheckIsHave(PetRules.RebirthBook, 1)))
            new GCRequestRenascence(pet.InstanceId, BRebornUseBook).Send();
    }

    public void SendRequestPetStrengthen(ulong id, int type, bool isUseItem) =>
        new GSNotifyRequestPetTrain(id, PetTraining.Strengthen, 0, type, isUseItem).Send();

    public void SendRequestPetEvolution(ulong u64PetID, bool u8UseLuckStone) => new GSNotifyRequestPetEvolution(u64PetID, u8UseLuckStone).Send();

    public void Renew(ulong petId, byte[] record, int how)
    {
        if (GetPetDataByID(petId) is not { } pet) return;
        pet.Renew(record);
        Global.isReborn = true;
        PetEvolutionFlag = how;
        ShowChanged(pet);
        if (how != Evolved) Tell(how == Reborn ? "pet_reborn_success" : "pet_bianyi");
        AudioManager.Instance.PlayResult(succeeded: true);
    }
}
