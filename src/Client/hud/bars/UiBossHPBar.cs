namespace Qinglan;

/// <summary>The health of a boss, for layouts and scripts.</summary>
sealed class UiBossHPBar : Component
{
    [Child("barFill")] public Image barFill = null!;

    public void SetActive(bool bActive) => Node.Active = bActive;
    public void SetBossCurHP(int n32CurHP, int n32MaxHP) => barFill.Fill = n32MaxHP == 0 ? 0 : (float)n32CurHP / n32MaxHP;
    public void SetBossInfo(string pszIconName, string pszMonsterName) { }
}
