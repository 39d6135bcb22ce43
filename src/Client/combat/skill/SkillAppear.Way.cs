namespace Qinglan;

// The way that a cast takes its caster: straight to a cell, or in a whirl wherever the player steers.
partial class SkillAppear
{
    /// <summary>Skill ids without their last three digits. The second is a whirl only for the player himself.</summary>
    const int Whirl = 201003, OwnWhirl = 201998;
    const float CatchUp = 0.5f, CloseEnough = 0.05f;

    /// <summary>It is on its way to <see cref="vTar"/>.</summary>
    bool moves;
    /// <summary>Where the whirl of another player leads next.</summary>
    Vector3 skillMovePos;

    /// <summary>0 stops its movement.</summary>
    public int m_nColliderStopValue = 1;
    /// <summary>Where on the map it leads, and the whole way there.</summary>
    public Vector3 vTar, terminal2Person;

    /// <summary>Where on the map a cast that only moves its caster shall end; zero if there is no room.</summary>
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

    /// <summary>The caster is at the end of his way, where the server has had him from the beginning.</summary>
    public void SkillMoveResetPos()
    {
        moves = false;
        Place(vTar with { Y = 0 });
        if (owner is CharacterPlayer) SyncManager.GetInstance().resetCurPlayerPos(cur_SkillMovePoint.nIndexX, cur_SkillMovePoint.nIndexZ, vTar);
    }

    /// <summary>A cell that is none keeps this one cast in its place.</summary>
    protected void SetOut()
    {
        skillMovePos = default;
        vTar = m_kData.moveDis > 0 ? PathGrid.Center(cur_SkillMovePoint.nIndexX, cur_SkillMovePoint.nIndexZ) : default;
        moves = vTar != default;
        if (!moves) return;
        terminal2Person = vTar - owner.mirroPos;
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

    /// <summary>The server hears of each cell at once, so that no step is left to tell when the whirl ends.</summary>
    void Steer(float length)
    {
        if (owner.Node.GetOrNull<InputProperty>()?.m_kXuanFengZhanDir is not { } way || way == default) return;
        Walk(way * length);
        SyncManager.GetInstance().SendPlayerTranInfo(eSkillType.eSkillType_Cyclone, true);
    }

    /// <summary>A step over the map, unless it leads into a wall.</summary>
    protected void Walk(Vector3 step)
    {
        var grid = AStarAlgorithm.GetInstance();
        grid.GamePointToIndex(owner.mirroPos + step, out int x, out int z);
        if (grid.IsGridWalkable(x, z)) Place(owner.mirroPos + step);
    }

    /// <summary>From one of the places that the server has told to the next.</summary>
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
