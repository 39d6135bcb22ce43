namespace Qinglan;

/// <summary>The player's settings and the way back to the login.</summary>
sealed partial class SettingManager
{
    const string Window = "ui_setting";

    /// <summary>The values that apply until the user file has been read.</summary>
    public SettingManager()
    {
        _People_Num = 30;
        _Player_Name_Show = true;
        _Npc_Name_Show = false;
        _Monster_Name_Show = false;
        _Damage_Num_Show = false;
        _Skill_Effect_Show = true;
        _Floodlight_Show = false;
        _Timer_Shadow_Show = false;
        _High_Frame_Show = true;
    }

    public static SettingManager Instance => One<SettingManager>.Instance;

    public List<HelpInfo> Helps { get; private set; } = [];

    public HelpInfo GetHelpVoById(int id) => ConfigDataManager.GetInstance().getHelpConfig().getHelpInfo(id);

    public void OpenWindow()
    {
        UIManager.Instance.openWindowAsy<SettingViewNew>(Window);
        Helps = ConfigDataManager.GetInstance().getHelpConfig().getHelpList();
    }

    public void CloseWindow()
    {
        UIManager.Instance.closeWindow(Window);
        if (Announcement.instance.Exists) Announcement.instance.ShowAnnouncement(false);
    }

    /// <summary>Sets the quality of the graphics. Low quality leaves out shadows and smooth edges; the two better levels look the same.</summary>
    public void SetQuality(int quality)
    {
        Save(file => file.SetQuality(quality));
        App.Quality = quality == 5 ? 3 : quality;
        App.VSync = false;
    }

    public void SetMusic()
    {
        bool on = AudioManager.Instance.MusicActive ^= true;
        Save(file => file.SetMusic(on));
    }

    public void SetAudio()
    {
        bool on = AudioManager.Instance.AudioActive ^= true;
        Save(file => file.SetAudio(on));
    }

    /// <param name="volume">From 0 to 1.</param>
    public void SetVolume(float volume)
    {
        AudioManager.Instance.Volume = volume;
        Save(file => file.SetVolume((int)(volume * 100)));
    }

    public void SetCameraRotate()
    {
        IsCameraRotate = !IsCameraRotate;
        Save(file => file.SetCameraRotate(IsCameraRotate));
        if (!IsCameraRotate) CameraFollow.sCameraFollow?.Initial();
    }

    // These two methods only save a setting.
    public void SetPeopleNum(int num) => Save(file => file.SetPlayerNum(num));
    public void SetPeopleWing(bool isShow) => Save(file => file.SetPlayerWing(isShow));

    /// <summary>Saves the settings for what is displayed.</summary>
    public void SetQuliatyTrueOrFalse() => Save(file =>
    {
        file.SetPlayerName(_Player_Name_Show);
        file.SetPlayerWing(_Player_Wing_Show);
        file.SetNpcName(_Npc_Name_Show);
        file.SetMonsterName(_Monster_Name_Show);
        file.SetDamageNum(_Damage_Num_Show);
        file.SetSkillEffect(_Skill_Effect_Show);
        file.SetFloodLight(_Floodlight_Show);
        file.SetTimerShadow(_Timer_Shadow_Show);
        file.SetHighFrame(_High_Frame_Show);
    });

    static void Save(Action<CacheManager> change)
    {
        var file = CacheManager.GetInstance();
        change(file);
        file.SaveCache();
    }
}
