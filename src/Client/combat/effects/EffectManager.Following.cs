namespace Qinglan;

// Effects that go with somebody without hanging on him, and those that keep to a point of the map.
partial class EffectManager
{
    const float LongestFlight = 3;

    /// <summary>Shines at the node, and goes with it or stays where it was then.</summary>
    public void createPlayerFXString(string eff_perf, Node? parent, float life, Character? character, bool isFollow) =>
        Load(eff_perf, life, e => e.GetOrAdd<DespawnParticleFromPool>().setBind(parent, isFollow, character));

    /// <summary>Shines at a point of the map, wherever the camera goes.</summary>
    public void createPlayerFX(string eff_name, Vector3 pos, Quaternion rot, float life) => Load(eff_name, life, e =>
    {
        e.WorldRotation = rot;
        e.GetOrAdd<KeepPosInCamera>().changePos(pos, haveChara: false);
    });

    /// <summary>Sends it to the target, or to a point of the stage.</summary>
    public void Launch(string path, Vector3 from, Character? target, Vector3 aim) =>
        Load(path, LongestFlight, e => e.GetOrAdd<ShootSkill>().Fly(from, target, aim));

    public void LoadSceneEffect(Vector3 position, float nTime, string path)
    {
        if (path.Length > 0) createPlayerFX(path, position, Quaternion.Identity, nTime);
    }
}

/// <summary>Keeps an effect where the one is to whom it belongs, or only puts it there.</summary>
sealed class DespawnParticleFromPool : Component
{
    /// <summary>Until a figure that has just begun to move stands where it will strike.</summary>
    const int Settling = 4;

    Node? m_kBindTran;
    bool isFollow;
    int count;

    public void setBind(Node? player, bool _isFollow, Character? character)
    {
        (count, m_kBindTran, isFollow) = (0, player, _isFollow);
        Follow();
    }

    /// <summary>The next one who borrows this copy may be somebody else.</summary>
    public override void OnDisable() => m_kBindTran = null;

    public override void LateUpdate()
    {
        if (isFollow || count++ < Settling) Follow();
    }

    void Follow()
    {
        if (m_kBindTran.Exists) (Node.WorldPosition, Node.WorldRotation) = (m_kBindTran.WorldPosition, m_kBindTran.WorldRotation);
    }
}
