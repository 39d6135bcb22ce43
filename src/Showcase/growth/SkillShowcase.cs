/*
 * Plays through raising, arranging and resetting skills, the automatic fight, cooldowns over a
 * login, and the inner arts. The chapters drive the client's window, then check the client's
 * SkillTalentManager and the role on the realm against each other. Many end in a restart or a new
 * login, which shows whether a change was really kept. Raise and Has carry most of the waiting:
 * one presses the button for the selected skill, the other looks for the resulting id.
 */
using Realm;

namespace Showcase;

static class SkillShowcase
{
    const uint Pill = Pills.Cultivation, SecretPage = 5000011, ResetPill = 26000001;
    /// <summary>
    /// The last digits of an id hold the skill's level, so adding to an id names a higher level:
    /// Meteors + 1 is 203002002, the second level of Meteors.
    /// </summary>
    const int Lotus = 203001001, Meteors = 203002001, Cure = 203004001, Body = 203101001, Skin = 203102001, Starfall = 203201001;

    static SkillTalentManager Skills => SkillTalentManager.Instance;

    [Sample(UiNameConst.ui_skill)]
    static void SkillWindow(Playing game) => game.Enter(new(Level: 12, Career: 2)).TapFunction("skill");

    [Sample("ui_skillTips")]
    static void Tips(Playing game)
    {
        game.Enter(new(Level: 12));
        TipsManager.Instance.ShowSkillTips(SkillDetails.Row(Lotus), "0");
    }

    [Equips]
    static void Equip(Player player, PreparedRole role)
    {
        if (role.Rich) PreparedRole.Give(player, Pill, 99);
    }

    [Chapter]
    static void RaisingSkills(Playing game)
    {
        game.Enter(new(Level: 99, Career: 3, Items: [(SecretPage, 1)])).TapFunction("skill");
        // Noted before anything is spent, because the reset at the end must bring back exactly
        // this many points, plus those of the level gained on the way.
        int points = Skills.SkillPoint;
        uint power = game.OnRealm.Role.Power;
        Raise(game.Tap("Tree_one/2/push").Check(game.TextOf("SkillPoint1/lable") == "0"), Meteors + 1).Wait(4).Picture("has raised a skill");
        game.Check(game.TextOf("SkillPoint1/lable") == "1" && game.OnRealm.Role.Power > power);

        int health = game.OnRealm.Value(eFighintPropertyCate.eFPC_MaxHP);
        game.Tap("btn_tree_2").Tap("Tree_two/3/push").Tap("upgradeButton").Read("上层技能分配点数不足").Tap("Tree_two/1/push");
        // Body is not yet learnt, so the first round waits for Body itself and the fifth for Body
        // + 4. These five levels open the second layer, which refused Skin just before.
        for (int level = 0; level < 5; level++) Raise(game, Body + level);
        Raise(game.Tap("Tree_two/3/push"), Skin).Wait(4).Picture("has reached the second layer of talents");
        game.Check(game.TextOf("SkillPoint1/lable") == "6" && game.OnRealm.Value(eFighintPropertyCate.eFPC_MaxHP) == health + 300);

        int left = Skills.SkillPoint;
        game.Tap("btn_tree_3").Read("100级开放专属技能").RiseTo(100).Tap("btn_tree_3");
        // This must be taken before Starfall is raised and after the rise to level 100, so that it
        // holds just the points which that level brought.
        int pointsOfLevel = Skills.SkillPoint - left;
        Raise(game, Starfall).Wait(4).Picture("has learned an exclusive skill").Check(game.OnRealm.Role.Owns(SecretPage) == 0);
        game.Tap("upgradeButton").Wait(0.5f).Restart();
        game.Check(new[] { Meteors + 1, Body + 4, Skin, Starfall }.All(Has));

        // The reset puts Meteors back to its first level and removes Skin, but the exclusive skill
        // Starfall stays.
        game.Give(ResetPill, 2).Tap("package").Use(ResetPill).Await(() => Has(Meteors) && !Has(Skin) && Has(Starfall));
        game.Check(Skills.SkillConfList.Contains(Meteors) && Skills.SkillPoint == points + pointsOfLevel).Wait(2);
        // With nothing left to reset, the second pill must be refused and not used up: of the two
        // given, one remains.
        game.Use(ResetPill).Read("无需重置").Check(game.OnRealm.Role.Owns(ResetPill) == 1);
    }

