namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

partial class ZhuangBanManager
{
    public string SetCurrentTitleIcon(uint id, CHARACTER_CAREER career, eUseSex sex) =>
        decorations.GetValueOrDefault((int)id)?.IconName ?? ViewHelper.GetStringByCareerAndSex(career, sex);

    public void SetCurrentTitleKuangIcon(Image frame, uint id) => frame.Sprite = decorations.GetValueOrDefault((int)id)?.IconName ?? "IMG_zhedang_2";
}

partial class MedalManager
{
    public int CurLevel;
    public bool isMedalLevelUp;

    public MedalVo? NextVo => FindVoByLevel(CurLevel + 1);
    public MedalVo? FindVoByLevel(int level) => MedalHash.Values.FirstOrDefault(medal => medal.Level == level);
}

sealed partial class HonorManager
{
    public static HonorManager Instance => One<HonorManager>.Instance;

    public void openWindow(string tag) => FastOpenManager.Open("ui_honor");
}
