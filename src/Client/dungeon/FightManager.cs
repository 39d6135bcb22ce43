namespace Qinglan;

/// <summary>The time limit of the present instance or duel, and the record of the fight in it.</summary>
sealed class FightManager
{
    public static FightManager Instance => One<FightManager>.Instance;

    public FightVo ItemData { get; set; } = new();

    /// <summary>The map for which the time limit holds, and a number from the server that the game does not use.</summary>
    public uint MapID, type;
    /// <summary>How many seconds were left when the limit was set.</summary>
    public uint time;

    public void Clear() => type = time = MapID = 0;
}

sealed class FightVo
{
    /// <summary>Seconds since the fight began; scripts set it.</summary>
    public float Time;

    /// <summary>How many seconds of the fight are left.</summary>
    public float ReTime;
    public bool IsReTime;
}

/// <summary>Tells how many seconds are left until the scene closes.</summary>
[ServerMessage(eG2CType.ToGCFromGS_GSNotifySceneLifeTime)]
sealed class GCNotifySceneLifeTime : ServerMessage
{
    int totalTime;

    protected override void Read(ref FrameReader r) => totalTime = r.I32();

    protected override void Apply()
    {
        if (MainView.mainView is { Exists: true } main) main.SetTotalTime(totalTime);
        else Log.Error("无法通知强制离开副本");
    }
}
