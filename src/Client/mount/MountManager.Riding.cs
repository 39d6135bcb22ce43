using System.Collections;
using static Qinglan.CharacterAI.CHARACTER_STATE;
using static Qinglan.MountState;
using static Rules.BUFF_TYPE;

namespace Qinglan;

// Mounting and dismounting: what the player asks for, and what the server tells of everybody in sight.
partial class MountManager
{
    /// <summary>True if mounting has just been requested. The HUD resets this after two seconds.</summary>
    public bool isUpmount;

    static CharacterPlayer? Me => CharacterPlayer.sPlayerMe.Exists ? CharacterPlayer.sPlayerMe : null;
    static bool FollowsLeader => Me?.HasBuff(BT_FOLLOWER_TEAM) == true;

    public static bool MayRideHere(MountVo mount) => mount.goAnyWhere
        >= ConfigDataManager.GetInstance().getMapConfig().getMapData(CharacterPlayer.character_property.getServerMapID()).mountRideState;

    /// <summary>The key of the text that tells why the player cannot mount in his present state; null if he can.</summary>
    public static string? HindranceOf(CharacterPlayer me) =>
        me.HasBuff(BT_CONVOY) ? "convoy_can_not_mount"
        : me.HasBuff(BT_DISTORTION) || me.GetProperty().BianShenStatus == 1 ? "distortion_can_not_mount"
        : null;

    /// <summary>True if there is a reason against something. The player is then told.</summary>
    public static bool Refuses(string? reason, params object[] values)
    {
        if (reason is not null) ViewHelper.DisplayMessageLanguage(reason, values);
        return reason is not null;
    }

    /// <param name="bInSate">Not used.</param>
    public void UpMount(bool bInSate, bool bShowTips)
    {
        if (isUpmount) return;
        isUpmount = true;
        if (Global.AutoFight || Me is not { } me || Refuses(HindranceOf(me)) || !MountOpen(bShowTips)) return;
        if (ChosenMount is { } mount && MayRideHere(mount)) new GCAskMounting(CurSelectMountIndex).Send();
        else if (bShowTips && !Refuses(ChosenMount is null ? "MOUNT_SKILL_NOT_SELECT" : null)) ViewHelper.DisplayMessage("当前场景不能上坐骑");
    }

    /// <summary>Ends what the player is doing, so that he can mount: his next attack or his work would make him dismount again. An attack or a skill
    /// that has begun is finished first.</summary>
    static void LeaveOff(CharacterPlayer me, Action mount)
    {
        // Automatic fighting would make the player dismount again in a moment.
        if (AutoPlay.WillFight) AutoPlay.Leave();
        var mind = me.player_ai;
        bool goesToStrike = mind.GetCharacterState() == CS_PURSUE
            && mind.m_kPursueState!.m_ePursueReason == PursueState.EPursueReason.PR_PURSUE_WITH_ATTACK;
        if (goesToStrike || mind.GetCharacterState() is CS_COLLECT or CS_FISHING or CS_XIULIAN or CS_TRANSFER or CS_POS)
            mind.SendStateMessage(CS_IDLE);
        // Ending a walk to an enemy has just queued an attack, which must not follow.
        me.DropWaitingAction();
        if (Strikes()) me.Run(Later());
        else mount();

        bool Strikes() => mind.GetCharacterState() is CS_ATTACK or CS_SKILL;

        IEnumerator Later()
        {
            while (Strikes() && !WantsBlow()) yield return null;
            if (me.MSState == MS_NULL && !WantsBlow()) mount();
        }

        // If the player starts another attack meanwhile, he fights on and does not mount.
        bool WantsBlow() => me.NeedAttackPersist || me.prioritySkillAction is not null;
    }

    /// <summary>Lets the player mount because his leader rides. This is asked at each of the leader's steps, so he is not told if something prevents
    /// it.</summary>
    public void RideAfterLeader()
    {
        if (Me is { } me && HindranceOf(me) is null && ChosenMount is { } mount && MayRideHere(mount)) UpMount(true, false);
    }

    /// <param name="onDown">Called when the player has dismounted.</param>
    public void downMount(Action? onDown)
    {
        if (onDown is not null) EDispatcher.GetInstance().MountDown += onDown;
        new GCAskUnmounting().Send();
    }

    public void MountsOp()
    {
        if (Me is not { } me) return;
        if (me.MSState == MS_NULL)
        {
            if (!Global.AutoFight) LeaveOff(me, () => UpMount(false, true));
            return;
        }
        // Dismounting by hand also ends an automatic walk. Without a goal the player has already arrived, and a talk that still waits for him must
        // not be dropped.
        if (AutoPlay.Goal is not null) AutoPlay.EndWay();
        downMount(null);
    }

    /// <summary>The player dismounts if the map does not allow his mount.</summary>
    public void LeaveMountFor(MapDataItem map)
    {
        if (Me is { MSState: not MS_NULL } && ChosenMount?.goAnyWhere < map.mountRideState) downMount(null);
    }

    public void AskSelectMountIndex(int index)
    {
        if (MountVoByIndex(index) is not { } mount || Me is not { } me) return;
        string? reason = me.GetProperty().getLevel() < mount.roleLevel ? "mounts_fansti_level_tips"
            : !MayRideHere(mount) ? "Mount_DontHuanHua"
            : me.MSState == MS_2 ? NotNow : null;
        if (Refuses(reason, mount.roleLevel)) return;
        if (me.MSState == MS_1) downMount(null);
        new GCAskSelectMountIndex(index).Send();
        CurSelectMountIndex = index;
    }

