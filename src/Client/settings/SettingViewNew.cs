/*
 * Shows the settings when the window opens, applies the player's changes and stores them in the
 * user file. OnOpneUI fills the controls from SettingManager, AudioManager and the file, then
 * attaches the handlers. Quality, name boards, damage numbers, wings and scene effects arrive as
 * messages through SettingMediatorNew instead. Sliders take effect while they move but only set a
 * flag; Update or OnDisable then writes their values.
 */
namespace Qinglan;

/// <summary>The settings window. Changes take effect at once.</summary>
sealed class SettingViewNew : UIBase
{
    /// <summary>
    /// A float, so that the division in SetPeopleNum keeps its fraction. It must equal the limit in
    /// SettingManager, or slider and number drift apart.
    /// </summary>
    const float MostPeople = 100;

    [Child("setting/left/Sound/VolumeSlider/slider")] Slider VolumeSlider = null!;
    [Child("setting/left/PeopleNum/PeopleSlider/slider")] Slider _peopleNumSlider = null!;
    [Child("setting/left/PeopleNum/PeopleSlider/slider/Label/num")] Label _peopleNumLabel = null!;
    [Child("setting/left/Pic_quality/quality_0")] Toggle best = null!;
    [Child("setting/left/Pic_quality/quality_2")] Toggle low = null!;
    [Child("setting/right/ShowSet/NPC/npc_name")] Toggle _npcNameToggle = null!;
    [Child("setting/right/ShowSet/Monster/monster_name")] Toggle _monsterNameToggle = null!;
    [Child("setting/right/ShowSet/Player/player_name")] Toggle _playerNameToggle = null!;
    [Child("setting/right/ShowSet/Wing/wing_name")] Toggle _playerWingToggle = null!;
    [Child("setting/right/ShowSet/Harm/harm_num")] Toggle _harmHurtToggle = null!;
    [Child("setting/right/ShowSet/SkillEffect")] Toggle m_selectSkillEffect = null!;
    [Child("setting/left/ScenceEffect/effect_open")] Toggle _effectOpenToggle = null!;
    [Child("setting/left/ScenceEffect/effect_close")] Toggle _effectCloseToggle = null!;
    [Child("setting/right/ShowSet/floodlight")] Toggle bloom = null!;
    [Child("setting/bottom/Account/name")] Label _account = null!;
    [Child("setting/bottom/head_photo/photo")] Image _playerIcon = null!;
    [Child("setting/bottom/Server/name")] Label _serverName = null!;

    /// <summary>True if a slider has moved since the user file was last written.</summary>
    bool moved;
    OpenShutSwitch music = null!, sounds = null!;

    static SettingManager Settings => SettingManager.Instance;

    public override ViewMediator Register() => new SettingMediatorNew(this);

