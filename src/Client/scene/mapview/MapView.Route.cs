namespace Qinglan;

// The way that the player walks, shown by a dot for every second point and a mark at its end. A click on the picture starts a walk.
partial class MapView
{
    const string Goal = "IMG_quyuditubiaoshi_daodamudidi", Dot = "IMG_quyuditubiaoshi_daodalujin";
    /// <summary>Pixels of the picture within which the player has passed a dot, or reached the end.</summary>
    const float Passed = 5, Reached = 8;
    /// <summary>Tiles within which the player counts as having arrived at a point.</summary>
    const float ArrivalDistance = 0.5f;
    /// <summary>Seconds after which a goal is given up if the player does not walk there.</summary>
    const float FindingTheWay = 2;

    readonly List<Node> m_Point = [];

    [Child("map/miniMap/mapScrollView/Texture/Point")] public Node _copyPlayerNotice = null!;

    /// <summary>The mark at the end of the player's way; null while no way is shown.</summary>
    public Node? targetPoint;
    Vector3 npcClickPos;
    bool hasSetOut;
    double marked;

    /// <summary>Lets the player walk to the point of the picture that he has clicked.</summary>
    public void touchPathFinding()
    {
        if (!ShowsMyMap || CharacterPlayer.sPlayerMe is not { } player || !player.Exists) return;
        npcClickPos = default;
        var grid = AStarAlgorithm.GetInstance();
        var goal = grid.ConvertAnyVec3ToCenterVec3(picture.Back(Touched()));
        if (Vector3.Distance(goal, player.mirroPos) < ArrivalDistance || !SetOut(goal)) return;
        ClearRoute();
        grid.readPathEnd = false;
        MarkGoal(goal);
    }

    /// <returns>False if the player may not go there. His automatic fight then goes on.</returns>
    public static bool SetOut(Vector3 goal, NPC? host = null)
    {
        int map = MapManager.Instance._selectMapID;
        return TaskManager.MayBeLedTo(map) && TaskManager.Instance.PursueAIPathFinding(map, goal, host);
    }

    /// <summary>Marks a person or a gate to which the player is going.</summary>
    public void CreateNPCPoint(Vector3 npcPos)
    {
        if (npcClickPos != default && npcClickPos == npcPos) return;
        npcClickPos = npcPos;
        ClearRoute();
        AStarAlgorithm.GetInstance().readPathEnd = false;
        MarkGoal(npcPos);
    }

    void MarkGoal(Vector3 place) => (targetPoint, hasSetOut, marked) = (Mark(place, Goal, 33, depth: 4), false, Time.Now);

    /// <summary>Draws the player's way as soon as it is known.</summary>
    public void InitLine()
    {
        var way = MiniMap.m_kFoundPointContainer;
        way.Clear();
        // The search for ways also serves the player's companions, so only his own way is taken.
        if (CharacterPlayer.sPlayerMe?.PathFinding is { KnowsWay: true } own) way.AddRange(own.M_kFoundPointContainer);
        if (way.Count < 2) return;
        targetPoint?.Destroy();
        targetPoint = Mark(way[0], Goal, 33, depth: 4);
        for (int i = 2; i < way.Count - 1; i += 2) m_Point.Add(Mark(way[i], Dot, 10, depth: 3));
    }

    void FollowRoute(CharacterPlayer player)
    {
        if (player.GetState() != Appear.BATTLE_STATE.BS_PURSUE)
        {
            // The player also stands still while his way is being searched for, so the goal is not given up at once.
            if (targetPoint.Exists && (hasSetOut || Time.Now - marked > FindingTheWay)) ClearRoute();
            return;
        }
        hasSetOut = true;
        if (m_Point.Count == 0 && AStarAlgorithm.GetInstance().readPathEnd) InitLine();
        var here = _playerNotice.LocalPosition;
        foreach (var dot in m_Point)
            if (Vector3.Distance(dot.LocalPosition, here) < Passed) dot.Active = false;
        if (targetPoint.Exists && Vector3.Distance(targetPoint.LocalPosition, here) < Reached) ClearRoute();
    }

    void ClearRoute()
    {
        foreach (var dot in m_Point) dot.Destroy();
        m_Point.Clear();
        targetPoint?.Destroy();
        targetPoint = null;
        MiniMap.m_kFoundPointContainer.Clear();
    }

    Node Mark(Vector3 map, string sprite, float size, int depth)
    {
        var mark = _copyPlayerNotice.Clone(_mapTexture.Node, sprite);
        mark.LocalPosition = OnPicture(map);
        var image = mark.GetOrAdd<Image>();
        (image.Sprite, image.Size, image.Depth) = (sprite, new(size), depth);
        mark.Active = true;
        return mark;
    }

    /// <summary>The point of the picture that was pressed.</summary>
    Vector2 Touched()
    {
        // The template of the marks lies on the picture. Moved to the place of the press, it tells where on the picture that is.
        _copyPlayerNotice.WorldPosition = UIManager.Instance.GetUICamera()!.ToWorld(new(Input.PressedAt, 0));
        var local = _copyPlayerNotice.LocalPosition;
        return new Vector2(local.X, local.Y) + Middle;
    }
}
