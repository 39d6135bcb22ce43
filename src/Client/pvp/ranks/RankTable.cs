/*
 * Shows one top tab of the rankings as a folding list. SelectTable is the way in: it checks the
 * header, has ShowChildTable build or toggle the child tabs, marks the chosen child and tells
 * RankManager. setTableId and setHeight have to run before it, because the test for the header and
 * InitList read what they store.
 */
namespace Qinglan;

/// <summary>A tab of the rankings, with the tabs that unfold below it.</summary>
sealed class RankTable : Component
{
    [Child("")] UICheckBoxColor _cbx = null!;
    [Child("page")] Node arrow = null!;
    [Child("item")] Node template = null!;

    readonly List<UICheckBoxColor> _cbxs = [];
    RankData _vo = null!;
    int height;

    /// <summary>
    /// Folded child tabs stay in _cbxs, so the check mark decides whether they count: 3 children of
    /// 44 give 132 unfolded and 0 folded.
    /// </summary>
    public int Height() => _cbx.isChecked ? height * _cbxs.Count : 0;
    public void setHeight(int h) => height = h;

    public void setTableId(RankData row)
    {
        _vo = row;
        Caption(Node, row);
    }

    public void SelectTable(int parent, int child)
    {
        _cbx.isChecked = parent == _vo.id;
        ShowChildTable(_cbx.isChecked);
        if (!_cbx.isChecked) return;
        // Choosing the header itself leads on to its first child; a header without children stays
        // chosen.
        if (child == parent && _vo.childIds is [var first, ..]) child = first;
        SelectChildTable(child);
        RankManager.Instance.changeLabel(child);
    }

    void ShowChildTable(bool shown)
    {
        // The child tabs are built at the first unfolding and only shown or hidden afterwards.
        if (shown && _cbxs.Count == 0) InitList();
        foreach (var child in _cbxs) child.Active = shown;
        arrow.LocalScale = new(1, shown ? -1 : 1, 1);
    }

    void SelectChildTable(int id)
    {
        foreach (var child in _cbxs) child.isChecked = child.Node.Number() == id;
    }

    void InitList()
    {
        foreach (var (i, id) in _vo.childIds.Index())
        {
            if (RankManager.Instance.getRankDataByIndex(id) is not { } row) continue;
            var tab = ViewHelper.AddItemTemplateObject(template, Node, id);
            tab.LocalPosition = template.LocalPosition - new Vector3(0, i * height, 0);
            _cbxs.Add(Caption(tab, row));
        }
    }

    static UICheckBoxColor Caption(Node tab, RankData row)
    {
        var box = tab.Get<UICheckBoxColor>();
        tab.Get<Label>("Label").Text = box.SelectText = box.NormalText = row.name;
        (box.checkSprite, box.instantTween) = (tab.Get<Image>("select"), true);
        (box.isChecked, box._isAutoControl) = (false, false);
        return box;
    }
}
