namespace Qinglan;

// Things to gather also wait until the map can show them, and then appear all at once.
partial class LoadMMOObjects
{
    public readonly List<NetCollectItem> collectMessages = [];
    public bool m_isLoadedSceneCollect;

    public void AddCollectionObj(NetCollectItem item)
    {
        if (!m_isLoadedSceneCollect) collectMessages.Add(item);
        else if (CollectionManager.Instance.GetCollection((int)item.u32ObjectID) is null) SpawnNetCollection(item);
    }

    public void UpdateCollection()
    {
        if (!m_isLoadedSceneCollect) return;
        collectMessages.ForEach(AddCollectionObj);
        collectMessages.Clear();
    }

    public void SpawnNetCollection(NetCollectItem item)
    {
        Init();
        CollectionManager.Instance.spawnCollectionNetElse(item, newMMOObjs!);
    }
}
