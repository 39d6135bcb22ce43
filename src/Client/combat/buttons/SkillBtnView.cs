namespace Qinglan;

/// <summary>The button of a skill in the arena. The cooldown begins with the cast and not with the press, as the player may have to walk to his
/// opponent first.</summary>
sealed class SkillBtnView : Component
{
    const int FramesBetweenDrawings = 6;
    const float JustBegun = 0.01f;

    [Child("")] Image _skillTexture = null!;
    [Child("Background")] public Image? _mask;
    [Child("")] public HitBox? _collider;

    int _skillId;
    /// <summary>Seconds of the whole cooldown, and those that have passed: 0 while the skill is ready.</summary>
    float _skillCdTime, _currentTime;

    public event Action<int>? onClickCb;

    public void SetSkillInfo(int skillId, Action<int>[]? onClick)
    {
        if (ConfigDataManager.GetInstance().getSkillConfig().getSkillData(skillId) is not { id: not 0 } row)
        {
            Log.Error($"Skill:{skillId} Not Exist!");
            return;
        }
        (_skillId, _skillCdTime, _currentTime) = (skillId, row.cool_down / 1000f, 0);
        foreach (var handler in onClick ?? []) onClickCb += handler;
        _skillTexture.Texture = FightSkillItem.PictureOf(row);
        _mask?.Fill = 0;
    }

    public void OnSkillRelease()
    {
        _currentTime = JustBegun;
        updateCdMask();
    }

    public void updateCdMask() => _mask?.Fill = _skillCdTime > 0 ? Math.Clamp(1 - _currentTime / _skillCdTime, 0, 1) : 0;
    public void enableCollider(bool active) => _collider?.Enabled = active;

    public override void OnClick()
    {
        if (_currentTime > 0) return;
        if (onClickCb is null) OnSkillRelease();
        else onClickCb(_skillId);
    }

    public override void Update()
    {
        if (_currentTime == 0) return;
        _currentTime += Time.Delta;
        if (Time.Frame % FramesBetweenDrawings != 0) return;
        updateCdMask();
        if (_currentTime >= _skillCdTime) _currentTime = 0;
    }
}
