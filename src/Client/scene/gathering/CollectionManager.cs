namespace Qinglan;

/// <summary>The things to gather in the map: those of the player's tasks, and those that the server shows to all players.</summary>
sealed partial class CollectionManager
{
    /// <summary>The things that the server shows to all players, by the server's numbers.</summary>
    readonly OrderedDictionary<int, CharacterCollection> _collectionItemList = [];
    /// <summary>The things of the player's tasks, by their rows. A thing that has grown back comes last, so that the player visits all of them in
    /// turn.</summary>
    readonly OrderedDictionary<int, CharacterCollection> _collectionTaskList = [];
    /// <summary>The numbers of things from the server whose models are still loading.</summary>
    readonly HashSet<int> loading = [];

    public static CollectionManager Instance => One<CollectionManager>.Instance;

    public Dictionary<int, CollectionVo> XmlCollectionList { get; } = [];

    public CharacterCollection? GetTaskCollection(int id) => _collectionTaskList.GetValueOrDefault(id) is { Exists: true } thing ? thing : null;
    public CharacterCollection? GetCollection(int id) => _collectionItemList.GetValueOrDefault(id) is { Exists: true } thing ? thing : null;
    public CollectionVo? FindCollectionVoById(int id) => XmlCollectionList.GetValueOrDefault(id);
    public List<CharacterCollection> GetCollectionByTaskID(int task) => [.. _collectionTaskList.Values.Where(thing => thing.taskID == task)];
    public int GetServerCollectionItemIdByinstancedId(int id) => GetCollection(id)?.ID ?? 0;
    public Vector3? PlaceOf(int id) => (GetTaskCollection(id) ?? GetCollection(id))?.MapPoint;

    /// <summary>The rows of the things that a task lets the player gather in his map.</summary>
    public List<CollectionVo> GetTaskCollectionList(int task) => CharacterPlayer.character_property.getServerMapID() is not 0 and var map
        ? [.. XmlCollectionList.Values.Where(row => row.mapID == map && row.taskID == task)] : [];

    /// <summary>The rows for the list beside the map. Of successive rows with the same notice, only the first is listed.</summary>
    public List<CollectionVo> getCollections(int map)
    {
        List<CollectionVo> listed = [];
        foreach (var row in XmlCollectionList.Values)
            if (row.mapID == map && row.taskID == 0 && row.notice != listed.LastOrDefault()?.notice) listed.Add(row);
        return listed;
    }

    public void spawnTaskCollection()
    {
        destroyAllTaskCollections();
        foreach (var task in TaskManager.Instance.getAllTask().Where(task => task.taskState == eTaskState.eInProgress)) spawnCollectionByTask(task);
    }

    public void RefreshTaskCollectionObject() => TaskManager.Instance.getAllTask().ForEach(spawnCollectionByTask);

    public void spawnCollectionByTask(Task task)
    {
        if (task.finishType != eTaskFinish.getBindItem) return;
        if (task.taskState == eTaskState.eFinish) RemoveThingsOf(task.taskID);
        if (task.taskState != eTaskState.eInProgress) return;
        foreach (var row in GetTaskCollectionList((int)task.taskID).Where(row => GetTaskCollection(row.id) is null)) spawnDetailTaskCollection(row);
    }

    public void RemoveThingsOf(uint task) => GetCollectionByTaskID((int)task).ForEach(thing => Remove(_collectionTaskList, thing.instance_id));

    public void spawnDetailTaskCollection(CollectionVo? row)
    {
        if (row is not { templatePath.Length: > 0 } || BundleMemManager.Instance.getTemplateByName(row.templatePath) is not { } template) return;
        _collectionTaskList[row.id] = Build(template, row, row.id, row.pos);
        EDispatcher.GetInstance().OnMiniMapNoticeAdd(MiniMapNoticeType.eType_Task_Colleciton, row.id);
    }

    public void spawnCollectionNetElse(NetCollectItem item, Node parent)
    {
        int id = (int)item.u32ObjectID;
        if (FindCollectionVoById((int)item.u32TypeID) is not { } row) Log.Error($"{item.u32TypeID} is not exist!");
        else if (row.templatePath.Length > 0 && loading.Add(id))
            BundleMemManager.Instance.loadTemplate(row.templatePath, template =>
            {
                // While the model was loading, the thing may have disappeared, or the player may have left.
                if (!loading.Remove(id) || template is null || !parent.Exists) return;
                var thing = _collectionItemList[id] = Build(template, row, id, new(item.nPosX, 0, item.nPosZ));
                (thing.Node.Parent, thing.Node.LocalScale) = (parent, thing.collect_size);
                EDispatcher.GetInstance().OnMiniMapNoticeAdd(MiniMapNoticeType.eType_Collection, id);
            });
    }

    public void destroyItemCollection(int id)
    {
        loading.Remove(id);
        Remove(_collectionItemList, id);
    }

    /// <summary>Removes a thing of a task. A player who gathers for the task goes on to its next thing.</summary>
    public void destroyTaskCollection(int id)
    {
        Remove(_collectionTaskList, id);
        if (TaskManager.Instance.isCollectionTask) TaskFollowCollection(TaskManager.Instance.collectTaskId);
    }

    public void destroyAllItemCollections()
    {
        loading.Clear();
        foreach (int id in _collectionItemList.Keys.ToArray()) Remove(_collectionItemList, id);
    }

    public void destroyAllTaskCollections()
    {
        foreach (int id in _collectionTaskList.Keys.ToArray()) Remove(_collectionTaskList, id);
    }

    static CharacterCollection Build(Template template, CollectionVo row, int id, Vector3 cell)
    {
        var node = BundleMemManager.Instance.instantiateObj(template, bDestroy: true);
        (node.Name, node.LocalAngles) = (row.name, row.rot);
        var thing = node.Add<CharacterCollection>(made => (made.Row, made.instance_id, made.pos) = (row, id, cell));
        node.Add<KeepPosInCamera>().changePos(thing.MapPoint, false);
        node.Add<HitBox>(body => (body.Center, body.Size) = (new(0, 0.2f, 0), new(0.5f, 0.5f, 0.5f)));
        (thing.action = node.Add<CollectionAction>()).Init(thing);
        BundleMemManager.Instance.getTemplateByName(CharacterCollection.Glow)?.Create(node);
        return thing;
    }

    static void Remove(OrderedDictionary<int, CharacterCollection> things, int id)
    {
        if (!things.Remove(id, out var thing)) return;
        if (thing.Exists) thing.Node.Destroy();
        EDispatcher.GetInstance().OnMiniMapNoticeRemove(id);
    }
}
