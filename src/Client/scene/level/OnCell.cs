namespace Qinglan;

/// <summary>Puts a node of a level's layout among the figures, on a cell of the map: <c>+OnCell(x=26, z=21, reach=2)</c>.</summary>
sealed class OnCell : Component
{
    public int x, z;
    /// <summary>Above 0, the node becomes a trigger that reaches this many cells to each side.</summary>
    public int reach;

    public override void Wake()
    {
        Node.WorldPosition = MapCameras.Figure(PathGrid.Center(x, z), 0);
        if (reach > 0) AddTrigger(Node, reach);
    }

    public static void AddTrigger(Node node, float reach)
    {
        float side = 2 * reach * PathGrid.CellSize;
        node.Layer = Layers.Of(MapBase.TriggerLayer);
        node.Add<HitBox>(box => (box.Trigger, box.Size) = (true, new(side, 1, 2 * side)));
    }
}

/// <summary>Blocks the cell below its node for walkers, as long as it is enabled.</summary>
sealed class BarredCell : Component
{
    Vector3? place;

    /// <summary>The cell is looked up only here, as the node is put in its place after it was created.</summary>
    public override void Start()
    {
        place = MapCameras.OnMap(Node.WorldPosition);
        OnEnable();
    }

    public override void OnEnable() => Bar(true);
    public override void OnDisable() => Bar(false);

    void Bar(bool barred)
    {
        if (place is { } point) AStarAlgorithm.GetInstance().Bar(point, barred);
    }
}
