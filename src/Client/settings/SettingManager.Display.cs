namespace Qinglan;

// What is displayed, as the player has chosen. The values are read whenever something is drawn, and scripts may listen for changes. Only scripts read
// _Skill_Effect_Show, _Timer_Shadow_Show, _High_Frame_Show and _MapEffect.
sealed partial class SettingManager
{
    const int MostPeople = 100;

    bool _isCameraRotate, _player_name_show, _npc_name_show, _monster_name_show, _damage_num_show;
    bool _skill_effect_show, _floodlight_show, _timer_shadow_show, _high_frame_show;
    int _people_num;

    /// <summary>The groups of name boards. These settings show or hide all of them but the last.</summary>
    public Node? PlayerNames, MonsterNames, NPCNames, TransportNames;

    /// <summary>The quality of the graphics: 5 is the best, then 3 and 1.</summary>
    public int _Quality { get; set; } = 3;
    public bool _Player_Wing_Show { get; set; }
    public bool _Other_Effect_Show { get; set; } = true;
    public bool _MapEffect { get; set; }

    /// <summary>How many other players are drawn at most. In the arena, in dungeons, at the tree of life and in instances for one player, all are
    /// drawn.</summary>
    public int _People_Num
    {
        get => _people_num;
        set
        {
            value = Math.Clamp(value, 0, MostPeople);
            if (value == _people_num) return;
            _people_num = value;
            Tell(MsgConstant.MSG_SETTING_PeopleNum, value);
        }
    }

    public bool IsCameraRotate
    {
        get => _isCameraRotate;
        set => Tell(MsgConstant.MSG_MAIN_SHOW_OR_HIDE_CAMERA_ROTATE_OBJECT, _isCameraRotate = value);
    }

    public bool _Player_Name_Show
    {
        get => _player_name_show;
        set => Tell(MsgConstant.MSG_SETTING_PlayerName, _player_name_show = value);
    }

    public bool _Npc_Name_Show
    {
        get => _npc_name_show;
        set => Tell(MsgConstant.MSG_SETTING_NpcName, _npc_name_show = value);
    }

    public bool _Monster_Name_Show
    {
        get => _monster_name_show;
        set => Tell(MsgConstant.MSG_SETTING_MonsterName, _monster_name_show = value);
    }

    public bool _Damage_Num_Show
    {
        get => _damage_num_show;
        set => Tell(MsgConstant.MSG_SETTING_DamageNum, _damage_num_show = value);
    }

    public bool _Skill_Effect_Show
    {
        get => _skill_effect_show;
        set => Tell(MsgConstant.MSG_SETTING_SkillEffect, _skill_effect_show = value);
    }

    public bool _Floodlight_Show
    {
        get => _floodlight_show;
        set
        {
            _floodlight_show = value;
            ShowBloom();
            Tell(MsgConstant.MSG_SETTING_FloodLight, value);
        }
    }

    public bool _Timer_Shadow_Show
    {
        get => _timer_shadow_show;
        set => Tell(MsgConstant.MSG_SETTING_TimerShadow, _timer_shadow_show = value);
    }

    public bool _High_Frame_Show
    {
        get => _high_frame_show;
        set => Tell(MsgConstant.MSG_SETTING_HightFrame, _high_frame_show = value);
    }

    /// <summary>Switches the bloom on or off, also for each new camera. The figures' camera draws last, so its bloom covers the whole
    /// world.</summary>
    public void ShowBloom() => CameraFollow.sCameraFollow?.SetBoomEnable(_floodlight_show);

    public void SetNameShow(Node? names, bool isShow) => Global.SetActiveSafe(names, isShow);

    /// <summary>For scripts: switches one setting on or off, by its name in the user file. The change is not saved.</summary>
    public void SetQualityIndexTureOrFalse(string? name)
    {
        switch (name)
        {
            case "Player_name": _Player_Name_Show ^= true; break;
            case "NPC_name": _Npc_Name_Show ^= true; break;
            case "Monster_name": _Monster_Name_Show ^= true; break;
            case "Damage_num": _Damage_Num_Show ^= true; break;
            case "Skill_effect": _Skill_Effect_Show ^= true; break;
            case "Floodlight": _Floodlight_Show ^= true; break;
            case "Timer_shadow": _Timer_Shadow_Show ^= true; break;
            case "High_frame": _High_Frame_Show ^= true; break;
        }
    }

    static void Tell(int notification, object value) => Gate.instance.sendNotification(notification, value);
}
