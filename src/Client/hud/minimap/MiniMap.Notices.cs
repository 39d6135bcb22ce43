namespace Qinglan;

// Who and what is marked on the small map.
partial class MiniMap
{
    const int MostKept = 50;

    [Child("MiniMap/notice")] Node _miniMapNotice = null!;
    [Child("MiniMap/Panel/Texture/npcNotices")] Node _npcNotices = null!;
    [Child("MiniMap/Panel/Texture/otherNotices")] Node _otherNotices = null!;
    [Child("MiniMap/NewHomeModeBtn")] public Node? NewHomeModeBtn;

    readonly Dictionary<int, MiniMapNoticeItem> noticesList = [];
    /// <summary>Hidden marks wait here to be used again.</summary>
    readonly Stack<MiniMapNoticeItem> templateSpoolList = new();

    public void MiniMapAddNotice(MiniMapNoticeType type, int id)
    {
        if (!_miniMapObj.Active || noticesList.ContainsKey(id)) return;
        Mark(id, _otherNotices).Follow(type, id);
    }

    public void MinimapAddNpcNoctice(MiniMapNoticeType type, KeepPosInCamera pos)
    {
        if (!_miniMapObj.Active || noticesList.ContainsKey(pos.Id)) return;
        Mark(pos.Id, _npcNotices).StandAt(pos.MapPos);
    }

    public void RemoveNotice(int id)
    {
        if (noticesList.Remove(id, out var notice)) PutAway(notice);
    }

    public void RemoveAllNotice()
    {
        foreach (var notice in noticesList.Values) PutAway(notice);
        noticesList.Clear();
    }

    public void SetActiveNewHomeModeBtn(bool show) => Global.SetActiveSafe(NewHomeModeBtn, show);

    MiniMapNoticeItem Mark(int id, Node parent)
    {
        if (!templateSpoolList.TryPop(out var notice)) notice = _miniMapNotice.Clone(parent, "notice").GetOrAdd<MiniMapNoticeItem>();
        notice.Node.Parent = parent;
        notice.Node.Active = true;
        return noticesList[id] = notice;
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
