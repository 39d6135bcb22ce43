namespace Qinglan;

/// <summary>Keeps a node where a point of the map is seen. Characters know the point themselves.</summary>
class KeepPosInCamera : Component
{
    Character? chara;
    Vector3 mapPos, placedFor = new(float.NaN);
    bool haveChara = true;

    /// <summary>Something else moves the node up and down.</summary>
    public bool isTween;
    public Vector3 MapPos => mapPos;

    public override void Start() => chara = Node.GetOrNull<Character>();

    /// <param name="haveChara">The node is a character's.</param>
    public void changePos(Vector3 mapPos, bool haveChara)
    {
        (this.mapPos, this.haveChara) = (mapPos, haveChara);
        Place();
    }

    /// <summary>After everybody has moved, and before the boards follow.</summary>
    public override void LateUpdate() => UpdatePos();

    public virtual void UpdatePos()
    {
        if (chara.Exists && chara.character_type is not (CharacterType.CT_PLAYER or CharacterType.CT_PLAYERUI or CharacterType.CT_DISTORTION))
            mapPos = chara.mirroPos;
        if (mapPos != placedFor || isTween) Place();
    }

    protected void Place()
    {
        if (!Global.cameraMain.Exists) return;
        // A mount carries its rider, who is placed again as soon as he gets off.
        bool rides = haveChara && chara.Exists && chara.m_mount.Exists;
        placedFor = rides ? new(float.NaN) : mapPos;
        if (rides) return;
        Node.WorldPosition = MapCameras.Figure(mapPos, isTween && !haveChara ? Node.WorldPosition.Y : 0);
    }
}

/// <summary>Puts a node in its place on the screen only when a script asks for it.</summary>
sealed class KeepNpcLayerPosInCamera : KeepPosInCamera
{
    public override void Start() { }
    public override void UpdatePos() { }
    public void InitPos() => Place();
}
