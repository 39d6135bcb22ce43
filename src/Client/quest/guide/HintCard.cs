using static Qinglan.GuideInfoTrigger;

namespace Qinglan;

/// <summary>The card above the chat that shows the newest hint. A hint about a new skill or talent disappears after a while. A hint for better
/// equipment stays until the piece is worn, refused or gone.</summary>
sealed class HintCard : Component
{
    const float Seconds = 20;

    [Child("Icon")] Image _guideIcon = null!;
    [Child("IconSprite")] Image _guideIconSprite = null!;
    [Child("Boder")] Image _guideBoder = null!;
    [Child("BoderSkill")] Node _guideBoderSkill = null!;
    [Child("LblFunc")] Label _guideTip = null!;
    [Child("LblName")] Label _guideName = null!;
    [Child("ButtonTrigger/Label")] Label _guideButtonText = null!;
    /// <summary>The hint that was shown last.</summary>
    GuideInfoData? _guideold;
    bool oldGetsLevels;
    float secondsLeft;

    /// <summary>Counts the seconds of a hint. They don't pass during a fight or behind a window, as the player can't read the card then.</summary>
    public override void Update()
    {
        if (_guideold is null or { Type: Power }) return;
        if (!UIManager.Instance.WorldInSight || CharacterPlayer.sPlayerMe?.FightPropert is { m_bEnterFight: true }) return;
        secondsLeft -= Time.Delta;
        if (secondsLeft <= 0) GuideInfoManager.Instance.Forget(_guideold);
    }

    public void UpdateGuideInfo()
    {
        if (GuideInfoManager.Instance.FindTop() is not { } hint)
        {
            Active = false;
            GuideInfoManager.Instance.OnCardEmpty();
        }
        else
        {
            bool getsLevels = GuideInfoManager.Instance.GiverTo(hint) is not null;
            if (!ReferenceEquals(hint, _guideold) || getsLevels != oldGetsLevels)
            {
                secondsLeft = Seconds;
                Input.ShowsNewPage();
                // The card ignores clicks for a moment, as a click may have been meant for the world or for the hint before.
                Node.GetOrAdd<RestsAtFirst>().ShowAnew();
            }
            DisplayGuideInfo(_guideold = hint, oldGetsLevels = getsLevels);
        }
    }

    void DisplayGuideInfo(GuideInfoData hint, bool getsLevels)
    {
        var (own, kind) = (hint.Vo!, GuideInfoManager.Instance.FindVoByType(hint.Type) ?? hint.Vo!);
        bool milestone = hint.Type is Level or VipLevel or TaskCompalte;
        var icons = SourceManager.Instance;
        Active = true;
        _guideIcon.Texture = !milestone ? icons.getTextByIconName(hint.Icon, hint.Type is UnLockSkill or UnLockTelent ? SkillDetails.Icons : "")
            : own.IconType == GuideInfoIconType.Icon ? icons.getTextByIconName(own.IconName, own.IconPath + "/") : null;
        _guideIcon.Active = _guideIcon.Texture.Exists;
        ShowSprite(_guideIconSprite, milestone && own.IconType == GuideInfoIconType.Atlas ? own.IconName : null);
        ShowSprite(_guideBoder, milestone ? own.IconBackground : hint.Type is Power or UseItem ? BagManager.Instance.getItemBgByType(hint.Quality) : null);
        _guideBoderSkill.Active = hint.Type is UnLockSkill or UnLockTelent;
        (_guideTip.Text, _guideName.Text) = milestone ? (own.TipInfo, own.TipName)
            : (getsLevels ? "转移强化后更好" : GuideInfoManager.LossOf(hint) ?? kind.TipInfo, hint.Name);
        _guideButtonText.Text = getsLevels ? "转移" : kind.ButtonText;
    }

    static void ShowSprite(Image image, string? sprite)
    {
        image.Active = !string.IsNullOrEmpty(sprite);
        if (image.Active) image.Sprite = sprite!;
    }
}
