using Realm;

namespace Showcase;

/// <summary>The bars, buttons and texts of a fight must agree with what the realm counts and does.</summary>
static class FairFights
{
    const string Home = "Function/btnObj/Btn_GoCity";
    const uint GoblinCave = 300100010, EliteGate = 200200011;
    const int Cure = 2020070, GroupCure = 2030040;
    const float Glance = 0.5f;
    /// <summary>How many of the last comparisons a health bar may lag behind the realm.</summary>
    const int Landing = 3;
    const double Rounding = 0.02;

    /// <summary>The keys of the eight skills.</summary>
    static readonly Key[] skills = [Key.D1, Key.D2, Key.D3, Key.D4, Key.D5, Key.D6, Key.D7, Key.D8];

    [Chapter]
    static void BarsAndButtonsInAnEliteGate(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(30, with: player =>
        {
            foreach (var gate in player.Server.Rows<DungeonRow>().Where(row => row.WhichChapter > 0)) Gates.NotePass(player, gate.Id, 3, 60);
        }));
        Gates.Enter(game.OnRealm, EliteGate);
        game.Await(() => Playing.IsIn(EliteGate)).Wait(1).FightByItself();
        Dictionary<Monster, List<double>> known = [];
        for (int glance = 0; glance < 80 && game.OnRealm.Instance is GateRun { Ending: null }; glance++)
        {
            game.Press(skills[glance % skills.Length]).Wait(Glance);
            if (!Global.AutoFight) game.FightByItself();
            CompareBars(game, known);
            CompareButtons(game);
        }
    }

    static void CompareBars(Playing game, Dictionary<Monster, List<double>> known)
    {
        foreach (var monster in game.OnRealm.Instance!.Monsters.Where(one => one.Alive))
        {
            if (MonsterManager.Instance.GetMonster((int)(uint)monster.Key)?.monster_property is not { } shown) continue;
            double bar = (double)shown.getHP() / shown.getHPMax(), left = (double)monster.Hp / monster.Spot.Hp;
            if (!known.TryGetValue(monster, out var past)) known[monster] = past = [1];
            past.Add(left);
            // The bar changes only when the blow has landed on the screen, so a value of the last few comparisons is right, too.
            var recent = past.TakeLast(Landing).ToList();
            game.Check(bar > recent.Min() - Rounding && bar < recent.Max() + Rounding,
                $"a bar shows {shown.getHP()} of {shown.getHPMax()} for {monster.Hp} of {monster.Spot.Hp}");
        }
    }

    /// <summary>The monster has other health than its kind, and is wounded before the player sees it.</summary>
    [Chapter]
    static void TheBarOfWhoeverIsHurtAlready(Playing game)
    {
        const uint wolf = 1009;
        var (here, at) = (game.Enter(new(Level: 40, Map: PreparedRole.Meadow)).OnRealm.Instance!, game.OnRealm.Role.Place);
        var kind = Spots.At(game.Server, wolf, at.X + 2, at.Z);
        foreach (int health in (int[])[kind.Hp * 6, kind.Hp / 2])
        {
            var monster = new Monster(game.Server, here, kind with { Hp = health, Wounds = health / 2 });
            here.Add(monster);
            game.Await(() => MonsterManager.Instance.isMonsterExist((uint)monster.Key));
            var shown = MonsterManager.Instance.GetMonster((int)(uint)monster.Key)!.monster_property;
            game.Check(shown.getHPMax() == health, $"a bar shows {shown.getHP()} of {shown.getHPMax()} for {monster.Hp} of {health}");
            here.Remove(monster, dead: true);
        }
    }

    /// <summary>A monster that appears in the figure of the last target, which has left, is nobody whom the player or his companions fight.</summary>
    [Chapter]
    static void AnotherMonsterInTheFigureOfTheTarget(Playing game)
    {
        const uint wolf = 1009;
        var player = game.Enter(new(Level: 40, Rich: true, Map: PreparedRole.Meadow)).EmptyMap().OnRealm;
        game.Await(() => game.Me.m_kPet.Exists);
        var target = Appear(out var first);
        foreach (Character fighter in (Character[])[game.Me, game.Me.m_kPet!])
        {
            fighter.skill!.setSkillTarget(target);
            fighter.AttackTarget = target;
        }
        player.Instance!.Remove(first);
        game.Await(() => !target.Node.ActiveInTree).Check(Appear(out _) == target);
        foreach (Character fighter in (Character[])[game.Me, game.Me.m_kPet!])
            game.Check(fighter.skill!.getSkillTarget() is null && fighter.AttackTarget is null, $"{fighter.Node.Name} has a target");

        CharacterMonster Appear(out Monster monster)
        {
            monster = new Monster(game.Server, player.Instance!, Spots.At(game.Server, wolf, player.X + 4, player.Z));
            monster.Sleep(60);
            player.Instance!.Add(monster);
            int id = (int)(uint)monster.Key;
            game.Await(() => MonsterManager.Instance.GetMonster(id) is not null);
            return MonsterManager.Instance.GetMonster(id)!;
        }
    }

    /// <summary>If a button shows the cooldown of its own skill, that skill must be on cooldown in the realm, too.</summary>
    static void CompareButtons(Playing game)
    {
        const float rounding = 1.5f;
        var rests = game.OnRealm.Role.Rests;
        foreach (var button in ShortcutView.instance!.GetSkills().Where(one => one is { IsLock: false, isCdTime: true, ShowsRest: true }))
            game.Check(button.MaxCdTime - button.curCdTime < rounding || !rests.Allows((uint)button.SkillId / 100, game.Server.Timers.Now));
    }

    [Chapter]
    static void FallingWhereTheFightGoesOn(Playing game)
    {
        game.Enter(new(Level: 40, With: PreparedGuild.Join));
        MessageManager.Instance.SendAskEnterGoldenGoblin();
        game.Await(() => Playing.IsIn(GoblinCave)).Wait(1).FightByItself();
        game.FallsAndRises("入口", waits: false).Picture("fights on").FallsAndRises("入口", waits: true);
        game.OnRealm.LeavePrivateInstance();
        game.Await(() => Playing.IsIn(PreparedRole.City)).Wait(1);

        GuildLand.Visit(game.OnRealm, GuildLand.MapId);
        game.Await(() => Playing.IsIn(GuildLand.MapId)).Wait(1).FallsAndRises("入口", waits: false);
    }

    /// <summary>The player falls, revives at the place that the window has named, and his automatic fight is on or off as before.</summary>
    static Playing FallsAndRises(this Playing game, string place, bool waits)
    {
        var (fight, fights) = ((PrivateInstance)game.OnRealm.Instance!, Global.AutoFight);
        var player = game.OnRealm;
        game.Fell(player, player).Read($"秒后自动回到{place}").Check(game.TextOf($"{Home}/LabelBack") == $"{place}复活");
        game.Picture($"has fallen, and reads of the way back ({fight.Map.Id})");
        if (!waits) game.Tap(Home);
        game.Await(() => player.Alive, 70).Wait(1).Gone("ui_revival");
        return game.Check(player.Instance == fight && Global.AutoFight == fights);
    }

    [Chapter]
    static void CuringAMate(Playing game)
    {
        game.Enter(new(Level: 40, Career: 2, Map: PreparedRole.Meadow));
        var mate = game.FoundTeamWith("白鹿青崖");
        Hurt(mate);
        int health = mate.Hp;
        game.TapSkill(Cure).Await(() => mate.Hp > health, 5).Picture("cures his mate", 0.3f);
        game.Check(mate.Buffs.Has(BUFF_TYPE.BT_EFFECT_HUIXUE) && !game.OnRealm.Buffs.Has(BUFF_TYPE.BT_EFFECT_HUIXUE));

        // The player has selected a team mate, whom he can't attack, so his attack selects an enemy instead.
        game.Me.FightPropert!.SetLockedEnemy(PlayerManager.Instance.getPlayerOther((int)mate.Role.Id));
        game.OnRealm.Instance!.Add(new Monster(game.Server, game.OnRealm.Instance, Spots.At(game.Server, 1001, game.OnRealm.X + 1, game.OnRealm.Z)));
        game.Wait(1).Press(Key.Space).Await(() => game.Me.FightPropert.m_kLockedEnemy is CharacterMonster, 3);
    }

    [Chapter]
    static void CuringTheWholeTeam(Playing game)
    {
        game.Enter(new(Level: 40, Career: 3, Map: PreparedRole.Meadow));
        var mate = game.FoundTeamWith("白鹿青崖");
        Hurt(mate);
        Hurt(game.OnRealm);
        var (his, mine) = (mate.Hp, game.OnRealm.Hp);
        game.Wait(1).TapSkill(GroupCure).Await(() => mate.Hp > his && game.OnRealm.Hp > mine, 5);
    }

    [Chapter]
    static void SparingTheOwnGuild(Playing game)
    {
        var me = game.Enter(new(Level: 40, Map: PreparedRole.Meadow, With: PreparedGuild.Join)).OnRealm;
        var (brother, stranger) = (game.Join(new(Level: 40, Name: "乙", Map: PreparedRole.Meadow, With: PreparedGuild.Join)).OnRealm,
            game.Join(new(Level: 40, Name: "丙", Map: PreparedRole.Meadow)).OnRealm);
        game.Tap("PVPstate").TapText("帮派").Await(() => me.MayAttack(stranger)).Check(!me.MayAttack(brother));
    }

    [Chapter]
    static void RisingAsOftenAsTheRankAllows(Playing game)
    {
        var player = game.Enter(new(Level: 15, With: player => player.Give(Money.Crystals(999)))).EnterFirstGate().OnRealm;
        for (int left = player.Server.VipOf(player.Role).Revivals; left > 0; left--)
            game.Slay().Read($"还可复活{left}次").Tap("Btn_Revive").Await(() => player.Alive).Wait(1);
        game.Slay().Tap("Btn_Revive").Read("VIP等级").Check(!player.Alive);
    }

    /// <summary>The player attacks his enemy, and never another player whom he has only selected.</summary>
    [Chapter]
    static void LookingAtABystander(Playing game)
    {
        var me = game.Enter(new(Level: 40, Map: PreparedRole.Meadow)).OnRealm;
        var (enemy, bystander) = (Neighbour("乙", 2), Neighbour("丙", -6));

        // A tap selects a player even if he stands in the wide glow of an orb.
        Orb.Put(game.Server, me.Instance!, 0, bystander.X, bystander.Z);
        game.Await(() => MountSteps.FigureOf(bystander) is not null).Wait(1).TapFigure(MountSteps.FigureOf(bystander)!.Node);
        game.Await(() => game.Me.FightPropert!.m_kLockedEnemy == MountSteps.FigureOf(bystander), 1);

        // The player has selected his own pet, which he can't attack, so his attack selects the monster beside him.
        game.Await(() => game.Me.m_kPet.Exists).Me.FightPropert!.SetLockedEnemy(game.Me.m_kPet);
        var monster = new Monster(game.Server, me.Instance!, Spots.At(game.Server, 1001, me.X + 1, me.Z));
        me.Instance!.Add(monster);
        game.Wait(1).Press(Key.Space).Await(() => game.Me.FightPropert!.m_kLockedEnemy is CharacterMonster, 3);
        game.Server.Hits.Deal(me, monster, Blow.Of(monster.Hp, DAMAGE_TYPE.DT_COMMON_DAMAGE));
        game.Wait(2);

        game.Tap("PVPstate").TapText("自由").Read("当前PK模式为：自由").Await(() => me.MayAttack(enemy));
        game.Insist(() => game.TapFigure(MountSteps.FigureOf(enemy)!.Node).Press(Key.Space), () => me.Opponent == enemy);
        enemy.Leave();
        var figure = MountSteps.FigureOf(bystander)!;
        game.Wait(2).Insist(() => game.TapFigure(figure.Node), () => game.Me.FightPropert!.m_kLockedEnemy == figure).Picture("looks at somebody");
        game.Wait(4).Check(me.Opponent != bystander);

        // The player switches to peace mode while the menu of features covers the button of the automatic fight.
        foreach (var other in me.Instance!.Monsters.ToList()) me.Instance.Remove(other);
        game.Tap("Skill_Auto_Attack").Await(() => me.Opponent == bystander).Tap("btnShowFunc").Tap("PVPstate").TapText("和平");
        game.Await(() => game.Me.FightPropert!.m_kLockedEnemy != figure, 5);

        Player Neighbour(string name, int cells)
        {
            var player = game.Join(new(Level: 40, Name: name)).OnRealm;
            player.Travel(me.Instance!.PlaceNear(me.X + cells, me.Z), me.Instance);
            return player;
        }
    }

    static Player FoundTeamWith(this Playing game, string name)
    {
        var mate = game.Join(new(Level: 40, Name: name, Map: PreparedRole.Meadow)).OnRealm;
        mate.Travel(game.OnRealm.Instance!.PlaceNear(game.OnRealm.X + 2, game.OnRealm.Z));
        game.Found().Press(Key.Escape);
        game.Check(game.OnRealm.Team!.Admit(mate)).Await(() => TeamManager.Instance.TeamMemList.Count == 2).Wait(1);
        return mate;
    }

    static void Hurt(Player player) => player.Server.Hits.Deal(player, player, Blow.Of(player.Hp * 7 / 10, DAMAGE_TYPE.DT_COMMON_DAMAGE));

    static Playing TapSkill(this Playing game, int family) =>
        game.Press(skills[ShortcutView.instance!.GetSkills().ToList().FindIndex(button => button.SkillId / 100 == family)]);
}
