namespace Qinglan;

/// <summary>For scripts: remembers which buttons are down, and for a frame which skill was used. Scripts must report both themselves.</summary>
sealed class SystemManager : Component
{
    const int Used = 2;

    static SystemManager? _instance;

    public bool attack_down, skill_down;
    int skill_chongci, skill_xuanfengzhan, skill_xiguaijiafang, skill_tiaozhan;

    /// <summary>The one component of this class in the scene, which is added if it is missing.</summary>
    public static SystemManager Instance => _instance.Exists ? _instance : _instance = SceneSingletons.FindOrMake<SystemManager>();

    public void setAttackDown() => attack_down = true;
    public void setAttackUp() => attack_down = false;
    public void setSkillDown() => skill_down = true;
    public void setSkillUp() => skill_down = false;
    public bool getAttackDown() => attack_down;
    public bool getSkillDown() => skill_down;

    public void useSkillChongCi() => skill_chongci = Used;
    public void useSkillXuanFengZhan() => skill_xuanfengzhan = Used;
    public void useSkillXiGuaiJiaFang() => skill_xiguaijiafang = Used;
    public void useSkillTiaoZhan() => skill_tiaozhan = Used;

    public bool getSkillChongCi() => skill_chongci > 0;
    public bool getSkillXuanFengZhan() => skill_xuanfengzhan > 0;
    public bool getSkillXiGuaiJiaFang() => skill_xiguaijiafang > 0;
    public bool getSkillTiaoZhan() => skill_tiaozhan > 0;

    // These two methods do nothing, as the settings themselves switch the sound.
    public void setMusicStatus(bool value) { }
    public void setMusicEffectStatus(bool value) { }

    public override void LateUpdate()
    {
        CountDown(ref skill_chongci);
        CountDown(ref skill_xuanfengzhan);
        CountDown(ref skill_xiguaijiafang);
        CountDown(ref skill_tiaozhan);
    }

    static void CountDown(ref int latch)
    {
        if (latch >= 0) latch--;
    }
}
