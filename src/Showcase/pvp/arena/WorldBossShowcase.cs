using Realm;
using Rules;

namespace Showcase;

static class WorldBossShowcase
{
    const uint Spoils = 5000103;
    const string Page = "ui_worldboss", Noon = "2026-01-05 12:05";

    static BossManager Boss => BossManager.Instance;

    [Sample(Page)]
    static void Bosses(Playing game) => game.Enter(new(Level: 40, Date: Noon)).OpenPage();

    /// <summary>The automatic fight is off, so that only the pressed controls send requests.</summary>
    [Sample(BossPlayerRankView.Window, Stays = true)]
    static void Fight(Playing game) => game.Open(Page).Go().Tap("Skill_Auto_Attack").Strike(9000).Await(() => Boss.BossDamageVo.MeDamage >= 9000);

    [Sample(BossDeadView.Window, Stays = true)]
    static void Death(Playing game) => game.Open(Page).Go().Fall();

    [Sample(BossWinView.Window, Stays = true)]
    static void Victory(Playing game) => game.Open(Page).Go().Wait(12).Strike(int.MaxValue).See(BossWinView.Window);

    [Chapter]
    static void SlayingAWorldBoss(Playing game)
    {
        game.Enter(new(Level: 40, Diamonds: 25, Date: Noon)).OpenPage().Picture("reads of the bosses");
        game.Tap("rightbtn").Read("40").Tap("btn_start").Read("现在不在").Read("出没时间").Tap("leftbtn").Go();
        game.Tap("Skill1").Read("荣誉不足").Tap("Skill2").Read("伤害 +5%");
        game.Await(() => Boss.BossDamageVo.MeDamage > 0 && Boss.RankList?.Count > 2, 40).Picture("fights the boss among others");
        game.Tap("boss_damage_btn").Read("展开").Gone("Person").Tap("boss_damage_btn").Read("收起").See("Person");
        // The panel that sells health can be used during the fight. When it is folded again, the buttons that strengthen the player come back.
        game.Tap("drug_stretch").Wait(0.5f).Tap("add_hp").Tap("drug_stretch").See("buffs/Skill1");

        game.Fall().Picture("has fallen").Tap("btnRevive").Await(() => game.OnRealm.Alive).Check(game.OnRealm.Role.Owns(eGoldType.zuanshi) == 5);
        game.Wait(1).Fall();
        // A call that closes all windows must leave the window open by which the player revives.
        UIManager.Instance.closeAllUI(false, false);
        game.Tap("btnRevive").Read("囊中羞涩").Await(() => game.OnRealm.Alive, 20).Gone(BossDeadView.Window);
        game.Check(MapInstance.Distance(game.OnRealm, game.TheBoss()) < 12, "rises where he sees the boss");

        // While the player is away, the boss does not recover, and the residents don't fight on.
        int left = game.Strike(100_000).TheBoss().Hp, dealt = Dealt();
        game.Restart().Check(Dealt() < dealt + 10_000).OpenPage().Go().Check(game.TheBoss().Hp <= left && Boss.BuffCount == 1);
        game.Join(new(Name: "看客", Level: 40));
        var visitor = game.Server.Roles.PlayerOf(game.Server.Roles.Find("看客")!.Id)!;
        ((BossLair)game.OnRealm.Instance!).Enter(visitor);
        game.Strike(int.MaxValue).Read("讨伐成功").Picture("sees who has dealt the most").Check(game.OnRealm.Role.Owns(eGoldType.rongyu) == 350);
        game.Check(game.OnRealm.Role.Owns(Spoils) > 0 && visitor.Role.Owns(Spoils) == 0);
        game.Await(() => Playing.IsIn(PreparedRole.City), 20).Gone(BossPlayerRankView.Window);
        game.OpenPage().Read("今日已击败").Tap("btn_start").Read("已经被击败");

        // The damage to the next boss is shown as a share of that boss's own health.
        game.SkipTo("2026-01-05 16:01").CloseWindows().OpenPage().Go().Check(Boss.WorldBossData!.hp == game.TheBoss().Spot.Hp);
        // The boss leaves when its time is up, and everybody who has fought it gets a reward.
        int honour = game.Strike(9000).OnRealm.Role.Owns(eGoldType.rongyu);
        game.Read("剩余时间").SkipTo("2026-01-05 16:31").Read("首领离去").Picture("sees it leave");
        game.Check(game.OnRealm.Role.Owns(eGoldType.rongyu) > honour);
        game.Await(() => Playing.IsIn(PreparedRole.City), 20);

        int Dealt() => BossFights.Today(game.Server, game.Server.Rows<WorldBossRow>().First().Id).Damage.Values.Sum();
    }

    /// <summary>The page of the bosses shows the level that a boss needs. The calendar does not, so its button tells the player.</summary>
    [Chapter]
    static void TooYoungForABoss(Playing game)
    {
        game.Enter(new(Level: 33, Date: "2026-01-05 20:35")).OpenPage().Tap("btn_start").Read("需要达到35级才能进入").Picture("reads from when on he may come");
        game.Tap("right/schedule").Wait(3).Tap("eventlist/3/btn").Read("需要达到35级才能进入");
    }

