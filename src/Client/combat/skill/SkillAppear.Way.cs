namespace Qinglan;

// How a cast moves its caster: straight to a cell, or in a whirl wherever the player steers.
partial class SkillAppear
{
    /// <summary>The numbers of whirling skills without their last three digits. The second skill whirls only for the player himself.</summary>
    const int Whirl = 201003, OwnWhirl = 201998;
    const float CatchUp = 0.5f, CloseEnough = 0.05f;

    /// <summary>Whether the cast is moving its caster to <see cref="vTar"/>.</summary>
    bool moves;
    /// <summary>The next place to which the whirl of another player moves.</summary>
    Vector3 skillMovePos;

    /// <summary>A factor for the caster's movement: 1, or 0 to stop him.</summary>
    public int m_nColliderStopValue = 1;
    /// <summary>The point of the map to which the cast moves its caster, and the whole way there.</summary>
    public Vector3 vTar, terminal2Person;

    /// <summary>The point of the map at which a skill that only moves its caster ends; zero if there is no room.</summary>
    public virtual Vector3 Landing() => LandingOf(owner, m_kData);

    public static Vector3 LandingOf(Character caster, SkillDataItem skill) =>
        Global.GetNextGridWorldMos(caster.getPosition(), Global.GetFaceDirFlag(caster.getFaceDir()), skill.moveDis);

    public virtual void UpdateTranAndOrien(float t)
    {
        if (owner.skill?.getCurrentSkill() is null) return;
        float length = t * m_kSkillInfo.moveSpeed * m_nColliderStopValue;
        if (skillId / 1000 is Whirl or OwnWhirl)
        {
            if (owner is CharacterPlayer) Steer(length);
            else if (owner is CharacterPlayerOther other && skillId / 1000 == Whirl) Replay(other, t);
            return;
        }
        if (Global.InMapType(MapCate.Arena) && LockEnemy() && owner.FightPropert?.m_kLockedEnemy is { } enemy)
            owner.setFaceDir(enemy.Position - owner.Position);
        if (!moves || owner is not (CharacterPlayer or CharacterPlayerOther or CharacterMonster)) return;
        var next = owner.mirroPos + (terminal2Person == default ? default : Vector3.Normalize(terminal2Person) * length);
        if (Vector3.Dot(vTar - next, terminal2Person) > 0) Place(next);
        else
        {
            SkillMoveResetPos();
            GoOn();
        }
    }

    /// <summary>Puts the caster at the end of the way, where the server has had him since the cast began.</summary>
    public void SkillMoveResetPos()
    {
        moves = false;
        Place(vTar with { Y = 0 });
        if (owner is CharacterPlayer) SyncManager.GetInstance().resetCurPlayerPos(cur_SkillMovePoint.nIndexX, cur_SkillMovePoint.nIndexZ, vTar);
    }

    /// <summary>Starts the caster's movement to the cell of the cast. If that cell does not exist, he stays in his place.</summary>
    protected void SetOut()
    {
        skillMovePos = default;
        vTar = m_kData.moveDis > 0 ? PathGrid.Center(cur_SkillMovePoint.nIndexX, cur_SkillMovePoint.nIndexZ) : default;
        moves = vTar != default;
        if (!moves) return;
        terminal2Person = vTar - owner.mirroPos;
        // The server's message has put another player at the end of his way already.
        if (terminal2Person != default) owner.BeforeMoving(skillId);
        owner.FaceAlong(terminal2Person);
    }

    void EndWay()
    {
        if (moves) SkillMoveResetPos();
        if (owner is not CharacterPlayerOther other) return;
        if (other.m_kXuanFengZhanPos is [.., var last]) Place(last);
        other.m_kXuanFengZhanPos.Clear();
        other.m_kCommonAttackPos.Clear();
    }

    /// <summary>Moves the player's whirl. The server is told of each cell at once, so that no step is left to report when the whirl ends.</summary>
    void Steer(float length)
    {
        if (owner.Node.GetOrNull<InputProperty>()?.m_kXuanFengZhanDir is not { } way || way == default) return;
        Walk(way * length);
        SyncManager.GetInstance().SendPlayerTranInfo(eSkillType.eSkillType_Cyclone, true);
    }

    /// <summary>Moves the caster one step over the map, unless the step leads into a wall.</summary>
    protected void Walk(Vector3 step)
    {
        var grid = AStarAlgorithm.GetInstance();
        grid.GamePointToIndex(owner.mirroPos + step, out int x, out int z);
        if (grid.IsGridWalkable(x, z)) Place(owner.mirroPos + step);
    }

    /// <summary>Moves the whirl of another player from one place that the server has reported to the next.</summary>
    void Replay(CharacterPlayerOther other, float t)
    {
        var told = other.m_kXuanFengZhanPos;
        if (told.Count > 0)
        {
            if (GetLeftTime() <= 0) Place(told[^1]);
            else if (skillMovePos != default) Place(skillMovePos);
            skillMovePos = told[0];
            told.RemoveAt(0);
        }
        var way = skillMovePos - other.mirroPos;
        if (skillMovePos != default && way.Length() > CloseEnough)
            Place(other.mirroPos + Vector3.Normalize(way) * (t * (m_kSkillInfo.moveSpeed + CatchUp)));
    }

    void Place(Vector3 place)
    {
        owner.mirroPos = place;
        if (owner is CharacterPlayer) owner.setPosition(Global.Convert3DCamera(place, 0));
    }
}
