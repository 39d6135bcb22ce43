using System.Globalization;

namespace Qinglan;

/// <summary>Something that takes its time: the player sees how long, and it counts only if he does not break it off.</summary>
abstract class WorkAppear(Appear.BATTLE_STATE state) : Appear(state)
{
    bool works;

    protected abstract void Done();
    protected virtual void BrokenOff() { }

    protected void Begin(string clip, float seconds)
    {
        animation_name = clip;
        works = true;
        on_active(seconds);
        if (owner is CharacterPlayer) ShowProgress(Time_Length.ToString("F", CultureInfo.InvariantCulture));
    }

    /// <summary>The server hears what the player begins.</summary>
    protected void Tell(int kind, float seconds)
    {
        if (owner is CharacterPlayer)
            MessageManager.Instance.sendObjectCollect((uint)owner.GetProperty()!.GetInstanceID(), kind, owner.getFaceDir(), owner.getPosition(), seconds, 0);
    }

    public override void on_deActive()
    {
        bool left = isActive();
        base.on_deActive();
        if (!works || owner is not CharacterPlayer) return;
        works = false;
        if (left) BrokenOff();
        else Done();
        ShowProgress(null);
    }

    /// <param name="seconds">Null hides the bar.</param>
    static void ShowProgress(string? seconds) =>
        Gate.instance.sendNotification(MsgConstant.MSG_MAIN_SHOW_OR_HIDE_COLLECT_PROGRESS, seconds is not null, seconds);
}

partial class FishingAppear() : WorkAppear(BATTLE_STATE.BS_FISHING)
{
    const int Fishing = 2;

    int m_actionID;

    public void SetParam(float time, int action) => m_actionID = action;

    public override void active()
    {
        Begin("action_diaoyu", 0);
        Tell(Fishing, Time_Length);
    }

    protected override void Done() => TreasureMapManager.Instance.OnPlayerIdle(battle_state, m_actionID);
    protected override void BrokenOff() => ViewHelper.DisplayMessageLanguage("eFishing_Failed");
}

partial class XiuLianAppear() : WorkAppear(BATTLE_STATE.BS_XIULIAN)
{
    const int Xiulian = 4;

    float m_xiulianTime;
    int m_actionId;

    public void SetParam(float time, int action) => (m_xiulianTime, m_actionId) = (time, action);

    public override void active()
    {
        Begin("xiulian", m_xiulianTime);
        Tell(Xiulian, m_xiulianTime);
    }

    protected override void Done() => TreasureMapManager.Instance.OnPlayerIdle(battle_state, m_actionId);
    protected override void BrokenOff() => ViewHelper.DisplayMessageLanguage("修炼葵花宝典中别乱跑会。。。。");
}

/// <summary>Calls the mount.</summary>
partial class RidingAppear() : WorkAppear(BATTLE_STATE.BS_UPMOUNT)
{
    const float Seconds = 1.5f;

    public override void active() => Begin("idle", Seconds);
    protected override void Done() => MountManager.Instance.UpMount(true, true);
}
