namespace Qinglan;

/// <summary>A long list of which only the visible lines exist. Lines that leave the view at one end are used again at the other, and may differ in
/// size. The owner sets the fields, calls <see cref="InitLize"/>, and then hands over the data.</summary>
sealed class Vex_LoopScrollView<T> : Component where T : Vex_LoopItemData
{
    /// <summary>Where the lines begin. From the bottom, as in a chat, the last entry comes first.</summary>
    public enum ArrangeDirection { Left_to_Right, Right_to_Left, Up_to_Down, Down_to_Up }

    /// <summary>Units beyond the edges that are filled too, so that the view has somewhere to scroll to.</summary>
    const float Ahead = 120;

    public ArrangeDirection arrangeDirection = ArrangeDirection.Down_to_Up;
    /// <summary>The hidden template of a line. Its widget has the size of the line.</summary>
    public Node? itemTemplate;
    /// <summary>The parent of the lines. It lies in the middle of the scroll view, and must not arrange its children.</summary>
    public Node? itemParent;
    public ScrollView? scrollView;
    public float gap;
    public Action<Vex_LoopItemObject, T>? OnItemInit;

    /// <summary>The lines in their order, each with the distances at which it begins and ends, measured from the beginning of the list.</summary>
    readonly List<(Vex_LoopItemObject Item, float From, float To)> lines = [];
    readonly Stack<Vex_LoopItemObject> spare = [];
    IReadOnlyList<T> data = [];
    bool ready, dragged;
    /// <summary>Whether the list will show its data from the beginning once the player has let go of it.</summary>
    bool waits;

    /// <summary>Whether the last entry is visible. Lines also exist beyond the edges of the view, so its place has to be checked too.</summary>
    public bool isLastItemVisible => ready && Vector2.Dot(scrollView!.Offset, Way) is var scrolled && lines.Exists(line =>
        line.Item.dataIndex == data.Count - 1 && line.To > scrolled && line.From < scrolled + Along(scrollView.Size));
    public bool IsDragged => dragged;
    /// <summary>Whether the player is pressing a line. If the lines moved before he lets go, the click would meet another one.</summary>
    bool IsPressed => ready && Input.Touches > 0 && PressOutside.IsWithin(scrollView!.Node);

    Vector2 Way => arrangeDirection switch
    {
        ArrangeDirection.Left_to_Right => Vector2.UnitX,
        ArrangeDirection.Right_to_Left => -Vector2.UnitX,
        ArrangeDirection.Up_to_Down => -Vector2.UnitY,
        _ => Vector2.UnitY,
    };

    /// <summary>What must be added to the index of a line's entry to get that of the next line.</summary>
    int Step => arrangeDirection == ArrangeDirection.Down_to_Up ? -1 : 1;

    public void InitLize()
    {
        if (ready) return;
        if (!itemTemplate.Exists || !itemParent.Exists || !scrollView.Exists || itemTemplate.GetOrNull<Widget>() is null)
        {
            Log.Error($"{Node.Name}: a list needs a scroll view, a parent for its lines and a template with a widget");
            return;
        }
        scrollView.Horizontal = Way.X != 0;
        scrollView.DragStarted += () => (dragged, waits) = (true, false);
        scrollView.DragEnded += () => dragged = false;
        ready = true;
    }

    /// <summary>Shows another list from its beginning. The list stays the caller's, who may add to it.</summary>
    public void ResetData(IReadOnlyList<T>? list)
    {
        (data, waits) = (list ?? [], IsPressed);
        if (!ready || waits) return;
        while (lines.Count > 0) Drop(lines.Count - 1);
        scrollView!.Reset();
        scrollView.Position = default;
        Fill();
    }

    /// <summary>Called when the list has got a new last entry. A chat scrolls to it, unless the player is dragging.</summary>
    public void AppendData(T entry)
    {
        if (Step < 0 && !dragged) ResetData(data);
        else Fill();
    }

    public override void LateUpdate()
    {
        if (waits && !IsPressed) ResetData(data);
        else Fill();
    }

    void Fill()
    {
        if (!ready) return;
        float scrolled = Vector2.Dot(scrollView!.Offset, Way), begin = scrolled - Ahead, end = scrolled + Along(scrollView.Size) + Ahead;
        if (lines.Count == 0 && data.Count > 0) Add(Step > 0 ? 0 : data.Count - 1, atEnd: true);
        if (lines.Count == 0) return;
        // Line by line, since only a line that was shown tells where the next one lies.
        while (lines[^1].To < end && Add(lines[^1].Item.dataIndex + Step, atEnd: true))
            if (lines[0].To < begin) Drop(0);
        while (lines[0].From > begin && Add(lines[0].Item.dataIndex - Step, atEnd: false))
            if (lines[^1].From > end) Drop(lines.Count - 1);
    }

    /// <summary>Adds the line of an entry at one end. False if there is no such entry.</summary>
    bool Add(int index, bool atEnd)
    {
        if (index < 0 || index >= data.Count) return false;
        var item = spare.Count > 0 ? spare.Pop() : NewItem();
        (item.dataIndex, item.tran!.Active) = (index, true);
        OnItemInit?.Invoke(item, data[index]);
        var size = item.widget!.Size;
        float length = MathF.Max(Along(size), 1), from = lines.Count == 0 ? 0 : atEnd ? lines[^1].To + gap : lines[0].From - gap - length;
        var middle = Way * (from + length / 2 - Along(scrollView!.Size) / 2);
        item.tran.LocalPosition = new(middle + (item.widget.Pivot - new Vector2(0.5f)) * size, 0);
        lines.Insert(atEnd ? lines.Count : 0, (item, from, from + length));
        if (lines.Count > 1) Link(atEnd ? lines[^2].Item : item, atEnd ? item : lines[1].Item);
        return true;
    }

    void Drop(int place)
    {
        var item = lines[place].Item;
        lines.RemoveAt(place);
        Link(item.front, item.back);
        (item.front, item.back, item.dataIndex, item.tran!.Active) = (null, null, -1, false);
        spare.Push(item);
    }

    Vex_LoopItemObject NewItem()
    {
        var copy = itemTemplate!.Clone(itemParent);
        return new() { tran = copy, widget = copy.Get<Widget>() };
    }

    static void Link(Vex_LoopItemObject? front, Vex_LoopItemObject? back)
    {
        front?.back = back;
        back?.front = front;
    }

    float Along(Vector2 size) => MathF.Abs(Vector2.Dot(size, Way));
}