    [Chapter]
    static void ArrangingSkills(Playing game)
    {
        game.Enter(new(Level: 12, Career: 3)).Press(Key.D8).Read("升级后即可习得").TapFunction("skill").Tap("tab5").Picture("opens the settings");
        game.Tap("skilllist_one/1").Tap("skilllist_one/2").Check(Skills.SkillConfList is [Meteors, Lotus, ..]);
        game.Tap("btn_list1").Wait(1).Tap("skilllist_two/8").Tap("cells/0").Picture("has moved a skill to the second list");
        // Slot 8 of the window is index 7 of the list. Moving Lotus there must also empty index 1,
        // where it was before, so a skill does not stand twice on a page.
        game.Check(Skills.SkillConfList is [Meteors, 0, _, _, _, _, _, Lotus, ..]).Tap("btn_list2").Wait(1);

        game.Tap("Btn1").Tap("btnName").Type("SetName", "群战").Picture("names the second page").Tap("BtnQueRen");
        game.Tap("skilllist_one/1").Tap("cells/1").Tap("cells/0/BtnSwitchPar");
        game.Tap("BtnSlider").Drag("Learned/Slider", "skillInfoName").Picture("heals at any wound").Tap("btn_close").Wait(0.5f);
        // The pages lie one after the other in a single list. The first page takes indexes 0 to 7,
        // so the first slot of the second page is index 8.
        game.Restart().Check(Skills._NowUse == 1 && Skills.Name(1) == "群战" && Skills.SkillConfList[8] == Meteors);
        game.Check(Skills.GetSkillVo(Lotus)!._BtnSwitch == 0 && Skills.GetSkillVo(Cure)!._SliderValue == 100);
        // The second page has a skill in its first slot alone, so the second key finds an empty
        // slot and answers with a hint.
        game.Press(Key.D2).Read("设置页装配");

        game.TapFunction("skill").Tap("tab5").Tap("cells/0/BtnSwitchPar").Press(Key.K).Await(() => game.OnRealm.Role.Learned.AutoUseOf(Lotus).On);

        // At a level that brings a new skill the realm sends all settings again. They must not overwrite the change that the player is making.
        game.TapFunction("skill").Tap("tab5").Tap("cells/0/BtnSwitchPar").RiseTo(30).Press(Key.K);
        // The switch was on before this last tap. If the settings sent at level 30 had won, it
        // would stay on and this wait would fail.
        game.Await(() => !game.OnRealm.Role.Learned.AutoUseOf(Lotus).On);
    }

    [Chapter]
    static void FightingByTheSettings(Playing game)
    {
        game.Enter(new(Level: 12, Career: 3, Map: PreparedRole.Meadow));
        // The restart makes the client load the switch from the realm, so the fight below follows
        // the kept setting. The wait before it makes sure that the realm has received the change.
        game.TapFunction("skill").Tap("tab5").Tap("cells/0/BtnSwitchPar").Await(() => !game.OnRealm.Role.Learned.AutoUseOf(Lotus).On).Restart();
        var prey = game.OnRealm.Instance!.Monsters.MaxBy(monster => monster.Level)!;
        game.GoTo(PreparedRole.Meadow, (prey.X + 1, prey.Z)).Tap("Skill_Auto_Attack").Await(() => Rests(Meteors), 30);
        // Ten looks half a second apart cover five seconds of automatic fight. Lotus is switched
        // off and the player is not yet deeply wounded, so neither Lotus nor Cure may be cast.
        for (int looks = 0; looks < 10; looks++) game.Wait(0.5f).Check(!Rests(Lotus) && !Rests(Cure));
        // The switch binds the automatic fight but not the player: Lotus can still be cast by its
        // key.
        game.Press(Key.D1).Await(() => Rests(Lotus), 5);
        // The key may have interrupted the automatic fight. The button is tapped only if neither
        // flag shows the fight as on, since a tap could otherwise turn it off.
        if (!Global.AutoFight && Global.SemiFightState == 0) game.Tap("Skill_Auto_Attack");
        // The wound is so deep that a potion alone does not heal it, so the automatic fight casts the cure.
        game.Server.Hits.Deal(prey, game.OnRealm, Blow.Of(game.OnRealm.Hp * 8 / 10, DAMAGE_TYPE.CSR_Buff));
        game.Await(() => Rests(Cure), 30);

        // Dividing by 100 cuts off the level, as cooldowns are kept for a skill and not for its
        // level: Lotus, 203001001, becomes 2030010.
        bool Rests(int skill) => !game.OnRealm.Role.Rests.Allows((uint)skill / 100, game.Server.Timers.Now, chained: true);
    }

