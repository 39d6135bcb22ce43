/*
 * Checks what follows a fall: rising on the spot by a charm or a new level, going home and naming
 * the killer, or losing a fight that revives the player anyway. The falls happen in the realm, and
 * the chapters then compare the realm's player with the windows and states on the screen.
 */
namespace Showcase;

static class RisingFreely
{
    const uint SoulCharm = 5100102;

    [Chapter]
    static void TheCharmOfTheSoul(Playing game)
    {
        game.Enter(new(Level: 10, Map: PreparedRole.Meadow, Items: [(SoulCharm, 2)])).Tap("package").Use(SoulCharm);
        // The charm is used up when it is taken, not at the fall, so one of two is left. The guard
        // must outlast the restart.
        game.Await(() => game.OnRealm.Role.Owns(SoulCharm) == 1).Press(Key.Escape).Restart().Tap("FightBuff").Read("立即原地复活").Picture("is guarded");
        game.Press(Key.Escape);
        var (x, z) = (game.OnRealm.X, game.OnRealm.Z);
        game.Slay().Await(() => game.OnRealm.Alive).Read("在原地醒来").Picture("has fallen and stands again", 0.3f);
        game.Check((game.OnRealm.X, game.OnRealm.Z) == (x, z)).Wait(2).Check(Playing.Find("ui_revival") is null);

        game.Tap("package").Use(SoulCharm).Press(Key.Escape).Tap("Skill_Auto_Attack").Slay().Await(() => game.OnRealm.Alive);
        game.Wait(2).Check(Global.AutoFight);

        // Both charms are spent by now, so this fall must bring up the window.
        game.Slay().See("ui_revival");
        // The fallen player gains a level, as by a kill of his team, and that revives him. In the same moment he chooses to revive in town.
        game.OnRealm.GainExperience((int)game.OnRealm.Role.ExpOfLevel(game.Server.Tables));
        // He is alive already, so this choice must not leave the client waiting for a map.
        DeathManager.Instance.ToCity();
        game.Wait(1).Check(!TaskManager.Instance.AwaitsMap, "he can walk and talk").Gone("ui_revival");
        game.Check(game.OnRealm.Alive && !CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_DIE));
    }

    [Chapter]
    static void RememberingAKillerAtHome(Playing game)
    {
        var player = game.Enter(new(Level: 40, Map: PreparedRole.Forest)).OnRealm;
        var killer = game.Join(new(Level: 40, Name: "乙", Map: PreparedRole.Forest)).OnRealm;
        // The question about the killer is read after the arrival in the city, so the change of
        // map must not swallow it.
        game.Fell(killer, player).Tap("Function/btnObj/Btn_GoCity").Await(() => Playing.IsIn(PreparedRole.City));
        game.Read("是否将乙加入仇人名单").Picture("is asked at home about his killer").Confirm().Await(() => FriendManager.Instance.CheckIsMyEnemy("乙"));
    }

    [Chapter]
    static void TheCharmLastsWhereAFallEndsTheFight(Playing game)
    {
        var player = game.Enter(new(Level: 30, Items: [(SoulCharm, 1)])).OnRealm;
        // First without the charm, then with it: the loss must look the same, and the charm must
        // still guard him afterwards.
        LoseInTheDreamland();
        game.Tap("package").Use(SoulCharm).Press(Key.Escape);
        LoseInTheDreamland();
        game.Check(Realm.SoulCharm.Guards(player));

        // In the trial of heroes every player revives for the next fight, so the charm is not used up.
        new Realm.TrialGround(player, game.Server.Row<Realm.TrialStage>(1)!).Enter(player);
        game.Await(() => Playing.IsIn(Realm.TrialGround.MapId)).Slay().Wait(2).Check(player.Alive && Realm.SoulCharm.Guards(player));

        void LoseInTheDreamland()
        {
            Realm.PetDreamland.Begin(player, 0, 0);
            game.Await(() => Playing.IsIn(MapIds.PetDreamland)).Slay().Read("挑战失败");
            game.Wait(2).Check(Playing.Find("ui_revival") is null).Picture("has lost, and is not asked how to rise");
            game.Await(() => Playing.IsIn(PreparedRole.City)).Wait(1).Check(player.Alive);
        }
    }
}
