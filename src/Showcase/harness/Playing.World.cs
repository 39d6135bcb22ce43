namespace Showcase;

// What the player does in the world, and what the realm does to him meanwhile.
partial class Playing
{
    const string Hud = "ui_main_new", Talk = "ui_task_dialog";
    const float Chest = 0.2f;

    /// <summary>The player's figure in the client.</summary>
    public CharacterPlayer Me => CharacterPlayer.sPlayerMe!;

    public static bool IsInWorld => Global.m_bInGame && CharacterPlayer.sPlayerMe.Exists && UIManager.Instance.isWindowOpen(Hud);

    public static bool IsAtTitle => Scenes.Current == Constant.CREATE_ROLE_SCENE && SelectServer.instance.Exists;

    public static bool IsIn(uint map) => IsInWorld && SceneManager.Instance.currentMapID == map;

    /// <summary>The realm gives the player something now, with all the notices of a gain.</summary>
    public Playing Give(uint item, int count = 1)
    {
        PreparedRole.Give(OnRealm, item, count);
        return Wait(AfterTap);
    }

    /// <summary>The realm counts an activity as if the player had done it.</summary>
    public Playing Count(int activity, int times = 1)
    {
        for (int i = 0; i < times; i++) Realm.Events.Finish(OnRealm, Realm.Deed.Activity, activity);
        Promises.Watch(OnRealm, excused: true);
        return this;
    }

    /// <summary>The realm raises the player to this level; what opens by it has been announced afterwards.</summary>
    public Playing RiseTo(int level)
    {
        PreparedRole.RaiseLevel(OnRealm, level);
        return Wait(1).Await(() => !UIManager.Instance.isWindowOpen(NewFunctionView.Window), patience: 200);
    }

    /// <summary>A step that raises something whose power the page names: that figure must grow by as much as the player's power.</summary>
    /// <param name="figure">The label with the page's figure.</param>
    /// <param name="power">That of somebody else whom the step makes stronger, as the clone.</param>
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

    /// <summary>The realm puts the player at a cell of a map, or at its entrance.</summary>
    public Playing GoTo(uint map, (int X, int Z)? cell = null)
    {
        var entrance = Server.Maps.EntranceOf(map) ?? throw new Trouble($"There is no map {map}.");
        Note($"the way to map {map}");
        OnRealm.Travel(cell is var (x, z) ? entrance with { X = x, Z = z } : entrance);
        return Wait(0.5f).Await(() => IsIn(map), what: $"map {map}").HearAll();
    }

    /// <summary>Opens the talk with somebody whose name has these words. If he is out of sight, the realm puts the player before him.</summary>
    public Playing TalkTo(string name)
    {
        var npc = NPCManager.Instance.NpcHash.Values.Where(one => one.npcName.Contains(name)).OrderBy(one => !IsIn(one.mapID)).FirstOrDefault()
            ?? throw new Trouble($"Nobody is called {name}.");
        if (!IsIn(npc.mapID) || npc._sceneNPC is not { Exists: true } figure || !IsInView(figure)) GoTo(npc.mapID, CellBefore(npc));
        Await(() => npc._sceneNPC.Exists, what: name);
        return Insist(() => TapFigure(npc._sceneNPC!), () => Find(Talk) is not null, what: $"a talk with {name}");
    }

    /// <summary>Chooses the line of the talk that has these words.</summary>
    public Playing Answer(string words) => Tap(
        () => Find($"{Talk}/taskList")?.Children.FirstOrDefault(line => line.All<Label>().Any(label => label.Text.Contains(words))),
        $"the answer {words}");

    /// <summary>Points at a place of the map and presses.</summary>
    public Playing TapGround(Vector3 place) => TapAt(Global.cameraMain!.ToScreen(place with { Y = 0 }).AsVector2());

    /// <summary>Presses on somebody in the world.</summary>
    public Playing TapFigure(Node figure) => TapAt(ChestOf(figure));

    Playing TapAt(Vector2 point)
    {
        Unlock();
        while (SecondClick.MeetsSomethingNew(Picking.At(point), point)) Wait(Frame);
        return Drag(point, point, Frame);
    }

    static Vector2 ChestOf(Node figure) => Global.camera!.ToScreen(figure.WorldPosition + new Vector3(0, Chest, 0)).AsVector2();

    /// <summary>In the middle of the screen, clear of the HUD.</summary>
    static bool IsInView(Node figure) => (ChestOf(figure) / App.ScreenSize - new Vector2(0.5f)).Length() < 0.25f;

    /// <summary>He may stand on another map, so the grid of the present one cannot tell.</summary>
    static (int, int) CellBefore(NPC npc) => ((int)(npc.pathLocatePos.X / PathGrid.CellSize), (int)(npc.pathLocatePos.Z / PathGrid.CellSize));
}
