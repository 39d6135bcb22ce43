namespace Showcase;

// What the player does in the world, and what the realm does to him.
partial class Playing
{
    const string Hud = "ui_main_new", Talk = "ui_task_dialog";
    const float Chest = 0.2f;

    /// <summary>The player's figure in the client.</summary>
    public CharacterPlayer Me => CharacterPlayer.sPlayerMe!;

    public static bool IsInWorld => Global.m_bInGame && CharacterPlayer.sPlayerMe.Exists && UIManager.Instance.isWindowOpen(Hud);

    public static bool IsAtTitle => Scenes.Current == Constant.CREATE_ROLE_SCENE && SelectServer.instance.Exists;

    public static bool IsIn(uint map) => IsInWorld && SceneManager.Instance.currentMapID == map;

    /// <summary>The realm gives the player an item, and tells him so as for any other gain.</summary>
    public Playing Give(uint item, int count = 1)
    {
        PreparedRole.Give(OnRealm, item, count);
        return Wait(AfterTap);
    }

    /// <summary>The realm counts an activity as done, although the player has not played it.</summary>
    public Playing Count(int activity, int times = 1)
    {
        for (int i = 0; i < times; i++) Realm.Events.Finish(OnRealm, Realm.Deed.Activity, activity);
        Promises.Watch(OnRealm, excused: true);
        return this;
    }

    /// <summary>The realm raises the player to this level. Returns after all features that open on the way have been announced.</summary>
    public Playing RiseTo(int level)
    {
        PreparedRole.RaiseLevel(OnRealm, level);
        return Wait(1).Await(() => !UIManager.Instance.isWindowOpen(NewFunctionView.Window), patience: 200);
    }

    /// <summary>Performs a step that raises the power which a page shows. The shown number must grow by as much as the power itself.</summary>
    /// <param name="figure">The path of the label that shows the power.</param>
    /// <param name="power">Reads the power, if the step strengthens somebody else than the player, such as his clone.</param>
    public Playing Gain(string figure, Action step, Func<int>? power = null)
    {
        power ??= () => (int)OnRealm.Role.Power;
        var (shown, before) = (NumberOf(figure), power());
        step();
        Await(() => power() != before, what: "a change of power").Wait(AfterTap);
        var (promised, gained) = (NumberOf(figure) - shown, power() - before);
        return Check(promised == gained, $"{figure} has grown by {promised}, and the power by {gained}");
    }

    int NumberOf(string label) => int.Parse(string.Concat(ColorConst.GetClearColorString(TextOf(label)).Where(char.IsAsciiDigit)));

    /// <summary>The realm lets a monster in sight kill the player.</summary>
    public Playing Slay()
    {
        Await(() => OnRealm.Seen.OfType<Realm.Monster>().Any(), what: "a monster");
        Server.Hits.Deal(OnRealm.Seen.OfType<Realm.Monster>().First(), OnRealm, Realm.Blow.Of(OnRealm.Hp, DAMAGE_TYPE.DT_COMMON_DAMAGE));
        return Wait(AfterTap);
    }

    /// <summary>Taps a feature's button in one of the two menus of the HUD, such as "pet", and unfolds the menu if need be.</summary>
    public Playing TapFunction(string name)
    {
        bool below = See(Hud).FindOrNull($"bottom_right/allFunction/{name}") is not null;
        string button = $"{Hud}/{(below ? "bottom_right" : "top_right/allFunPanel")}/allFunction/{name}";
        string fold = $"{Hud}/{(below ? "bottom_right/btnShowFunc" : "top_right/showFunc")}";
        return Insist(() => Tap(fold), () => Find(button) is not null, tries: 3).Tap(button);
    }

