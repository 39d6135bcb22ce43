namespace Qinglan;

// The player's target, which one of three panels shows.
partial class MainView
{
    const string WildBoss = "ui_wildboss";
    const int BossRow = 2;

    [Child("top_left/otherPlayerInfo")] TargetInfoView _playerInfo = null!;
    [Child("top_left/monsterNormalInfo")] TargetInfoView _monsterInfoNormal = null!;
    [Child("top_left/monsterBossInfo")] TargetInfoView _monsterInfoBoss = null!;

    Character? _monsterTarget;
    Node? _wildboss;
    HealthBar? _bossHp;

    static Character? Chosen => MainManager.Instance.CurrentSelectCharacter is { Exists: true } chosen ? chosen : null;

    public TargetInfoView SelectTargetByType(Character c) => c.GetProperty() switch
    {
        MonsterProperty { type: MonsterProperty.MONSTER_LEVEL_TYPE.MLT_BOSS } => _monsterInfoBoss,
        MonsterProperty => _monsterInfoNormal,
        _ => _playerInfo,
    };

    /// <summary>Shows or hides the panel of the player's target. A dead target has none.</summary>
    public void ShowOrHideTarget(bool show)
    {
        if (show) HangTargets();
        // A panel forgets its target when it is hidden. So the wanted panel stays visible while the others are hidden.
        var wanted = show && Chosen is { } target ? SelectTargetByType(target) : null;
        foreach (var panel in (ReadOnlySpan<TargetInfoView>)[_playerInfo, _monsterInfoNormal, _monsterInfoBoss])
            panel.Active = ReferenceEquals(panel, wanted) && panel._hpBar.Value != 0;
    }

    public void DisPlayTargetInfo(Character? c)
    {
        if (c.Exists) SelectTargetByType(c).DisPlayInfo(c);
    }

    public void updateTargetHp(Character? c)
    {
        if (!c.Exists || c.GetProperty() is not { } record) return;
        if (ReferenceEquals(c, Chosen)) SelectTargetByType(c).RefreshTargetHp(c);
        if (ReferenceEquals(c, _monsterTarget) && _bossHp.Exists) _bossHp.Set(record.getHP(), record.getHPMax());
        if (record.getHP() > 0) return;
        if (Chosen is null) Send(MsgConstant.MSG_SHOW_OR_HIDE_TARGET, false);
        else ShowOrHideTarget(true);
    }

    /// <summary>For scripts: shows another player in the target panel, and a boss in a window of its own.</summary>
    public void showMonsterTarget(Character? target)
    {
        if (_wildboss.Exists && !(target.Exists && ReferenceEquals(target, _monsterTarget))) UIManager.Instance.closeWindow(WildBoss);
        if (!target.Exists) return;
        if (target is CharacterPlayerOther)
        {
            Send(MsgConstant.MSG_SET_TARGET_INFO, target);
            Send(MsgConstant.MSG_UPDATE_TARGET_INFO, target);
            Send(MsgConstant.MSG_SHOW_OR_HIDE_TARGET, true);
        }
        else if (target.GetProperty() is MonsterProperty record
            && ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(record.getTemplateId()) is { type: BossRow } row)
        {
            _monsterTarget = target;
            if (!_wildboss.Exists) OpenWildBoss(row, record);
        }
    }

    void OpenWildBoss(MonsterDataItem row, MonsterProperty record)
    {
        UIManager.Instance.openWindowUI(WildBoss, null);
        if ((_wildboss = UIManager.Instance.getUIFromMemory(WildBoss)) is null) return;
        _wildboss.Get<Label>("World_Boss_Function/Name").Text = row.desName;
        _wildboss.Get<Label>("World_Boss_Function/Level").Text = $"Lv.{row.level}";
        _bossHp = _wildboss.Get<HealthBar>("World_Boss_Function/Boss Bar");
        _bossHp.Set(record.getHP(), record.getHPMax());
    }

    /// <summary>Hides the panel of a target that has walked out of sight, as no notification tells of that.</summary>
    void HideLostTarget()
    {
        if (CharacterPlayer.sPlayerMe?.FightPropert?.m_kLockedEnemy is null) _playerInfo.Active = false;
        if (Chosen is null) _monsterInfoNormal.Active = _monsterInfoBoss.Active = false;
    }

    /// <summary>Places the target panels beside the player's corner, below the feature buttons and the bars of two warring sides. In the middle of
    /// the screen they would hide the fight.</summary>
    void HangTargets()
    {
        float top = Math.Max(_topright.Active ? targetTop : TargetTop, FightView.BarsEnd);
        foreach (var panel in (ReadOnlySpan<TargetInfoView>)[_playerInfo, _monsterInfoNormal, _monsterInfoBoss])
            panel.Node.LocalPosition = new(OwnCorner - (ScreenUnits.X - TargetSize.X) / 2, (ScreenUnits.Y - TargetSize.Y) / 2 - top, 0);
    }
}
