namespace Qinglan;

// Who and what is marked on the small map.
partial class MiniMap
{
    const int MostKept = 50;

    [Child("MiniMap/notice")] Node _miniMapNotice = null!;
    [Child("MiniMap/Panel/Texture/npcNotices")] Node _npcNotices = null!;
    [Child("MiniMap/Panel/Texture/otherNotices")] Node _otherNotices = null!;
    [Child("MiniMap/NewHomeModeBtn")] Node NewHomeModeBtn = null!;

    readonly Dictionary<int, MiniMapNoticeItem> noticesList = [];
    /// <summary>The marks of NPCs, by the NPCs' own ids, which may equal those of monsters and players.</summary>
    readonly Dictionary<int, MiniMapNoticeItem> people = [];
    /// <summary>Marks that were taken off the map. They are hidden and wait to be used again.</summary>
    readonly Stack<MiniMapNoticeItem> templateSpoolList = new();

    public void MiniMapAddNotice(MiniMapNoticeType type, int id)
    {
        if (!_miniMapObj.Active || noticesList.ContainsKey(id)) return;
        (noticesList[id] = Mark(_otherNotices)).SetParam(type, id);
    }

    public void MinimapAddNpcNoctice(MiniMapNoticeType type, KeepPosInCamera pos)
    {
        if (!_miniMapObj.Active || people.ContainsKey(pos.Id)) return;
        (people[pos.Id] = Mark(_npcNotices)).StandAt(pos.MapPos);
    }

    public void RemoveNotice(int id)
    {
        if (noticesList.Remove(id, out var notice)) PutAway(notice);
    }

    /// <summary>Removes the mark of an NPC who has left or can't be seen.</summary>
    public void RemovePerson(KeepPosInCamera pos)
    {
        if (people.Remove(pos.Id, out var notice)) PutAway(notice);
    }

    public void RemoveAllNotice()
    {
        foreach (var notice in noticesList.Values.Concat(people.Values)) PutAway(notice);
        noticesList.Clear();
        people.Clear();
    }

    public void SetActiveNewHomeModeBtn(bool show) => NewHomeModeBtn.Active = show;

    /// <summary>Marks all NPCs again. The first time may have been before the map's picture was loaded, on whose scale their positions
    /// depend.</summary>
    void MarkPeopleAnew()
    {
        foreach (var notice in people.Values) PutAway(notice);
        people.Clear();
        if (NPCManager.Instance.NPCLayer is not { Exists: true } layer) return;
        foreach (var person in layer.All<NPCAction>(inactive: true)) person.MarkOnMap();
    }

    /// <summary>Opens the window in which the player furnishes his home, or closes it.</summary>
    static void SwitchHomeMode()
    {
        const string house = UiNameConst.ui_NewHomeHouseView;
        var windows = UIManager.Instance;
        if (windows.isWindowOpen(house)) windows.closeWindow(house);
        else FastOpenManager.Open(house);
    }

    MiniMapNoticeItem Mark(Node parent)
    {
        if (!templateSpoolList.TryPop(out var notice)) notice = _miniMapNotice.Clone(parent, "notice").GetOrAdd<MiniMapNoticeItem>();
        notice.Node.Parent = parent;
        notice.Node.Active = true;
        return notice;
    }

    void PutAway(MiniMapNoticeItem notice)
    {
        if (!notice.Exists) return;
        notice.Forget();
        notice.Node.Active = false;
        if (templateSpoolList.Count < MostKept) templateSpoolList.Push(notice);
        else notice.Node.Destroy();
    }
}
