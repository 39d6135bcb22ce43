namespace Qinglan;

// What the player has chosen to gather.
partial class CollectionManager
{
    /// <summary>The number of the chosen thing; 0 for none.</summary>
    public int CollectionID;
    /// <summary>The number of the thing at which the player last stood in a guild war.</summary>
    public int instanced;
    /// <summary>The thing that the player last began to gather.</summary>
    public CollectionAction? _selectAction;
    /// <summary>The chosen thing, if it is a crop: all crops of one kind have the same number.</summary>
    public CharacterCollection? ChosenCrop;

    public CharacterCollection? ChosenThing => ChosenCrop.Exists ? ChosenCrop : GetTaskCollection(CollectionID) ?? GetCollection(CollectionID);
    public CollectionVo? Chosen => ChosenThing?.Row;

    /// <summary>What a character is gathering. The server does not tell this of other players, so it is taken to be the thing nearest to
    /// them.</summary>
    public CollectionVo? GatheredBy(Character who) => who is CharacterPlayer ? Chosen
        : _collectionItemList.Values.Where(static thing => thing.Exists).MinBy(thing => Vector3.DistanceSquared(thing.MapPoint, who.mirroPos))?.Row;
    public bool GathersWithEnergy => _selectAction is { Exists: true, Thing.type: Collection_Type.Collection_Type6 };

    public void setinstanced(int id) => instanced = id;
    public void TaskFollowCollection(int task) => GetCollectionByTaskID(task).Find(thing => thing.Exists)?.action.GoToCollect();
    public void ServerFollowCollection(int id) => GetCollection(id)?.action.GoToCollect();

    /// <summary>Repeats a gathering that costs energy, as long as the player has energy left.</summary>
    public void NextCollect()
    {
        if (!GathersWithEnergy) return;
        if (CharacterPlayer.character_asset?.Energy is not (null or 0)) _selectAction!.GoToCollect();
        else ViewHelper.DisplayMessageLanguage("LifeSkillEnergyEmpty");
    }

    public void SendMapDynNpcCollect(int id)
    {
        if (ChosenCrop.Exists)
        {
            CollectionID = 0;
            HomeSteadManager.Instance.Harvest(ChosenCrop);
            return;
        }
        var shared = GetCollection(id);
        // The things of a task and the flag of the guild war don't go into the bag, so they need no room in it.
        if (shared is not null && !Global.InMapType(MapCate.GuildWar) && !BagManager.Instance.CheckCanAddItemToBag((uint)shared.itemID, 1))
        {
            ViewHelper.DisplayMessageLanguage("bag_space_not_enough");
            return;
        }
        CollectionID = 0;
        (shared is null ? new GCAskMapDynNpcCollect(0, (uint)id) : new((uint)id, (uint)shared.itemID)).Send();
    }

    public void Gathered(int id)
    {
        if (GetTaskCollection(id) is { } thing)
        {
            TaskManager.Instance.collectTaskId = thing.taskID;
            TaskManager.Instance.isCollectionTask = true;
            destroyTaskCollection(id);
        }
        ViewHelper.DisplayMessageLanguage("eCollect_Succeed");
    }
}
