using static Showcase.Playing;
using static Showcase.PreparedRole;

namespace Showcase;

// The first minutes of a newcomer.
static partial class Journey
{
    /// <summary>By then he has several skills and a pet.</summary>
    const int SeasonedLevel = 7;

    static void FirstSteps(Playing game)
    {
        game.TalkTo("阿篱");
        game.Picture("talks to the scout");

        game.Answer("告辞");
        game.Gone("ui_task_dialog");
        game.Picture("takes leave");

        var from = Place;
        game.Hold(Key.D, 1.5f);
        game.Await(() => Vector3.Distance(from, Place) > 0.5f);
        game.Picture("walks by the keys");

        var goal = Place + new Vector3(-0.7f, 0, -0.4f);
        game.Insist(() => game.TapGround(goal), () => Vector3.Distance(goal, Place) < 0.5f);
        game.Picture("walks to where the mouse points");
    }

    static void Hunt(Playing game)
    {
        game.Insist(() =>
        {
            game.TapFigure(Nearest.Node);
            game.Tap("Skill_Attack");
        }, () => Prey?.GetProperty() is { } prey && prey.getHP() < prey.getHPMax());
        game.Picture("strikes a monster", settle: 0.1f);

        game.Insist(() => game.Press(Key.Space), () => Record.getExperience() > 0);
        game.Picture("fights until it is dead", settle: 0.4f);

        int mana = Record.getMP();
        game.Insist(() => game.Press(Key.D1), () => Record.getMP() < mana);
        game.Picture("casts a skill", settle: 0.25f);

        uint potions = Potions;
        game.Insist(() => game.Press(Key.Space), () => Record.getHP() < Record.getHPMax(), tries: 30);
        game.Insist(() => game.Press(Key.Q), () => Potions < potions);
        game.Picture("drinks a potion", settle: 0.3f);

        int level = Record.getLevel();
        game.Insist(() => game.Press(Key.Space), () => Record.getLevel() > level, tries: 90);
        game.Picture("rises a level", settle: 0.6f);

        game.Tap("ui_miniMap/MiniMap");
        game.See("ui_map");
        game.Picture("looks at the map");

        game.Press(Key.Escape);
        HuntUntil(game, "咕咕菇", 4);
        game.Await(() => CharacterPlayer.character_asset!.gold > 0);
        game.Picture("lets his hero hunt and gather", settle: 0.5f);

        HuntUntil(game, "赤尾狐", SeasonedLevel);
        game.Await(() => Me.m_kPet.Exists);
        game.Picture("hunts on with his pet", settle: 2);

        if (Global.AutoFight) game.Tap("Skill_Auto_Attack");
        Travel(game, "苍梧林", Forest);
        game.Picture("goes on to the forest", settle: 2);

        Reach(game, MiniMapListType.Type_Monster, "守陵白虎");
        game.Insist(() => game.Press(Key.Space), () => IsAskedToRise, tries: 90);
        game.Picture("takes on too much");

        game.Tap("Function/btnObj/Btn_GoCity");
        game.Await(() => Global.m_bInGame && Record.getHP() > 0 && !IsAskedToRise);
        game.Picture("comes back to life", settle: 2);
    }

    static Character? Prey => Me.FightPropert?.m_kLockedEnemy;
    static Character Nearest => MonsterManager.Instance.getAllMonsterList().MinBy(monster => Vector3.Distance(monster.mirroPos, Place))
        ?? throw new Trouble("The player sees no monster.");

    static bool IsAskedToRise => Find("ui_revival") is not null;

    /// <summary>Watches the hero fight by himself. One of the mighty may come by and strike him down: he rises on the spot.</summary>
    static void HuntUntil(Playing game, string monster, int level)
    {
        Reach(game, MiniMapListType.Type_Monster, monster);
        game.Insist(() =>
        {
            if (IsAskedToRise) game.Tap("Function/btnObj/Btn_Revive");
            else if (Record.getHP() == 0 || !Global.m_bInGame) return;
            else if (IsIn(City))
            {
                // Only the first rising is free: after the second defeat he wakes in the city.
                Travel(game, "落英原", Meadow);
                Reach(game, MiniMapListType.Type_Monster, monster);
            }
            else if (!Global.AutoFight) game.Tap("Skill_Auto_Attack");
            // A sign of life keeps the screen from locking.
            else game.Tap("table/Table2");
        }, () => Record.getLevel() >= level, tries: 120, every: 5);
    }
}