    /// <param name="op">The role whose ride the message describes. The server repeats the message while somebody rides along.</param>
    /// <param name="vice">The passengers by their seats; 0 where nobody sits.</param>
    public void NotifyMounting(uint op, byte mountIndex, uint main, List<uint> vice)
    {
        if (mountIndex == NoMount) Dismount(op);
        else if (!Ride(mountIndex, [main, .. vice])) return;
        var avatar = RiderOf(op)?.character_avatar;
        avatar?.unactivePart(Global.bind_v_r_weapon, ShowsWingAndWeapon(mountIndex));
        avatar?.unactivePart(Global.bind_v_wing, ShowsWingAndWeapon(mountIndex));
        // The rider is drawn anew, as his weapon and wing may have been hidden in a crowd before he mounted.
        RiderOf(op)?.Redraw();
    }

    /// <summary>For scripts: moves a rider together with the passenger behind him, or moves a passenger of the player's own mount.</summary>
    /// <returns>False for any other character, who is not moved.</returns>
    public static bool NotifyMoveStep(Character rider, Vector3 step)
    {
        if (rider.m_mountRideId is not [var main, .. var others]) return false;
        if (rider.MSState == MS_1) RiderOf(others.FirstOrDefault())?.moveTo(step);
        else if (rider.MSState != MS_2 || main != TeamManager.MyId) return false;
        rider.moveTo(step);
        return true;
    }

    public bool ShowsWingAndWeapon(int mountIndex) => GetMountPictureDataByID(mountIndex + 1)?.NotDisplayWingAndWeapon != 1;

    static Character? RiderOf(uint role) => role == 0 ? null : PlayerManager.Instance.getPlayerOtherAndMe((int)role);

    static void Dismount(uint role)
    {
        if (RiderOf(role) is not { m_mountRideId: [var main, ..] } rider) return;
        rider.DownMountByState(MS_NULL);
        if (role != main && rider is CharacterPlayer passenger && RiderOf(main) is { } owner)
        {
            passenger.mirroPos = owner.mirroPos;
            passenger.InitGridPos();
        }
        if (rider.m_eAppearState is not (Appear.BATTLE_STATE.BS_COLLECT or Appear.BATTLE_STATE.BS_TRANSFER or Appear.BATTLE_STATE.BS_DIE))
            rider.GetAI()?.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_IDLE);
        rider.m_mountRideId = [];
        if (rider is not CharacterPlayer) return;
        EDispatcher.GetInstance().OnMountDown();
        TeamManager.Instance.JoinFight();
    }

    /// <summary>Seats these roles on a mount. False for a mount that the tables lack.</summary>
    bool Ride(int mountIndex, List<uint> riders)
    {
        if (modelPictureList.ElementAtOrDefault(mountIndex) is not { } skin || MountVoByKey(skin.Mounts_ID) is not { } mount) return false;
        foreach (var (seat, role) in riders.Index())
        {
            if (RiderOf(role) is not { } rider) continue;
            rider.m_mountRideId = [.. riders];
            if (rider.mountId == mountIndex) continue;
            if (seat == 0) SeatOwner(rider, mountIndex, skin, mount);
            else if (RiderOf(riders[0]) is { m_mount.Exists: true } owner && owner.mountvo == skin) SeatPassenger(rider, owner, seat, skin);
        }
        return true;
    }

    static void SeatOwner(Character rider, int mountIndex, MountPictureVo skin, MountVo mount)
    {
        rider.mountId = mountIndex;
        (rider.m_animation_idle, rider.m_animation_run) = (Global.mountIdle, Global.mountRun);
        (rider.m_animation_hurt, rider.m_animation_casual) = (Global.mountHurt, Global.mountCasual);
        rider.MSState = mount.rideNum < 2 ? MS_SINGLE : MS_DOUBLE;
        rider.character_avatar?.installMount(skin);
        // The sound only plays in the world, not behind the loading screen.
        if (rider is CharacterPlayer && Global.m_bInGame) AudioManager.Instance.PlayUIAudio("Sound/objectSound/mount");
    }

    static void SeatPassenger(Character rider, Character owner, int seat, MountPictureVo skin)
    {
        var mount = owner.m_mount!;
        // The passenger's current action ends here, or he would continue it when he gets off.
        rider.PathFinding?.StopPathFinding(false);
        rider.GetAI()?.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_IDLE);
        owner.MSState = MS_1;
        rider.mountId = owner.mountId;
        (rider.m_animation_idle_after, rider.m_animation_run_after) = (Global.mountIdle, Global.mountRun);
        (rider.m_animation_hurt_after, rider.m_animation_casual_after) = (Global.mountHurt, Global.mountCasual);
        if (rider is CharacterPlayer player)
        {
            // An automatic fight that came from following the leader must end here, as the player cannot end it by the button.
            if (FollowsLeader) AutoPlay.End();
            player.LeaveFight();
            player.SetBuffState(BT_FOLLOWER_MOUNT);
        }
        mount.SetSubBindPoint(Global.GetBindPoint(mount.Node, seat == 1 ? "v_mount_sub" : $"v_mount_sub_{seat - 1}"));
        mount.cloneOther(skin, rider);
        rider.MSState = MS_2;
    }
}
