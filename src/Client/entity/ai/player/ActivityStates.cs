/*
 * Runs the activities of a player, from fishing to weddings. SetParam stores the parameters of a
 * request and must run before Enter, which sets the state code, hands the stored values to the
 * appearance and only then starts it. Where Enter changes equipment, weapons or effects, Exit
 * generally puts them back. Work.Read decodes the first two parameters for the timed activities.
 */
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// States for what players do besides walking and fighting.

sealed class FishingState : State
{
    float m_fishingTime;
    int actionID;

    /// <summary>
    /// A list that Work.Read cannot match sets both values to zero, so those of an earlier request
    /// are not reused.
    /// </summary>
    public override void SetParam(List<object?> param) => (m_fishingTime, actionID) = Work.Read(param);

    public override void Enter(CharacterAI ai)
    {
        var owner = ai.getOwner();
        owner.fishEquipItem();
        ai.SetCharacterState(CS_FISHING);
        // The appearance gets its duration and action before ChangeAppear starts it.
        owner.m_kFishingAppear?.SetParam(m_fishingTime, actionID);
        owner.ChangeAppear(owner.m_kFishingAppear, true);
    }

    /// <summary>
    /// Undoes fishEquipItem by equipping the owner from his property again.
    /// </summary>
    public override void Exit(CharacterAI ai) => ai.getOwner().equipItem(ai.getOwner().GetProperty());
}

/// <summary>The player sits and gathers strength.</summary>
sealed class XiulianState : State
{
    float m_daojuTime;
    int actionId;

    public override void SetParam(List<object?> param) => (m_daojuTime, actionId) = Work.Read(param);

    public override void Enter(CharacterAI ai)
    {
        var owner = ai.getOwner();
        owner.character_avatar?.ShowOrHideWeapon(false);
        ai.SetCharacterState(CS_XIULIAN);
        owner.m_kXiuLianAppear.SetParam(m_daojuTime, actionId);
        owner.ChangeAppear(owner.m_kXiuLianAppear, true);
        owner.setXiuLianEffect(XIULAINEFFECT.start, true);
        owner.iscancel = true;
    }

    /// <summary>
    /// Reverses Enter: the weapon is shown, the equipment is put on again, and the effect is
    /// switched off under the same key that switched it on.
    /// </summary>
    public override void Exit(CharacterAI ai)
    {
        var owner = ai.getOwner();
        owner.character_avatar?.ShowOrHideWeapon(true);
        owner.equipItem(owner.GetProperty());
        owner.setXiuLianEffect(XIULAINEFFECT.start, false);
    }
}

/// <summary>The player gathers something, or digs for it.</summary>
sealed class CollectState : State
{
    float m_fCollectTime;
    int m_taskID;
    EMotion m_type;

    public override void SetParam(List<object?> param)
    {
        (m_fCollectTime, m_taskID) = Work.Read(param);
        // The third entry may be an EMotion or a plain int. A list of two has none, so [3f, 7]
        // gives eCollect, while [3f, 7, 2] gives (EMotion)2.
        m_type = param.ElementAtOrDefault(2) switch { EMotion motion => motion, int number => (EMotion)number, _ => EMotion.eCollect };
    }

    public override void Enter(CharacterAI ai)
    {
        var owner = ai.getOwner();
        // The equipment depends on m_type, so SetParam must have set the type by now.
        owner.collectEquip(m_type);
        ai.SetCharacterState(CS_COLLECT);
        owner.m_kCollectAppear?.SetColletTimeAndTaskID(m_fCollectTime, m_taskID, m_type);
        owner.ChangeAppear(owner.m_kCollectAppear, true);
    }

    public override void Exit(CharacterAI ai) => ai.getOwner().equipItem(ai.getOwner().GetProperty());
}

/// <summary>The player stands in a light that takes him to another map.</summary>
sealed class TransferState : State
{
    float m_transferTime;
    int m_mapId;
    Appear.BATTLE_STATE m_state;

    public override void SetParam(List<object?> param)
    {
        (m_transferTime, m_mapId) = Work.Read(param);
        // Only a list of exactly three entries that ends in a BATTLE_STATE chooses what is shown;
        // [5f, 12] falls back to BS_TRANSFER.
        m_state = param is [_, _, Appear.BATTLE_STATE shown] ? shown : Appear.BATTLE_STATE.BS_TRANSFER;
    }

    public override void Enter(CharacterAI ai)
    {
        var owner = ai.getOwner();
        ai.SetCharacterState(CS_TRANSFER);
        owner.m_kTransferAppear?.SetParam(m_transferTime, m_mapId, m_state);
        owner.ChangeAppear(owner.m_kTransferAppear, true);
        owner.setTransportEffect(true);
    }

