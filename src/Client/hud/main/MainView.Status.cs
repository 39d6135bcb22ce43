namespace Qinglan;

// The player's experience and guilt, his companions, and whom he has chosen.
partial class MainView
{
    const int CareerLevels = 10000;

    [Child("bottom/exp/Exp_Function")] Slider _playerExpBar = null!;
    [Child("top_left/PVPstate/fightState/kill/number")] Label _pkValue = null!;
    [Child("top_left/otherPlayerInfo")] TargetInfoView _playerInfo = null!;
    [Child("top_left/monsterNormalInfo")] TargetInfoView _monsterInfoNormal = null!;
    [Child("top_left/monsterBossInfo")] TargetInfoView _monsterInfoBoss = null!;

    public void UpdatePlayerEXP()
    {
        var row = ConfigDataManager.GetInstance().getRoleConfig().getRoleData(Me.getLevel() + (int)Me.getCareer() * CareerLevels);
        _playerExpBar.Value = row.upgrade_exp > 0 ? (float)((double)Me.getExperience() / row.upgrade_exp) : 0;
    }

    public void updatePkValue() => _pkValue.Text = $"杀气值：{Me.pkValue}";

    public void FightState(bool show)
    {
        topLeft.FightState(show);
        updatePkValue();
    }

    public void UpdatePetInfo() => topLeft.UpdatePetInfo();
    public void SetFenShenInfo() => topLeft.UpdateFenShenInfo();
    public void DisPlayBuffIconList() => topLeft.ShowBuffIconList(CharacterPlayer.sPlayerMe);

    // ---- the target

    public TargetInfoView SelectTargetByType(Character c) => c.GetProperty() switch
    {
        MonsterProperty { type: MonsterProperty.MONSTER_LEVEL_TYPE.MLT_BOSS } => _monsterInfoBoss,
        MonsterProperty => _monsterInfoNormal,
        _ => _playerInfo,
    };

    /// <summary>Shows the panel of the chosen one, unless he is dead.</summary>
    public void ShowOrHideTarget(bool show)
    {
        _playerInfo.Active = _monsterInfoNormal.Active = _monsterInfoBoss.Active = false;
        if (!show || MainManager.Instance.CurrentSelectCharacter is not { Exists: true } target) return;
        var panel = SelectTargetByType(target);
        panel.Active = panel._hpBar.Value != 0;
    }

    public void DisPlayTargetInfo(Character? c)
    {
        if (c.Exists) SelectTargetByType(c).DisPlayInfo(c);
    }

    public void updateTargetHp(Character? c)
    {
        if (!c.Exists) return;
        bool chosen = ReferenceEquals(c, MainManager.Instance.CurrentSelectCharacter);
        if (chosen) SelectTargetByType(c).RefreshTargetHp(c);
        if (c.GetProperty() is not { } record || record.getHP() > 0) return;
        if (MainManager.Instance.CurrentSelectCharacter.Exists) ShowOrHideTarget(true);
        else if (AnyTarget) Gate.instance.sendNotification(MsgConstant.MSG_SHOW_OR_HIDE_TARGET, false);
    }

    bool AnyTarget => _playerInfo.Active || _monsterInfoNormal.Active || _monsterInfoBoss.Active;
}
