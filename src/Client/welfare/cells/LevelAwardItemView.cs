/*
 * Shows one gift whose value is a threshold, of level or of fight power; each Init method fills
 * the title, the award icons and the claim state, which it gets from SignInManager.
 */
namespace Qinglan;

/// <summary>The gift for a level, or for a fight power.</summary>
sealed class LevelAwardItemView : Component
{
    [Child("levelAwardGet")] Node get = null!;
    [Child("levelAwardGet_Disable")] Node getDisable = null!;
    [Child("levelAwardGet_Have")] Node getHave = null!;
    [Child("titleBg/title")] Label title = null!;

    public void InitLev(GiftVo vo)
    {
        title.Text = $"等级{vo.value}";
        SetItemIcon(vo);
        SetState(SignInManager.Instance.GetLevelAwardState(vo));
    }

    /// <summary>
    /// Renaming the button makes its name match the "fightAwardGet" entry in BtnSignInMsg, so a
    /// click claims by fight power and not by level.
    /// </summary>
    public void InitFightPoint(GiftVo vo)
    {
        (title.Text, get.Name) = ($"战力{vo.value}", "fightAwardGet");
        SetItemIcon(vo);
        SetState(SignInManager.Instance.GetFightPointAwardState(vo));
    }

    public void SetState(EGiftState state) => AwardCells.ShowState(state, get, getDisable, getHave);

    void SetItemIcon(GiftVo vo) => AwardCells.ShowAwards(Node, vo, firstX: -230, step: 110);
}
