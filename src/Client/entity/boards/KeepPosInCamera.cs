namespace Qinglan;

/// <summary>Keeps a node where a point of the map is seen. For a character this is always the character's own place.</summary>
class KeepPosInCamera : Component
{
    Character? chara;
    Vector3 mapPos, placedFor = new(float.NaN);
    bool haveChara = true;

    /// <summary>For scripts: set this if something else moves the node up and down.</summary>
    public bool isTween;
    public Vector3 MapPos => mapPos;

    public override void Start() => chara = Node.GetOrNull<Character>();

    /// <param name="haveChara">Whether the node belongs to a character.</param>
    public void changePos(Vector3 mapPos, bool haveChara)
    {
        (this.mapPos, this.haveChara) = (mapPos, haveChara);
        Place();
    }

    /// <summary>Called after all characters have moved, and before their boards follow.</summary>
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
        // A rider is carried by his mount. He must be placed again as soon as he dismounts.
        bool rides = haveChara && chara.Exists && chara.m_mount.Exists;
        placedFor = rides ? new(float.NaN) : mapPos;
        if (rides) return;
        Node.WorldPosition = MapCameras.Figure(mapPos, isTween && !haveChara ? Node.WorldPosition.Y : 0);
    }
}

/// <summary>Puts an NPC at its place on the screen when that place is set, and not again in each frame.</summary>
sealed class KeepNpcLayerPosInCamera : KeepPosInCamera
{
    public override void Start() { }
    public override void UpdatePos() { }
    public void InitPos() => Place();
}
