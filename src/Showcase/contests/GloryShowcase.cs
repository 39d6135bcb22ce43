using Realm;
using Rules;

namespace Showcase;

static class GloryShowcase
{
    const string Wednesday = "2026-01-07 20:05";

    static GloryFieldManager Glory => GloryFieldManager.Instance;

    [Sample(GloryFieldView.Window, Refusal = "已完成")]
    static void Entry(Playing game) => game.Enter(new(Level: 40, Date: Wednesday)).OpenField();

    [Sample(GloryWaitView.Window, Stays = true, Refusal = "已完成")]
    static void Matched(Playing game) => game.Open(GloryFieldView.Window).Queue();

    [Sample(GloryKillView.Window, Stays = true, Refusal = "已完成")]
    static void FirstBlood(Playing game) => game.Open(GloryWaitView.Window).GoIn().Fell(game.OnRealm, game.Enemy()).Sees("itemMess");

    [Sample(GloryEndView.Window, Stays = true, Refusal = "已完成")]
    static void BattleResult(Playing game) => game.Open(GloryKillView.Window).Win();

    [Chapter]
    static void TheFieldOfGlory(Playing game)
    {
        game.Enter(new(Level: 40, Date: "2026-01-06 20:05")).TalkTo("凌霜").Answer("荣耀战场").Tap("Btn_match").Read("开放").Tap("btn_close");
        game.SkipTo(Wednesday).Read("荣耀战场已开启").Picture("is invited").OpenField().Tap("Btn_match").Sees("GloryMatching").Wait(2).Picture("waits for a match");
        game.Tap("btnCancel").Confirm().Gone("GloryMatching").Tap("taskAndTeam/showFunc").OpenField().Queue().Await(() => game.TextOf("CurrenN/Label") == "8");
        game.Picture("is asked to confirm").Press(Key.B).Press(Key.Escape).GoIn().Gone("top_right").Gone("GloryMatching");
        // The team panel has unfolded by itself, and its arrow folds it again.
        game.Check(game.See("taskAndTeam/showFunc").Get<Image>().Sprite == "BTN_renwuzudui_dianjiguanbi");
        game.Gone("team/tip").Check(game.TextOf("team/list/grid/1/name").Contains(Glory.OwnSide().FindLast(one => one.roleID != TeamManager.MyId)!.name));

        // The battle stands still while the machine sleeps.
        game.SleepUntil("2026-01-07 20:15").Check(game.TextOf("GloryKillNum/Time").StartsWith("14:"));

        // The residents fight each other without the player's help.
        game.Await(() => Glory.TeamKillScore.Sum() > 0, 120).Fell(game.OnRealm, game.Enemy()).Await(() => Glory.myKillNum == 1);
        game.Sees("itemMess").Picture("has made a kill");
        // A player slain by another is protected for a while; in the field of glory this protection must not stop him from fighting.
        game.OnRealm.Buffs.Add(BuffRow.Read(game.Server.Tables, 1018)!, value: 0, game.OnRealm);
        game.FightByItself();
        game.Await(() => game.OnRealm.Opponent is Player, 25);
        game.Fell(game.Enemy(), game.OnRealm).Read("在本队营地复活").Gone("Btn_Revive").Picture("has fallen", 0.3f);
        new ReqLocalRelive().Send();
        game.Wait(0.5f).Check(!game.OnRealm.Alive).Await(() => game.OnRealm.Alive, 10).Wait(2).Gone("ui_revival").Check(Global.AutoFight);
        game.Win().Picture("sees the result").Check(Glory.myTeamRank == 1 && game.OnRealm.Role.Owns(eGoldType.shuijing) == 100);

        game.Await(() => Playing.IsIn(PreparedRole.City), 20).Sees(GloryFieldView.Window).Check(game.TextOf("score/Label") == "30");
        game.Tap("award/0/award").Sees("award/0/award/haveSigned").Picture("takes an award of the day");
        game.Tap("btn_close").Sees("top_right").Restart().OpenField().Check(game.TextOf("firstNum/Label") == "1");
        game.Check(Glory._awardState is [EAwardState.eAwardState_HaveReceived, EAwardState.eAwardState_None, EAwardState.eAwardState_CanReceive]);
        game.Tap("Btn_openshop").Read("兑换");
    }

    /// <summary>The match is found while the player lies dead. He can still revive afterwards, and reads that he has missed the match.</summary>
    [Chapter]
    static void BeingMatchedWhileLying(Playing game)
    {
        game.Enter(new(Level: 40, Map: PreparedRole.Meadow, Date: Wednesday)).OpenField().Tap("Btn_match").Sees("GloryMatching").Slay().See("ui_revival");
        game.Await(() => Playing.Find(GloryWaitView.Window) is not null, 20).Picture("lies there and is asked to confirm");
        game.Gone("GloryMatching").Await(() => Playing.Shows("您没有及时确认"), 35).Picture("has missed the match");
        game.Tap("Function/btnObj/Btn_GoCity").Await(() => game.OnRealm.Alive);
    }

    static Playing OpenField(this Playing game) =>
        game.Decline().TapFunction("event").Tap("Table2").Wait(1).Join(GloryRules.Activity).Read("20:00-20:30");

    /// <summary>Declines the invitation to the field of glory. A client shows the invitation only once each time it is started.</summary>
    static Playing Decline(this Playing game)
    {
        // A player who has used up his entries is not invited.
        if (ContestHours.Refusal(game.OnRealm, GloryRules.Activity) is not null) return game;
        game.Await(() => TopRightView._instance?._data is not null).Wait(0.5f);
        return Playing.Shows("荣耀战场已开启") ? game.TapText("取消") : game;
    }

    static Playing Queue(this Playing game) => game.Tap("Btn_match").Await(() => Playing.Find(GloryWaitView.Window) is not null, 20);
    static Playing GoIn(this Playing game) => game.Tap("EnterBtn").Await(() => Playing.IsIn(GloryBattle.MapId), 20).Sees("GloryKillNum");

    static Playing Win(this Playing game)
    {
        var battle = (GloryBattle)game.OnRealm.Instance!;
        battle.AddScore(battle.ContestantOf(game.OnRealm)!.Camp, battle.WinningScore);
        return game.Sees(GloryEndView.Window);
    }
}
