namespace Qinglan;

/// <summary>A cell in the list of the player's skills on the settings page.</summary>
sealed class SkillSettingItem : AutoUseCell
{
    [Child("Learned/yeMian")] Image m_yeMian = null!;

    public override void OnClick() => SkillConfManager.Instance?.Select(this);

    /// <param name="list">The list of slots that holds the skill: 1 or 2, or 0 for none.</param>
    public void ShowBadge(int list)
    {
        m_yeMian.Active = list != 0;
        m_yeMian.Sprite = list == 1 ? "IMG_jinengshezhiyemian_yi_xiao" : "IMG_jinengshezhiyemian_er_xiao";
    }

    protected override void OnSliderToggled(bool shown) => SkillConfManager.Instance?.OnSliderToggled(this, shown);
    protected override void OnSettingChanged() => SkillConfManager.Instance?.HasUnsentSettings = true;
}
