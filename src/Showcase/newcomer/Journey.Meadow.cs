namespace Showcase;

// The first minutes of a newcomer.
static partial class Journey
{
    /// <summary>By then he has several skills and a pet.</summary>
    const int SeasonedLevel = 7;

    static Step[] FirstSteps =>
    [
        new("talks to the scout", p => TalkTo(p, "阿篱")),
        new("takes leave", p =>
        {
            Answer(p, "告辞");
            p.Gone("ui_task_dialog");
        }),
        new("walks by the keys", p =>
        {
            var from = Place;
            p.Hold(Key.D, 1.5f);
            p.Await(() => Vector3.Distance(from, Place) > 0.5f, "a walk");
        }),
        new("walks to where the mouse points", p =>
        {
            var goal = Place + new Vector3(-0.7f, 0, -0.4f);
            p.Insist(() => p.TapGround(goal), () => Vector3.Distance(goal, Place) < 0.5f, "the end of the way");
        }),
        new("hears that the bag is not open", p =>
        {
            p.Tap("package");
            p.Read(LanguageManager.GetText("not_open"));
        }, Settle: 0.3f),
    ];

    static Step[] Hunt =>
    [
        new("strikes a monster", p => p.Insist(() =>
        {
            p.TapFigure(Nearest.Node);
            p.Tap("Skill_Attack");
        }, () => Prey?.GetProperty() is { } prey && prey.getHP() < prey.getHPMax(), "a blow"), Settle: 0.1f),
        new("fights until it is dead", p => p.Insist(() => p.Press(Key.Space), () => Record.getExperience() > 0, "some experience"), Settle: 0.4f),
        new("casts a skill", p =>
        {
            int mana = Record.getMP();
            p.Insist(() => p.Press(Key.D1), () => Record.getMP() < mana, "the skill");
        }, Settle: 0.25f),
        new("drinks a potion", p =>
        {
            uint potions = Potions;
            p.Insist(() => p.Press(Key.Space), () => Record.getHP() < Record.getHPMax(), "a wound", tries: 30);
            p.Insist(() => p.Press(Key.Q), () => Potions < potions, "a potion");
        }, Settle: 0.3f),
        new("rises a level", p =>
        {
            int level = Record.getLevel();
            p.Insist(() => p.Press(Key.Space), () => Record.getLevel() > level, "the next level", tries: 90);
        }, Settle: 0.6f),
        new("looks at the map", p =>
        {
            p.Tap("ui_miniMap/MiniMap");
            p.See("ui_map");
        }),
        new("lets his hero hunt and gather", p =>
        {
            p.Press(Key.Escape);
            HuntUntil(p, "咕咕菇", 4);
            p.Await(() => CharacterPlayer.character_asset!.gold > 0, "some gold");
        }, Settle: 0.5f),
        new("hunts on with his pet", p =>
        {
            HuntUntil(p, "赤尾狐", SeasonedLevel);
            p.Await(() => Me.m_kPet.Exists, "a pet");
        }, Settle: 2),
        new("goes on to the forest", p =>
        {
            if (Global.AutoFight) p.Tap("Skill_Auto_Attack");
            Travel(p, "苍梧林", Forest);
        }, Settle: 2),
        new("takes on too much", p =>
        {
            Reach(p, MiniMapListType.Type_Monster, "守陵白虎");
            p.Insist(() => p.Press(Key.Space), () => IsAskedToRise, "his defeat", tries: 90);
        }),
        new("comes back to life", p =>
        {
            p.Tap("Function/btnObj/Btn_GoCity");
            p.Await(() => Global.m_bInGame && Record.getHP() > 0 && !IsAskedToRise, "a new life");
        }, Settle: 2),
    ];

    static Character? Prey => Me.FightPropert?.m_kLockedEnemy;
    static Character Nearest => MonsterManager.Instance.getAllMonsterList().MinBy(monster => Vector3.Distance(monster.mirroPos, Place))
        ?? throw new Trouble("sees no monster");

    static bool IsAskedToRise => Scenes.Search("ui_revival") is not null;

    /// <summary>Watches the hero fight by himself. One of the mighty may come by and strike him down: he rises on the spot.</summary>
    static void HuntUntil(Player p, string monster, int level)
    {
        Reach(p, MiniMapListType.Type_Monster, monster);
        p.Insist(() =>
        {
            if (IsAskedToRise) p.Tap("Function/btnObj/Btn_Revive");
            else if (Record.getHP() == 0 || !Global.m_bInGame) return;
            else if (IsIn(City))
            {
                // Only the first rising is free: after the second defeat he wakes in the city.
                Travel(p, "落英原", Meadow);
                Reach(p, MiniMapListType.Type_Monster, monster);
            }
            else if (!Global.AutoFight) p.Tap("Skill_Auto_Attack");
            // A sign of life keeps the screen from locking.
            else p.Tap("table/Table2");
        }, () => Record.getLevel() >= level, $"level {level}", tries: 120, every: 5);
    }
}