    /// <summary>The realm moves the player to a cell of a map, or to the nearest one if he cannot stand there. Without a cell, he comes to the map's
    /// entrance.</summary>
    public Playing GoTo(uint map, (int X, int Z)? cell = null)
    {
        var place = Server.Maps.EntranceOf(map) ?? throw new Trouble($"There is no map {map}.");
        if (cell is { } wanted)
        {
            var grid = Server.Maps[map]!.Grid;
            var (x, z) = (from right in Enumerable.Range(0, grid.Cells.GetLength(1))
                          from up in Enumerable.Range(0, grid.Cells.GetLength(0))
                          where grid.Walkable(right, up)
                          select (right, up)).MinBy(one => double.Hypot(one.right - wanted.X, one.up - wanted.Z));
            place = place with { X = x, Z = z };
        }
        Note($"the way to map {map}");
        OnRealm.Travel(place);
        return Wait(0.5f).Await(() => IsIn(map), what: $"map {map}").HearAll();
    }

    /// <summary>Leaves the player alone on his map: residents and monsters would otherwise cross his way, take his clicks, or fight him.</summary>
    public Playing EmptyMap()
    {
        var here = OnRealm.Instance!;
        foreach (var resident in here.Residents.ToArray()) resident.GoTo(Server.Maps.EntranceOf(PreparedRole.City)!);
        // Monsters that the residents have slain would come back later.
        Await(() => here.Residents.Count == 0 && here.Monsters.Count() >= Realm.Spots.OfMap(Server, here.Map.Id).Count(), patience: 60);
        foreach (var monster in here.Monsters.ToArray()) here.Remove(monster);
        return Wait(AfterTap);
    }

    /// <summary>Opens the talk with the NPC whose name contains these words. If the NPC is out of sight, the realm moves the player to him
    /// first.</summary>
    public Playing TalkTo(string name)
    {
        var npc = NPCManager.Instance.NpcHash.Values.Where(one => one.npcName.Contains(name)).OrderBy(one => !IsIn(one.mapID)).FirstOrDefault()
            ?? throw new Trouble($"Nobody is called {name}.");
        if (!IsIn(npc.mapID) || npc._sceneNPC is not { Exists: true } figure || !IsInView(figure)) GoTo(npc.mapID, CellBefore(npc));
        Await(() => npc._sceneNPC.Exists, what: name);
        return Insist(() => TapFigure(npc._sceneNPC!), () => Find(Talk) is not null, what: $"a talk with {name}");
    }

    /// <summary>Chooses the line of the talk that contains these words.</summary>
    public Playing Answer(string words) => Tap(
        () => Find($"{Talk}/taskList")?.Children.FirstOrDefault(line => line.All<Label>().Any(label => label.Text.Contains(words))),
        $"the answer {words}");

    /// <summary>Taps a place on the ground.</summary>
    public Playing TapGround(Vector3 place) => TapAt(ScreenPoint(place));

    /// <summary>Whether a tap at this place reaches the ground, as nobody stands there and no window covers it.</summary>
    public static bool IsFreeGround(Vector3 place) => Picking.At(ScreenPoint(place)) is null;

    static Vector2 ScreenPoint(Vector3 place) => Global.cameraMain!.ToScreen(place with { Y = 0 }).AsVector2();

    /// <summary>Taps a figure in the world.</summary>
    public Playing TapFigure(Node figure) => TapAt(ChestOf(figure));

    Playing TapAt(Vector2 point)
    {
        Unlock();
        while (SecondClick.MeetsSomethingNew(Picking.At(point), point)) Wait(Frame);
        return Drag(point, point, Frame);
    }

    static Vector2 ChestOf(Node figure) => Global.camera!.ToScreen(figure.WorldPosition + new Vector3(0, Chest, 0)).AsVector2();

    /// <summary>Whether the figure stands near the middle of the screen, where the HUD does not cover it.</summary>
    static bool IsInView(Node figure) => (ChestOf(figure) / App.ScreenSize - new Vector2(0.5f)).Length() < 0.25f;

    /// <summary>The cell at which the player stops to talk to this NPC. It is computed without the map's grid, since the NPC may stand on another
    /// map.</summary>
    static (int, int) CellBefore(NPC npc) => ((int)(npc.pathLocatePos.X / PathGrid.CellSize), (int)(npc.pathLocatePos.Z / PathGrid.CellSize));
}
