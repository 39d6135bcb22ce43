/*
 * Reacts when a timed activity opens or closes: closing hides the position icon on the task's map,
 * while an opening that passes the checks puts a button at the top right and, unless the player
 * stands by the host NPC, also asks in a message box.
 */
namespace Qinglan;

// Activities that begin and end at fixed hours.
partial class MainView
{
    public void OnActiveOpenOrClose(object? sender, ActiveEvent change)
    {
        if (sender is not ActivitysDataItem activity || TaskManager.Instance.getTaskById(activity.relatedTaskId) is not { } task) return;
        if (change.operatorType == "close" && task.mapId == CharacterPlayer.character_property.getServerMapID()) HidePosIcon();
        if (change.operatorType != "open" || ActivitysManager.Level < activity.level || !task.IsTimeLimitTask
            || ActivityCounts.IsUsedUp(activity) || !ActivitysManager.Instance.MayInviteNow(activity)) return;
        // Without a related NPC this is false, so the box appears as well.
        bool isThere = task.getRelateNPC() is { } host && host.mapID == Me.getServerMapID() && host.IsWithin(NpcRules.Reach);
        if (!isThere)
            UIManager.Instance.ShowMessageBox(ViewHelper.FormatLanguage("eGuild_gouhuo_enter", activity.name), Join, null,
                ActivitysManager.InvitationSeconds(activity), "", "参加", "取消");
        OfferActivity(activity, Join);

        void Join()
        {
            // Checked again on the click, since the box or button may outlast the activity.
            if (ActivitysManager.Instance.IsActivityOpen(activity.id)) ActivitysManager.Instance.RequestEnterActive(activity.id);
            else ViewHelper.DisplayMessage("活动已结束");
        }
    }

    /// <summary>Shows the button of a running activity.</summary>
    public void OfferActivity(ActivitysDataItem activity, Action go)
    {
        topRight.OnTimeActivityBtn(true, go);
        topRight.SetXianShiData(activity);
    }
}