    /// <summary>A boss that many players attack moves on. The client must show it at its real place, the player must follow it instead of standing
    /// idle out of reach, and his pet must attack it instead of running to and fro.</summary>
    [Chapter]
    static void KeepingUpWithABoss(Playing game)
    {
        game.Enter(new(Level: 40, Career: 1, Rich: true, Date: Noon)).OpenPage().Go().Wait(5);
        int idle = 0, petWalks = 0;
        for (int moments = 0; moments < 300; moments++)
        {
            game.Wait(0.2f).OnRealm.RestoreFully();
            var (boss, seen) = (game.TheBoss(), MonsterManager.Instance.getAllMonsterList().Single());
            game.Check(AStarAlgorithm.GetInstance().vecDisGrid(seen.mirroPos, PathGrid.Center(boss.X, boss.Z)) <= 2);
            if (CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_IDLE)) idle++;
            if (CharacterAI.IsInState(game.Me.m_kPet, CharacterAI.CHARACTER_STATE.CS_PURSUE)) petWalks++;
        }
        game.Check(idle < 60, $"he has stood idle in {idle} moments").Check(petWalks < 60, $"his pet has walked in {petWalks} moments");
    }

    [Chapter]
    static void LeavingABossEarly(Playing game)
    {
        game.Enter(new(Level: 40, Date: Noon)).OpenPage().Go().Strike(9000).GoTo(PreparedRole.City);
        int letters = game.OnRealm.Role.State<Mailbox>().Mails.Count;
        game.SkipTo("2026-01-05 12:31").Await(() => game.OnRealm.Role.State<Mailbox>().Mails.Count > letters);

        // If the game is closed during one day's fight and started during the next day's, the first fight is still paid.
        game.SkipTo("2026-01-06 12:05").CloseWindows().OpenPage().Go().Strike(9000);
        letters = game.OnRealm.Role.State<Mailbox>().Mails.Count;
        game.Restart("2026-01-07 12:05").OpenPage().Go().Await(() => game.OnRealm.Role.State<Mailbox>().Mails.Count > letters);
    }

    /// <summary>The player closes his laptop during a fight. When he opens it again, that fight is over, and he is paid for it once. If the next
    /// day's fight runs by then, he can join that too.</summary>
    [Chapter]
    static void SleepingDuringABossFight(Playing game)
    {
        game.Enter(new(Level: 40, Date: Noon)).OpenPage().Go().SleepUntil("2026-01-05 12:15").Read("剩余时间 14:");
        game.GoTo(PreparedRole.City);
        Night("2026-01-05 12:06", "2026-01-06 06:00");
        Night("2026-01-06 12:05", "2026-01-07 12:10");
        Night("2026-01-07 12:12", "2026-01-08 16:10");

        // Nobody can join in the moment between his waking and the end of the earlier event, as his new fight would end with it.
        game.SkipTo("2026-01-09 12:05").Server.Clock += TimeSpan.FromDays(1);
        game.Check(!game.Server.Calendar.Runs(1)).Wait(1.5f).Check(game.Server.Calendar.Runs(1));

        void Night(string begins, string wakes)
        {
            game.SkipTo(begins).CloseWindows().OpenPage().Go().Strike(100_000);
            int honour = Honour();
            game.SleepUntil(wakes).Read("首领离去").Check(Honour() == honour + 300, $"{wakes}: he has got {Honour() - honour}");
            game.Await(() => Playing.IsIn(PreparedRole.City), 40);
        }

        int Honour() => game.OnRealm.Role.Owns(eGoldType.rongyu) + game.OnRealm.Role.State<Mailbox>().Mails
            .SelectMany(static mail => mail.Attachments).Where(static goods => goods.Currency == eGoldType.rongyu).Sum(static goods => goods.Count);
    }

    static Playing OpenPage(this Playing game) => game.TapFunction("event").Tap("Table3").Read("焚天熔魔");

    static Playing Go(this Playing game) =>
        game.Tap("btn_start").Await(() => Playing.IsInWorld && Global.InMapType(MapCate.WorldBoss) && BossPlayerRankView._instance is not null);

    static Monster TheBoss(this Playing game) => game.OnRealm.Instance!.Monsters.Single();

    static Playing Strike(this Playing game, int damage)
    {
        game.Server.Hits.Deal(game.OnRealm, game.TheBoss(), Blow.Of(Math.Min(damage, game.TheBoss().Hp), DAMAGE_TYPE.DT_COMMON_DAMAGE));
        return game;
    }

    static Playing Fall(this Playing game)
    {
        game.Server.Hits.Deal(game.TheBoss(), game.OnRealm, Blow.Of(game.OnRealm.Hp, DAMAGE_TYPE.DT_COMMON_DAMAGE));
        return game.Read("重伤倒地");
    }
}
