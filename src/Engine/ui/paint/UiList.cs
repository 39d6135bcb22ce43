namespace Engine;

/// <summary>What a camera shows of the interface, in the order of drawing: by panel, by depth of the widget and by its
/// place in the tree.</summary>
sealed class UiList
{
    public struct Entry
    {
        /// <summary>An entry is either a widget to be drawn, an area to be touched, or a panel whose meshes and effects are drawn at this
        /// point.</summary>
        public Widget? Widget;
        public HitArea? Area;
        public Panel? Panel;
        public Brush Brush;
        public Frame Clip;
    }

    /// <summary>A panel and what is drawn together with it. Levels form a tree, like the panels.</summary>
    struct Level
    {
        public int Depth, FirstChild, NextSibling, Rank;
    }

    /// <summary>What a node hands on to the nodes below it.</summary>
    struct State
    {
        public Frame Clip;
        public float Alpha;
        public bool Grey;
        public int Layer, Level;
    }

    /// <summary>Shadows and glows reach so many pixels beyond their widget.</summary>
    const float Overhang = 64;

    /// <summary>The depth of a panel's meshes and effects, which lie above all its widgets.</summary>
    const int OnTop = short.MaxValue;

    readonly HashSet<Panel> panelsOfWorld = [];
    Entry[] entries = new Entry[1024];
    ulong[] keys = new ulong[1024];
    Level[] levels = new Level[32];
    int count, levelCount, rank;
    Matrix4x4 toClip;
    Vector2 pixels;
    int layers;

    public ReadOnlySpan<Entry> Entries => entries.AsSpan(0, count);

    public void Gather(View view)
    {
        Array.Clear(entries, 0, count);
        (count, levelCount, rank) = (0, 0, 0);
        (toClip, pixels, layers) = (view.WorldToClip, view.Pixels, view.Layers);
        var state = new State { Clip = new(0, 0, pixels.X, pixels.Y), Alpha = 1, Level = OpenLevel(-1, 0) };
        panelsOfWorld.Clear();
        foreach (var visual in Visual.All)
            if (visual is { OnScreen: true, Panel: { } panel }) panelsOfWorld.Add(panel);
        foreach (var root in UiRoot.All) Visit(root.Node, state);
        foreach (var widget in LooseWidgets.All)
        {
            state.Layer = widget.Node.Layer;
            if (Shows(state)) Add(widget, null, BrushFor(widget.Node, state, 1, null), state);
        }
        RankLevels(0);
        Sort();
    }

    void Visit(Node node, State state)
    {
        if (!node.ActiveInTree) return;
        // Most templates name no layer: they appear on that of the window they are put into.
        if (node.Layer != 0) state.Layer = node.Layer;
        Widget? first = null;
        ButtonLook? look = null;
        Brush brush = default;
        bool ready = false;
        foreach (var component in node.Components)
        {
            if (!component.Running) continue;
            if (component is Box box) state.Alpha *= box.Alpha;
            else if (component is Panel panel) Enter(panel, ref state);
            else if (component is ButtonLook button) look = button;
            else if (component is Widget or HitArea && Shows(state))
            {
                var widget = component as Widget;
                if (!ready) brush = BrushFor(node, state, state.Alpha, look);
                ready = true;
                first ??= widget;
                Add(widget, component as HitArea, brush, state);
            }
        }
        // What lies below a widget fades with it.
        if (first is not null) state.Alpha *= first.Alpha;
        if (first is { Grey: true } && look is not null) state.Grey = true;
        if (state.Alpha < 0.002f || state.Clip.Empty) return;
        foreach (var child in node.ChildList) Visit(child, state);
    }

    bool Shows(in State state) => (layers >> state.Layer & 1) != 0;

    Brush BrushFor(Node node, in State state, float alpha, ButtonLook? look) =>
        new(node.WorldMatrix * toClip, pixels, alpha, state.Grey, look is { Lit: true }, look is { Pressed: true });

    void Add(Widget? widget, HitArea? area, in Brush brush, in State state)
    {
        if (!brush.InReach) return;
        if (widget is not null && !widget.Everywhere)
        {
            var seen = brush.Around(widget.Area);
            if (seen.Left > state.Clip.Right + Overhang || seen.Right < state.Clip.Left - Overhang
                || seen.Top > state.Clip.Bottom + Overhang || seen.Bottom < state.Clip.Top - Overhang) return;
        }
        int depth = widget?.Depth ?? DepthOf(area!.Node);
        Append(new() { Widget = widget, Area = area, Brush = brush, Clip = state.Clip }, state.Level, depth);
    }

    void Append(in Entry entry, int level, int depth)
    {
        if (count == entries.Length)
        {
            Array.Resize(ref entries, count * 2);
            Array.Resize(ref keys, count * 2);
        }
        // Until all panels are known, the key holds the number of the level instead of its rank.
        ulong height = (ulong)(Math.Clamp(depth, short.MinValue, short.MaxValue) - short.MinValue);
        keys[count] = (ulong)level << 48 | height << 32 | (uint)count;
        entries[count++] = entry;
    }

    /// <summary>A touchable area lies as high as what its node shows.</summary>
    static int DepthOf(Node node)
    {
        int depth = int.MinValue;
        foreach (var component in node.Components)
            if (component is Widget widget) depth = Math.Max(depth, widget.Depth);
        return depth == int.MinValue ? 0 : depth;
    }

    void Enter(Panel panel, ref State state)
    {
        state.Alpha *= panel.Alpha;
        if (panel.Depth != 0 || panel.Whole) state.Level = OpenLevel(panel.OverWindows ? 0 : state.Level, panel.Depth);
        if (panel.Clips) state.Clip = state.Clip.Cut(BrushFor(panel.Node, state, 1, null).Around(panel.DrawnArea).Rounded());
        if (panelsOfWorld.Contains(panel) && Shows(state)) Append(new() { Panel = panel, Clip = state.Clip }, state.Level, OnTop);
    }

    /// <summary>Makes a new level, which comes after those of the same or a lower depth in the same parent.</summary>
    int OpenLevel(int parent, int depth)
    {
        if (levelCount == levels.Length) Array.Resize(ref levels, levelCount * 2);
        int level = levelCount++;
        levels[level] = new() { Depth = depth, FirstChild = -1, NextSibling = -1 };
        if (parent < 0) return level;
        ref int link = ref levels[parent].FirstChild;
        while (link >= 0 && levels[link].Depth <= depth) link = ref levels[link].NextSibling;
        levels[level].NextSibling = link;
        link = level;
        return level;
    }

    /// <summary>Numbers the levels in the order of drawing. Panels of negative depth lie below the widgets of the panel around them, all others
    /// above.</summary>
    void RankLevels(int level)
    {
        int child = levels[level].FirstChild;
        for (; child >= 0 && levels[child].Depth < 0; child = levels[child].NextSibling) RankLevels(child);
        levels[level].Rank = rank++;
        for (; child >= 0; child = levels[child].NextSibling) RankLevels(child);
    }

    void Sort()
    {
        bool sorted = true;
        for (int i = 0; i < count; i++)
        {
            keys[i] = keys[i] & 0xffffffffffff | (ulong)levels[keys[i] >> 48].Rank << 48;
            sorted &= i == 0 || keys[i - 1] <= keys[i];
        }
        if (!sorted) Array.Sort(keys, entries, 0, count);
    }
}
