/*
 * Plays the newcomer's first tasks: FirstSteps talks, walks and takes up the hares, and Hunt
 * fights, follows the main line into the forest and ends with a defeat and a revival. Hunt starts
 * from what FirstSteps leaves behind, a running hares task with the automatic fight off. Many
 * steps go through Insist, which repeats an input until the game's state shows its effect.
 */
using static Showcase.Playing;
using static Showcase.PreparedRole;

namespace Showcase;

// The newcomer's first minutes, on the meadow.
static partial class Journey
{
    /// <summary>Numbers of tasks of the main line.</summary>
    const uint Hares = 10002, Herbs = 10004, Smith = 10008, Wolves = 10012, Spiders = 10017;

    static void FirstSteps(Playing game)
    {
        game.TalkTo("阿篱");
        game.Picture("talks to the scout");

        game.Answer("落英原的来客").TalkThrough();
        game.Picture("reads how the story begins");

        game.Gone("ui_scenario");
        game.Picture("has his first task");

        var from = Place;
        game.Hold(Key.D, 1.5f);
        game.Await(() => Vector3.Distance(from, Place) > 0.5f);
        game.Picture("walks by the keys");

        // The goal lies about 0.81 away (the root of 0.49 + 0.16), outside the 0.5 that counts as
        // arrived, so the check cannot pass before he has moved.
        var goal = Place + new Vector3(-0.7f, 0, -0.4f);
        game.Insist(() => game.TapGround(goal), () => Vector3.Distance(goal, Place) < 0.5f);
        game.Picture("walks to where the mouse points");

        game.FollowMainLineTo(Hares);
        // The tap on the row starts the automatic fight, and the tap on the skill button switches
        // it off again, so that Hunt can show the fight by hand.
        game.TapRow(Hares).Await(() => Global.AutoFight).Tap("Skill_Auto_Attack");
    }

    static void Hunt(Playing game)
    {
        // Nearest is looked up again at each try, so the tap goes to whichever monster is closest
        // then. While no enemy is locked, the condition is simply false and the tries go on.
        game.Insist(() =>
        {
            game.TapFigure(Nearest.Node);
            game.Tap("Skill_Attack");
        }, () => Prey?.GetProperty() is { } prey && prey.getHP() < prey.getHPMax());
        game.Picture("strikes a monster", settle: 0.1f);

        game.Insist(() => game.Press(Key.Space), () => Tracker.Main!.curCondition[0].Value > 0);
        game.Picture("fights until it is dead", settle: 0.4f);

        int mana = Record.getMP();
        game.Insist(() => game.Press(Key.D1), () => Record.getMP() < mana);
        game.Picture("casts a skill", settle: 0.25f);

        uint potions = Potions;
        // He fights on until he has lost health, so that the potion has something to restore. The
        // count taken before then shows that one was really used.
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
        game.FollowMainLineTo(Herbs).Follow(Herbs, () => Find("ui_collect") is not null);
        game.Picture("gathers herbs for the angler", settle: 0.3f);

        game.FollowMainLineTo(Smith).Follow(Smith, () => Shows("陆铮又赊账"));
        game.Picture("gets a weapon from the smith");

        game.FollowMainLineTo(Wolves).Follow(Wolves, () => Global.AutoFight && Me.m_kPet.Exists);
        game.Picture("hunts wolves with his pet", settle: 2);

        game.FollowMainLineTo(Spiders).Gone(NewFunctionView.Window);
        game.Picture("follows the story into the forest", settle: 2);
        var outfits = game.OnRealm.Role.State<Realm.Outfits>();
        // Asks the realm's record of the role, not a window. A part is bare if its place holds
        // null, and the names of the bare parts go into the message of the check.
        var bare = EquipmentRules.Parts.Where(part => outfits[Realm.Outfits.PlaceOf(EquipmentRules.RolePlaces, part)] is null);
        game.Check(!bare.Any(), $"the story has given him a piece for every part; {string.Join(", ", bare)} bare");

        // Switches the automatic potions off, since with them the player might survive this fight.
        game.Tap("top_right/system").Tap("tabs/medicine").Tap("medicine/Hp/hp_open").Press(Key.Escape).Gone("ui_setting");
        // This fight is meant to be lost: he keeps striking until the window that offers the
        // revival appears.
        Reach(game, MiniMapListType.Type_Monster, "守陵白虎");
        game.Insist(() => game.Press(Key.Space), () => IsAskedToRise, tries: 90);
        game.Picture("takes on too much");

        game.Tap("Function/btnObj/Btn_GoCity");
        // Health alone is not enough here; he must also be in the game again, with the revival
        // window gone, before Town can steer him.
        game.Await(() => Global.m_bInGame && Record.getHP() > 0 && !IsAskedToRise);
        game.Picture("comes back to life", settle: 2);
    }

    static Character? Prey => Me.FightPropert?.m_kLockedEnemy;
    /// <summary>
    /// For an empty list MinBy gives null, which becomes a Trouble here instead of a null reference
    /// in the caller.
    /// </summary>
    static Character Nearest => MonsterManager.Instance.getAllMonsterList().MinBy(monster => Vector3.Distance(monster.mirroPos, Place))
        ?? throw new Trouble("The player sees no monster.");

    static bool IsAskedToRise => Find("ui_revival") is not null;
}
