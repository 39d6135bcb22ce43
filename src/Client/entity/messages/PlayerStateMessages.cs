/*
 * Each message finds its character by the id that Read took from the data, and leaves the
 * characters alone if the lookup gives null. Most accept this client's player as well as others,
 * and do extra work for him, such as raising him from death through Revival;
 * S2C_906_GSNotifyOthersFightProperty looks among the other players only. Health and mana arrive
 * as totals that replace the old values.
 */
namespace Qinglan;

// Messages about the state of a player, either this client's player or another one in sight.

[ServerMessage(eG2CType.G2C_NotifyRoleRecover)]
sealed class GSNotifyRoleRecover : ServerMessage
{
    public int roleID, u32CurHP, u32CurMP;
    public ushort u32AddHP, u32AddMP;

    /// <summary>
    /// The gain precedes the total for both health and mana, and is 16 bits wide where the total
    /// has 32.
    /// </summary>
    protected override void Read(ref FrameReader r)
    {
        roleID = r.I32();
        u32AddHP = r.U16();
        u32CurHP = r.I32();
        u32AddMP = r.U16();
        u32CurMP = r.I32();
    }

    protected override void Apply()
    {
        if (PlayerManager.Instance.getPlayerOtherAndMe(roleID) is { } player && player.GetProperty() is { } record)
        {
            record.setHP(u32CurHP);
            record.setMP(u32CurMP);
            /// <summary>
            /// Has to follow setHP, because Rise decides by the current health.
            /// </summary>
            if (player is CharacterPlayer me) Revival.Rise(me);
        }
        // Raised even if no character was found.
        EDispatcher.GetInstance().OnPlayerAsset();
    }
}

[ServerMessage(eG2CType.GSNotifyBianShenStatus)]
sealed class NotifyBianShenStatus : ServerMessage
{
    int role;
    byte status;

    protected override void Read(ref FrameReader r) => (role, status) = (r.I32(), r.U8());

    protected override void Apply()
    {
        if (PlayerManager.Instance.getPlayerOtherAndMe(role) is not { } player || player.GetProperty() is not { } record) return;
        record.BianShenStatus = status;
        // Only 1 begins the change; 0, 2 or any other status ends it.
        bool begins = status == 1;
        if (player is CharacterPlayer)
        {
            Gate.instance.sendNotification(begins ? MsgConstant.MSG_MAIN_BIANSHEN_START : MsgConstant.MSG_MAIN_BIANSHEN_END);
            // The player's anger is set to 0 at the end of the change, not at its start.
            if (begins) ShortcutManager.Instance.AngerUnClock = false;
            else CharacterPlayer.character_property.SetAngerValue(0);
        }
        // The start goes through the character's AI as a state, and is dropped if he has no AI.
        // The end is set on the character directly.
        if (begins) player.GetAI()?.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_BIANSHEN);
        else player.setBianShen(false);
    }
}

[ServerMessage(eG2CType.GS_GCNotifyBattleState)]
sealed class GCNotifyBattleState : ServerMessage
{
    int role;
    FightState state;

    protected override void Read(ref FrameReader r) => (role, state) = (r.I32(), (FightState)r.U8());

    protected override void Apply()
    {
        if (PlayerManager.Instance.getPlayerOtherAndMe(role) is not { } player) return;
        player.FState = state;
        // The team gets the id as it came, without a check here whether that player is a member.
        TeamManager.Instance.changeFightState(role, state);
    }
}

/// <summary>A player shows his child companion, or sends it home.</summary>
[ServerMessage(eG2CType.s2c_819)]
sealed class S2C_819 : ServerMessage
{
    int role, look, level;
    bool show;

    protected override void Read(ref FrameReader r)
    {
        role = r.I32();
        show = r.U8() != 0;
        look = r.I32();
        level = r.I32();
    }

    /// <summary>
    /// The level is passed on only as the result of JudgeXianTongQi, while the look goes through
    /// unchanged.
    /// </summary>
    protected override void Apply() =>
        PlayerManager.Instance.getPlayerOtherAndMe(role)?.CreateXianTong(Character.OwnChild, show, Character.JudgeXianTongQi(level), look);
}

[ServerMessage(eG2CType.s2c_906_GSNotifyOthersFightProperty)]
sealed class S2C_906_GSNotifyOthersFightProperty : ServerMessage
{
    public int m_otherRoleID, n32MaxHP, n32MaxMP, n32AttackSpeed, un32CurHP, un32CurMP;

    protected override void Read(ref FrameReader r)
    {
        (m_otherRoleID, n32MaxHP, n32MaxMP) = (r.I32(), r.I32(), r.I32());
        (n32AttackSpeed, un32CurHP, un32CurMP) = (r.I32(), r.I32(), r.I32());
    }

    protected override void Apply()
    {
        if (PlayerManager.Instance.getPlayerOther(m_otherRoleID)?.GetProperty() is not { } record) return;
        // The maxima are stored twice, here as base values of the attributes and below through
        // SetVitals, so both places must be kept in step.
        record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_MaxHP, n32MaxHP);
        record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_MaxMP, n32MaxMP);
        record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_AttackSpeed, n32AttackSpeed);
        record.SetVitals(un32CurHP, n32MaxHP, un32CurMP, n32MaxMP);
    }
}

/// <summary>
/// Shared by the messages that bring this player new health. They must store it before they call
/// Rise.
/// </summary>
static class Revival
{
    /// <summary>Lets the player stand up if he lies dead but has health again.</summary>
    public static void Rise(CharacterPlayer me)
    {
        // Both conditions are needed: with 0 health he stays down, and with 50 health he rises
        // only if his state is still CS_DIE. A second call after he has left that state does
        // nothing.
        if (CharacterPlayer.character_property.getHP() <= 0 || me.GetAI().GetCharacterState() != CharacterAI.CHARACTER_STATE.CS_DIE) return;
        me.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_RELIVE);
        MainLogic.sMainLogic?.OutPetReBorn();
    }
}
