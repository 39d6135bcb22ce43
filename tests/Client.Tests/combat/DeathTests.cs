using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Client.Tests;

public class DeathTests
{
    [Fact]
    public void The_defeated_player_rises_on_the_spot_once_and_then_only_in_town()
    {
        using var stage = new FightStage();
        var (x, z) = (stage.There.X, stage.There.Z);
        Assert.Equal("免费", Die(stage));
        Assert.True(stage.World.Stage.Host.Tap(Window.Find("Function/btnObj/Btn_Revive")));
        Assert.NotEqual(-1, stage.FramesUntil(() => stage.Me.GetAI().GetCharacterState() == CS_IDLE));
        Assert.Equal((x, z, stage.There.Hp), (stage.There.X, stage.There.Z, stage.Me.GetProperty().getHP()));
        Assert.False(UIManager.Instance.isWindowOpen("ui_revival"));

        Assert.Equal("2", Die(stage));
        new ReqLocalRelive().Send();
        stage.FramesUntil(() => false, 30);
        Assert.Equal((0, CS_DIE), (stage.There.Hp, stage.Me.GetAI().GetCharacterState()));
        Assert.True(stage.World.Stage.Host.Tap(Window.Find("Function/btnObj/Btn_GoCity")));
        Assert.NotEqual(-1, stage.FramesUntil(() => stage.There.Hp > 0 && stage.Me.GetAI().GetCharacterState() == CS_IDLE));
    }

    /// <summary>The server speaks of buffs; the player carries and sees them.</summary>
    [Fact]
    public void Buffs_come_and_go_with_what_they_show()
    {
        using var stage = new FightStage();
        stage.World.Stage.Add("Effect/Prefab/State/stun.layout", "stun node");
        var me = stage.Me;
        Tell(eG2CType.GS_GSNotifyBuffAdd, w => w.U64(0).I32(1001).Zeros(40).U32(5).I32(1000));
        var buff = Assert.Single(me.Buffs);
        Assert.Equal((1001, 5000, true), (buff.m_nBuffId, buff.lastTime, me.HasBuff(BUFF_TYPE.BT_DIZZY)));
        stage.FramesUntil(() => Shows(), 30);
        Assert.True(Shows());
        Tell(eG2CType.GS_GSNotifyBuffClear, w => w.U8(2).I32(77).I32(1001));
        Assert.Equal((0, false, false), (me.Buffs.Count, me.HasBuff(BUFF_TYPE.BT_DIZZY), Shows()));

        bool Shows() => me.getTagPoint("v_mantle")!.Search("effectObj").Exists;
        void Tell(eG2CType id, Func<FrameWriter, FrameWriter> write) =>
            PlayerStage.Receive(id, w => write(w.U64(stage.There.Key)));
    }

    static Node Window => Scenes.Search("ui_revival")!;

    /// <summary>What the window asks for a revival on the spot.</summary>
    static string Die(FightStage stage)
    {
        stage.Slay();
        Assert.NotEqual(-1, stage.FramesUntil(() => UIManager.Instance.isWindowOpen("ui_revival")));
        return Window.Get<Label>("Function/countDown/Price").Text;
    }
}
