namespace Qinglan;

partial class BuffManager
{
    readonly Dictionary<uint, Node> _buffObjs = [];
    readonly HashSet<uint> comingBuffs = [];

    public void SendAskGainMapBuff(uint instancID) => new GCGainMapBuffReq(instancID).Send();
    public Node? getBuffData(uint instanceId) => _buffObjs.GetValueOrDefault(instanceId);

    /// <summary>Places a buff on the map once its model has loaded, unless somebody has taken the buff by then.</summary>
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
        // Touches go through the buff, as it glows over a wide area, and they may be meant for a monster that stands in it.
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
