using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>A building that stands in the map.</summary>
sealed class CharacterHomeSteadBuild : Component
{
    public uint equipId { get; set; }
    public Home_Build_Type type { get; set; }
    public int level { get; set; }
    public int equipPos { get; set; }
}

/// <summary>Something in a homestead to which the player walks before its window opens.</summary>
abstract class HomeSteadWalk : Component
{
    /// <summary>Whether the player has set out for this object. This stays true if he then goes elsewhere.</summary>
    public bool isPathFinding;

    protected static HomeSteadManager Home => HomeSteadManager.Instance;
    protected static CharacterPlayer? Me => CharacterPlayer.sPlayerMe;
    Vector3 MapPoint => Node.Get<KeepPosInCamera>().MapPos;

    public static void To(Vector3 point) => Me?.GetAI().SendStateMessage(CS_PURSUE, point);

    protected bool IsWithin(float reach) => Me is { } me && ViewHelper.checkDistanceTrigger(MapPoint, me.mirroPos, reach);
    /// <summary>Whether the player has come here on purpose, and does not only pass by.</summary>
    protected bool IsArrival(HitArea other) => isPathFinding && other.Node.GetOrNull<CharacterPlayer>() is { } player
        && player.GetAI().m_kPursueState?.m_kPursurPoint == MapPoint;

    protected void Approach()
    {
        NPCManager.Instance.IsNpcFollow = TaskManager.Instance.IsTaskFollow = false;
        isPathFinding = true;
        To(MapPoint);
    }

    protected void Halt()
    {
        Me?.GetAI().SendStateMessage(CS_IDLE);
        isPathFinding = false;
    }
}

/// <summary>A tap on the warehouse opens the warehouse, a tap on any other building the window of the recipes.</summary>
sealed class HomeSteadAction : HomeSteadWalk
{
    const float distance = 2.5f;

    public override void OnClick()
    {
        if (Global.Raycast() || !Home._isMyHome) return;
        Home._selectHomeBuildVo = null;
        Home.ResetAllBuildIsPathFinding();
        if (IsWithin(distance))
        {
            openUI();
            return;
        }
        Home._isBuildPathFingding = true;
        Me?.GetAI().m_kPursueState?.ResetData();
        Approach();
    }

    public override void OnEnter(HitArea other)
    {
        if (IsArrival(other) && Home._isBuildPathFingding) openUI();
    }

    public void openUI()
    {
        var _owner = Node.Get<CharacterHomeSteadBuild>();
        Home._selectHomeBuildVo = Home.FindGuildVoById((int)_owner.equipId);
        if (Home._selectHomeBuildVo is null) return;
        UIManager.canOpenWindow = true;
        if (_owner.type == Home_Build_Type.Type_Depot) BagManager.Instance.OpenDepot();
        else Home.openWindowHomeHeChengWindow(0);
        Halt();
        Home._isBuildPathFingding = false;
    }
}

/// <summary>A tap on a free field offers the crops.</summary>
sealed class homesteadFieldAction : HomeSteadWalk
{
    const float Reach = 4;

    public HitBox box = null!;
    public int _instanceID;
    public bool _isLock;

    /// <summary>Whether a crop grows on this field. The crop then takes the taps in place of the field.</summary>
    public bool IsCrop { get => !box.Enabled; set => box.Enabled = !value; }

    public override void OnClick()
    {
        if (!Global.Raycast()) GoToMakePlant(show: true);
    }

    /// <summary>Opens the list of crops for this field, or lets the player walk to the field first. False if nothing can be planted here.</summary>
    /// <param name="show">Whether a message tells the player that the field is locked.</param>
    public bool GoToMakePlant(bool show)
    {
        if (!Home._isMyHome) return false;
        if (_isLock && show) ViewHelper.DisplayMessageLanguage("HomeStead_field_locak");
        if (_isLock || IsCrop) return false;
        Home.ResetAllBuildIsPathFinding();
        Home.ResetAllFieldIsPathFinding();
        if (IsWithin(Reach)) OpenUI();
        else
        {
            Home._isCollectPathFinding = true;
            Approach();
        }
        return true;
    }

    public override void OnEnter(HitArea other)
    {
        if (IsArrival(other) && Home._isCollectPathFinding) OpenUI();
    }

    public void OpenUI()
    {
        Home._selectFarmFiledId = _instanceID;
        Gate.Send(MsgConstant.MSG_FARM_LIST_SHOW_OR_HIDE, true);
        Gate.Send(MsgConstant.MSG_DISPLAY_FARM_LIST);
        Halt();
        Me?.Node.GetOrNull<InputProperty>()?.ResetData();
        Home._isCollectPathFinding = false;
    }
}
