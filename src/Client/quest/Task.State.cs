namespace Qinglan;

enum eTaskState { eInit, eCanAccept, eInProgress, eFinish, eAward }

partial class Task
{
    public eTaskState taskState;
}
