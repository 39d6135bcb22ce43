/*
 * Moves the settings of automatic play between the fields of this class and the entries that the
 * cache holds for the present role. Each Read method is handed a list, takes the role's entry from
 * it through Mine, and copies it into the fields, or sets defaults if there is none. The Save and
 * Choose methods hand values to the cache manager through Save, which writes them out at once. The
 * checks for potions, drops and sales then work from the fields, so these must be read after the
 * role is known.
 */
namespace Qinglan;

// Reads and writes the choices in the user's file, which has one entry for each role.
partial class OnHookSettingManager
{
    /// <summary>
    /// HalfFull is in whole percent, which IsLow compares with the truncated share: a bar at 0.499
    /// counts as 49 and is low, one at 0.5 counts as 50 and is not.
    /// </summary>
    const uint HalfFull = 50, AngerPotion = 23022001;

    static int Role => CharacterPlayer.character_property.getRoleID();
    static CacheUserInfo Choices => CacheManager.GetInstance().GetCacheInfo();

    public void ReadAutoUseHpCache(List<AutoUseData>? list) => Read(list, ref EatHpMedicineID, ref PercentHp, ref IsOpenHp);
    public void ReadAutoUseMpCache(List<AutoUseData>? list) => Read(list, ref EatMpMedicineID, ref PercentMp, ref IsOpenMp);
    public void ReadAutoUseFenShenHpCache(List<AutoUseData>? list) => Read(list, ref EatFenShenHpMedicineID, ref PercentFenShenHp, ref IsOpenFenShenHp);
    public void ReadAutoUseFenShenMpCache(List<AutoUseData>? list) => Read(list, ref EatFenShenMpMedicineID, ref PercentFenShenMp, ref IsOpenFenShenMp);

    public void ReadAutoUseAnger(List<AutoUseData>? list)
    {
        var chosen = Mine(list) ?? new() { MedicineId = AngerPotion, Percent = HalfFull };
        _eatAngryId = chosen.MedicineId;
        // UseAngerMedicine compares this with the bar's share directly, so 50 becomes 0.5 here.
        // The other potions keep whole percent.
        _AngryPercent = chosen.Percent * 0.01f;
        _openEatAngry = chosen.IsOpen;
    }

    /// <summary>Sets whether potions are bought, for the player and his clone together. The file has an entry for each; the clone's is read last and
    /// decides.</summary>
    public void ReadAutoBuyMedicCache(List<AutoBuyData>? list) => IsAutoBuyMedicine = Mine(list)?.IsOpen ?? true;
    public void ReadAutoBuyFenShenMedicCache(List<AutoBuyData>? list) => ReadAutoBuyMedicCache(list);

    public void ReadAutoSaleCache(List<AutoSaleData>? list)
    {
        var chosen = Mine(list) ?? new();
        IsAutoSale = chosen.IsOpen;
        // The bound is exclusive: with 3 chosen, IsPoor lets a piece of quality 2 be sold and
        // keeps one of quality 3.
        SelectQuality = chosen.ItemQuality;
    }

    public void ReadSettingCache(List<OtherSettingData>? list)
    {
        var chosen = Mine(list) ?? new() { ApplyOpen = true };
        BianShenOption = chosen.BianShen;
        InviteOption = chosen.InviteOpen;
        ApplyOption = chosen.ApplyOpen;
        otherGuildTeamInviteOption = chosen.otherGuildTeamInvite;
    }

    public void ReadPickSettingCache(List<PickSettingData>? list)
    {
        var chosen = Mine(list) ?? new();
        GoldOpen = chosen.GoldOpen;
        MedicineOpen = chosen.MedicineOpen;
        StoneOpen = chosen.StoneOpen;
        OtherItemOpen = chosen.OtherItemOpen;
        SelectOne = chosen.Select_One;
        SelectTwo = chosen.Select_Two;
    }

