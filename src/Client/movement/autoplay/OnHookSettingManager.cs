namespace Qinglan;

/// <summary>What the role does by itself, to be written.</summary>
sealed partial class OnHookSettingManager
{
    public static OnHookSettingManager Instance => One<OnHookSettingManager>.Instance;

    public void ReadAutoUseHpCache(List<AutoUseData>? list) { }
    public void ReadAutoUseMpCache(List<AutoUseData>? list) { }
    public void ReadAutoUseAnger(List<AutoUseData>? list) { }
    public void ReadAutoBuyMedicCache(List<AutoBuyData>? list) { }
    public void ReadAutoSaleCache(List<AutoSaleData>? list) { }
    public void ReadSettingCache(List<OtherSettingData>? list) { }
    public void ReadPickSettingCache(List<PickSettingData>? list) { }
    public void ReadFixedRangeHookCache(List<FixedRangeHookData>? list) { }
    public void ReadAutoUseFenShenHpCache(List<AutoUseData>? list) { }
    public void ReadAutoUseFenShenMpCache(List<AutoUseData>? list) { }
    public void ReadAutoBuyFenShenMedicCache(List<AutoBuyData>? list) { }

    /// <summary>Return after a defeat to where the fight was.</summary>
    public bool DeathOption;

    /// <summary>The player is on his way to something that lies on the ground.</summary>
    public bool PickAIPath;

    public void StateChangeDate() { }

    /// <summary>The last change of map was none for whoever fights by itself.</summary>
    public bool isSameMap;

    /// <summary>A touch of the ground leads the player there.</summary>
    public bool PathOption = true;
}
