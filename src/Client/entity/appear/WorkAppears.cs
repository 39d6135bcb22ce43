using System.Globalization;

namespace Qinglan;

/// <summary>The kinds of work, as they are reported to the server and to other players.</summary>
enum EMotion { eCollect, eDig, eFishing, eTransport, eXiulian }

/// <summary>Work that takes some time. The player sees how long it takes, and it counts only if he does not break it off.</summary>
abstract class WorkAppear(Appear.BATTLE_STATE state) : Appear(state)
{
    protected const string TwoDecimals = "F", Shortest = "G";

    bool works;

    // Called when the work is finished, only for this client's own player.
    protected abstract void Done();
    protected virtual void BrokenOff() { }

    /// <param name="seconds">The duration; 0 for the length of the clip.</param>
    /// <param name="format">The number format in which the progress bar receives the duration.</param>
    protected void Begin(string clip, float seconds, string format)
    {
        animation_name = clip;
        on_active(seconds);
        LastAtLeast(seconds);
        works = owner is CharacterPlayer;
        if (works) ShowProgress(Time_Length.ToString(format, CultureInfo.InvariantCulture));
    }

    /// <summary>Tells the server which work the player begins.</summary>
    protected void Tell(EMotion kind, int task = 0)
    {
        if (works)
            MessageManager.Instance.sendObjectCollect((uint)owner.GetProperty()!.GetInstanceID(), (int)kind, owner.getFaceDir(), owner.getPosition(),
                Time_Length, (uint)task);
    }

    public override void on_deActive()
    {
        bool left = isActive();
        base.on_deActive();
        if (!works) return;
        works = false;
        if (left) BrokenOff();
        else Done();
        ShowProgress(null);
    }

    /// <param name="seconds">The duration for the progress bar; null hides the bar.</param>
    static void ShowProgress(string? seconds) =>
        Gate.instance.sendNotification(MsgConstant.MSG_MAIN_SHOW_OR_HIDE_COLLECT_PROGRESS, seconds is not null, seconds);
}

class FishingAppear() : WorkAppear(BATTLE_STATE.BS_FISHING)
{
    int m_actionID;

    /// <summary>Fishing takes as long as its clip, so the time is ignored.</summary>
    public void SetParam(float time, int action) => m_actionID = action;

    public override void active()
    {
        Begin("action_diaoyu", 0, TwoDecimals);
        Tell(EMotion.eFishing);
    }

    /// <summary>After fishing the player's weapon looks like his divine weapon again.</summary>
    public override void on_deActive()
    {
        base.on_deActive();
        if (owner is CharacterPlayer && CharacterPlayer.character_property.weapon != 0 && ShenBingManager.Instance.uArtifatExterior is var look and not 0
            && ConfigDataManager.GetInstance().readShenbingHuanhua.GetShenbingHuanhuaVo((int)look) is { } weapon)
            CharacterPlayer.character_property.weapon = weapon.equip_id;
    }

    protected override void Done() => TreasureMapManager.Instance.OnPlayerIdle(battle_state, m_actionID);
    protected override void BrokenOff() => ViewHelper.DisplayMessageLanguage("eFishing_Failed");
}

class XiuLianAppear() : WorkAppear(BATTLE_STATE.BS_XIULIAN)
{
    float m_xiulianTime;
    int m_actionId;

    public void SetParam(float time, int action) => (m_xiulianTime, m_actionId) = (time, action);

    public override void active()
    {
        Begin("xiulian", m_xiulianTime, TwoDecimals);
        Tell(EMotion.eXiulian);
    }

    protected override void Done() => TreasureMapManager.Instance.OnPlayerIdle(battle_state, m_actionId);

    protected override void BrokenOff()
    {
        ViewHelper.DisplayMessageLanguage("修炼葵花宝典中别乱跑会。。。。");
        owner.character_avatar?.ShowOrHideWeapon(true);
        owner.setXiuLianEffect(XIULAINEFFECT.start, false);
        owner.setXiuLianEffect(XIULAINEFFECT.stop, false);
        (owner.curentTime, owner.isOK, owner.iscancel) = (0, false, false);
    }
}

/// <summary>The player calls his mount.</summary>
class RidingAppear() : WorkAppear(BATTLE_STATE.BS_UPMOUNT)
{
    const float Seconds = 1.5f;

    public override void active() => Begin("idle", Seconds, Shortest);
    protected override void Done() => MountManager.Instance.UpMount(true, true);
}

class CollectAppear() : WorkAppear(BATTLE_STATE.BS_COLLECT)
{
    float m_fCollectTime;
    int m_taskID;
    EMotion m_type;

    public void SetColletTimeAndTaskID(float time, int task, EMotion motion) => (m_fCollectTime, m_taskID, m_type) = (time, task, motion);

    public override bool IsLoopAnimation() => true;

    public override void active()
    {
        var thing = m_type == EMotion.eCollect ? CollectionManager.Instance.GatheredBy(owner) : null;
        if (thing is { tools.Length: 0 }) owner.character_avatar?.ShowOrHideWeapon(false);
        Begin(m_type == EMotion.eCollect ? thing?.dongzuo ?? "action_caiji" : "action_wakuang", m_fCollectTime, Shortest);
        if (owner is CharacterPlayer && m_type == EMotion.eDig) Gate.instance.sendNotification(MsgConstant.MSG_MAIN_SHOW_DIG_EFFECT);
        Tell(m_type, m_taskID);
    }

    public override void on_deActive()
    {
        if (owner.Exists && !owner.HasBuff(BUFF_TYPE.BT_DISTORTION)) owner.character_avatar?.ShowOrHideWeapon(true);
        base.on_deActive();
    }

    /// <summary>A number that belongs to no task is the item id of a treasure map.</summary>
    protected override void Done()
    {
        if (m_taskID != 0 && !TaskManager.Instance.TaskHash.ContainsKey((uint)m_taskID))
            TreasureMapManager.Instance.OnPlayerIdle(battle_state, m_taskID);
        else if (CollectionManager.Instance.CollectionID is not 0 and var chosen) CollectionManager.Instance.SendMapDynNpcCollect(chosen);
    }
}

class TransferAppear() : WorkAppear(BATTLE_STATE.BS_TRANSFER)
{
    float m_transferTime;
    int m_mapId;

    public void SetParam(float time, int map, BATTLE_STATE shown) => (m_transferTime, m_mapId, battle_state) = (time, map, shown);

    public override void active()
    {
        Begin("attack_idle", m_transferTime, Shortest);
        Tell(EMotion.eTransport);
    }

    protected override void Done() => TreasureMapManager.Instance.OnPlayerIdle(battle_state, m_mapId);
}
