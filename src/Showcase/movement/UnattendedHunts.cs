/*
 * Stages disturbances of an unattended automatic fight, such as windows, death, a lost link, a
 * full bag, other players and loot, and checks how the fight goes on or why it must stop. A
 * chapter first enters with a prepared role, then starts a hunt through the client, and often
 * brings about the disturbance directly on the realm's side through OnRealm or Server. The outcome
 * is read from the realm's player or from client singletons such as TaskManager and Global. Realm
 * changes reach the client later, so the waits between the steps are part of the order. HuntsOn is
 * the shared proof that killing continues; Stranger and HuntFoxes prepare scenes for several
 * chapters.
 */
using Realm;
using static Showcase.Playing;

namespace Showcase;

/// <summary>The player fights automatically and is away from the screen. Whatever happens to him, the fight must go on.</summary>
static class UnattendedHunts
{
    /// <summary>
    /// Blades serve only to fill the bag, and the stone is loot whose number in the bag shows
    /// whether it was picked up.
    /// </summary>
    const uint Pill = 2100001, Blade = 10110510, Stone = 5000201;

    static OnHookSettingManager Habits => OnHookSettingManager.Instance;

    /// <summary>
    /// Another player's invitation appears during the daily hunts, and a key press answers it. The
    /// hunts must then complete further dailies without any more input.
    /// </summary>
    [Chapter]
    static void DailiesBehindAnInvitation(Playing game)
    {
        var player = game.Enter(OrdinaryPlayer.Of(40)).TalkTo("石开").Answer("青岚日课").Await(() => Daily() is not null).Wait(1).OnRealm;
        game.TapRow(Daily()!.taskID).Await(() => Global.AutoFight, 100);
        game.Join(new(Level: 40, Name: "乙")).Send(new GCTeamInviteReq(TeamManager.MyId, ""));
        game.Read("邀请您加入队伍").Press(Key.B).Wait(1);
        // Counted only after the invitation has been dealt with, so dailies finished before it do
        // not help the check.
        int times = TaskManager.Instance.getTaskTimes(TaskType.TaskType_Daily);
        // Two more are required because the first may be the task already under way; the second
        // shows that the next daily was also taken up and fulfilled.
        game.Await(() => TaskManager.Instance.getTaskTimes(TaskType.TaskType_Daily) >= times + 2, 400).Check(player.Alive);
    }

