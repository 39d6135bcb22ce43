namespace Qinglan;

/// <summary>The button of a skill. It shows the skill, its cooldown, and whether the player can use it now.</summary>
sealed partial class FightSkillItem : Component
{
    const string Pictures = "UI/Texture/icon/jineng/";
    const int FramesBetweenDrawings = 6;

    [Child("Background")] public Node sp_isLock = null!;
    [Child("Background/setSkill")] public Node sp_setSkill = null!;
    [Child("Sprite")] public Image sp_icon = null!;
    [Child("Sprite/CDslider")] public Image cdSlider = null!;
    [Child("Sprite/Mask")] public Image sp_mask = null!;
    [Child("Sprite/Mask/Label")] public Label _remainTime = null!;

    /// <summary>Whether the skill is on cooldown. The cooldown begins with the cast and not with the press, as the cast may still fail.</summary>
    public bool isCdTime;
    /// <summary>Seconds of the cooldown that have passed.</summary>
    public float curCdTime;
    public bool hasClick;
    /// <summary>Whether the seconds that are left are written on the button.</summary>
    public bool ShowsRest = true;
    int shownSeconds;

    /// <summary>The id of the skill; 0 if the button has none.</summary>
    public int SkillId { get; set; }
    /// <summary>The whole cooldown, in seconds.</summary>
    public int MaxCdTime { get; set; }
    /// <summary>Whether the button has no skill.</summary>
    public bool IsLock { get; set; } = true;

    public override void OnClick()
    {
        if (IsLock) Tell(ShortcutView.HasSpareSkill ? "skill_slot_unused" : "skill_slot_empty");
        else UseSkill(SkillId);
    }

    public override void Update() => UpdateSkillState();

    public static Texture? PictureOf(SkillDataItem row) => BundleMemManager.Instance.loadPictureSyn(Pictures + row.icon);

    public void DisplaySkill(SkillDataItem? row)
    {
        if (row is null)
        {
            DisplaySkillIsLock();
            sp_setSkill.Active = true;
            return;
        }
        Show(row.id, row.cool_down / 1000);
        sp_icon.Texture = cdSlider.Texture = PictureOf(row);
        isCdTime = false;
        SetCurCdTime(row.id);
    }

    public void DisplaySkill(int id, int cooldown, CHARACTER_CAREER career, string icon) => Show(id, cooldown / 1000 + 1);

    public void DisplaySkillIsLock()
    {
        (IsLock, isCdTime, SkillId, sp_icon.Texture) = (true, false, 0, null);
        sp_isLock.Active = true;
        sp_icon.Active = false;
        ClearRest();
    }

    /// <summary>Shows a cooldown that has begun already, or that the skill has none.</summary>
    public void SetCurCdTime(int skillId)
    {
        if (CharacterPlayer.sPlayerMe?.SGCoolDown is not { } rests)
        {
            Log.Info($"报空导致主界面技能栏消失{(CharacterPlayer.sPlayerMe is null ? 111 : 222)}!");
            return;
        }
        if (IsLock) return;
        if (rests.SecondsLeft(skillId) is > 0 and var left) (curCdTime, isCdTime, hasClick) = (MaxCdTime - left, true, true);
        else SetTimeNull();
    }

    /// <summary>Ends a running cooldown with the next frame. Without this check, the next cooldown would seem to end as soon as it begins.</summary>
    public void SetTimeNull()
    {
        if (isCdTime) curCdTime = MaxCdTime;
    }

    /// <summary>Updates the cooldown: the icon grows bright again, clockwise.</summary>
    public void UpdateDdTime()
    {
        if (IsLock || !isCdTime) return;
        if (curCdTime > MaxCdTime)
        {
            (isCdTime, curCdTime) = (false, 0);
            ClearRest();
            UpdateSkillState();
            return;
        }
        curCdTime += Time.Delta;
        if (Time.Frame % FramesBetweenDrawings != 0 || MaxCdTime == 0) return;
        cdSlider.Fill = Math.Clamp(curCdTime / MaxCdTime, 0, 1);
        ShowSeconds(ShowsRest ? (int)(MaxCdTime + 1 - curCdTime) : 0);
    }

    /// <summary>Greys the skill while the player can't use it.</summary>
    public void UpdateSkillState()
    {
        if (SkillId == 0 || CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        bool covered = isCdTime || me.IsForbiddenReleaseSkill() || me.HasBuff(BUFF_TYPE.BT_DIZZY) || me.HasBuff(BUFF_TYPE.BT_DUMBNESS)
            || !CharacterPlayer.expendEnough(ConfigDataManager.GetInstance().getSkillConfig().getSkillData(SkillId), false);
        sp_mask.Fill = covered ? 1 : 0;
    }

    void Show(int id, int rest)
    {
        (SkillId, MaxCdTime, IsLock, curCdTime) = (id, rest, false, 0);
        sp_isLock.Active = false;
        sp_icon.Active = true;
        ClearRest();
    }

    void ClearRest()
    {
        cdSlider.Fill = sp_mask.Fill = 0;
        ShowSeconds(0);
    }

    void ShowSeconds(int seconds)
    {
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        _remainTime.Text = seconds < 1 ? "" : $"{seconds}";
    }
}
