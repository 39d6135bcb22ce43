using Realm;
using static Showcase.Playing;

namespace Showcase;

/// <summary>Contests in which two clients meet, and residents fill the remaining places.</summary>
static class TwoClientsFighting
{
    const uint Arena = 300300010;
    const string Herald = "钟鸣", Race = "参加指尖江湖";

    static WudaohuiManager Bout => WudaohuiManager.instance;

    [Chapter]
    static void TwoClientsInABout(Playing game)
    {
        game.Enter(new(Name: "甲", Level: 40, Map: Arena, Date: "2026-01-06 21:05")).TalkTo(Herald);
        using var other = new SecondClient(game);
        other.Does(static game => game.Enter(new(Name: "乙", Level: 40, Career: 2, Map: Arena)).TalkTo(Herald).Answer(Race));
        // The two are in one team. As team mates cannot strike each other, one of them leaves it when they meet as opponents.
        var him = game.Server.Players.Values.Single(player => player.Role.Name == "乙");
        game.Check(new Team(game.OnRealm).Admit(him));
        other.Does(static game => game.Read("是否跟随队长").Tap("btn_cancel"));
        game.Answer(Race).Await(() => IsIn(Realm.Bout.MapId), 40).See(WudaohuiCombatView.Window);
        other.Does(static game => game.Tap("Skill_Auto_Attack"));
        game.Tap("Skill_Auto_Attack").Await(() => Bout is { friendDmg: > 0, enemyDmg: > 0 }).Picture("fights another client", settle: 0.2f);
        other.Does(static game => game.Check(Bout is { friendDmg: > 0, enemyDmg: > 0 }));
        game.Fell(game.OnRealm, game.Enemy()).See(FingerganghoodEndView.Window);
        other.Does(static game => game.See(FingerganghoodEndView.Window));
        game.Check(game.TextOf("pointLabel") == "20");
    }

    [Chapter]
    static void TwoClientsAtWar(Playing game)
    {
        game.Enter(WarSamples.Leader(WarSamples.Tuesday + " 20:28") with { Name = "甲" }).JoinGuildWar();
        using var other = new SecondClient(game);
        other.Does(static game => game.Enter(new(Name: "乙", Level: 60, With: JoinSecondGuild)).JoinGuildWar());
        var (me, him) = (game.OnRealm, game.Server.Players.Values.Single(player => player.Role.Name == "乙"));
        game.Check(me.Instance == him.Instance).SkipTo(WarSamples.Tuesday + " 20:30");
        foreach (var resident in me.Instance!.Residents.ToArray()) resident.Player.LeavePrivateInstance();

        // The other player is already hidden when he comes into sight. His pet and his clone must be hidden, too.
        him.Buffs.Add(BuffRow.Read(game.Server.Tables, 1033)!, value: 0, him);
        him.Travel(me.Instance.PlaceNear(me.X + 1, me.Z), me.Instance);
        game.Await(() => MountSteps.FigureOf(him) is { IsVeiled: true }).Wait(1).Picture("sees nothing of somebody who hides");
        game.Check(MountSteps.FigureOf(him) is { m_kPet.m_bVisible: false, m_kFenShen.m_bVisible: false });
        him.Buffs.Remove(BUFF_TYPE.BT_HIDING);
        game.Wait(0.5f).Check(MountSteps.FigureOf(him) is { IsSeen: true, m_kPet.m_bVisible: true, m_kFenShen.m_bVisible: true });
        game.Insist(() => game.TapFigure(MountSteps.FigureOf(him)!.Node).Press(Key.Space), () => him.Opponent == me);
        game.Picture("attacks a player of the other guild", settle: 0.2f);
        ((GuildWarField)me.Instance).Seize(me);
        other.Does(static game => game.Await(() => GuildWarManager.Instance.flagowerId is not 0 and var guild && guild != game.OnRealm.Guild!.Id));
        game.Skip(TimeSpan.FromMinutes(10)).See("Function/victory");
        other.Does(static game => game.See("Function/defeat"));
    }

    /// <summary>The follower presses no key. He fights beside his leader, picks up his own loot, and then follows the leader again.</summary>
    [Chapter]
    static void TwoClientsHunting(Playing game)
    {
        game.Enter(new(Name: "甲", Level: 20, Map: PreparedRole.Meadow));
        using var other = new SecondClient(game);
        other.Does(static game => game.Enter(new(Name: "乙", Level: 20, Map: PreparedRole.Meadow)));
        var leader = game.Server.Players.Values.Single(player => player.Role.Name == "乙");
        game.Check(new Team(leader).Admit(game.OnRealm)).Read("是否跟随队长").Await(() => TeamManager.Instance.BFollowState(false), 20);
        other.Does(static game => game.Tap("Skill_Auto_Attack"));
        game.Await(() => Global.AutoFight, 60).Wait(60).Picture("fights with his leader", settle: 0.2f);
        // Between two fights he picks up nothing.
        game.Await(() => Global.AutoFight, 60);
        // Older loot could lead him so far aside that he no longer sees these pills.
        foreach (var drop in leader.Instance!.Beings.OfType<Realm.Drop>().ToArray()) leader.Instance.Remove(drop);
        for (int i = 0; i < 6; i++) Drops.Put(game.OnRealm.Instance!, game.OnRealm, ItemSteps.Pill, 1, game.OnRealm.X + i % 3 - 1, game.OnRealm.Z + 1 + i / 3);
        other.Does(static game =>
        {
            ShortcutManager.Instance.ChangeFightAutoState(false, true);
            game.Wait(1);
            // The leader stays in sight of his follower, who would otherwise be carried to him at once and leave his loot.
            var follower = game.OnRealm.Instance!.Players.Single(static one => one.Role.Name == "甲");
            int aside = follower.X > 30 ? -13 : 13;
            TaskManager.Instance.PursueAIPathFinding((int)PreparedRole.Meadow, PathGrid.Center(follower.X + aside, follower.Z));
        });
        uint me = game.OnRealm.Role.Id;
        game.Await(() => !leader.Instance!.Beings.OfType<Realm.Drop>().Any(drop => drop.Item == ItemSteps.Pill && drop.Owner == me), what: "his pills");
        game.Await(() => MapInstance.Distance(game.OnRealm, leader) <= 3, what: "the way to his leader").Picture("is beside him again", settle: 0.2f);

        // The leader loses his connection. When he is back, both go on hunting.
        other.Does(static game =>
        {
            game.Tap("Skill_Auto_Attack").Wait(3).HasNetwork = false;
            game.Wait(25).HasNetwork = true;
            game.Await(() => TeamManager.Instance.BSelfLeader() && Global.AutoFight, 60);
        });
        ulong before = game.Await(() => TeamManager.Instance.BFollowState(false), 20).OnRealm.Role.Exp;
        game.Await(() => Global.AutoFight && game.OnRealm.Role.Exp > before, 60);
    }

    static void JoinSecondGuild(Player player) => player.Server.Guilds.Admit(player.Server.Guilds.Ranked.ElementAt(1), player.Role);
}