    /// <summary>
    /// The link is renewed while the player is being led back from the city after his death. Both
    /// the way back and the series of dailies must outlast this.
    /// </summary>
    [Chapter]
    static void DailiesBeyondALostLink(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(40)).TalkTo("石开").Answer("青岚日课").Await(() => Daily() is not null).Wait(1);
        Habits.ChooseReturn(true);
        game.TapRow(Daily()!.taskID).Await(() => Global.AutoFight, 100).Wait(3);
        // Being in the city is not enough: AIPathFind must be set too, so that the reconnection
        // falls into the way back and not before it.
        game.Slay().Tap("ui_revival/Function/btnObj/Btn_GoCity").Await(() => IsIn(PreparedRole.City) && Habits.AIPathFind).Wait(1);
        NetBase.GetInstance().ReConnect();
        int times = TaskManager.Instance.getTaskTimes(TaskType.TaskType_Daily);
        game.Await(() => TaskManager.Instance.getTaskTimes(TaskType.TaskType_Daily) >= times + 2, 400);
    }

    /// <summary>
    /// Gives null while the client knows of no daily task. The chapters therefore await a result
    /// before they use its taskID.
    /// </summary>
    static Qinglan.Task? Daily() => TaskManager.Instance.GetTaskItemByType(TaskType.TaskType_Daily).FirstOrDefault();

    /// <summary>
    /// Covers two cases of a full bag: one pill is left and more are bought in time, or none is
    /// left and room must first be made by an automatic sale.
    /// </summary>
    [Chapter]
    static void PotionsInAFullBag(Playing game)
    {
        var player = game.Enter(new(Level: 40, Gold: 100_000, Map: PreparedRole.Meadow)).OnRealm;
        // Paying all but one leaves a single pill: of 20, for example, 19 are taken. The blades
        // then fill the slots still free.
        player.Pay(new Goods(Pill, player.Role.Owns(Pill) - 1));
        player.Give(new Goods(Blade, BagManager.Instance.getBagUnUseSize()));
        game.Wait(1).Check(BagManager.Instance.bagIsFull());
        Wound();
        game.Await(() => player.Role.Owns(Pill) == 98).Picture("has bought new ones before the last was gone");

        // Now no pill is left, and one more blade goes into the bag before the fight starts again.
        player.Pay(new Goods(Pill, 98));
        player.Give(new Goods(Blade));
        game.Wait(10).FightByItself();
        Wound();
        game.Read("自动出售").Insist(Wound, () => player.Role.Owns(Pill) > 0);

        // Deals two thirds of the present health, so a single blow leaves some: at 900 it deals
        // 600, and at the remaining 300 it would deal 200. The player is named as his own
        // attacker, so no enemy comes into play.
        void Wound() => game.Server.Hits.Deal(player, player, Blow.Of(player.Hp * 2 / 3, DAMAGE_TYPE.DT_COMMON_DAMAGE));
    }

    /// <summary>
    /// A stranger's blow makes him the target, but only for a time. Later the same stranger kills
    /// the player, who must not turn on him after reviving on the spot.
    /// </summary>
    [Chapter]
    static void APasserByWhoStrikes(Playing game)
    {
        var player = game.Enter(OrdinaryPlayer.Of(40) with { Map = PreparedRole.Meadow }).OnRealm;
        game.FightByItself();
        var stranger = Stranger(game);
        game.Wait(1);
        Strike(100);
        game.Await(() => game.Me.FightPropert!.m_kLockedEnemy is CharacterPlayerOther);
        // The stranger is healed each second so that he outlives the 65 seconds. The player must
        // let go of him by himself, not because the target has died.
        for (int second = 0; second < 65; second++)
        {
            stranger.RestoreFully();
            game.Wait(1);
        }
        HuntsOn(game).Picture("has let go of whoever has struck him");

        // The player selects his own pet, as by a tap on it. The automatic fight must not take the pet for an enemy, and must go on.
        game.Me.FightPropert!.SetLockedEnemy(game.Me.m_kPet);
        game.Check(game.Me.FightPropert.m_kLockedEnemy is not CharacterPetNew);
        HuntsOn(game);

        Strike(100);
        game.Wait(2).Fell(stranger, player).Tap("ui_revival/Function/btnObj/Btn_Revive").Await(() => player.Alive).Wait(1);
        game.Check(game.Me.FightPropert!.m_kLockedEnemy is not CharacterPlayerOther);
        HuntsOn(game);

        // Notes the stranger as the attacker before dealing the damage, so that the realm knows
        // both who attacked and what was lost.
        void Strike(int damage)
        {
            player.NoteAttack(stranger);
            game.Server.Hits.Deal(stranger, player, Blow.Of(damage, DAMAGE_TYPE.DT_COMMON_DAMAGE));
        }
    }

    /// <summary>The player revives beside his killer, who attacks his pet. The automatic fight must not attack the killer, who would win
    /// again.</summary>
    [Chapter]
    static void RisingBesideHisKiller(Playing game)
    {
        // The pet must exist before the scene goes on, because the killer strikes it later.
        var player = game.Enter(new(Level: 40, Rich: true, Map: PreparedRole.Meadow)).Await(() => game.Me.m_kPet.Exists).OnRealm;
        // The copy allows removal during the loop. Without these monsters the killer is the
        // opponent at hand.
        foreach (var monster in player.Instance!.Monsters.ToArray()) player.Instance.Remove(monster);
        player.SetMode(BATTLE_MODE.BM_GOODWILL);
        var killer = Stranger(game);
        killer.SetMode(BATTLE_MODE.BM_FREE);
        game.FightByItself();
        Strike(player);
        // The killer must be the locked enemy before the player falls; otherwise the chapter would
        // not show that this target is given up on reviving.
        game.Await(() => game.Me.FightPropert!.m_kLockedEnemy is CharacterPlayerOther).Wait(1).Fell(killer, player);
        Strike(player.Retinue.Pet!);
        game.Tap("ui_revival/Function/btnObj/Btn_Revive").Await(() => player.Alive).Wait(25);
        // Protection still held after 25 seconds is the sign that he has left the killer alone,
        // while the automatic fight stays on.
        game.Check(player.Buffs.Has(BUFF_TYPE.BT_PK_PROTECT) && Global.AutoFight);

        // Takes any fighter, so the same skill can hit first the player and then his pet, at the
        // place where the target stands.
        void Strike(IFighter one) => game.Server.Hits.Strike(player.Instance!, killer, game.Server.Skills[101001001]!, one.X, one.Z, [one]);
    }

    /// <summary>
    /// The player falls during the hunt, again while walking back, and once more while the fight is
    /// paused. Each time he must be brought back to fighting, unless he steers away himself.
    /// </summary>
    [Chapter]
    static void FallingAgainOnTheWayBack(Playing game)
    {
        var player = game.Enter(OrdinaryPlayer.Of(40) with { Map = PreparedRole.Meadow }).OnRealm;
        Habits.ChooseReturn(true);
        game.FightByItself();
        game.GoTo(PreparedRole.Meadow, (20, 20)).FightByItself();
        FallsAndGoesHome();
        // Arrival on the map comes before arrival at the hunt. IsWalkingBack picks out the stretch
        // between them, in which the next fall is to happen.
        game.Await(() => IsIn(PreparedRole.Meadow), 60).Await(() => Habits.IsWalkingBack);
        FallsAndGoesHome();
        game.Await(() => Global.AutoFight, 90).Check(IsIn(PreparedRole.Meadow)).Press(Key.Space).Check(Global.SemiFightState == 1);
        FallsAndGoesHome();
        // A paused automatic fight does not start again on another map that the player passes through.
        game.Await(() => Global.AutoFight, 90).Press(Key.Space).Check(Global.SemiFightState == 1).GoTo(PreparedRole.Forest).Wait(6);
        game.Check(!Global.AutoFight).GoTo(PreparedRole.Meadow, (20, 20)).FightByItself();

        // If the player steers away while he is led back to his hunt, the way back does not continue later.
        FallsAndGoesHome();
        game.Await(() => IsIn(PreparedRole.Meadow), 60).Await(() => Habits.IsWalkingBack).Hold(Key.D, 0.2f).Check(!Habits.AIPathFind);
        // Leaving and entering the map again would give a way back that was merely suspended the
        // chance to resume.
        game.GoTo(PreparedRole.Forest).GoTo(PreparedRole.Meadow).Wait(3).Check(!Global.AutoFight && !Habits.AIPathFind);

        // Waits for life and city together, since either alone could hold before the return to the
        // city is complete.
        void FallsAndGoesHome() => game.Slay().Tap("ui_revival/Function/btnObj/Btn_GoCity").Await(() => player.Alive && IsIn(PreparedRole.City)).Wait(0.5f);
    }

    /// <summary>Picking up loot does not move a fixed hunting range. When the player hunts at another ground later, the end of his earlier task does
    /// not lead him away from there.</summary>
    [Chapter]
    static void StayingWhereHeHunts(Playing game)
    {
        const uint spiders = 10017;
        game.Enter(OrdinaryPlayer.Of(40, with: player => Tracker.SkipTo(player, spiders)) with { Map = PreparedRole.Forest });
        Habits.ChangeFixedRangeHookState(true, (int)hookRange.HR_SMALL);
        game.TapRow(spiders).Await(() => Global.AutoFight, 90);
        // Read once the hunt has begun, as the centre that must stay exactly the same through
        // looting and the visit to the cave.
        var centre = game.Me.fixedRangeHookPos;
        int things = Things();
        game.Await(() => Things() >= things + 3, 60).Check(Global.AutoFight && game.Me.fixedRangeHookPos == centre);
        game.Check(TaskManager.Instance.followTask?.taskID == spiders, "spiders beyond his reach do not end the task");

        // In an instance the player attacks monsters at any distance. Afterwards his fixed range holds again.
        var cave = WorldChapters.EnterEmptyCave(game);
        var bat = cave.Spawn(Spots.At(game.Server, 3001, game.OnRealm.X, game.OnRealm.Z + 10));
        game.Tap("Skill_Auto_Attack").Await(() => !bat.Alive).OnRealm.LeavePrivateInstance();
        game.Await(() => IsIn(PreparedRole.Forest)).Await(() => Global.AutoFight).Check(game.Me.fixedRangeHookPos == centre);

        // The fixed range is switched off before he is sent to another ground, so the old centre
        // no longer applies there.
        Habits.ChangeFixedRangeHookState(false, 0);
        HookTaskManager.GoTo(HookTaskManager.Instance.HookList.First(place => place.mapid == (int)PreparedRole.Forest));
        // The fight must first be seen to stop. Otherwise the one still running at the old ground
        // would pass for the arrival at the new one.
        game.Await(() => !Global.AutoFight).Await(() => Global.AutoFight, 90);
        game.OnRealm.Tasks.Complete(game.Server.Row<TaskRow>(spiders)!);
        // Waits until the client knows that the task is finished, then gives it five seconds in
        // which it could wrongly lead him away.
        game.Await(() => Tracker.Main!.taskState == eTaskState.eFinish).Wait(5);
        HuntsOn(game);

        // Adds up the stacks' contents, not the stacks: if a stack of 5 grows to 6, the sum rises
        // by one although no slot is newly taken.
        int Things() => game.OnRealm.Role.Bag.Stacks.Values.Sum(stack => stack.Count);
    }

    /// <summary>The player attacks the monsters of the ground that he has chosen first, even if others stand nearer, until he begins another fight.</summary>
    [Chapter]
    static void KeepingToAChosenGround(Playing game)
    {
        const uint rabbit = 1001, fox = 1004;
        game.Enter(OrdinaryPlayer.Of(40) with { Map = PreparedRole.Meadow });
        // Single fails at once if no ground, or more than one, bears this name.
        HookTaskManager.GoTo(HookTaskManager.Instance.HookList.Single(static ground => ground.name == "赤尾狐"));
        game.Await(() => Global.AutoFight, 90);
        // Establishes the preference before any act, so a later failure can be put down to the
        // act.
        PrefersFoxes(true);
        (Action Act, bool Ends)[] acts =
        [
            (() => game.Insist(() => game.Press(Key.Space), () => Global.SemiFightState == 1), false),
            (() => NetBase.GetInstance().ReConnect(), false),
            (FallAndReturn, false),
            (LeaveForAnInstance, false),
            (() => game.Tap("Skill_Auto_Attack").Check(!Global.AutoFight).Wait(1).Tap("Skill_Auto_Attack"), true),
        ];
        foreach (var (act, ends) in acts)
        {
            // The pause after the act matters because AutoFight may still be true from before it.
            // Of the five acts, only stopping and restarting the fight by its button should make
            // him choose the nearer rabbit.
            act();
            game.Wait(1).Await(() => Global.AutoFight && IsIn(PreparedRole.Meadow), 90);
            PrefersFoxes(!ends);
        }

        void PrefersFoxes(bool wanted)
        {
            // The instance is fetched anew on each call, as some acts take the player off the map
            // and back.
            var (player, meadow) = (game.OnRealm, game.OnRealm.Instance!);
            foreach (var monster in meadow.Monsters.ToArray()) meadow.Remove(monster);
            game.Await(() => game.Me.FightPropert!.m_kLockedEnemy is null);
            // One of the two appears first. As he is stunned, he cannot strike it yet, and chooses anew when both are there.
            game.HoldUp(Holds.Stun);
            // Four cells about 8 away are tried, and the farthest found is used. The rabbit is
            // placed about 2 away, so choosing the fox cannot be explained by distance.
            var far = ((int X, int Z)[])[(-8, 0), (8, 0), (0, -8), (0, 8)];
            Add(rabbit, meadow.PlaceBeside(player.X, player.Z, 2, 0));
            Add(fox, far.Select(way => meadow.PlaceBeside(player.X, player.Z, way.X, way.Z)).MaxBy(cell => Terrain.Distance(player, cell.X, cell.Z))!);
            // Whatever was locked while only one animal was known is cleared, which forces a
            // choice between both.
            game.Await(() => MonsterManager.Instance.getAllMonsterList().Count(Areas.CanBeHurt) == 2).Me.FightPropert!.SetLockedEnemy(null);
            game.Await(() => game.Me.FightPropert!.m_kLockedEnemy is not null);
            uint chosen = (uint)((CharacterMonster)game.Me.FightPropert!.m_kLockedEnemy!).monster_property.template_id;
            game.Check(chosen == (wanted ? fox : rabbit), $"prefers foxes: {wanted}");

            void Add(uint kind, Realm.Place cell) => meadow.Add(new Monster(game.Server, meadow, Spots.At(game.Server, kind, cell.X, cell.Z)));
        }

        // Only brings him to the city. The loop that runs the acts awaits the way back to the
        // meadow.
        void FallAndReturn()
        {
            Habits.ChooseReturn(true);
            game.Slay().Tap("ui_revival/Function/btnObj/Btn_GoCity").Await(() => IsIn(PreparedRole.City));
        }

        void LeaveForAnInstance()
        {
            WorldChapters.EnterEmptyCave(game);
            game.Hold(Key.A, 0.5f).OnRealm.LeavePrivateInstance();
        }
    }

    /// <summary>On his way to a monster of his ground others strike him: they come first.</summary>
    [Chapter]
    static void StruckOnTheWayToAChosenGround(Playing game)
    {
        const uint deer = 5101, pheasant = 5102;
        game.Enter(OrdinaryPlayer.Of(42) with { Map = PreparedRole.Meadow });
        HookTaskManager.GoTo(HookTaskManager.Instance.HookList.Single(static ground => ground.name == "丹角鹿"));
        game.Await(() => Global.AutoFight, 90);
        var (player, forest) = (game.OnRealm, game.OnRealm.Instance!);
        foreach (var monster in forest.Monsters.ToArray()) forest.Remove(monster);
        // Fifteen cells leave a long enough approach for the pheasants to interrupt it before the
        // deer is struck.
        var prey = Add(deer, player.X + 2, player.Z + 15);
        game.Await(() => Fights(deer));
        // One point of damage from the player sets each pheasant against him while leaving it
        // alive.
        foreach (int aside in (int[])[-1, 1]) Add(pheasant, player.X + aside, player.Z + 2).Suffer(1, player);
        int health = prey.Hp;
        // The deer's unchanged health shows that he turned to the pheasants on the way, not after
        // a first blow at the deer.
        game.Await(() => Fights(pheasant)).Check(prey.Hp == health);

        bool Fights(uint kind) => game.Me.FightPropert!.m_kLockedEnemy is CharacterMonster enemy && enemy.monster_property.template_id == kind;

        Monster Add(uint kind, int x, int z)
        {
            var monster = new Monster(game.Server, forest, Spots.At(game.Server, kind, x, z));
            forest.Add(monster);
            return monster;
        }
    }

    /// <summary>The lord of the player's task has been slain. Until it returns he fights others only near its place, and does not follow the herds.</summary>
    [Chapter]
    static void WaitingForALord(Playing game)
    {
        const uint forest = 100000071, toad = 5007, snake = 5004, task = 10038;
        game.Enter(OrdinaryPlayer.Of(30, with: static player => Tracker.SkipTo(player, task)) with { Map = forest }).EmptyMap();
        var (x, z) = Spots.OfMap(game.Server, forest).Where(static spot => spot.Kind == toad).Select(static spot => (spot.X, spot.Z)).Single();
        game.TapRow(task).Await(() => Global.AutoFight, 40);
        // The two distances enclose the limit: a snake 17 cells off must be left alone, while one
        // 14 cells off must be slain.
        Add(17);
        game.Await(() => MonsterManager.Instance.getAllMonsterList().Count == 1).Wait(2).Check(game.Me.FightPropert!.m_kLockedEnemy is null);
        var near = Add(14);
        game.Await(() => !near.Alive, 30);

        Monster Add(int away)
        {
            var here = game.OnRealm.Instance!;
            // Searches the column `away` cells to one side of the toad's place for its first
            // walkable row. With z = 50 and away = 14 it tries rows 36 to 63, so the larger of the
            // two offsets is always 14. First fails if no row is walkable.
            int row = Enumerable.Range(z - away, 2 * away).First(row => here.IsWalkable(x - away, row));
            // Roams = 0 is meant to keep the snake at its spot, since the check depends on its
            // distance.
            var monster = new Monster(game.Server, here, Spots.At(game.Server, snake, x - away, row) with { Roams = 0 });
            here.Add(monster);
            return monster;
        }
    }

    /// <summary>A coin lies seven cells away, but across the river.</summary>
    [Chapter]
    static void ACoinAcrossTheRiver(Playing game)
    {
        var player = game.Enter(OrdinaryPlayer.Of(5) with { Map = PreparedRole.Meadow }).EmptyMap().GoTo(PreparedRole.Meadow, (42, 8)).OnRealm;
        // From (42, 8) this coin is seven cells off on both axes. After three seconds he must
        // still stand on his starting cell.
        Drops.Put(player.Instance!, player, Drop.Gold, 5, 49, 1);
        game.FightByItself();
        game.Wait(3).Check((player.X, player.Z) == (42, 8));
        // This coin lies five cells away in his own row. That he fetches it shows that he stood
        // still because of the river, not for lack of interest in coins.
        Drops.Put(player.Instance!, player, Drop.Gold, 5, 37, 8);
        game.Await(() => player.X == 37, 10);
    }

    /// <summary>The player's task is done while other monsters still attack him. He picks up the loot that he wants before he is led away.</summary>
    [Chapter]
    static void LootOfTheLastFight(Playing game)
    {
        var player = HuntFoxes(game);
        foreach (var monster in player.Seen.OfType<Monster>().OrderBy(one => MapInstance.Distance(one, player)).Take(2)) monster.Suffer(1, player);
        // The loot and the end of the task wait until the client knows of an attacker, so that the
        // task really ends in the middle of a fight.
        game.Await(() => MonsterManager.Instance.Assailant is not null);
        Drops.Put(player.Instance!, player, Stone, 1, player.X + 2, player.Z);
        player.Tasks.Complete(game.Server.Row<TaskRow>(TaskSamples.Foxes)!);
        // Reaching the city shows that he was led on; the stone in his bag shows that he took it
        // before leaving.
        game.Await(() => IsIn(PreparedRole.City), 60).Check(player.Role.Owns(Stone) == 1);
    }

    /// <summary>The message that the task is done comes before the last enemy's loot appears. The player must still pick up the loot.</summary>
    [Chapter]
    static void LootAfterTheTask(Playing game)
    {
        var player = HuntFoxes(game);
        // With no monsters left, no fight delays his departure, and only the expected loot can
        // hold him back.
        foreach (var monster in player.Seen.OfType<Monster>().ToArray()) player.Instance!.Remove(monster);
        game.Wait(1);
        player.Tasks.Complete(game.Server.Row<TaskRow>(TaskSamples.Foxes)!);
        // Long enough to put the task's message ahead of the drop, yet short enough that he should
        // still be at the place.
        game.Wait(0.1f);
        Drops.Put(player.Instance!, player, Stone, 1, player.X + 2, player.Z);
        game.Await(() => IsIn(PreparedRole.City), 60).Check(player.Role.Owns(Stone) == 1);
    }

    /// <summary>
    /// Returns the realm's player once he fights automatically and sees at least two monsters, the
    /// number that LootOfTheLastFight wounds.
    /// </summary>
    static Player HuntFoxes(Playing game)
    {
        var role = OrdinaryPlayer.Of(30, with: static player => Tracker.SkipTo(player, TaskSamples.Foxes));
        var player = game.Enter(role with { Map = PreparedRole.Meadow }).OnRealm;
        game.TapRow(TaskSamples.Foxes).Await(() => Global.AutoFight, 90).Await(() => player.Seen.OfType<Monster>().Count() > 1);
        return player;
    }

    /// <summary>A selected enemy outside the fixed hunting range does not keep the player from attacking the monsters beside him.</summary>
    [Chapter]
    static void AnEnemyWhoHasLeftThePlace(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(6) with { Map = PreparedRole.Meadow });
        Habits.ChangeFixedRangeHookState(true, (int)hookRange.HR_LARGE);
        HookTaskManager.GoTo(HookTaskManager.Instance.HookList.First(ground => ground.mapid == (int)PreparedRole.Meadow));
        // Waits for a moment of idleness, so that the target chosen next does not compete with an
        // action under way.
        game.Await(() => Global.AutoFight, 90).Await(() => game.Me.GetAI().GetCharacterState() == CharacterAI.CHARACTER_STATE.CS_IDLE, 60);
        var place = game.Me.getPosition();
        // Selects the monster farthest from him, as the one most likely to be outside the fixed
        // range.
        game.Me.skill!.setSkillTarget(MonsterManager.Instance.getAllMonsterList().MaxBy(monster => Vector3.Distance(monster.getPosition(), place)));
        HuntsOn(game);
    }

    /// <summary>The automatic sale keeps the better piece that the player is just being offered, until he has decided.</summary>
    [Chapter]
    static void SellingPoorPiecesForRoom(Playing game)
    {
        uint shoes = PreparedOutfit.Piece(eEquipPart.eShoes, 10, quality: 1);
        var role = game.Enter(new(Map: PreparedRole.Meadow, With: player => PreparedRole.RaiseLevel(player, 12))).OnRealm.Role;
        game.Give(shoes, 3).See("tip_fast");
        game.FightByItself();
        // Of three equal pairs, two are sold and the one on offer remains, so the count stops at
        // 1.
        game.Check(Habits.CheckAutoSale()).Await(() => role.Owns(shoes) == 1).Read(ItemTemplate.Of(shoes).name).Picture("keeps the shoes that he is offered");
        // A second sale must find nothing to sell while the offer is open. It is tried before the
        // tap, because the tap takes the last pair out of the bag.
        game.Check(!Habits.CheckAutoSale()).Tap("tip_fast/ButtonTrigger").Await(() => role.Owns(shoes) == 0);
    }

    /// <summary>
    /// Brings in a second player of level 60, two cells beside the first. His map is fixed to the
    /// meadow, so the first player must already be there.
    /// </summary>
    static Player Stranger(Playing game)
    {
        var place = game.OnRealm.Role.Place;
        return game.Join(new(Level: 60, Name: "乙", Map: PreparedRole.Meadow, With: player => player.Travel(place with { X = place.X + 2 }))).OnRealm;
    }

    /// <summary>
    /// Demands three more kills than at the time of the call, for example 10 after 7, and the
    /// automatic fight still on at the end. The flag alone would not do, since it can be set while
    /// he merely stands about.
    /// </summary>
    static Playing HuntsOn(Playing game)
    {
        var counters = game.OnRealm.Counters;
        long kills = counters[Hunts.Kills];
        return game.Await(() => counters[Hunts.Kills] >= kills + 3, 60).Check(Global.AutoFight);
    }
}
