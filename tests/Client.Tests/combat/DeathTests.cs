/*
 * Follows a defeated player back to life and checks that client and realm agree about him. Slay
 * brings the defeat, a button, a request or a server message leads on, and the test then waits for
 * the state, health or windows that show the outcome. Other tests cover maps without a revival,
 * the question about a killer, and buffs that are picked up or reported by the server.
 */
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Client.Tests;

public class DeathTests
{
    const uint City = 100000002, Meadow = 100000010;

    [Fact]
    public void The_defeated_player_rises_on_the_spot_once_and_then_only_in_town()
    {
        using var stage = new FightStage();
        var (x, z) = (stage.OnRealm.X, stage.OnRealm.Z);
        // The first revival on the spot is free of charge, as the text of the price says. The
        // second one below shows the price 2.
        Assert.Equal("免费", Die(stage));
        Assert.True(stage.World.Stage.Host.Tap(Window.Find("Function/btnObj/Btn_Revive")));
        Assert.NotEqual(-1, stage.FramesUntil(() => stage.Me.GetAI().GetCharacterState() == CS_IDLE));
        Assert.Equal((x, z, stage.OnRealm.Hp), (stage.OnRealm.X, stage.OnRealm.Z, stage.Me.GetProperty().getHP()));
        Assert.False(UIManager.Instance.isWindowOpen("ui_revival"));

        Assert.Equal("2", Die(stage));
        // Sends the request without the window, so that it is the realm that has to refuse it.
        // After 30 frames the player must still be dead on both sides.
        new ReqLocalRelive().Send();
        stage.FramesUntil(() => false, 30);
        Assert.Equal((0, CS_DIE), (stage.OnRealm.Hp, stage.Me.GetAI().GetCharacterState()));
        Assert.True(stage.World.Stage.Host.Tap(Window.Find("Function/btnObj/Btn_GoCity")));
        Assert.NotEqual(-1, stage.FramesUntil(() => stage.OnRealm.Hp > 0 && stage.Me.GetAI().GetCharacterState() == CS_IDLE));
    }

    /// <summary>At the end of each case the player must be alive, for the client and for the realm, and no window may be open.</summary>
    [Theory]
    [InlineData("waiting", City, 0)]
    [InlineData("a buff", Meadow, 0)]
    [InlineData("a place of the besieged city", Meadow, 0)]
    [InlineData("the guild's camp", Meadow, 0)]
    [InlineData("paying in the scripts' window", Meadow, 10)]
    [InlineData("a way to become stronger", City, 0)]
    [InlineData("the guild's campaign", City, 0)]
    [InlineData("leaving a lost dungeon", City, 0)]
    [InlineData("giving up", City, 0)]
    public void The_dead_come_back_by(string way, uint map, int crystals)
    {
        using var stage = new FightStage();
        // Ten crystals are given so that the end can show what was paid: paying leaves 0, and the
        // other ways must leave all 10.
        stage.OnRealm.Give(Realm.Money.Of(eGoldType.shuijing, 10));
        // The buff is reported before the defeat, since it has to be known when the player dies.
        if (way == "a buff") PlayerStage.Receive(eG2CType.G2C_GSNotifyRoleBuffRelive, w => w.U32(stage.OnRealm.Role.Id).U8(1));
        var here = SceneManager.Instance.GetCurMapData()!;
        var row = ConfigDataManager.GetInstance().RevivalConfig.getRevivalData((int)here.mapCate);
        // The row and the map are changed before the defeat, because they decide what the client
        // offers the dead player. The ways not named in these lines forbid revival on the map
        // altogether.
        if (way == "a place of the besieged city") (row.revivalType, CityWarManager.Instance.IsTempOccupy) = (RevivalType.RevivalType_King, true);
        if (way == "the guild's camp") here.mapCate = MapCate.GuildWar;
        if (way is not ("waiting" or "a buff" or "a place of the besieged city" or "the guild's camp")) here.AllowRevival = false;
        stage.Slay();
        stage.World.Until(() => false, 3);

        // "waiting", "a buff" and "the guild's camp" have no case here: the player does nothing,
        // and must come back by himself.
        switch (way)
        {
            case "a place of the besieged city": Tap("Btn_bornleft"); break;
            case "paying in the scripts' window" or "a way to become stronger":
                DeathManager.Instance.OpenDeathWindow();
                Tap(crystals > 0 ? "Btn_Revive" : "ui_skill&1");
                break;
            case "the guild's campaign":
                // The kind of the map changes only after the defeat, so the window has to be
                // opened again to take notice of it.
                here.mapCate = MapCate.GuildAnabasis;
                DeathManager.Instance.OpenDeathWindow();
                break;
            case "leaving a lost dungeon":
                PlayerStage.Receive(eG2CType.GSNotifyMultiResult, w => w.U8(GSNotifyMultiResult.Lost));
                Tap("btnRet");
                break;
            case "giving up": new Node("leave").Add<UiBtnBron>().OnClick(); break;
        }
        // The wait of up to 70 seconds leaves time for the ways that run by themselves. The
        // conditions are awaited together, because the realm may revive the player before the
        // client has loaded the map and shows the same health.
        Assert.True(stage.World.Until(() => stage.OnRealm.Alive && Global.m_bInGame && SceneManager.Instance.currentMapID == map
            && CharacterAI.IsInState(stage.Me, CS_IDLE) && stage.Me.GetProperty().getHP() == stage.OnRealm.Hp, 70));
        Assert.Equal((map, 10 - crystals), (stage.OnRealm.Role.Place.Map, stage.OnRealm.Role.Owns(eGoldType.shuijing)));
        Assert.DoesNotContain((string[])["ui_revival", "ui_born", "ui_dungeon_dead", "ui_dialog"], UIManager.Instance.isWindowOpen);

        void Tap(string button)
        {
            // Gives the window 20 frames to appear before its button is searched, since a search
            // that finds nothing would break the test.
            stage.FramesUntil(() => false, 20);
            Assert.True(stage.World.Stage.Host.Tap(Scenes.Search(button)!));
        }
    }

