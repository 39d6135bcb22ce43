/*
 * Defines the requests and server messages for masters and apprentices. A request writes its
 * fields in wire order; a server message first parses its fields in Read and then, in Apply,
 * copies them into the shared JiangHuManager and announces the change through Gate.
 * JianghuMediator passes those announcements to the view, which reads the manager again, so the
 * data must be stored before the message is sent. GSResponseMasterAOper applies single changes to
 * the lists that NotifyMasterAData replaces as a whole.
 */
using static Qinglan.MsgConstant;
using static Rules.eMasterABaseOptType;

namespace Qinglan;

/// <summary>
/// Serves many operations with one layout: JiangHuManager.AskBaiShi passes the page for candidate
/// lists and the goal for teaching awards, and leaves the unused ones at 0.
/// </summary>
sealed class GSMasterARequest(eMasterABaseOptType m_nMasterAOpt, string m_szRoleName, byte u8PagesNum = 0, uint Id = 0)
    : ClientRequest(eC2GType.C2G_GCMasterARequest)
{
    /// <summary>
    /// Order and widths are the wire format; changing one shifts every field after it.
    /// </summary>
    protected override void Write(FrameWriter w) => w.I32((int)m_nMasterAOpt).Text(m_szRoleName, Global.NameLength).U8(u8PagesNum).U32(Id);
}

/// <summary>
/// Carries three task ids in fixed places, so a sender must have three tasks at hand.
/// </summary>
sealed class C2G_GCMasterATask(eMasterABaseOptType m_nMasterATask, string m_szRoleName, uint taskId1, uint taskId2, uint taskId3)
    : ClientRequest(eC2GType.C2G_GCMasterATask)
{
    protected override void Write(FrameWriter w) =>
        w.I32((int)m_nMasterATask).Text(m_szRoleName, Global.NameLength).U32(taskId1).U32(taskId2).U32(taskId3);
}

/// <summary>Reports a change between the player and another person, such as an application, a new apprentice or a task.</summary>
[ServerMessage(eG2CType.G2C_NotifyResponseMasterAOper)]
sealed class GSResponseMasterAOper : ServerMessage
{
    MasterDataVo person = new();

    static JiangHuManager Masters => JiangHuManager.Instance;

    protected override void Read(ref FrameReader r) => person = MasterDataVo.Read(ref r);

    /// <summary>
    /// Dispatches on the relation type, which here names the operation that took place. A type
    /// without a case changes no list, but is still kept as currentApplyVo and followed by
    /// MSG_FRIEND_NOTIFY.
    /// </summary>
    protected override void Apply()
    {
        Masters.currentApplyVo = person;
        switch (person.u8RelationType)
        {
            case eApprentice or eRecruit: Masters.NoteApplication(person); break;
            case eApprentice_Consent:
                // Having found a master empties the whole list, whereas a new apprentice below
                // removes just his own application.
                Masters.ApplyVoList.Clear();
                Add(Masters.teacherVoList, ref Masters.TeacherNumber, MSG_REFRESH_TEACHER_DATA);
                break;
            case eRecruit_Consent:
                Masters.ForgetApplication(person.MasterName);
                Add(Masters.PupilVoList, ref Masters.PupilNumber, MSG_REFRESH_PUPIL_DATA);
                break;
            case eDeleMaster_Consent: Remove(Masters.teacherVoList, ref Masters.TeacherNumber, MSG_REFRESH_TEACHER_DATA); break;
            case eDeleProtege_Consent: Remove(Masters.PupilVoList, ref Masters.PupilNumber, MSG_REFRESH_PUPIL_DATA); break;
            case eUpdateTaskIssue:
                // Set before the redraws, so that they keep the selected person although his entry
                // is replaced.
                Masters.isRefresh = true;
                // The message does not say on which side the person stands, so both lists are
                // searched by name; the one without him stays unchanged.
                if (Masters.PupilNumber > 0) Replace(Masters.PupilVoList, MSG_REFRESH_PUPIL_DATA);
                if (Masters.TeacherNumber > 0) Replace(Masters.teacherVoList, MSG_REFRESH_TEACHER_DATA);
                break;
        }
        Gate.Send(MSG_FRIEND_NOTIFY);
    }

    /// <summary>
    /// Keeps the separate counter in step with the list, then announces the change. The counter is
    /// passed by reference because it is a field of the manager.
    /// </summary>
    void Add(List<MasterDataVo> people, ref int count, int notification)
    {
        count++;
        people.Add(person);
        Gate.Send(notification);
    }

    void Remove(List<MasterDataVo> people, ref int count, int notification)
    {
        // Subtracting the number actually removed leaves the counter right even if the name was
        // not in the list.
        count -= people.RemoveAll(one => one.MasterName == person.MasterName);
        // Requests address the selected name, so the selection moves to the first person left, or
        // to null if the list is empty.
        if (Masters.SelectedName == person.MasterName) Masters.currentSelectHead = people.FirstOrDefault();
        Gate.Send(notification);
    }

