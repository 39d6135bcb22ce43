/*
 * Offers the bonfire's award through _taskIcon and collects it after a short wait. A zone or its
 * timer tick sets _detecter and, through ShowAwardIcon, shows or hides the icon. A click starts
 * getAward, which drains the progress picture, checks the zone again and then sends the action.
 */
namespace Qinglan;

// The reward for staying at the guild's bonfire.
partial class MainView
{
    const int TakingSeconds = 3;

    NPCColliderDetect? _detecter;

    public void ShowPosIcon(NPCColliderDetect zone)
    {
        _detecter = zone;
        ShowAwardIcon(zone.GetCompleteAwardId() != 0);
    }

    /// <summary>Offers the first award of a new day to a player who has stayed at the bonfire over midnight.</summary>
    public void OfferTimedAward()
    {
        if (!_taskIcon.Active && _detecter is { Exists: true, isIn: true } zone) ShowPosIcon(zone);
    }

    public void OnTimerTaskTick(object? sender, NPCTimerEvent tick)
    {
        _detecter = sender as NPCColliderDetect;
        if (_detecter?.OwnerNPC?.mapID == Me.getServerMapID()) UpdateLimitTask(tick.id, tick.ticks);
    }

    public void UpdateLimitTask(uint id, uint ticks)
    {
        // Fewer ticks than the loop time hide the icon, exactly that many offer the award, and
        // more change nothing.
        if (id == LuaAction.ACTION_REQ_GUILDBONFIRE_AWARD && ticks <= IntConst.GUILDBONFIRE_LOOP_TIME)
            ShowAwardIcon(ticks == IntConst.GUILDBONFIRE_LOOP_TIME);
    }

    public void OnClick_LimitAwardComplete(Node clicked)
    {
        if (!_detecter.Exists) return;
        // Removing the handler keeps a second click from starting another countdown; ShowAwardIcon
        // sets it again.
        _taskIcon.Events.Click = null;
        Run(getAward(TakingSeconds));
    }

    IEnumerator getAward(int seconds)
    {
        var progress = _taskIcon.Get<Image>("progress");
        for (float left = seconds; left > 0; left -= Time.Delta)
        {
            progress.Fill = left / seconds;
            yield return null;
        }
        // The wait spans many frames, so the field is read anew: nothing is sent if the player has
        // left the zone or its award id is 0.
        if (_detecter is not { Exists: true, isIn: true } zone || zone.GetCompleteAwardId() is not (not 0 and var action)) yield break;
        LuaAction.sendAction(action, 0, 0);
        zone.TickRestart(action);
        HidePosIcon();
    }

    void ShowAwardIcon(bool ready)
    {
        // The day's limit counts only at the bonfire's own NPC; without a zone, enough is false.
        bool enough = _detecter?.OwnerNPC?.npcID == BonfireRules.Npc && Global.getDayMask((int)DayFlag.WarmedEnough);
        (_taskIcon.Active, _taskIcon.Get<Image>("progress").Fill) = (ready && !enough, 1);
        _taskIcon.Events.Click = OnClick_LimitAwardComplete;
    }
}
