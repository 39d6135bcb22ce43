namespace Qinglan;

/// <summary>For scripts: moves another player along a straight line, at one tile per second.</summary>
sealed class OtherMove : Component
{
    const float Masked = 0.5f;

    CharacterPlayerOther? characterPlayerOther;
    Vector3 targetPos, targetDir;
    Appear.BATTLE_STATE battle_state;

    /// <summary>The direction of the walk, which is set by the script that starts it.</summary>
    public Vector3 newFaceDir;
    /// <summary>The player's place on the map; zero until he has been put somewhere.</summary>
    public Vector3 curPos;
    /// <summary>Seconds that the walk takes.</summary>
    public float moveTime;
    public bool startMove, inputPos = true;
    /// <summary>All goals that were set so far.</summary>
    public readonly List<Vector3> m_MovePath = [];

    public override void Wake() => characterPlayerOther = Node.GetOrNull<CharacterPlayerOther>();

    public void GetWalkTime(Vector3 start, Vector3 target)
    {
        (curPos, targetPos, targetDir, moveTime) = (start, target, target - start, Vector3.Distance(start, target));
        (startMove, inputPos) = (true, false);
        AddMovePath(target);
    }

    public void InitCurPos(Vector3 pos) => curPos = pos;
    public void AddMovePath(Vector3 point) => m_MovePath.Add(point);
    public void MoveAppear() => battle_state = Appear.BATTLE_STATE.BS_MOVE;
    public void IdleAppear() => battle_state = Appear.BATTLE_STATE.BS_IDLE;

    public override void Update()
    {
        if (characterPlayerOther is not { } player) return;
        OtherMove_();
        if (curPos != default)
        {
            player.mirroPos = curPos;
            player.FaceAlong(targetPos - curPos);
        }
        if (player.GetState() != battle_state && !CharacterAI.IsInState(player, CharacterAI.CHARACTER_STATE.CS_ATTACK))
            player.ChangeAppear(battle_state);
    }

    public void OtherMove_()
    {
        if (Ahead <= 0) return;
        curPos += newFaceDir * Time.Delta;
        MoveAppear();
        if (Ahead <= 0)
        {
            curPos = targetPos;
            IdleAppear();
        }
        characterPlayerOther?.character_avatar?.ChangeMateriaAlpha(AStarAlgorithm.GetInstance().IsPositionMaskAble(curPos) ? Masked : 1);
    }

    float Ahead => Vector3.Dot(targetDir, targetPos - curPos);
}