    [Theory]
    [InlineData(MapCate.Arena, false)]
    [InlineData(MapCate.Glory_Field, false)]
    [InlineData(MapCate.Exorcism, true)]
    [InlineData(MapCate.Taobao + 1, true)]
    internal void Some_maps_offer_no_revival(MapCate kind, bool asks)
    {
        using var stage = new FightStage();
        (SceneManager.Instance.GetCurMapData()!.mapCate, GloryFieldManager.Instance.uGameStarts) = (kind, 3);
        stage.Slay();
        // Until returns false when its time is up, so a map without revival passes only if the
        // button stays away for the whole three seconds.
        Assert.Equal(asks, stage.World.Until(() => Scenes.Search("Btn_GoCity") is not null, 3));
    }

    [Fact]
    public void Who_is_killed_by_a_player_is_asked_whether_to_remember_him()
    {
        using var stage = new FightStage();
        Die(stage);
        // Slay names no killer, so a resident is entered as one by hand. This must happen before
        // the revival, after which the question is asked.
        var killer = stage.World.Server.Residents.All[0];
        (FriendManager.Instance.currentKillMeId, FriendManager.Instance.currentKillMeName) = (killer.Id, killer.Name);
        Assert.True(stage.World.Stage.Host.Tap(Window.Find("Function/btnObj/Btn_Revive")));
        stage.FramesUntil(() => false, 30);
        Assert.True(stage.World.Stage.Host.Tap(Scenes.Search("btn_sure")!));
        // The list fills some frames after the answer, so it is awaited before the single entry is
        // compared.
        stage.FramesUntil(() => FriendManager.Instance.MyEnemyList.Count > 0, 30);
        Assert.Equal(killer.Name, Assert.Single(FriendManager.Instance.MyEnemyList).Name);
    }

    [Fact]
    public void A_light_on_the_ground_gives_its_buff_to_whoever_walks_in()
    {
        using var stage = new FightStage(static game => game.Add("Effect/Prefab/Scene/orb_fury.layout", "orb node"));
        var there = stage.OnRealm;
        // The orb lies five cells to the right, out of touch at first. The 30 idle frames below
        // prove that seeing it gives no buff, and only then does the key lead the player in.
        var orb = Realm.Orb.Put(there.Server, there.Server.Instances.Around(there)!, 0, there.X + 5, there.Z);
        Assert.NotEqual(-1, stage.FramesUntil(() => BuffManager.Instance.getBuffData(orb.Id).Exists));
        stage.FramesUntil(() => false, 30);
        Assert.Empty(stage.Me.Buffs);
        Input.Push(new(InputKind.Down, Key: Key.D));
        Assert.NotEqual(-1, stage.FramesUntil(() => stage.Me.HasBuff(BUFF_TYPE.BT_ADD_WUGONG), 200));
        Assert.Null(BuffManager.Instance.getBuffData(orb.Id));
    }

    /// <summary>When the server reports a buff, the player must get it and see its effect. When the server ends the buff, both must end.</summary>
    [Fact]
    public void Buffs_come_and_go_with_what_they_show()
    {
        using var stage = new FightStage();
        stage.World.Stage.Add("Effect/Prefab/State/stun.layout", "stun node");
        var me = stage.Me;
        Tell(eG2CType.GS_GSNotifyBuffAdd, w => w.U64(0).I32(1001).Zeros(40).U32(5).I32(1000));
        var buff = Assert.Single(me.Buffs);
        Assert.Equal((1001, 5000, true), (buff.m_nBuffId, buff.lastTime, me.HasBuff(BUFF_TYPE.BT_DIZZY)));
        // The buff itself counts at once, but its effect may need some frames to appear, so it is
        // awaited.
        stage.FramesUntil(() => Shows(), 30);
        Assert.True(Shows());
        Tell(eG2CType.GS_GSNotifyBuffClear, w => w.U8(2).I32(77).I32(1001));
        // No frame passes after the message, so the buff, its kind and its effect must all end
        // while the message is handled.
        Assert.Equal((0, false, false), (me.Buffs.Count, me.HasBuff(BUFF_TYPE.BT_DIZZY), Shows()));

        bool Shows() => me.Node.Search("effectObj").Exists;
        // Puts the player's key in front of what the caller writes, as both messages begin with
        // the figure they concern.
        void Tell(eG2CType id, Func<FrameWriter, FrameWriter> write) =>
            PlayerStage.Receive(id, w => write(w.U64(stage.OnRealm.Key)));
    }

    /// <summary>
    /// Searches anew at each use, so a window that was closed and opened again is found. It must be
    /// open when this is read.
    /// </summary>
    static Node Window => Scenes.Search("ui_revival")!;

    /// <summary>Lets the player die, and reads the price of a revival on the spot from the window.</summary>
    static string Die(FightStage stage)
    {
        // Slay alone does not open the window. It comes some frames later, and its price can be
        // read only then.
        stage.Slay();
        Assert.NotEqual(-1, stage.FramesUntil(() => UIManager.Instance.isWindowOpen("ui_revival")));
        return Window.Get<Label>("Function/countDown/Price").Text;
    }
}
