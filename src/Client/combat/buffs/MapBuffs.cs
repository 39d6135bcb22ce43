namespace Qinglan;

/// <summary>Something lies on the map that helps whoever walks over it.</summary>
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

    /// <summary>For scripts: tells what has grown.</summary>
    public void eatBuffNotify() => ViewHelper.DisplayMessageLanguage(ConfigDataManager.GetInstance().GetZhanliconfig().getName((int)buffId) + "增加");
}

partial class BuffManager
{
    readonly Dictionary<uint, Node> _buffObjs = [];
    readonly HashSet<uint> comingBuffs = [];

    public void SendAskGainMapBuff(uint instancID) => new GCGainMapBuffReq(instancID).Send();
    public Node? getBuffData(uint instanceId) => _buffObjs.GetValueOrDefault(instanceId);

    /// <summary>It stands there once its model has come, unless it has been taken by then.</summary>
    public void spawnBuffNetElse(NetBuffVo buffVo, Node? parent)
    {
        if (ConfigDataManager.GetInstance().GetZhanliconfig().getBuffModel((int)buffVo.buffId) is not { Length: > 0 } model
            || _buffObjs.ContainsKey(buffVo.instanceId) || !comingBuffs.Add(buffVo.instanceId)) return;
        BundleMemManager.Instance.loadTemplate(model, template =>
        {
            if (comingBuffs.Remove(buffVo.instanceId)) spawnBuffNetElseAfterLoad(template, parent, buffVo);
        });
    }

    public void spawnBuffNetElseAfterLoad(Template? asset, Node? parent, NetBuffVo buffVo)
    {
        if (!asset.Exists) return;
        var made = BundleMemManager.Instance.instantiateObj(asset, bDestroy: true);
        (made.Name, made.WorldPosition) = (buffVo.instanceId.ToString(), Global.Convert3DCamera(buffVo.pos, 0));
        // Its glow is wide, and whoever touches it may mean a monster in it.
        made.Add<HitBox>(box => (box.Trigger, box.Size, box.LetsTouchesThrough) = (true, new(1.5f), true));
        made.Add<CharacterBuff>(buff => (buff.instanceId, buff.buffId) = (buffVo.instanceId, buffVo.buffId));
        setBuffData(made, buffVo.instanceId);
    }

    public void setBuffData(Node buffItem, uint instanceId) => _buffObjs.TryAdd(instanceId, buffItem);

    public void destroyBuff(uint instanceId)
    {
        comingBuffs.Remove(instanceId);
        if (_buffObjs.Remove(instanceId, out var made)) made.Destroy();
    }

    public void destroyAllBuffs()
    {
        foreach (var made in _buffObjs.Values) made.Destroy();
        _buffObjs.Clear();
        comingBuffs.Clear();
    }
}

// Scripts can take the thing over before it stands on the map.
partial class LoadMMOObjects
{
    public void AddHomeMapBuffObj(NetBuffVo buff) => BuffManager.Instance.spawnBuffNetElse(buff, null);
}
