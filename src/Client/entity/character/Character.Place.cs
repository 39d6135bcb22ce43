namespace Qinglan;

// Where a character is. All rules use its place on the map. Its figure stands where that point of the map is seen, at the height of the figures'
// stage.
partial class Character
{
    const float StageHeight = 6, Lift = 0.03f;
    const int PetStartRow = 1021002;

    bool isFirstUpdatePos = true;

    /// <summary>The character's place on the map, in tiles, at height 0.</summary>
    public Vector3 mirroPos { get; set; }
    public Vector3 getPosition() => mirroPos;
    /// <summary>The point of the map to which the last step leads; zero once the character has arrived there.</summary>
    public Vector3 m_kMoveingTo;
    /// <summary>The velocity of the last walk, in tiles per second. It is not reset when the character stops.</summary>
    public Vector3 velocity;
    public Vector3 getVelocity() => velocity;
    public void setVelocity(Vector3 value) => velocity = value;
    /// <summary>The character's cells on the map. The first one is, for this client's player, the last cell that the server knows of. The second one
    /// is the cell on which the server has last put the character; the game does not read it.</summary>
    public int m_curGridIndexX, m_curGridIndexZ, m_preGridIndexX, m_preGridIndexZ;
    /// <summary>Whether the pet has fallen behind, for <see cref="LeadPet"/>.</summary>
    public bool _petStartMoveFlag;

    int spareFrame;
    float spareTime;

    /// <summary>Keeps the time of this frame that a step has left over. The next step uses it if it follows at once.</summary>
    public void KeepSpareTime(float seconds) => (spareFrame, spareTime) = (Time.Frame, seconds);

    public float TakeSpareTime()
    {
        float left = spareFrame == Time.Frame ? spareTime : 0;
        spareTime = 0;
        return left;
    }

    /// <summary>The place of the figure on its stage.</summary>
    public virtual Vector3 Position { get => Node.WorldPosition; set => Node.WorldPosition = value; }

    public virtual void setPosition(Vector3 pos) => tryMoveTo(pos);

    public bool tryMoveTo(Vector3 p)
    {
        p.Y = StageHeight;
        if (character_type == CharacterType.CT_MONSTER) GetKeepPosInCamear?.changePos(p, true);
        else if (Bearer is { } bearer)
        {
            bearer.WorldPosition = p;
            Node.LocalPosition = default;
        }
        else Position = p;
        return true;
    }

    public void movePosition(Vector3 delta)
    {
        setPosition(Position + delta);
        if (delta != default) LeadPet();
    }

    /// <summary>Tells a pet that has fallen behind where its master is. The pet ignores this, as it follows the points of his way instead.</summary>
    public void LeadPet()
    {
        if (!m_kPet.Exists) return;
        updatePetMoveStartFlag();
        if (_petStartMoveFlag) m_kPet.addMasterPos(Position, true);
        _petStartMoveFlag = false;
    }

    public void updatePetMoveStartFlag()
    {
        float start = ConfigDataManager.GetInstance().GetPublicDataConfig().getPublicData(PetStartRow).type7Data;
        if (m_kPet.Exists && Vector3.Distance(Position, m_kPet.Position) > start) _petStartMoveFlag = true;
    }

    /// <summary>The mount, cart or other shape that carries the figure; null if the character is on foot.</summary>
    protected Node? Bearer => mountvo is not null && m_mount.Exists ? m_mount.Node
        : M_fairy.Exists ? M_fairy.Node
        : M_Distortion.Exists ? M_Distortion.Node : null;

    /// <summary>Puts the figure on the ground once, if the scene has ground there.</summary>
    void SettleOnce()
    {
        if (!isFirstUpdatePos) return;
        isFirstUpdatePos = false;
        autoSetY();
    }

    public void autoSetY()
    {
        if (Global.GetPointInMap(Position.X, Position.Z, out var ground)) Position = ground + new Vector3(0, Lift, 0);
    }
}