    /// <summary>The realm keeps the cooldown of a skill over a login, and the client must show it.</summary>
    [Chapter]
    static void LoggingInWhileASkillRests(Playing game)
    {
        // The index counts from zero, so the skill under the fourth key has index 3.
        const int cry = 3;
        game.Enter(new(Level: 40)).Press(Key.D4).Await(() => Cry().isCdTime).Wait(2);
        // The comparison asks that more than two seconds have run. With a cooldown of 10 and 3
        // run, 7 < 8 holds; a cooldown begun anew at login would give 10 < 8 and fail.
        game.Relogin().Check(Cry().isCdTime && Cry().MaxCdTime - Cry().curCdTime < Cry().MaxCdTime - 2);
        game.Await(() => !Cry().isCdTime, Cry().MaxCdTime).Press(Key.D4).Await(() => Cry().isCdTime).Wait(0.5f);
        game.Check(game.OnRealm.Buffs.Has(BUFF_TYPE.BT_ADD_WUGONG));

        // Looked up at each call and not kept in a variable, so the checks after the new login
        // read the view that exists then.
        static FightSkillItem Cry() => ShortcutView.instance!.GetSkills()[cry];
    }

    [Chapter]
    static void InnerArts(Playing game)
    {
        game.Enter(new(Level: 60, Items: [(Pill, 1)], With: player =>
        {
            // The second art starts at 49, so raising the first art to 11 brings the sum to 60,
            // which opens the first ambit.
            player.Role.State<InnerArtsState>().Arts[1] = 49;
            player.Role.Exp = 200_000;
        }));
        game.TapFunction("skill").Tap("tab2").Tap("ambitButton").Read("60级后开启境界");
        game.Tap("useSlender").Await(() => Global.u16CittaArray[0] == 1).Wait(0.5f).Tap("useSlender").Read("修炼丹不足");

        // The gold pays for exactly ten levels: first for one, and then for nine by the button that raises up to ten.
        game.OnRealm.Pay(Money.Gold(game.OnRealm.Role.Owns(eGoldType.gold)));
        game.Wait(0.5f).Tap("slenderOne").Read("不足");
        // Sums the prices of the next ten rows, from the current level on. The purse was emptied
        // before, so the player owns exactly this sum and the eleventh level would be beyond his
        // means.
        game.OnRealm.Give(Money.Gold(Enumerable.Range(0, 10).Sum(ahead => SkillView.Instance!.ArtRow(ahead).needMoney)));
        game.Wait(0.5f).Tap("slenderOne").Await(() => Global.u16CittaArray[0] == 2);
        int mana = game.OnRealm.Value(eFighintPropertyCate.eFPC_MaxMP);
        game.Picture("reads what nine levels take");
        // The art stands at 2 here and the gold is enough for nine more, so the button for ten
        // levels must stop at 11.
        game.Tap("slenderTen").Await(() => Global.u16CittaArray[0] == 11 && CharacterPlayer.sPlayerMe!.playerAmbitEffect.Exists);
        game.Wait(4).Picture("has reached the first ambit").Check(game.OnRealm.Value(eFighintPropertyCate.eFPC_MaxMP) == mana + 60);
        game.Tap("ambitButton").Picture("compares it with the next").Tap("right/true");
        game.Relogin().Await(() => CharacterPlayer.sPlayerMe!.playerAmbitEffect.Exists).TapFunction("skill").Tap("tab2");
        game.Tap("showEffectButton").Await(() => game.OnRealm.Role.Looks.Aura == 0);
        game.Restart().Check(Global.u16CittaArray.Sum() == 60 && !Skills.ShowCittaEffect);
    }

    /// <summary>
    /// Compares the whole id, level included, so asking for Meteors and for Meteors + 1 are two
    /// different questions.
    /// </summary>
    static bool Has(int skill) => Skills.ActiveSkills.Exists(active => active.XmlID == skill);

    /// <summary>
    /// The caller must have selected the skill beforehand, as this only presses the button. It
    /// returns once the client knows the id of the new level, so calls can follow each other
    /// without pressing too early.
    /// </summary>
    static Playing Raise(Playing game, int risen) => game.Tap("upgradeButton").Await(() => Has(risen)).Wait(0.3f);
}