    public override void Wake()
    {
        // The new state is ignored because SetMusic flips MusicActive itself. The switch must
        // therefore start in step, which ShowValues ensures: with music on, a tap shows "shut" and
        // flips MusicActive to false.
        music = new(F("setting/left/Music"), "music", _ => Settings.SetMusic());
        sounds = new(F("setting/left/MusicEffect"), "effect", _ => Settings.SetAudio());
        F("tabs").Add<SettingPages>();
    }

    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        _account.Text = "账号：" + CacheManager.GetInstance().GetCacheInfo().UserName;
        _serverName.Text = "服务器：" + ServerManager.Instance.CurrentVo?.Name;
        var role = CharacterPlayer.character_property;
        _playerIcon.Sprite = ZhuangBanManager.Instance.SetCurrentTitleIcon(role.curUsedTitleID, role.getCareer(), (eUseSex)role.sex);
        ShowValues();
        Listen();
    }

    public override void OnDisable()
    {
        // Update may not run again once the window is disabled, so a value still waiting is
        // written here.
        if (moved) KeepSliders();
        base.OnDisable();
    }

    /// <summary>Saves the values of the sliders, but not while the player is still dragging one.</summary>
    public override void Update()
    {
        if (moved && !Input.Down(Key.Pointer)) KeepSliders();
    }

    public void SetQuality(int level)
    {
        // This only stores the level for ShowValues; the call after it saves and applies it. Level
        // 5 stays 5 here and in the file, while App.Quality becomes 3.
        Settings._Quality = level;
        Settings.SetQuality(level);
    }

    public void SetPeopleNum(int n)
    {
        _peopleNumLabel.Text = $"{n}";
        // 30 puts the slider at 0.3. Should this raise Changed, the setter of _People_Num ends the
        // round as soon as the number is unchanged.
        _peopleNumSlider.Value = n / MostPeople;
    }

    /// <summary>Shows how many other players are drawn and saves this number, even if a script has set it.</summary>
    public void ChangePeopleNum(int n)
    {
        SetPeopleNum(n);
        moved = true;
    }

    public void ShowOrHideSceneEffect(bool isShow)
    {
        Global.SetActiveSafe(Global.MapEffectObject, isShow);
        // ShowValues reads this choice back from the file, not from SettingManager.
        Save(file => file.SetMapEffect(isShow));
    }

    /// <summary>
    /// "^= true" flips the property and yields the new value, so true becomes false and the boards
    /// are hidden. These methods do not save; the mediator does so after the call.
    /// </summary>
    public void SetNPCNameShow() => Settings.SetNameShow(Settings.NPCNames, Settings._Npc_Name_Show ^= true);
    public void SetMonsterNameShow() => Settings.SetNameShow(Settings.MonsterNames, Settings._Monster_Name_Show ^= true);
    public void SetPlayerNameShow() => Settings.SetNameShow(Settings.PlayerNames, Settings._Player_Name_Show ^= true);
    public void SetDamageNumberShow() => Settings._Damage_Num_Show ^= true;

    public void SetPlayerWingShow()
    {
        bool shown = Settings._Player_Wing_Show ^= true;
        // Unlike the name settings, _Player_Wing_Show sends no notification when set, so
        // WingManager has to be told directly.
        WingManager.Instance.SetWingShowOrHide(shown);
    }

    void ShowValues()
    {
        var file = CacheManager.GetInstance().GetCacheInfo();
        music.Show(AudioManager.Instance.MusicActive);
        sounds.Show(AudioManager.Instance.AudioActive);
        VolumeSlider.Value = AudioManager.Instance.Volume;
        SetPeopleNum(Settings._People_Num);
        // Any other level, such as 4, is replaced by 3 and saved. Level 3 has no toggle of its own
        // here and is shown as the best.
        if (Settings._Quality is not (1 or 3 or 5)) SetQuality(3);
        (Settings._Quality == 1 ? low : best).On = true;
        _npcNameToggle.On = Settings._Npc_Name_Show;
        _monsterNameToggle.On = Settings._Monster_Name_Show;
        _playerNameToggle.On = Settings._Player_Name_Show;
        _playerWingToggle.On = Settings._Player_Wing_Show;
        _harmHurtToggle.On = Settings._Damage_Num_Show;
        m_selectSkillEffect.On = Settings._Other_Effect_Show;
        (_effectOpenToggle.On, _effectCloseToggle.On) = (file.mapEffect, !file.mapEffect);
        bloom.On = Settings._Floodlight_Show;
    }

    /// <summary>Makes the controls react to the player. This happens after their first values are set, which would otherwise count as his
    /// choices.</summary>
    void Listen()
    {
        VolumeSlider.Changed = value =>
        {
            AudioManager.Instance.Volume = value;
            moved = true;
        };
        _peopleNumSlider.Changed = value =>
        {
            // The label is not set here: a changed number sends MSG_SETTING_PeopleNum, which leads
            // back to ChangePeopleNum.
            Settings._People_Num = (int)SliderPercent.Of(value);
            moved = true;
        };
        m_selectSkillEffect.Changed = isShow =>
        {
            Settings._Other_Effect_Show = isShow;
            // SetQuliatyTrueOrFalse does not cover this setting, so it is saved on its own.
            Save(file => file.SetOtherEffect(isShow));
        };
        bloom.Changed = isShow =>
        {
            Settings._Floodlight_Show = isShow;
            Settings.SetQuliatyTrueOrFalse();
        };
    }

    void KeepSliders()
    {
        moved = false;
        // The number must be set before SetVolume, whose SaveCache then covers both values. A
        // volume of 0.5 is stored as 50.
        CacheManager.GetInstance().SetPlayerNum(Settings._People_Num);
        Settings.SetVolume(VolumeSlider.Value);
    }

    static void Save(Action<CacheManager> change)
    {
        var file = CacheManager.GetInstance();
        change(file);
        file.SaveCache();
    }
}
