namespace Showcase;

static class SettingChapters
{
    const uint WeakPill = 2100001, Pill = 2100003, ClonePill = 2100021, Stone = 21000001, CloneStone = 21000004;

    static OnHookSettingManager Habits => OnHookSettingManager.Instance;

    [Chapter]
    static void ChoosingWhatAutoPlayDoes(Playing game)
    {
        game.Enter(new(Level: 40, Items: [(Pill, 9), (ItemSteps.Ginseng, 3)]));
        // The page shows the potion that the player uses, even if it can be chosen only on the HUD's button and not on this page.
        SettingManager.Instance._EatHpMedicineID = ItemSteps.Ginseng;
        game.Open("ui_setting").Tap("tabs/medicine").Picture("drinks ginseng").Check(game.TextOf("onHook/medicine/Hp/item/icon/num") == "3");
        game.Press(Key.Escape).Gone("ui_setting");
        // Opening the page without a change keeps the stronger potion that the player has chosen on the HUD's button.
        SettingManager.Instance._EatHpMedicineID = Pill;
        game.Open("ui_setting").Tap("tabs/medicine").Press(Key.Escape).Gone("ui_setting").Check(Habits.HpMedicine == Pill);
        game.Open("ui_setting").Tap("tabs/medicine");
        game.Tap("onHook/medicine/Hp/item").TapText("不死甘露").Read("等级不足，无法使用").Check(Habits.EatHpMedicineID == WeakPill);
        game.Check(!Playing.Shows("千年参片")).TapText("续命丸").Picture("chooses a medicine").Tap("MedicinePanel/done").Read("12份共1440");
        game.Drag(game.See("onHook/medicine/Hp/slider"), new(80, 0)).Check(Habits.PercentHp > 70);
        game.Tap("onHook/medicine/Mp/mp_open").Tap("select_auto").Picture("medicines");
        game.Tap("tabs/pick").Tap("pick/gemstone").Tap("equip_2/level_select/Label").Picture("chooses a level").Tap("levelPanel/60");
        game.Tap("sale_option/equip_select/Label").Picture("chooses what is sold").Tap("sale_option/equipPanel/3");
        uint percent = Habits.PercentHp;

        game.Press(Key.Escape).Gone("ui_setting").Restart();
        game.Check(Habits is { EatHpMedicineID: Pill, IsOpenMp: false, IsAutoBuyMedicine: false, StoneOpen: false, IsAutoSale: true });
        game.Check(Habits is { SelectOne.Level: 40, SelectTwo.Level: 60, SelectQuality: eItemQuality.eBlue } && Habits.PercentHp == percent);
        Wound(game, percent: 35).Await(() => game.OnRealm.Role.Owns(Pill) == 8);
    }

    [Chapter]
    static void TheCloneDrinks(Playing game)
    {
        game.Enter(new(Level: 60, Items: [(ClonePill, 3), (ItemSteps.Ginseng, 1)])).Await(() => game.Me.m_kFenShen.Exists);
        var clone = game.OnRealm.Retinue.Clone!;
        Hurt();
        game.Await(() => game.OnRealm.Role.Owns(ClonePill) == 2);

        // Medicine that heals for some time heals the player and his clone, even if only the clone is wounded. The clone does not recover by itself
        // so soon after a blow, so the medicine must have healed it.
        Habits.IsOpenFenShenHp = false;
        game.Tap("package").TapItem(ItemSteps.Ginseng).Picture("reads whom the ginseng heals");
        int health = Hurt();
        game.TapText("使用").Await(() => clone.Hp > health, patience: 5.5f).Check(game.OnRealm.Role.Owns(ItemSteps.Ginseng) == 0);

        clone.Fall(game.OnRealm);
        game.Wait(10).Use(ClonePill).Read("分身正在恢复").Check(game.OnRealm.Role.Owns(ClonePill) == 2);

        int Hurt()
        {
            clone.Suffer(clone.Hp * 8 / 10, game.OnRealm);
            clone.Restore(health: 1, mana: 0);
            return clone.Hp;
        }
    }

    /// <summary>A whole stack of potions would cost 1,485 gold, so the player buys as many as he can pay for.</summary>
    [Chapter]
    static void BuyingPotionsWithLittleGold(Playing game)
    {
        game.Enter(new(Level: 20, Gold: 100, With: static player => player.Pay(new Realm.Goods(WeakPill, player.Role.Owns(WeakPill)))));
        Wound(game, percent: 70).Await(() => game.OnRealm.Role.Owns(eGoldType.gold) == 10 && game.OnRealm.Role.Owns(WeakPill) > 0);
    }

