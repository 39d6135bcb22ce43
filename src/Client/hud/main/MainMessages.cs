namespace Qinglan;

/// <summary>The goals of the map, and how far the player has come with them.</summary>
[ServerMessage(eG2CType.G2C_GSNotifySceneCount)]
sealed class GSNotifySceneCount : ServerMessage
{
    const int TitleBytes = 400, NameBytes = 200;

    bool show;
    string title = "";
    List<SceneCountVo> goals = [];

    protected override void Read(ref FrameReader r)
    {
        (show, title) = (r.U8() != 0, r.Text(TitleBytes));
        goals = r.List(r.U8(), static (ref FrameReader r) =>
            new SceneCountVo { Id = r.I32(), Type = r.I32(), Value = r.I32(), ValueMax = r.I32(), Name = r.Text(NameBytes) });
    }

    protected override void Apply()
    {
        var state = MainManager.Instance;
        state.SceneCountList.Clear();
        state.SceneCountList.AddRange(goals);
        state.isShowSceneCount = show;
        state.titleSceneCount = title;
        Gate.instance.sendNotification(MsgConstant.MSG_SCENECOUNT);
    }
}

/// <summary>Ends the cooldowns of all skills.</summary>
[ServerMessage(eG2CType.s2c_909)]
sealed class S2C_909 : ServerMessage
{
    protected override void Read(ref FrameReader r) { }
    protected override void Apply() => ShortcutView._shortCutView?.ReSetLengQue();
}

/// <summary>When the player's time for a fight or on a map ends. A time that has passed hides the countdown.</summary>
[ServerMessage(eG2CType.s2c_911)]
sealed class S2C_911 : ServerMessage
{
    uint end;

    protected override void Read(ref FrameReader r)
    {
        r.Skip(4);
        end = r.U32();
    }

    protected override void Apply() => MainView.mainView?.SetTotalTime(unchecked((int)(end - Global.getServetTime())));
}

/// <summary>The seconds that the dragon stone has gathered.</summary>
[ServerMessage(eG2CType.s2c_456)]
sealed class s2c_456 : ServerMessage
{
    uint seconds;

    protected override void Read(ref FrameReader r) => seconds = r.U32();

    protected override void Apply()
    {
        MainManager.Instance.dragonStoneCDTime = unchecked((int)seconds);
        MainManager.Instance.initXuanLongShiTime = Time.Utc.Ticks;
        Gate.Send(MsgConstant.MSG_DRAGONSTONETIPS);
    }
}