    public override void Exit(CharacterAI ai) => ai.getOwner().setTransportEffect(false);
}

/// <summary>
/// The number may be boxed as int or uint, and a boxed uint does not match int, so both are tried:
/// [2.5f, 30u] gives (2.5, 30). Any other type counts as 0. The first entry must be a float; [3,
/// 30] or a list of one gives (0, 0).
/// </summary>
static class Work
{
    /// <summary>Reads the parameters of an activity: the duration in seconds, and the number of the task, action or map that it serves.</summary>
    public static (float Seconds, int Action) Read(List<object?> param) =>
        param is [float seconds, var action, ..] ? (seconds, action as int? ?? (int)(action as uint? ?? 0)) : default;
}

sealed class RidingState : State
{
    public override void Enter(CharacterAI ai)
    {
        ai.SetCharacterState(CS_RIDING);
        ai.getOwner().ChangeAppear(ai.getOwner().m_kRidingAppear, true);
    }
}

sealed class BianShenState : State
{
    public override void Enter(CharacterAI ai)
    {
        var owner = ai.getOwner();
        ai.SetCharacterState(CS_BIANSHEN);
        owner.ChangeAppear(owner.m_kBianShenAppear, true);
        owner.setBianshenEffect(EBIANSHENEFFECT.eInit, true);
        owner.setBianShen(true);
    }

    /// <summary>
    /// Ends only the effect. What setBianShen(true) switched on is not reset here; DieState
    /// switches it off if BianShenStatus is 1 at death.
    /// </summary>
    public override void Exit(CharacterAI ai) => ai.getOwner().setBianshenEffect(EBIANSHENEFFECT.eInit, false);
}

sealed class PosState : State
{
    string m_posName = "";

    /// <summary>
    /// A list that does not begin with a string clears the name, so an earlier pose is not
    /// repeated.
    /// </summary>
    public override void SetParam(List<object?> param) => m_posName = param is [string pose, ..] ? pose : "";

    public override void Enter(CharacterAI ai)
    {
        ai.SetCharacterState(CS_POS);
        ai.getOwner().m_kPosAppear?.SetParam(m_posName);
        ai.getOwner().ChangeAppear(ai.getOwner().m_kPosAppear, true);
    }
}

class CasualState : State
{
    public override void Enter(CharacterAI ai)
    {
        ai.SetCharacterState(CS_CASUAL);
        ai.getOwner().ChangeAppear(ai.getOwner().m_kCasualAppear, true);
    }
}

/// <summary>The player is being married. Both spouses put their weapons away. Their clips show them on either side of the cell where both stand.
/// Their foot shadows would stay on that cell, between them, and are hidden.</summary>
class MarryState : State
{
    public override void Enter(CharacterAI ai)
    {
        Arm(false);
        FootShade.Show(ai.getOwner().Node, false);
        ai.SetCharacterState(CS_MARRY);
        ai.getOwner().ChangeAppear(ai.getOwner().m_MarryAppear, true);
        // A wedding of other characters leaves the windows open.
        if (ai.getOwner() is CharacterPlayer) CharacterPlayer.HideWindowsAtOwnWedding();
    }

    public override void Exit(CharacterAI ai)
    {
        Arm(true);
        // A mounted character gets no foot shadow back.
        FootShade.Show(ai.getOwner().Node, !ai.getOwner().m_mount.Exists);
    }

    /// <summary>
    /// Reaches both spouses through PlayerManager, whichever of them enters or leaves the state. A
    /// spouse who is null is skipped.
    /// </summary>
    static void Arm(bool armed)
    {
        PlayerManager.Instance.marryMen?.character_avatar?.ShowOrHideWeapon(armed);
        PlayerManager.Instance.beMarryMen?.character_avatar?.ShowOrHideWeapon(armed);
    }
}

/// <summary>The player waits while something is picked up.</summary>
sealed class PickItemState : State
{
    public override void Enter(CharacterAI ai)
    {
        // For any other owner the state code and the appearance stay as they were.
        if (ai.getOwner() is not CharacterPlayer me) return;
        ai.SetCharacterState(CS_PICKITEM);
        // Waiting has no appearance of its own and borrows the idle one, though the state code
        // differs.
        me.ChangeAppear(me.m_kIdleAppear, true);
        // PlayerIdleState.Enter makes the same two assignments, so the idle time is counted afresh
        // from here too.
        SyncManager.GetInstance().isMoveExit = false;
        Global.startIdleStateTime = (float)Time.RealNow;
    }
}