    public void ReadFixedRangeHookCache(List<FixedRangeHookData>? list)
    {
        var chosen = Mine(list) ?? new() { hookRange = (uint)hookRange.HR_MIDDLE };
        isFixedRangeHook = chosen.isFixedRangeHook;
        // The cast is not checked, so a number in the file that names no range gets through as it
        // is.
        eHookRange = (hookRange)chosen.hookRange;
    }

    /// <summary>
    /// Sets the field for the running game and saves the choice apart from the threshold and the
    /// switch. HpMedicine looks for a saved choice first, and turns to the field only without one.
    /// </summary>
    public void ChooseHpMedicine(uint medicine)
    {
        EatHpMedicineID = medicine;
        Save(file => file.SetChosenHpMedicine(Role, medicine));
    }

    public void ChooseMpMedicine(uint medicine)
    {
        EatMpMedicineID = medicine;
        Save(file => file.SetChosenMpMedicine(Role, medicine));
    }

    /// <summary>
    /// Stores only the arguments. The fields stay as they are, so a caller who wants the values to
    /// count before the next reading must set those too.
    /// </summary>
    public void SaveAutoUseHpCache(uint medicine, uint percent, bool open) => Save(file => file.SetAutoUseHpData(Role, medicine, percent, open));
    public void SaveAutoUseMpCache(uint medicine, uint percent, bool open) => Save(file => file.SetAutoUseMpData(Role, medicine, percent, open));
    public void SaveAutoUseAngerCache(uint medicine, uint percent, bool open) => Save(file => file.SetAutoUseAngerData(Role, medicine, percent, open));
    public void SaveAutoUseFenShenHpCache(uint medicine, uint percent, bool open) => Save(file => file.SetAutoUseFenShenHpData(Role, medicine, percent, open));
    public void SaveAutoUseFenShenMpCache(uint medicine, uint percent, bool open) => Save(file => file.SetAutoUseFenShenMpData(Role, medicine, percent, open));
    public void SaveAutoBuyMedicine() => Save(file => file.SetAutoBuyMedicine(Role, IsAutoBuyMedicine));
    /// <summary>
    /// Writes the same field as SaveAutoBuyMedicine, so both must be called after a change if the
    /// two entries are to agree.
    /// </summary>
    public void SaveAutoBuyFenShenMedicine() => Save(file => file.SetAutoBuyFenShenMedicine(Role, IsAutoBuyMedicine));
    public void SaveAutoSaleCache() => Save(file => file.SetAutoSaleData(Role, IsAutoSale, SelectQuality));
    public void SaveSettingCache() =>
        Save(file => file.SettingData(Role, BianShenOption, InviteOption, ApplyOption, false, PathOption, otherGuildTeamInviteOption));
    public void SavePickCache() =>
        Save(file => file.SetPickData(Role, GoldOpen, MedicineOpen, StoneOpen, OtherItemOpen, SelectOne, SelectTwo));
    public void SaveFixedRangeHook(bool on, uint range) => Save(file => file.SetFixedRangeHookData(Role, on, range));

    /// <summary>
    /// The change must come before SaveCache, or it would miss this write. Each call saves once, so
    /// several settings changed in a row cause several writes.
    /// </summary>
    static void Save(Action<CacheManager> change)
    {
        change(CacheManager.GetInstance());
        CacheManager.GetInstance().SaveCache();
    }

    /// <summary>Reads the choice of a potion. Without an entry the potion stays as it is, and is drunk below one half.</summary>
    static void Read(List<AutoUseData>? list, ref uint medicine, ref uint percent, ref bool open)
    {
        if (Mine(list) is { } chosen) (medicine, percent, open) = (chosen.MedicineId, chosen.Percent, chosen.IsOpen);
        else (percent, open) = (HalfFull, true);
    }

    /// <summary>
    /// Null stands for a missing list as well as a missing entry, so callers need only one default.
    /// Of two entries for a role, the first counts.
    /// </summary>
    static T? Mine<T>(List<T>? list) where T : class, IRoleChoice => list?.Find(choice => choice.Role == Role);
}
