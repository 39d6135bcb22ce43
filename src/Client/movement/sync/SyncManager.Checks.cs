namespace Qinglan;

// Moves and skills that wait for the server's answer. Scripts use these checks to hold a player back on a slow line.
partial class SyncManager
{
    const int MostUnanswered = 7;
    const float LongSilence = 0.4f;
    const string DelayLabel = "Camera/ui_main/top/delaytime/delaylabel";

    readonly record struct MoveGridEx(Global.MoveGrid mGrid, double nTime);

    /// <summary>The moves that the server has not answered yet, the oldest first.</summary>
    readonly Queue<MoveGridEx> m_kSyncMoveSavePos = [];
    readonly List<int> m_kSyncUseSkillSave = [];
    float serverNoMoveResTimeCnt;

    /// <summary>Forgets all unanswered moves and skills, as a new connection does not answer what was sent over the old one.</summary>
    public void Forget()
    {
        ForgetMoves();
        m_kSyncUseSkillSave.Clear();
    }

    /// <summary>Notes a move; false if too many are unanswered.</summary>
    public bool PlayerMeMovCheck(Global.MoveGrid mgx)
    {
        serverNoMoveResTimeCnt += Time.Delta;
        m_kSyncMoveSavePos.Enqueue(new(mgx, Time.RealNow));
        isRunable = m_kSyncMoveSavePos.Count < MostUnanswered;
        if (!isRunable && serverNoMoveResTimeCnt > LongSilence) Log.Info("延迟较多>400ms!!!!");
        return isRunable;
    }

    /// <summary>For scripts, when the server has answered a move: removes it if it is the oldest one. The answer names row and column the other way
    /// round.</summary>
    public void RemoveRunPassLine(Global.MoveGrid movPos)
    {
        if (!m_kSyncMoveSavePos.TryPeek(out var oldest) || (oldest.mGrid.nIndexX, oldest.mGrid.nIndexZ) != (movPos.nIndexZ, movPos.nIndexX)) return;
        UIManager.Instance.getRootTrans()?.GetOrNull<Label>(DelayLabel)?.Text = $"{(int)((Time.RealNow - oldest.nTime) * 1000)}ms";
        m_kSyncMoveSavePos.Dequeue();
        serverNoMoveResTimeCnt = 0;
        isRunable = true;
    }

    /// <summary>Notes a skill, or returns false. While another skill is unanswered, only a later blow of its chain may follow, or a skill of the same
    /// type and step.</summary>
    public bool PlayerMeUseSkillCheck(int skillID)
    {
        if (m_kSyncUseSkillSave is [.., var newest])
        {
            var skills = ConfigDataManager.GetInstance().getSkillConfig();
            var type = skills.getSkillData(skillID).type;
            int later = Step(skillID) - Step(newest);
            if (type != skills.getSkillData(newest).type || (type == eSkillType.eSkillType_Normal ? later <= 0 : later != 0)) return false;
        }
        m_kSyncUseSkillSave.Add(skillID);
        return true;

        static int Step(int id) => id / 100 % 10;
    }

    public void RemoveCheckedSkillID(int skillID)
    {
        if (m_kSyncUseSkillSave is [var oldest, ..] && oldest == skillID) m_kSyncUseSkillSave.RemoveAt(0);
    }

    void ForgetMoves()
    {
        m_kSyncMoveSavePos.Clear();
        serverNoMoveResTimeCnt = 0;
        isRunable = true;
    }
}
