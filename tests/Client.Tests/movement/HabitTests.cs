/*
 * Checks the rules by which the client acts for the player: which medicine he drinks and when,
 * when he buys more, which page of hunting grounds opens, and how many unanswered moves and skills
 * are allowed. The medicine tests set health on the realm or in the client's record, call the
 * check themselves, and then read the choice or what the realm says is left. Realm and client are
 * separate states, so changes on one side need a wait before the other is asked.
 */
using static Client.Tests.HuntStage;

namespace Client.Tests;

public sealed class HabitTests
{
    const uint Pill = 2100001, Dew = 2100011;

    [Fact]
    public void He_drinks_below_his_thresholds_one_thing_at_a_time_and_buys_what_is_used_up()
    {
        using var stage = new HuntStage().Alone();
        var (there, record) = (stage.OnRealm, CharacterPlayer.character_property);
        (Habits.IsOpenHp, Habits.IsOpenMp) = (false, false);
        // Health is about half each time, so the argument decides: 0.5 and 0 let him drink
        // nothing, 0.499 costs one pill. The check for the dew that follows at once is held back,
        // so its 20 stay.
        Assert.Equal((30, 20), After(() => Habits.CheckAutoUseHpMedicine(0.5f)));
        Assert.Equal((30, 20), After(() => Habits.CheckAutoUseHpMedicine(0)));
        Assert.Equal((29, 20), After(() =>
        {
            Habits.CheckAutoUseHpMedicine(0.499f);
            Habits.CheckAutoUseMpMedicine(0);
        }));

        there.Pay(new Realm.Goods(Dew, 20));
        there.Give(Realm.Money.Of(eGoldType.gold, 99 * 15));
        stage.Wait(1);
        // The first check without any dew leaves him with none. The next one, more than ten
        // seconds later, ends with 99 in the bag.
        Assert.Equal((29, 0), After(() => Habits.CheckAutoUseMpMedicine(0)));
        stage.Wait(10);
        Assert.Equal((29, 99), After(() => Habits.CheckAutoUseMpMedicine(0)));

        (int, int) After(Action check)
        {
            // The realm takes the damage and the client's record is set by hand to match, so the
            // check need not wait for a message. The pause afterwards lets the realm carry out the
            // use before its bag is counted.
            there.Suffer(there.Hp / 2, there);
            record.setHP(there.Hp);
            record.setMP(1);
            check();
            stage.Wait(1.1f);
            return (there.Role.Owns(Pill), there.Role.Owns(Dew));
        }
    }

    [Fact]
    public void As_long_as_he_has_chosen_nothing_he_drinks_what_restores_enough()
    {
        const uint powder = 2100002, pill = 2100003, strong = 2100004, forLevel60 = 2100005;
        using var stage = new HuntStage().Alone();
        CharacterPlayer.character_property.setLevel(50);
        foreach (uint potion in (uint[])[powder, pill, strong, forLevel60]) stage.OnRealm.Give(new Realm.Goods(potion, 2));
        stage.Until(() => ItemManager.GetInstance().GetItemNumById(forLevel60) == 2);
        // Each number is a maximum health. At 30 000 the answer is still the strong potion,
        // although the one for level 60 is in the bag, because the record says level 50.
        Assert.Equal([Pill, powder, pill, strong, strong], ((int[])[700, 2400, 6000, 6829, 30_000]).Select(health => Drunk(health)));
        // The potion on the button wins if it restores enough: the strong one is taken at 2400,
        // but the powder gives way to the pill at 6000.
        Assert.Equal([strong, pill], [Drunk(2400, onButton: strong), Drunk(6000, onButton: powder)]);
        Habits.ChooseHpMedicine(Pill);
        // An explicit choice goes before both rules. Without it, 6829 would give the strong
        // potion.
        Assert.Equal(Pill, Drunk(6829));

        // Nothing is drunk here; it only reads which medicine would be chosen. The default of 0
        // also clears the button set by an earlier call.
        static uint Drunk(int health, uint onButton = 0)
        {
            CharacterPlayer.character_property.setHPMax(health);
            SettingManager.Instance._EatHpMedicineID = onButton;
            return Habits.HpMedicine;
        }
    }

