namespace Qinglan;

/// <summary>A character uses a skill. The client shows the skills of others, and learns that the server has accepted the player's own.</summary>
[ServerMessage(eG2CType.G2C_NotifySkillReleased, Kept = true)]
sealed class GSNotifySkillReleased : ServerMessage
{
    /// <summary>This value as the height of <see cref="m_moveDir"/> means that the skill has moved its caster to that cell.</summary>
    public const int Moved = 1;
    /// <summary>How far the player stands below the middle of the view.</summary>
    const float BelowMiddle = 0.2f;

    public ulong m_un64ObjectID;
    public byte u8ObjectType;
    /// <summary>The number of a player, monster or clone. 0 for pets, which are known by <see cref="m_un64ObjectID"/>.</summary>
    public uint m_un32ObjectID;
    public int m_un32SkillID;
    /// <summary>The caster's cell. A height other than 0 keeps the caster from turning, unless the skill moves him.</summary>
    public int m_fPosX, m_fPosY, m_fPosZ;
    /// <summary>The cell at which the skill aims.</summary>
    public Global.MoveGrid m_moveDir;

    /// <summary>Whether a point of the map is so near its border that the view cannot have it in the middle.</summary>
    public static bool GetPosition(float x, float z)
    {
        if (!Global.cameraMain.Exists) return false;
        var grid = AStarAlgorithm.GetInstance();
        float half = Global.cameraMain.Size;
        int across = Map.UnitToWorld(x), up = Map.UnitToWorld(z), halfWidth = Map.UnitToWorld(App.ScreenSize.X / App.ScreenSize.Y * half);
        return across <= halfWidth || Pixels(grid.m_nColumnNum) - across <= halfWidth
            || up <= Map.UnitToWorld(half - BelowMiddle) || Pixels(grid.m_nRowNum) - up <= Map.UnitToWorld(half + BelowMiddle);

        static int Pixels(int cells) => Map.UnitToWorld((int)(cells * PathGrid.CellSize));
    }

    protected override void Read(ref FrameReader r)
    {
        (m_un64ObjectID, m_un32SkillID) = (r.U64(), r.I32());
        (m_fPosX, m_fPosY, m_fPosZ) = (r.I32(), r.I32(), r.I32());
        m_moveDir = new() { nIndexX = r.I32(), nIndexY = r.I32(), nIndexZ = r.I32() };
        var id = ObjectId.Of(m_un64ObjectID);
        (u8ObjectType, m_un32ObjectID) = ((byte)id.Kind, id.Kind == ObjectKind.Pet ? 0 : (uint)id.Number);
    }

    protected override void Apply()
    {
        var messages = MessageManager.Instance;
        var me = PlayerManager.Instance.getPlayerOtherAndMe((int)m_un32ObjectID) as CharacterPlayer;
        switch ((ObjectKind)u8ObjectType)
        {
            case ObjectKind.Player when me is not null: Confirm(me); break;
            case ObjectKind.Player: messages.receiveMessageOtherUseSkill(this); break;
            case ObjectKind.Monster: messages.receiveMessageMonsterUseSkill(this); break;
            case ObjectKind.Pet: messages.receiveMessagePetUseSkill(this); break;
            case ObjectKind.Clone when me is not null: messages.receiveMessageFenShenUseSkill(this); break;
            case ObjectKind.Clone: messages.receiveMessageOtherFenShenUseSkill(this); break;
        }
    }

    /// <summary>Shows the skill's cooldown, which has begun with the cast. If the skill has moved the player, he takes over the cell on which the
    /// server has him.</summary>
    void Confirm(CharacterPlayer me)
    {
        Gate.instance.sendNotification(MsgConstant.MSG_SHOW_SKILL_CD_TIME, m_un32SkillID);
        if (m_moveDir.nIndexY != Moved) return;
        var (x, z) = (m_moveDir.nIndexX, m_moveDir.nIndexZ);
        (me.m_preGridIndexX, me.m_preGridIndexZ) = (me.m_curGridIndexX, me.m_curGridIndexZ) = (x, z);
        var place = PathGrid.Center(x, z);
        if (!GetPosition(place.X, place.Z)) return;
        me.mirroPos = place;
        me.setFaceDir(me.Position - Global.Convert3DCamera(place, 0));
        CharacterPlayer.character_property.setEnterCityPos(x, 0, z);
        testtest.instance?.setRolePosition();
    }
}
