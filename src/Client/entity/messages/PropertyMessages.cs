namespace Qinglan;

// Messages with the player's values. His first attributes and his first experience after the login are only set; later changes of them are also shown
// as gains and losses.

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
        for (int i = 0; i < Values; i++)
        {
            var type = (eFighintPropertyCate)(i + 1);
            // Changes of the attack speed are not reported. They last only for the seconds of a buff, and their unit would mean nothing to a player.
            // The server does not know the buffs of a duel, which may have changed this value.
            fight.SetBaseValue(type, values[i] + fight.AddedByBuffs(type), report: type != eFighintPropertyCate.eFPC_AttackSpeed);
        }
        record.m_nFightPower = power;
        EDispatcher.GetInstance().OnPlayerProperty();
        var gains = PowerManager.Instance;
        if (gains.IsFristGetAttibute) gains.OpenWindow();
        else gains.PowerAttack = power;
        gains.IsFristGetAttibute = true;
        // The server does not know the wounds of a duel.
        record.setHP(ArenaCoreControl.CountsWounds ? Math.Min(hp, record.getHP()) : hp);
        record.setHPMax(fight.GetValue(eFighintPropertyCate.eFPC_MaxHP));
        record.setMP(mp);
        record.setMPMax(fight.GetValue(eFighintPropertyCate.eFPC_MaxMP));
        EDispatcher.GetInstance().OnPlayerPower();
    }
}

[ServerMessage(eG2CType.G2C_RoleLevelChange)]
sealed class GSNotifyLevelChange : ServerMessage
{
    const byte Level = 0, SumOfRecharges = 3;

    int value;
    byte kind;

    protected override void Read(ref FrameReader r) => (value, kind) = (r.I32(), r.U8());

    protected override void Apply()
    {
        if (kind == Level && CharacterPlayer.sPlayerMe.Exists) SetLevel();
        else if (kind == SumOfRecharges) VipManager.Instance.UpdateSumDiamond(value);
        EDispatcher.GetInstance().OnPlayerLevel();
        EDispatcher.GetInstance().OnPlayerExp();
        RechargeManage.Instance.updateFrame();
    }

    void SetLevel()
    {
        var record = CharacterPlayer.character_property;
        int before = record.getLevel();
        record.setLevel(value);
        if (before < value)
        {
            record.setExperience(0);
            Gate.instance.sendNotification(MsgConstant.MSG_GUIDE_SEND_TRIGGER, new Trigger(TriggerType.LevelTo, $"{value}"));
            TaskManager.Instance.LevelUnlockTask(before, value);
        }
        bool hasPet = PetManager.Instance.CurrentPet is not null && FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Pet, false);
        TopLeftView.instance?.HidePetInfo(hasPet);
        if (MainLogic.sMainLogic?.m_ePlatform == EPlatformID.ePlatformID_QUICK) CommonSDKManager.instance.onUpdateRoleInfo();
        MainView.mainView?.ShowMainXianTongBtn();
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
        // If the player loses experience while the window of the divine weapons is open, he has spent it on a weapon.
        if (gain < 0 && ShenBingView._instance.Exists) TalkManager.Instance.AddSystemLine("升级成功");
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
        Gate.Send(MsgConstant.MSG_INIT_POWER_ENGERY);
    }
}

[ServerMessage(eG2CType.GS_NotifyRoleFaction)]
sealed class GSNotifyRoleFaction : ServerMessage
{
    uint faction;

    protected override void Read(ref FrameReader r) => faction = r.U32();
    protected override void Apply() => CharacterPlayer.character_property.faction = faction;
}

/// <summary>The player has gained experience. He gains less from monsters far below his level and after too many kills in a day, and more while he is
/// behind the server's level.</summary>
[ServerMessage(eG2CType.GSNotifyExtraExpChange)]
sealed class NotifyExtraExpChange : ServerMessage
{
    long experience, normal, gained, bonus;

    protected override void Read(ref FrameReader r)
    {
        experience = r.I64();
        normal = r.I64();
        gained = r.I64();
        bonus = r.I64();
    }

    protected override void Apply()
    {
        string key = normal == gained ? "monsterexp_normal" : "monsterexp_reduce";
        ViewHelper.DisplayRoutine(ViewHelper.FormatLanguage(key, ColorConst.Color_Green, gained));
        CharacterPlayer.character_property.setExperience(experience);
        string line = $"获得了[{ColorConst.Color_Green}]{ViewHelper.GetResoucesString(eGoldType.exp)}[-]*{gained - bonus}";
        TalkManager.Instance.AddSystemLine(bonus == 0 ? line : $"{line}([{ColorConst.Color_Green}]当前服加成*{bonus}[-])");
    }
}
