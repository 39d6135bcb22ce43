/*
 * Most tests here set up something in the client, cut the connection and check that it is still
 * there or goes on. LoseLink keeps the network away long enough for the realm to replace the
 * session, while one test calls ReConnect for a short break. Where a state has several parts, a
 * local Kept reads them as one tuple, so that the same comparison serves before and after the loss
 * or the log-out.
 */
using Realm;

namespace Client.Tests;

/// <summary>Tests what only the client knows of a role. It must survive a lost connection, but not a log-out.</summary>
public class KeptByTheRoleTests
{
    const int DailyRow = 27;

    /// <summary>The player hunts, or is on his way to the monsters, to a hunting ground, or to the NPC who takes the task.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(17)]
    [InlineData(50)]
    [InlineData(52)]
    [InlineData(54)]
    [InlineData(56)]
    [InlineData(58)]
    [InlineData(60)]
    [InlineData(62)]
    public void Exercises_follow_each_other(float seconds)
    {
        using var game = Playing.As(OrdinaryPlayer.Of(40));
        // The task arrives some time after joining, and the next line needs it.
        ActivityShowcase.Join(game.TapFunction("event"), DailyRow).Await(() => Daily is not null).Wait(1);
        TaskManager.Instance.DoTask(Daily!.taskID);
        game.Wait(seconds);
        int left = Left();
        // Two more exercises must be finished, not just the one under way: with 10 left before the
        // loss, the count has to fall to 8. This shows that a new exercise is also begun.
        LoseLink(game).Await(() => Left() < left - 1, 200);

        static int Left() => TaskManager.Instance.GetDailyTaskRMTime(Rules.TaskType.TaskType_Daily);
    }

    [Fact]
    public void The_way_to_a_hunting_ground_goes_on()
    {
        using var game = Playing.As(OrdinaryPlayer.Of(40));
        // A ground on another map than the city, within the role's level, makes the way cross
        // maps. The final check therefore asks for the map as well as for the fighting.
        var place = HookTaskManager.Instance.HookList.Last(row => row.mapid != PreparedRole.City && row.level <= 40);
        HookTaskManager.GoTo(place);
        game.Wait(1);
        LoseLink(game);
        game.Await(() => Global.AutoFight, 60).Check(Playing.IsIn((uint)place.mapid));
    }

    /// <summary>The way leads to monsters on the player's own map. The question whether he wants to follow his new leader must not interrupt it
    /// either.</summary>
    [Fact]
    public void A_short_way_to_monsters_goes_on()
    {
        using var game = Playing.As(new(Level: 40, Map: PreparedRole.Meadow));
        var places = HookTaskManager.Instance.HookList.FindAll(row => row.mapid == PreparedRole.Meadow);
        HookTaskManager.GoTo(places[^1]);
        game.Wait(1.5f);
        // The link is replaced while the player is still walking, and fighting must begin without
        // a second call of GoTo.
        NetBase.GetInstance().ReConnect();
        game.Wait(3).Await(() => Global.AutoFight);
        // The first place in the list gives him a new way to walk before the team admits him.
        HookTaskManager.GoTo(places[0]);
        game.Wait(1).Check(new Team(game.Join(new(Name: "乙", Level: 40)).OnRealm).Admit(game.OnRealm)).Read("是否跟随队长").Read("取消(");
    }

