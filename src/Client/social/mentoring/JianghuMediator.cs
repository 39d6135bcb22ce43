/*
 * Connects the messages of the social window to methods of jianghuView. They come from the buttons
 * in BtnJianghuMsg, from dialog answers and from the server messages, which have updated
 * JiangHuManager beforehand. Handlers without a value therefore let the view read the manager's
 * current state, while the others pass on the row, page, person or operation that was sent.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class JianghuMediator(jianghuView view) : ViewMediator<jianghuView>(view, MediatorName.JIANGHU_MEDIATOR)
{
    static JiangHuManager Masters => JiangHuManager.Instance;

    /// <summary>
    /// The type given to With has to agree with what the sender passes: an int for
    /// MSG_CHANGE_TABLE, a Node for MSG_SEND_OPERATION.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CHANGE_TABLE] = With<int>(View.SwitchTable),
        [MSG_GOTO_BAISHI] = With<eMasterABaseOptType>(View.ShowTeacherList),
        [MSG_REFRESH_TEACHER_LIST] = _ => View.RefreshTeacherList(),
        [MSG_CHANGE_TEACHER_PAGE] = With<eMasterABaseOptType>(View.RequestRefreshTeaList),
        [MSG_SEND_OPERATION] = With<Node>(View.RequestOperation),
        [MSG_REFRESH_TEACHER_DATA] = _ =>
        {
            View.RefreshTeacherData();
            // A changed task state also arrives through this message and the one for apprentices,
            // so both follow the tasks after redrawing.
            View.FollowTasks();
        },
        [MSG_REFRESH_PUPIL_DATA] = _ =>
        {
            View.RefreshPupilData(Masters.PupilNumber, Masters.PupilVoList);
            View.FollowTasks();
        },
        [MSG_SEARCH_NAME] = _ => View.SearchPeopleByName(),
        [MSG_PUPIL_APPLY_LIST] = _ => View.ShowPupilApplyList(),
        // This notification is sent whenever an application has arrived or was answered.
        [MSG_FRIEND_NOTIFY] = _ => View.RefreshApplications(),
        [MSG_RELATION_RELIEVE] = With<MasterDataVo>(jianghuView.RequestRelieve),
        [MSG_REQUEST_TASK] = _ => View.OpenTaskPanel(),
        [MSG_REFRESH_COMATE_LIST] = _ => View.RefreshComate(),
        [MSG_REFRESH_TEACHER_RESULT] = _ => View.RefreshResultList(),
        [MSG_MASTER_TASK_SELECT] = With<Node>(View.TaskSelectBack),
        [MSG_MASTER_TASK_ISSUE] = _ => View.SendTaskIssueMessage(),
        [MSG_GO_TO_SHITU_TASK] = With<Node>(View.GoToShiTuTask),
        [MSG_GO_TO_SHITU_BACK_TIPS] = _ => View.ShiTuBackTips(Masters.currentResultType),
        [MSG_REFRESH_MY_ACCEPT_TASK] = _ => View.RefreshPupilTask(),
    };
}
