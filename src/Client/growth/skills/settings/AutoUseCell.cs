namespace Qinglan;

/// <summary>
/// A skill with its switch for the automatic fight and, for a cure, the health below which it is cast. Both settings are
/// written into the skill's record.
/// <code>cell card 286x96 use=auto_use_cell +AutoUseCell</code>
/// </summary>
class AutoUseCell : Component
{
    const string Switch = "BTN_xitongshezhi_yinyueanniudikuang_";
    const float KnobOffset = 15;

    [Child("Learned/BtnSwitchPar")] Image BtnSwitchPar = null!;
    [Child("Learned/BtnSwitchPar/BtnSwitch")] Node m_BtnSwitch = null!;
    [Child("Learned/BtnSlider")] Node m_BtnSlider = null!;
    [Child("Learned/BtnSlider/sliderValue")] Label m_sliderValue = null!;
    [Child("Learned/Slider")] Slider m_Slider = null!;

    /// <summary>The skill in the cell; null in a cell that only fills its row.</summary>
    public SkillVo? m_SkillVo { get; private set; }

    public override void Wake()
    {
        BtnSwitchPar.Node.GetOrAdd<HitBox>();
        BtnSwitchPar.Node.Events.Click = _ => Click_m_BtnSwitch();
        m_BtnSlider.Events.Click = _ => OnSliderToggled(m_Slider.Active = Input.Switched(m_Slider.Active));
        m_Slider.Changed = On_m_SliderChanged;
    }

    public void SetInfo(SkillVo? skill)
    {
        // The skill is cleared first, so that setting the slider does not count as a change by the player.
        m_SkillVo = null;
        Node.Find("Learned").Active = skill is not null;
        Node.Find("NotLearned").Active = skill is null;
        if (skill is null) return;
        Node.Get<Image>("Learned/Texture").Texture = SkillDetails.Icon(skill.Icon);
        Node.Get<Label>("Learned/skillName").Text = skill.Name;
        m_Slider.Value = skill._SliderValue / 100;
        CloseSlider();
        BtnSwitchPar.Active = !SkillDetails.IsPassive(skill.Data);
        m_BtnSlider.Active = skill.Type == eSkillType.eSkillType_Cure;
        m_SkillVo = skill;
        ShowSettings(skill);
    }

    public void CloseSlider() => m_Slider.Active = false;

    protected virtual void OnSliderToggled(bool shown) { }
    protected virtual void OnSettingChanged() { }

    void Click_m_BtnSwitch() => Change(skill => skill._BtnSwitch = Input.Switched(skill._BtnSwitch != 0) ? 1 : 0);
    void On_m_SliderChanged(float value) => Change(skill => skill._SliderValue = value * 100);

    void Change(Action<SkillVo> change)
    {
        if (m_SkillVo is not { } skill) return;
        change(skill);
        ShowSettings(skill);
        OnSettingChanged();
    }

    void ShowSettings(SkillVo skill)
    {
        bool on = skill._BtnSwitch != 0;
        BtnSwitchPar.Sprite = Switch + (on ? "kaiqi" : "guanbi");
        m_BtnSwitch.LocalPosition = new(on ? KnobOffset : -KnobOffset, 0, 0);
        m_sliderValue.Text = $"{(int)skill._SliderValue}%";
    }
}
