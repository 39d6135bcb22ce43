namespace Qinglan;

/// <summary>A buff has appeared on the map. It helps the player who walks over it.</summary>
[ServerMessage(eG2CType.G2C_GSMapBuffApppear)]
sealed class GSMapBuffApppear : ServerMessage
{
    readonly NetBuffVo buff = new();

    protected override void Read(ref FrameReader r) =>
        (buff.instanceId, buff.buffId, buff.pos) = (r.U32(), r.U32(), new(r.F32(), r.F32(), r.F32()));

    protected override void Apply() => LoadMMOObjects.Instance.AddHomeMapBuffObj(buff);
}

[ServerMessage(eG2CType.G2C_GSMapBuffDisApppear)]
sealed class GSMapBuffDisApppear : ServerMessage
{
    uint instanceId;

    protected override void Read(ref FrameReader r) => instanceId = r.U32();
    protected override void Apply() => BuffManager.Instance.destroyBuff(instanceId);
}

sealed class GCGainMapBuffReq(uint u32BuffId) : ClientRequest(eC2GType.C2G_GCGainMapBuff)
{
    protected override void Write(FrameWriter w) => w.U32(u32BuffId);
}

sealed class NetBuffVo
{
    public uint instanceId, buffId;
    public Vector3 pos;
}

/// <summary>Asks for the buff when the player comes to it.</summary>
sealed class CharacterBuff : Component
{
    public uint instanceId, buffId;

    public override void OnEnter(HitArea other)
    {
        if (other.Node.GetOrNull<Character>() is CharacterPlayer) BuffManager.Instance.SendAskGainMapBuff(instanceId);
    }

    /// <summary>For scripts: tells the player which of his values the buff has raised.</summary>
    public void eatBuffNotify() => ViewHelper.DisplayMessageLanguage(ConfigDataManager.GetInstance().GetZhanliconfig().getName((int)buffId) + "增加");
}
