namespace Qinglan;

// Effects that follow a figure without being attached to it, and effects that stay at a point of the map.
partial class EffectManager
{
    /// <summary>Shows the effect at the node. It either follows the node, or stays where the node was at first.</summary>
    /// <param name="life">Seconds; 0 for no limit.</param>
    public void createPlayerFXString(string eff_perf, Node? parent, float life, Character? character, bool isFollow) =>
        Load(eff_perf, Endless, e => Timer(e, life).setBind(parent, isFollow, character));

    /// <summary>Shows the effect at a point of the map, wherever the camera goes.</summary>
    /// <param name="life">Seconds; 0 for no limit.</param>
    public void createPlayerFX(string eff_name, Vector3 pos, Quaternion rot, float life) => Load(eff_name, Endless, e =>
    {
        Timer(e, life);
        Put(e, MapCameras.Figure(pos, 0), rot);
    });

    public void LoadSceneEffect(Vector3 position, float nTime, string path) =>
        Load(path, nTime, e => e.WorldPosition = MapCameras.Figure(position, 0));

    public void SetExitEffect(Template? asset, Vector3 position, float nTime)
    {
        var effect = Mortal(Assets.instantiateObj(asset, bDestroy: true), nTime);
        (effect.WorldPosition, effect.LocalScale) = (MapCameras.Figure(position, 0), Vector3.One);
    }

    static DespawnParticleFromPool Timer(Node effect, float life)
    {
        var timer = LentComponent.On<DespawnParticleFromPool>(effect);
        timer.despawntime = life;
        return timer;
    }
}

/// <summary>Returns an effect to the pool when its time is over. Until then the effect follows its figure, or is only placed there at the
/// start.</summary>
sealed class DespawnParticleFromPool : LentComponent
{
    /// <summary>Frames until a figure that has just begun to move stands where it will strike.</summary>
    const int Settling = 4;

    Node? m_kBindTran;
    int boundLife, count;
    bool isFollow = true;
    float currenttime;

    /// <summary>The effect's life in seconds; 0 for no limit.</summary>
    public float despawntime;

    public void setBind(Node? player, bool _isFollow, Character? character)
    {
        (count, m_kBindTran, boundLife, isFollow) = (0, player, player?.Life ?? 0, _isFollow);
        Follow();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        (m_kBindTran, currenttime) = (null, 0);
    }

    public override void LateUpdate()
    {
        if (despawntime != 0 && currenttime >= despawntime) EffectManager.GiveBack(Node);
        else currenttime += Time.Delta;
        if (isFollow || count++ < Settling) Follow();
    }

    /// <summary>Moves the effect to its figure, unless a pool has meanwhile handed out that figure for another character.</summary>
    void Follow()
    {
        if (m_kBindTran.Exists && m_kBindTran.ActiveInTree && m_kBindTran.Life == boundLife)
            (Node.WorldPosition, Node.WorldRotation) = (m_kBindTran.WorldPosition, m_kBindTran.WorldRotation);
    }
}