    void Replace(List<MasterDataVo> people, int notification)
    {
        for (int i = 0; i < people.Count; i++)
            if (people[i].MasterName == person.MasterName) people[i] = person;
        Gate.Send(notification);
    }
}

/// <summary>Brings a page of candidates, or the person for whom the player has searched.</summary>
[ServerMessage(eG2CType.G2C_NotifyResponseMasterAList)]
sealed class NotifyMasterAList : ServerMessage
{
    eMasterABaseOptType ActionType;
    List<MasterDataVo> people = [];

    /// <summary>
    /// The operands are read from left to right: the type, then the count, then that many people.
    /// </summary>
    protected override void Read(ref FrameReader r) => (ActionType, people) = ((eMasterABaseOptType)r.U8(), r.List(r.U8(), MasterDataVo.Read));

    protected override void Apply()
    {
        var masters = JiangHuManager.Instance;
        // A search result is not part of the paged list, so paging starts over with the next
        // request for candidates.
        if (ActionType is eApprentice_Name or eRecruit_Name) masters.currentPage = 0;
        masters.masterVoList = people;
        // A new page is shown from its first group; ShowNextCandidates counts up from here.
        masters.currentBlock = 0;
        Gate.Send(MSG_REFRESH_TEACHER_LIST);
    }
}

/// <summary>Brings the player's master, his apprentices and the applications. The server sends it when the role enters the world, when one of these
/// people has changed his name, and when an applicant has found another master.</summary>
[ServerMessage(eG2CType.G2C_NotifyResponseMasterAData)]
sealed class NotifyMasterAData : ServerMessage
{
    byte u8Masternum, u8Protenum;
    List<MasterDataVo> relations = [], applications = [];

    protected override void Read(ref FrameReader r)
    {
        // The three counts and the number of applications all precede the two lists, so they are
        // read into variables first.
        int un32MasterACount = r.I32();
        (u8Masternum, u8Protenum) = (r.U8(), r.U8());
        int MasterAApplyListNum = r.I32();
        relations = r.List(un32MasterACount, MasterDataVo.Read);
        applications = r.List(MasterAApplyListNum, MasterDataVo.Read);
    }

    protected override void Apply()
    {
        var masters = JiangHuManager.Instance;
        // Masters come first in the joint list. With u8Masternum 1 and four relations, entry 0 is
        // the master and entries 1 to 3 are apprentices.
        Fill(masters.teacherVoList, relations.Take(u8Masternum));
        Fill(masters.PupilVoList, relations.Skip(u8Masternum));
        Fill(masters.ApplyVoList, applications);
        masters.TeacherNumber = u8Masternum;
        masters.PupilNumber = u8Protenum;
        masters.ApplyNumber = applications.Count;
        Gate.Send(MSG_FRIEND_NOTIFY);
        // The selected person may have changed his name, by which requests find him.
        if (masters.currentSelectHead is not { } chosen) return;
        // The id identifies the person across a change of name. If he is not among the relations,
        // the old selection is kept.
        masters.currentSelectHead = relations.Find(one => one.u32MasterTypeID == chosen.u32MasterTypeID) ?? chosen;
        // Must precede the two redraws, which would otherwise be free to select someone else.
        masters.isRefresh = true;
        if (masters.PupilNumber > 0) Gate.Send(MSG_REFRESH_PUPIL_DATA);
        if (masters.TeacherNumber > 0) Gate.Send(MSG_REFRESH_TEACHER_DATA);
    }

    static void Fill(List<MasterDataVo> list, IEnumerable<MasterDataVo> people)
    {
        list.Clear();
        list.AddRange(people);
    }
}

/// <summary>The apprentices of the player's master.</summary>
[ServerMessage(eG2CType.G2C_NotifyResponseMasterRebellionData)]
sealed class NotifyResponseMasterRebellionData : ServerMessage
{
    List<MasterDataVo> people = [];

    protected override void Read(ref FrameReader r) => people = r.List(r.I32(), MasterDataVo.Read);

    protected override void Apply()
    {
        // The list is replaced as a whole, so ComateNumber, which counts it, needs no update of
        // its own.
        JiangHuManager.Instance.ComateVoList = people;
        Gate.Send(MSG_REFRESH_COMATE_LIST);
    }
}

/// <summary>Tells whether the player has received the award for a goal of teaching.</summary>
[ServerMessage(eG2CType.GSC_NotifyResponseAwardRes)]
sealed class NotifyResponseAward : ServerMessage
{
    byte GetAwardResRes;
    int Id;

