using Rules;

namespace Tour;

/// <summary>The steps of the tour, in their order. Each does what its words say as a player would; its picture is taken
/// afterwards. To add one, write its words and what the player does:
/// <code>
/// new("opens the bag", p =>
/// {
///     p.Tap("package");
///     p.See("ui_bag");
/// }),
/// </code>
/// </summary>
static class Journey
{
    const int City = 100000002;
    /// <summary>So far from the player the ground is surely on the screen, and free of the HUD.</summary>
    const float Sight = 0.9f;

    /// <summary>The passage on the meadow that leads to the city.</summary>
    static readonly Vector3 Gate = PathGrid.Center(32, 61);

    /// <summary>Touches the ground again and again: the goal may lie beyond the screen's edge, and somebody may stand in the
    /// way of a touch.</summary>
    static void Walk(Player p, Vector3 goal, Func<bool> there, string what)
    {
        for (int touches = 0; touches < 20 && !there(); touches++)
        {
            var way = goal - Place;
            var aside = new Vector3(0.15f * (touches % 3), 0, 0);
            p.TapGround(Place + way * MathF.Min(1, Sight / way.Length()) + aside);
            for (float waited = 0; waited < 2 && !there(); waited += 0.25f) p.Wait(0.25f);
        }
        p.Await(there, what);
    }

    static bool InCity => SceneManager.Instance.currentMapID == City;
    static long Experience => CharacterPlayer.character_property.getExperience();

    public static readonly Step[] Steps =
    [
        new("reads the agreement", p => p.See("SureBtn/Sprite")),
        new("accepts it", p =>
        {
            p.Tap("SureBtn/Sprite");
            p.Await(() => Scenes.Current == "CreateRole", "the login scene");
            p.See("btnEnter");
        }),
        new("is asked for an account", p =>
        {
            p.Tap("btnEnter");
            p.See("btnGuest");
        }),
        new("comes as a guest and finds a server", p =>
        {
            p.Tap("btnGuest");
            p.Gone("btnGuest");
            p.Await(() => ServerManager.Instance.CurrentVo is not null, "a server");
        }),
        new("creates a role", p =>
        {
            p.Tap("btnEnter");
            p.See("btnCreate");
            p.Tap("careers/2");
            p.Type("bottom/name", "青岚客");
        }),
        new("enters the world", p =>
        {
            p.Tap("btnCreate");
            p.Await(() => Global.m_bInGame && CharacterPlayer.sPlayerMe.Exists, "the world");
            p.Wait(3);
        }),
        new("talks to somebody", p =>
        {
            p.TapFigure(p.See("npcLayer").Children.MinBy(npc => Vector3.Distance(npc.WorldPosition, Me.Position))!);
            p.See("ui_task_dialog");
        }),
        new("takes leave", p =>
        {
            p.Tap("ui_task_dialog/Panel/btn_close");
            p.Gone("ui_task_dialog");
        }),
        new("walks by the keys", p =>
        {
            var from = Place;
            p.Hold(Key.D, 2);
            p.Await(() => Vector3.Distance(from, Place) > 0.5f, "a walk");
        }),
        new("walks to where the mouse points", p =>
        {
            var goal = Place + new Vector3(-1, 0, 0.4f);
            Walk(p, goal, () => Vector3.Distance(goal, Place) < 0.5f, "the end of the way");
        }),
        new("strikes a monster", p =>
        {
            p.TapFigure(MonsterManager.Instance.getAllMonsterList().MinBy(monster => Vector3.Distance(monster.mirroPos, Place))!.Node);
            p.Tap("Skill_Attack");
            p.Await(() => Prey is { } prey && prey.GetProperty()!.getHP() < prey.GetProperty()!.getHPMax(), "a blow");
        }),
        new("fights until one is dead", p =>
        {
            // Strangers hunt here too: whoever loses his prey to them strikes the next.
            for (int tries = 0; tries < 5 && Experience == 0; tries++)
            {
                p.Tap("Skill_Attack");
                for (float waited = 0; waited < 6 && Experience == 0; waited += 0.5f) p.Wait(0.5f);
            }
            p.Await(() => Experience > 0, "some experience");
        }),
        new("looks at the map", p =>
        {
            p.Tap("ui_miniMap/MiniMap");
            p.See("ui_map");
        }),
        new("goes through the gate to the city", p =>
        {
            p.Tap("ui_map/Close");
            p.Gone("ui_map");
            Walk(p, Gate, () => Global.m_bInGame && InCity, "the city");
        }),
        // The window of the settings, where a player finds this, is still to come.
        new("returns to the login", p =>
        {
            MainLogic.sMainLogic!.BackToLogin(null);
            p.See("btnEnter");
        }),
        new("finds his role again", p =>
        {
            p.Tap("btnEnter");
            p.See("ui_role_list");
        }),
        new("plays on where he was", p =>
        {
            p.Tap("button_enter");
            p.Await(() => Global.m_bInGame && SceneManager.Instance.currentMapID == City, "the city");
        }),
    ];

    /// <summary>Where the player is on the map.</summary>
    static Vector3 Place => Me.mirroPos;
    static CharacterPlayer Me => CharacterPlayer.sPlayerMe!;
    static Character? Prey => Me.FightPropert?.m_kLockedEnemy;
}
