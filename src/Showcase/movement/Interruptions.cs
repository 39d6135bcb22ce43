using static Showcase.Playing;

namespace Showcase;

/// <summary>What takes him away from what he is about, and how he comes back.</summary>
static class Interruptions
{
    const uint WinterCoats = 10121;

    static OnHookSettingManager Habits => OnHookSettingManager.Instance;

    /// <summary>He hunts for things, falls, and loses his link on his way back, or before he is in town.</summary>
    [Chapter]
    static void LosingALinkAfterAFall(Playing game)
    {
        game.Enter(new(Level: 11, Map: PreparedRole.Meadow, With: static player => player.Tasks.Start(player.Server.Row<Realm.TaskRow>(WinterCoats)!)));
        Habits.ChooseReturn(true);
        foreach (bool inTown in (bool[])[true, false])
        {
            // The second time he hunts for nobody.
            TaskManager.Instance.followTask = inTown ? TaskManager.Instance.getTask(WinterCoats) : null;
            game.FightByItself();
            game.Wait(5).Slay().Tap("ui_revival/Function/btnObj/Btn_GoCity");
            if (inTown) game.Await(() => IsIn(PreparedRole.City) && Habits.AIPathFind);
            NetBase.GetInstance().ReConnect();
            game.Wait(2).Await(() => Global.AutoFight, 90, $"hunts on, having been in town: {inTown}").Check(IsIn(PreparedRole.Meadow));
            game.Tap("Skill_Auto_Attack").Check(!Global.AutoFight);
        }
    }

    /// <summary>Whoever falls meanwhile stays in town.</summary>
    [Chapter]
    static void BeingStunnedOnTheWay(Playing game)
    {
        const int stun = 1001;
        game.Enter(OrdinaryPlayer.Of(40) with { Map = PreparedRole.Meadow });
        foreach (bool falls in (bool[])[true, false])
        {
            game.GoTo(PreparedRole.Meadow, (20, 20));
            HookTaskManager.GoTo(HookTaskManager.Instance.HookList.First(place => place.mapid == (int)PreparedRole.Meadow));
            game.Wait(0.5f).OnRealm.Buffs.Add(Realm.BuffRow.Read(game.Server.Tables, stun)!, 0, game.OnRealm);
            game.Await(() => game.Me.HasBuff(BUFF_TYPE.BT_DIZZY)).Check(!Global.AutoFight);
            if (falls) game.Slay().Tap("ui_revival/Function/btnObj/Btn_GoCity").Await(() => IsIn(PreparedRole.City)).Wait(5).Check(IsIn(PreparedRole.City));
            else game.Await(() => Global.AutoFight, 60);
        }
    }

    /// <summary>He has turned to somebody else since, and is not led back to his task.</summary>
    [Chapter]
    static void LosingALinkInAnotherTalk(Playing game)
    {
        game.Enter(new(Level: 11, Map: PreparedRole.Meadow, With: static player => player.Tasks.Start(player.Server.Row<Realm.TaskRow>(WinterCoats)!)));
        TaskManager.Instance.DoTask(WinterCoats);
        game.Await(() => Find(Tracker.Talk) is not null, 60).CloseWindows().TalkTo("孟千山");
        NetBase.GetInstance().ReConnect();
        game.Wait(2).Await(() => IsInWorld).Wait(5).Check(!TaskManager.Instance.IsTaskFollow && Find(Tracker.Talk) is null);
    }

    /// <summary>Most clicks meet him in the middle of a skill.</summary>
    [Chapter]
    static void TurningToSomebodyInAHunt(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(40) with { Map = PreparedRole.Meadow });
        for (int round = 0; round < 4; round++)
        {
            game.FightByItself();
            game.Await(() => CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_SKILL), 60).Wait(round * 0.1f);
            var far = NPCManager.Instance.getNPCs(PreparedRole.Meadow).FindAll(npc => npc is { npcType: eNpcType.eDialog, Mutable: 0 })
                .MaxBy(npc => Vector3.Distance(npc.npcPos, game.Me.mirroPos))!;
            game.Check(TaskManager.Instance.FindPathByNPC(far)).Await(() => Find(Tracker.Talk) is not null, 60, $"a talk with {far.npcName}");
            game.Check(!Global.AutoFight && NPCManager.Instance.openNPC == far).CloseWindows();
        }
    }
}