    [Fact]
    public void Choices_hints_notices_and_the_chat_stay_with_the_role()
    {
        using var game = Playing.As(new(Level: 40, Gold: 9999, Map: PreparedRole.Meadow));
        var giver = game.Join(new(Name: "阿花", Level: 20, Diamonds: 999));
        game.Give(PreparedOutfit.Piece(eEquipPart.eGreatSword, 40, PreparedOutfit.Purple)).Await(() => Playing.Find("tip_fast/ButtonTrigger") is not null);
        foreach (string words in new[] { "一路平安", "早日回来" })
            giver.Send(new GCGiveFlowerReq(game.OnRealm.Role.Id, true, EFlowerSendType.eType_Nine, words));
        // Two gifts have come, and the later one is read first. The tuple below expects one notice
        // to be left in the list.
        game.Tap("Tip_Icon/tip").Read("早日回来");
        giver.OnRealm.Say(ChatChannel.World, "有人吗");
        game.Await(() => TalkManager.Instance.ShiJieContents.Count == 1);
        (OnHookSettingManager.Instance.DeathOption, OnHookSettingManager.Instance.PathOption) = (true, false);
        // Without a network the two typed lines can't reach the realm, though SendMsg accepts
        // them. After the loss they must be back in the input, joined by a space.
        game.HasNetwork = false;
        TalkManager.Instance.OpenWindow();
        foreach (var (channel, line) in new[] { (EChatChanel.eChatChannel_Map, "这里"), (EChatChanel.eChatChannel_World, "谁来") })
        {
            TalkManager.Instance.SendType = channel;
            Assert.True(TalkManager.Instance.SendMsg(line, typed: true));
        }
        TalkManager.Instance.CloseWindow();
        MainView.mainView!.ShowLockingScreen();
        LoseLink(game).Wait(2);
        // In order: locked screen, death option, path option, lines of the world chat, flower
        // notices, and the hint about the new equipment. Both options were set against the values
        // that they have after a log-out, so a lost setting would show.
        Assert.Equal((true, true, false, 1, 1, true), Kept());
        game.Read("早日回来");
        // The giver must be gone before the tap, as the player is then told that his thanks went
        // unheard.
        giver.Leave();
        game.Tap("btn_ths").Read("没能听到您的感谢");
        Assert.Equal("这里 谁来", TalkManager.Instance._tempSaveInput);
        MainView.mainView.HideLockingScreen(MainView.mainView.Node);
        game.Relogin().Wait(2);
        Assert.Equal((false, false, true, 0, 0, false), Kept());

        (bool, bool, bool, int, int, bool) Kept() => (MainView.mainView!.LockedByPlayer, OnHookSettingManager.Instance.DeathOption,
            OnHookSettingManager.Instance.PathOption, TalkManager.Instance.ShiJieContents.Count, GiftNotices.Instance.Flowers.Count,
            GuideInfoManager.Instance.FindTop() is not null);
    }

    /// <summary>The realm has logged the player out meanwhile. Only his search for a match ends by that, as it needs his presence.</summary>
    [Fact]
    public void Anger_mode_and_disguise_outlast_a_lost_link()
    {
        const uint cloth = 5100103;
        using var game = Playing.As(new(Level: 40, Map: PreparedRole.Meadow, Date: "2026-01-07 20:05", Items: [(cloth, 1)]));
        game.Tap("package").Use(cloth).CloseWindows().OnRealm.AddAnger(50);
        new ChangeFightMode { mode = (uint)BATTLE_MODE.BM_GOODWILL }.Send();
        new ReqJoinMatch().Send();
        game.Wait(2);
        // Checked once before the loss, so that the same tuple afterwards proves survival and not
        // a late start. Anger and fight mode are read from the client, the disguise from the
        // realm.
        Assert.Equal((50, BATTLE_MODE.BM_GOODWILL, true), Kept());
        LoseLink(game).Read("您离线后匹配已取消");
        Assert.Equal((50, BATTLE_MODE.BM_GOODWILL, true), Kept());

        (int, BATTLE_MODE, bool) Kept() =>
            (CharacterPlayer.character_property.GetAngerValue(), CharacterPlayer.character_property.FightMode, FaceMask.IsWorn(game.OnRealm));
    }

    /// <summary>
    /// Null until the client has received a daily task.
    /// </summary>
    static Qinglan.Task? Daily => TaskManager.Instance.GetTaskItemByType(Rules.TaskType.TaskType_Daily).FirstOrDefault();

    /// <summary>
    /// Cuts the network for 25 seconds and returns once the player is back in the world. The old
    /// session is remembered first, as the client may still count as in the world before the new
    /// session exists, and waiting for the world alone could end too early.
    /// </summary>
    static Playing LoseLink(Playing game)
    {
        var session = game.OnRealm.Session;
        game.HasNetwork = false;
        game.Wait(25);
        game.HasNetwork = true;
        return game.Await(() => game.OnRealm.Session != session, 10).Await(() => Playing.IsInWorld, 30);
    }
}