    /// <summary>The player orders new potions before the last one is used up. On a slow connection they arrive only after more than a second, and he
    /// must not order them again.</summary>
    [Fact]
    public void He_orders_once_what_has_not_arrived_yet()
    {
        using var stage = new HuntStage().Alone();
        var there = stage.OnRealm;
        there.Pay(new Realm.Goods(Pill, there.Role.Owns(Pill) - 1));
        there.Give(Realm.Money.Of(eGoldType.gold, 10_000), new Realm.Goods(10110510, BagManager.Instance.getBagUnUseSize() - 4));
        there.Suffer(there.Hp / 2, there);
        stage.Wait(10);
        for (int second = 0; second < 3; second++)
        {
            Habits.CheckAutoUseHpMedicine(0.1f);
            // Steps the client alone, 30 times 0.04 or 1.2 seconds after each check. The realm
            // stands still for 3.6 seconds in all, so no order is answered until the wait below
            // steps both.
            for (int frame = 0; frame < 30; frame++) stage.World.Stage.Host.Step(0.04f);
        }
        stage.Wait(2);
        Assert.Equal(98, there.Role.Owns(Pill));
    }

    [Fact]
    public void A_lasting_medicine_is_not_drunk_again_while_it_works()
    {
        const uint ointment = 2100031;
        using var stage = new HuntStage().Alone();
        var (there, record) = (stage.OnRealm, CharacterPlayer.character_property);
        while (there.Level < 16) there.GainExperience(there.Level * there.Level * 10);
        there.Give(new Realm.Goods(ointment, 3));
        stage.Until(() => record.getLevel() >= 16);
        (Habits.IsOpenHp, Habits.IsOpenMp, Habits.EatHpMedicineID) = (false, false, ointment);
        // Health is pushed back to 1 every second, so each check has a reason to drink. Only two
        // of the three ointments may be gone after 90 seconds.
        for (int second = 0; second < 90; second++)
        {
            there.Suffer(there.Hp - 1, there);
            record.setHP(1);
            Habits.CheckAutoUseHpMedicine(0.1f);
            stage.Wait(1);
        }
        Assert.Equal(1, there.Role.Owns(ointment));
    }

    /// <summary>
    /// The grounds have the levels 10 to 70 and the result is the index of the first one on a page
    /// of three. Level 45 reaches index 3, which starts the second page; level 35 reaches index 2,
    /// still on the first.
    /// </summary>
    [Theory]
    [InlineData(5, 0)]
    [InlineData(35, 0)]
    [InlineData(45, 3)]
    [InlineData(75, 6)]
    public void The_hunting_grounds_open_at_the_players_level(int level, int first) =>
        Assert.Equal(first, HookTaskView.FirstPage([.. Enumerable.Range(1, 7).Select(n => new HookTaskVo { level = 10 * n })], level));

    [Fact]
    public void Scripts_can_hold_back_moves_and_skills_that_are_not_answered()
    {
        using var world = new World();
        var sync = SyncManager.GetInstance();
        // Six moves may wait for an answer and the seventh is refused. One answer does not yet let
        // him run again, but an answer naming a cell that was never sent does.
        Assert.Equal([true, true, true, true, true, true, false],
            Enumerable.Range(1, 7).Select(x => sync.PlayerMeMovCheck(new() { nIndexX = x, nIndexZ = 9 })).ToList());
        sync.RemoveRunPassLine(new() { nIndexX = 1, nIndexZ = 9 });
        Assert.False(sync.isRunable);
        sync.RemoveRunPassLine(new() { nIndexX = 9, nIndexZ = 1 });
        Assert.True(sync.isRunable);

        // One unanswered skill holds back every skill tried here, the same one as well as another.
        Assert.Equal([true, false, false], ((int[])[101001001, 101001001, 201001001]).Select(sync.PlayerMeUseSkillCheck).ToList());
        sync.RemoveCheckedSkillID(101001001);
        Assert.True(sync.PlayerMeUseSkillCheck(201001001));
    }
}
