namespace Showcase;

/// <summary>The steps of the tour, in their order. Each does what its words say as a player would; its picture is taken
/// afterwards. To add one, write its words and what the player does into one of the chapters:
/// <code>
/// new("opens the bag", p =>
/// {
///     p.Tap("package");
///     p.See("ui_bag");
/// }),
/// </code>
/// </summary>
static partial class Journey
{
    const int City = 100000002, Meadow = 100000010, Forest = 100000020;

    public static Step[] Steps => [.. Arrival, .. FirstSteps, .. Hunt, .. Town, .. Farewell];

    static CharacterPlayer Me => CharacterPlayer.sPlayerMe!;
    static CharacterProperty Record => CharacterPlayer.character_property;
    /// <summary>Where the player is on the map.</summary>
    static Vector3 Place => Me.mirroPos;

    static bool IsIn(int map) => Global.m_bInGame && CharacterPlayer.sPlayerMe.Exists && SceneManager.Instance.currentMapID == map;

    /// <summary>Finds somebody in the list beside the map and lets himself be led there.</summary>
    static void SetOut(Player p, MiniMapListType kind, string name)
    {
        p.Tap("ui_miniMap/MiniMap");
        p.Tap($"ui_map/map/miniMap/checkboxs/{(int)kind}");
        var row = p.See("npcList/Grid").Children.FirstOrDefault(row => row.Active && row.Get<Label>("name").Text.Contains(name))
            ?? throw new Trouble($"finds no {name} beside the map");
        p.ScrollTo(row);
        p.Tap(row.Find("btnNpc"));
        if (Scenes.Search("ui_map") is not null) p.Press(Key.Escape);
        p.Gone("ui_map");
    }

    static void Reach(Player p, MiniMapListType kind, string name)
    {
        SetOut(p, kind, name);
        for (var before = Vector3.Zero; Vector3.Distance(before, Place) > 0.05f; p.Wait(1)) before = Place;
    }

    /// <summary>A fight on the way may stop him: then he sets out again.</summary>
    static void Travel(Player p, string passage, int map) =>
        p.Insist(() => SetOut(p, MiniMapListType.Type_NPC, passage), () => IsIn(map), $"the way to {passage}", tries: 3, every: 45);

    /// <summary>Somebody may stand in the way of a touch.</summary>
    static void TalkTo(Player p, string name)
    {
        var npc = NPCManager.Instance.getNPCs((uint)Record.getServerMapID()).First(npc => npc.npcName.Contains(name));
        p.Insist(() => p.TapFigure(npc._sceneNPC ?? throw new Trouble($"does not see {name}")),
            () => Scenes.Search("ui_task_dialog") is not null, $"a talk with {name}");
    }

    /// <summary>The line of the dialogue that has these words.</summary>
    static void Answer(Player p, string words)
    {
        Node? Line() => Scenes.Search("dialog/taskList")?.Children.FirstOrDefault(line => line.Active && line.Get<Label>("Label").Text.Contains(words));
        p.Await(() => Line() is not null, $"the words {words}");
        p.Tap(Line()!);
    }
}
