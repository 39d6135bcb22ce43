namespace Qinglan;

/// <summary>The player has been killed, and has to choose how to revive.</summary>
[ServerMessage(eG2CType.G2C_NotifyBeKillEvent)]
sealed class NotifyBeKillEvent : ServerMessage
{
    public uint killerRoleID;
    public string killerName = "";

    protected override void Read(ref FrameReader r) => (killerRoleID, killerName) = (r.U32(), r.Text(Global.NameLength));

    protected override void Apply()
    {
        FriendManager.Instance.currentKillMeId = killerRoleID;
        FriendManager.Instance.currentKillMeName = killerName;
        PlayerManager.Instance.ForgetAttacker((int)killerRoleID);
        RevivalManager.Instance.showRevival2();
    }
}

[ServerMessage(eG2CType.GSNotifyPlayerRelive)]
sealed class GCNotifyPlayerRelive : ServerMessage
{
    uint player;
    int x, z;
    Vector3 facing;

    protected override void Read(ref FrameReader r)
    {
        (player, x) = (r.U32(), r.I32());
        r.Skip(4);
        z = r.I32();
        facing = new(r.F32(), r.F32(), r.F32());
    }

    protected override void Apply() => BattleMultiPlay.GetInstance().OnPlayerRelive(player, PathGrid.Center(x, z), facing);
}

/// <summary>A player has revived. The message also tells how often he has done so on the spot since he came to this map.</summary>
[ServerMessage(eG2CType.G2C_GSNotifyRoleRelive)]
sealed class NotifyRoleRelive : ServerMessage
{
    uint player;
    int x, z;
    byte times;

    protected override void Read(ref FrameReader r)
    {
        player = r.U32();
        x = r.U16();
        z = r.U16();
        times = r.U8();
    }

    protected override void Apply()
    {
        if (player == (uint)CharacterPlayer.character_property.GetInstanceID()) RevivalManager.Instance.RevivalTimes = times;
        BattleMultiPlay.GetInstance().OnPlayerRelive(player, PathGrid.Center(x, z), new(x, 0, z));
    }
}

/// <summary>A buff allows the player to revive where he has died.</summary>
[ServerMessage(eG2CType.G2C_GSNotifyRoleBuffRelive)]
sealed class NotifyRoleBuffRelive : ServerMessage
{
    uint player;
    byte free;

    protected override void Read(ref FrameReader r) => (player, free) = (r.U32(), r.U8());

    protected override void Apply()
    {
        if (player == (uint)CharacterPlayer.character_property.GetInstanceID()) RevivalManager.Instance.BuffRevival = free;
    }
}

sealed class ReqLocalRelive() : ClientRequest(eC2GType.GC_GCReqLocalRelive);

/// <summary>Asks for the revival at one of the places in the besieged city.</summary>
sealed class GCCityBattleAskRelive(uint place) : ClientRequest(eC2GType.C2G_GCCityBattleAskRelive)
{
    protected override void Write(FrameWriter w) => w.U32(place);
}