    /// <summary>One potion that the clone needs must not cost the player most of his gold.</summary>
    [Chapter]
    static void BuyingOnlyAFewDearPotions(Playing game)
    {
        game.Enter(new(Level: 60, Gold: 20_000)).Await(() => game.Me.m_kFenShen.Exists).Open("ui_setting").Tap("tabs/medicine").Read("13份共1950");
        var (player, clone) = (game.OnRealm, game.OnRealm.Retinue.Clone!);
        Hurt();
        game.Await(() => player.Role.Owns(ClonePill) > 0).Check(player.Role.Owns(eGoldType.gold) == 20_000 - 1950);

        // So few are used up soon. New ones are bought with the last one, as later the potions that the player drinks himself would put it off.
        Habits.IsOpenFenShenHp = false;
        player.Pay(new Realm.Goods(ClonePill, player.Role.Owns(ClonePill) - 1));
        game.Wait(12);
        Habits.IsOpenFenShenHp = true;
        Hurt();
        game.Await(() => player.Role.Owns(ClonePill) == 12, patience: 3).Check(player.Role.Owns(eGoldType.gold) == 18_050 - 1800);

        void Hurt()
        {
            clone.Suffer(clone.Hp * 8 / 10, player);
            clone.Restore(health: 1, mana: 0);
        }
    }

    [Chapter]
    static void EnergyStonesFillAndDrain(Playing game)
    {
        game.Enter(new(Level: 40, Items: [(Stone, 12)])).Open("ui_setting").Tap("tabs/medicine").Tap("onHook/medicine/Hp/hp_open");
        game.Tap("onHook/medicine/MagicStone/shut").Read("1000000/1000000").Check(game.OnRealm.Role.Owns(Stone) == 2);
        Wound(game, percent: 40).Await(() => game.OnRealm.Missing(eItemType.eHPMedicine) == 0).Picture("the pool has healed him");
        int pool = Habits.EnergyStoneValue;
        game.Check(pool < EnergyStoneRules.LargestPool).Restart().Check(Habits.BEnergyStoneSwitch == 1 && Habits.EnergyStoneValue == pool);
    }

    [Chapter]
    static void TheClonesStoneHeals(Playing game)
    {
        game.Enter(new(Level: 60, Items: [(CloneStone, 1)])).Await(() => game.Me.m_kFenShen.Exists).Open("ui_setting").Tap("tabs/medicine");
        game.Tap("fenshenmedicine/MagicStone/shut").Await(() => game.OnRealm.Role.Owns(CloneStone) == 0);
        var clone = game.OnRealm.Retinue.Clone!;
        clone.Suffer(clone.MaxHp / 5, game.OnRealm);
        game.Await(() => Habits.EnergyStoneFenShenValue is > 0 and < EnergyStoneRules.PerStone && clone.Hp == clone.MaxHp);
        game.Check(Habits.EnergyStoneValue == 0);
    }

    [Chapter]
    static void ReadingPostsAndHelp(Playing game)
    {
        game.Enter(new(Level: 20)).Open("ui_setting").Tap("Table1").Read("青岚城告示").Read("青岚城主府").Picture("the notice");
        game.Tap("Table3").Read("谨防受骗").Picture("the posts");
        game.Tap("Table4").TapText("怎样战斗").Read("点一下怪物选中它").Picture("the help");
        game.Tap("Table2").Picture("the service").Tap("Checkbox3").Tap("Submit").Read("建议").Gone("toggleBug").Picture("writes to the service");
        game.Check(FeedBackView.instance!.IsChoiceType() == 0);
    }

    [Chapter]
    static void SendingFeedback(Playing game)
    {
        const string words = "桥头卡住了&name=别人";
        game.Enter(new(Level: 20)).Open("ui_feedback").Type("Content/Input", words).Read($"({words.Length}/120)");
        game.Tap("BtnSend").Read("请先选择反馈类型").Tap("toggleBug").Picture("writes").Press(Key.Enter).Gone("ui_feedback").Read("提交成功");
        game.Check(File.ReadAllText(Path.Combine(game.Server.Options.Data!, Realm.FeedbackService.FileName)).EndsWith(words + "\n"));

        // Another player, who knows only the numbers of the account and the role, must not be able to send feedback in the player's name.
        MainLogic.sMainLogic!.verifySign = "guessed";
        game.Expect("feedback could not be posted").Open("ui_feedback").Tap("toggleSegest").Tap("BtnSend").Read("请先写下")
            .Type("Content/Input", words).Tap("BtnSend").Read("提交失败").Wait(3);

        // No service listens on this port, so the feedback fails.
        MainLogic.sMainLogic.webIP = "127.0.0.1:1";
        game.Expect("feedback could not be posted").Open("ui_feedback").Check(game.TextOf("Content/Input") == words);
        game.Tap("toggleSegest").Tap("BtnSend").Read("提交失败");
    }

    static Playing Wound(Playing game, int percent)
    {
        var player = game.OnRealm;
        player.Role.Hp -= player.Hp * percent / 100;
        player.Restore(eItemType.eHPMedicine, 1);
        return game;
    }
}
