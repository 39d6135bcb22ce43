namespace Qinglan;

/// <summary>The button of a skill: shows it, how long it rests, and whether the player can use it now.</summary>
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

    /// <summary>It rests. Only the cast begins that: what was pressed may still come to nothing.</summary>
    public bool isCdTime;
    /// <summary>Seconds of the rest that have passed.</summary>
    public float curCdTime;
    public bool hasClick;
    /// <summary>The seconds that are left are written on it.</summary>
    public bool ShowsRest = true;
    int shownSeconds;

    /// <summary>0 for an empty place.</summary>
    public int SkillId { get; set; }
    /// <summary>Whole seconds.</summary>
    public int MaxCdTime { get; set; }
    /// <summary>There is no skill here.</summary>
    public bool IsLock { get; set; } = true;

    public override void OnClick()
    {
        if (IsLock) Tell("skill_slot_empty");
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

    /// <summary>Joins a rest that has begun already.</summary>
    public void SetCurCdTime(int skillId)
    {
        if (CharacterPlayer.sPlayerMe?.SGCoolDown is not { } rests)
        {
            Log.Info($"报空导致主界面技能栏消失{(CharacterPlayer.sPlayerMe is null ? 111 : 222)}!");
            return;
        }
        if (!IsLock && rests.SecondsLeft(skillId) is > 0 and var left) (curCdTime, isCdTime, hasClick) = (MaxCdTime - left, true, true);
    }

    /// <summary>The rest ends with the next frame.</summary>
    public void SetTimeNull() => curCdTime = MaxCdTime;

    /// <summary>Goes on with the rest: the icon grows bright again like the hand of a clock.</summary>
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

    /// <summary>Greys what cannot be used now.</summary>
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