    protected override void Read(ref FrameReader r) => (GetAwardResRes, Id) = (r.U8(), r.I32());

    protected override void Apply()
    {
        // Zero means success; any other result leaves the goal as it was and redraws nothing.
        if (GetAwardResRes != 0) return;
        // Marks the goal's progress as awarded by its position in the table; an id missing from
        // the table changes nothing.
        JiangHuManager.Instance.RefreshTeaProData(Id);
        Gate.Send(MSG_REFRESH_TEACHER_RESULT);
    }
}

/// <summary>Brings the tasks between the player and the selected person, and opens their panel.</summary>
[ServerMessage(eG2CType.GS_NotifyResponseMasterRenWuLish)]
sealed class NotifyResponseMasterRenWuLish : ServerMessage
{
    byte u8AwardState, u8RenWuState;
    List<MasterTaskData> tasks = [];

    protected override void Read(ref FrameReader r)
    {
        // The count comes before the two state bytes, but the tasks follow them, so it is held
        // until then.
        byte MasterRenWuNum = r.U8();
        (u8AwardState, u8RenWuState, tasks) = (r.U8(), r.U8(), r.List(MasterRenWuNum, MasterTaskData.Read));
    }

    protected override void Apply()
    {
        var masters = JiangHuManager.Instance;
        masters.AcceptTaskVoList = tasks;
        masters.u8RenWuState = u8RenWuState;
        masters.u8AwardState = u8AwardState != 0;
        // State 1 on the master is what HasUnseenTasks looks for, together with hasScanTask, so it
        // is set before the notification.
        if (masters.teacherVoList is [var teacher, ..]) teacher.u8RenWuState = 1;
        Gate.Send(MSG_FRIEND_NOTIFY);
        // The task data is refreshed first, and the next message then opens the panel.
        Gate.Send(MSG_REFRESH_MY_ACCEPT_TASK);
        Gate.Send(MSG_REQUEST_TASK);
    }
}

/// <summary>Confirms that tasks were issued or reported, or that their award was taken.</summary>
[ServerMessage(eG2CType.GSC_NotifyResponseRenWuRes)]
sealed class NotifyResponseRenWuRes : ServerMessage
{
    eMasterABaseOptType RenWuResType;

    protected override void Read(ref FrameReader r) => RenWuResType = (eMasterABaseOptType)r.U8();

    protected override void Apply()
    {
        // The message below carries no value; JianghuMediator takes the result from this field, so
        // it has to be set first.
        JiangHuManager.Instance.currentResultType = RenWuResType;
        Gate.Send(MSG_GO_TO_SHITU_BACK_TIPS);
    }
}

/// <summary>The player's points and goals as a teacher.</summary>
[ServerMessage(eG2CType.G2C_NotifyResponseMasterTeach)]
sealed class NotifyResponseMasterTeach : ServerMessage
{
    int u32Inetgral, u32MaxInetgral;
    List<TeachResultDataVo> goals = [];

    /// <summary>
    /// No count is sent for the goals: the message holds a fixed number of entries,
    /// c_u32MasterATeachMaxNum.
    /// </summary>
    protected override void Read(ref FrameReader r) =>
        (u32Inetgral, u32MaxInetgral, goals) = (r.I32(), r.I32(), r.List(Global.c_u32MasterATeachMaxNum, TeachResultDataVo.Read));

    protected override void Apply()
    {
        var masters = JiangHuManager.Instance;
        // Entries match TeachResultVoList by position, so their order must not be changed.
        masters.teachProcessVoList = goals;
        masters.CurTeacherJiFen = u32Inetgral;
        masters.MaxTeacherJiFen = u32MaxInetgral;
        Gate.Send(MSG_REFRESH_TEACHER_RESULT);
    }
}

/// <summary>New titles that name a master or an apprentice.</summary>
[ServerMessage(eG2CType.G2C_NotifyShiTuTitleAddList)]
sealed class ShiTuTitleAddList : ServerMessage
{
    const float FirstSeconds = 1.7f, LaterSeconds = 2.2f;

    List<(byte Id, uint Time, string Name)> titles = [];

    protected override void Read(ref FrameReader r) => titles = r.List(r.U8(), (ref FrameReader r) => (r.U8(), r.U32(), r.Text(Global.NameLength)));

    /// <summary>
    /// Announces the titles one after another. Three titles get 1.7, 2.2 and 2.2 seconds.
    /// </summary>
    protected override void Apply()
    {
        foreach (var (index, title) in titles.Index())
        {
            // One field serves all titles, so it is set before each call; after the loop it holds
            // the name from the last title.
            JiangHuManager.Instance.currentUnlockTitleName = title.Name;
            ChenghaoManager.Instance.OnChengHaoNewCome(title.Id, title.Time, index == 0 ? FirstSeconds : LaterSeconds);
        }
    }
}
