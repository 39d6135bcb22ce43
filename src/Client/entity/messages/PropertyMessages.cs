namespace Qinglan;

// The numbers of the player and of others, as the server has them. The first message of a kind after the login tells what
// there is; the later ones tell gains and losses.

[ServerMessage(eG2CType.G2C_RoleFightProperty)]
sealed class GSNotifyRoleFightProperty : ServerMessage
{
    const int Values = 38;

    readonly int[] values = new int[Values];
    int power, hp, mp;

    protected override void Read(ref FrameReader r)
    {
        for (int i = 0; i < Values; i++) values[i] = r.I32();
        (power, hp, mp) = (r.I32(), r.I32(), r.I32());
    }

    protected override void Apply()
    {
        var record = CharacterPlayer.character_property;
        var fight = record.fightProperty;
        for (int i = 0; i < Values; i++) fight.SetBaseValue((eFighintPropertyCate)(i + 1), values[i], report: true);
        record.m_nFightPower = power;
        EDispatcher.GetInstance().OnPlayerProperty();
        var gains = PowerManager.Instance;
        if (gains.IsFristGetAttibute) gains.OpenWindow();
        else gains.PowerAttack = power;
        gains.IsFristGetAttibute = true;
        record.setHP(hp);
        record.setHPMax(fight.GetValue(eFighintPropertyCate.eFPC_MaxHP));
        record.setMP(mp);
        record.setMPMax(fight.GetValue(eFighintPropertyCate.eFPC_MaxMP));
        EDispatcher.GetInstance().OnPlayerPower();
    }
}

[ServerMessage(eG2CType.G2C_RoleLevelChange)]
sealed class GSNotifyLevelChange : ServerMessage
{
    const byte Level = 0, SpentDiamonds = 3;

    int value;
    byte kind;

    protected override void Read(ref FrameReader r) => (value, kind) = (r.I32(), r.U8());

    protected override void Apply()
    {
        if (kind == Level && CharacterPlayer.sPlayerMe.Exists) SetLevel();
        else if (kind == SpentDiamonds) VipManager.Instance.UpdateSumDiamond(value);
        EDispatcher.GetInstance().OnPlayerLevel();
        EDispatcher.GetInstance().OnPlayerExp();
    }

    void SetLevel()
    {
        var record = CharacterPlayer.character_property;
        int before = record.getLevel();
        record.setLevel(value);
        if (before >= value) return;
        record.setExperience(0);
        TaskManager.Instance.LevelUnlockTask(before, value);
    }
}

[ServerMessage(eG2CType.G2C_RoleExpChange)]
sealed class GSNotifyExpChange : ServerMessage
{
    long experience;

    protected override void Read(ref FrameReader r) => experience = r.I64();

    protected override void Apply()
    {
        var record = CharacterPlayer.character_property;
        long gain = experience - record.getExperience();
        var gains = PowerManager.Instance;
        if (gains.IsFristGetExp)
        {
            gains.PushResources(eGoldType.exp, gain);
            gains.OpenWindow();
            AssetLines.Lost(eGoldType.exp, gain);
        }
        gains.IsFristGetExp = true;
        record.setExperience(experience);
    }
}

[ServerMessage(eG2CType.G2C_RoleCurProperty)]
sealed class GSNotifyCurProperty : ServerMessage
{
    int hp, mp;

    protected override void Read(ref FrameReader r) => (hp, mp) = (r.I32(), r.I32());

    protected override void Apply()
    {
        CharacterPlayer.character_property.setHP(hp);
        CharacterPlayer.character_property.setMP(mp);
        if (CharacterPlayer.sPlayerMe is { } me) Revival.Rise(me);
        else Log.Error("GSNotifyCurProperty : CharacterPlayer.sPlayerMe == null");
    }
}

[ServerMessage(eG2CType.G2C_NotifyPowerInfo)]
sealed class GSNotifyEngery : ServerMessage
{
    int energy, bought, time;

    protected override void Read(ref FrameReader r) => (energy, bought, time) = (r.I32(), r.I32(), r.I32());

    protected override void Apply()
    {
        var record = CharacterPlayer.character_property;
        (record.currentEngery, record.buyEngeryNum, record.engeryTime) = (energy, bought, time);
    }
}

[ServerMessage(eG2CType.GS_NotifyRoleFaction)]
sealed class GSNotifyRoleFaction : ServerMessage
{
    uint faction;

    protected override void Read(ref FrameReader r) => faction = r.U32();
    protected override void Apply() => CharacterPlayer.character_property.faction = faction;
}

/// <summary>Whoever is tired gains less; on some days everybody gains more.</summary>
[ServerMessage(eG2CType.GSNotifyExtraExpChange)]
sealed class NotifyExtraExpChange : ServerMessage
{
    long experience, normal, gained, bonus;

    protected override void Read(ref FrameReader r) => (experience, normal, gained, bonus) = (r.I64(), r.I64(), r.I64(), r.I64());

    protected override void Apply()
    {
        ViewHelper.DisplayMessageLanguage(normal == gained ? "monsterexp_normal" : "monsterexp_reduce", ColorConst.Color_Green, gained);
        CharacterPlayer.character_property.setExperience(experience);
        string line = $"获得了[{ColorConst.Color_Green}]{ViewHelper.GetResoucesString(eGoldType.exp)}[-]*{gained - bonus}";
        TalkManager.Instance.AddSystemLine(bonus == 0 ? line : $"{line}([{ColorConst.Color_Green}]当前服加成*{bonus}[-])");
    }
}

[ServerMessage(eG2CType.G2C_NotifyRoleRecover)]
sealed class GSNotifyRoleRecover : ServerMessage
{
    public int roleID, u32CurHP, u32CurMP;
    public ushort u32AddHP, u32AddMP;

    protected override void Read(ref FrameReader r) => (roleID, u32AddHP, u32CurHP, u32AddMP, u32CurMP) = (r.I32(), r.U16(), r.I32(), r.U16(), r.I32());

    protected override void Apply()
    {
        if (PlayerManager.Instance.getPlayerOtherAndMe(roleID) is { } player && player.GetProperty() is { } record)
        {
            record.setHP(u32CurHP);
            record.setMP(u32CurMP);
            if (player is CharacterPlayer me) Revival.Rise(me);
        }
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
        bool begins = status == 1;
        if (player is CharacterPlayer)
        {
            Gate.instance.sendNotification(begins ? MsgConstant.MSG_MAIN_BIANSHEN_START : MsgConstant.MSG_MAIN_BIANSHEN_END);
            if (!begins) CharacterPlayer.character_property.SetAngerValue(0);
        }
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
        TeamManager.Instance.changeFightState(role, state);
    }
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
        record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_MaxHP, n32MaxHP);
        record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_MaxMP, n32MaxMP);
        record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_AttackSpeed, n32AttackSpeed);
        record.setHPMax(n32MaxHP);
        record.setHP(un32CurHP);
        record.setMPMax(n32MaxMP);
        record.setMP(un32CurMP);
    }
}

static class Revival
{
    /// <summary>Whoever lies on the ground but has health again stands up.</summary>
    public static void Rise(CharacterPlayer me)
    {
        if (CharacterPlayer.character_property.getHP() > 0 && me.GetAI().GetCharacterState() == CharacterAI.CHARACTER_STATE.CS_DIE)
            me.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_IDLE);
    }
}
