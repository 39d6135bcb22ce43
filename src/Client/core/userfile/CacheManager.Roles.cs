/*
 * Keeps the choices of several roles side by side in the lists of userInfo, one list for each kind
 * of choice. A setter builds a complete entry and hands it, with its list by reference, to Put,
 * which replaces the role's entry or appends it. The medicine setters go through SetAutoUse or
 * SetEaten first, where a medicine id of 0 deletes the entry instead. The two init methods pass
 * the lists on to the setting managers. A list may be null as long as it has no entry.
 */
namespace Qinglan;

// What each role has chosen for fighting and collecting automatically. The setters don't save the file: their callers must.
partial class CacheManager
{
    public void SetAutoUseHpData(int roleId, uint medicineId, uint percent, bool isOpen) =>
        SetAutoUse(ref userInfo.autoUseHpDatas, roleId, medicineId, percent, isOpen);
    public void SetAutoUseMpData(int roleId, uint medicineId, uint percent, bool isOpen) =>
        SetAutoUse(ref userInfo.autoUseMpDatas, roleId, medicineId, percent, isOpen);
    public void SetAutoUseAngerData(int roleId, uint medicineId, uint percent, bool isOpen) =>
        SetAutoUse(ref userInfo.autoUseAngerDatas, roleId, medicineId, percent, isOpen);
    public void SetAutoUseFenShenHpData(int roleId, uint medicineId, uint percent, bool isOpen) =>
        SetAutoUse(ref userInfo.autoUseFenShenHpDatas, roleId, medicineId, percent, isOpen);
    public void SetAutoUseFenShenMpData(int roleId, uint medicineId, uint percent, bool isOpen) =>
        SetAutoUse(ref userInfo.autoUseFenShenMpDatas, roleId, medicineId, percent, isOpen);

    public void SetEatHpMedicineData(int roleId, uint medicineId) => SetEaten(ref userInfo.eatHpMedicineDatas, roleId, medicineId);
    public void SetEatMpMedicineData(int roleId, uint medicineId) => SetEaten(ref userInfo.eatMpMedicineDatas, roleId, medicineId);
    public void SetEatAngerMedicineData(int roleId, uint medicineId) => SetEaten(ref userInfo.eatAngerMedicineDatas, roleId, medicineId);

    /// <summary>
    /// These lists share the entry type and the rule for id 0 with the eaten medicines but are
    /// separate from them, so setting one leaves the other as it was.
    /// </summary>
    public void SetChosenHpMedicine(int roleId, uint medicineId) => SetEaten(ref userInfo.chosenHpDatas, roleId, medicineId);
    public void SetChosenMpMedicine(int roleId, uint medicineId) => SetEaten(ref userInfo.chosenMpDatas, roleId, medicineId);

    /// <summary>
    /// Switching off stores an entry with IsOpen false rather than removing it, so "off" stays
    /// distinct from a role that has never chosen.
    /// </summary>
    public void SetAutoBuyMedicine(int roleId, bool isOpen) =>
        Put(ref userInfo.autoBuyMedic, new() { RoleId = roleId, IsOpen = isOpen });
    public void SetAutoBuyFenShenMedicine(int roleId, bool isOpen) =>
        Put(ref userInfo.autoBuyFenShenMedic, new() { RoleId = roleId, IsOpen = isOpen });
    public void SetAutoSaleData(int roleId, bool isOpen, eItemQuality quality) =>
        Put(ref userInfo.autoSaleDatas, new() { RoleId = roleId, IsOpen = isOpen, ItemQuality = quality });

    /// <summary>
    /// The whole entry is replaced, not merged, so a caller that changes one switch must pass the
    /// present values of the others, too.
    /// </summary>
    public void SettingData(int role, bool bianshen, bool invite, bool apply, bool death, bool path, bool otherGuildTeamInvite) =>
        Put(ref userInfo.otherSettingDatas, new()
        {
            RoleId = role,
            BianShen = bianshen,
            InviteOpen = invite,
            ApplyOpen = apply,
            DeathOpen = death,
            PathOpen = path,
            otherGuildTeamInvite = otherGuildTeamInvite,
        });

    public void SetPickData(int roleId, bool goldOpen, bool medicineOpen, bool stoneOpen, bool otherItemOpen,
        EquipPickData one, EquipPickData two) => Put(ref userInfo.pickDatas, new()
        {
            RoleId = roleId,
            GoldOpen = goldOpen,
            MedicineOpen = medicineOpen,
            StoneOpen = stoneOpen,
            OtherItemOpen = otherItemOpen,
            Select_One = one,
            Select_Two = two,
        });

    /// <summary>
    /// The range is stored even when isFixedRangeHook is false, so it isn't lost by switching the
    /// option off.
    /// </summary>
    public void SetFixedRangeHookData(int roleId, bool isFixedRangeHook, uint hookRange) =>
        Put(ref userInfo.fixedRangeHookDatas, new() { roleId = roleId, isFixedRangeHook = isFixedRangeHook, hookRange = hookRange });

    /// <summary>Whether the player's role transforms automatically.</summary>
    public bool GetBianShenBool() =>
        userInfo.otherSettingDatas?.Find(d => d.RoleId == CharacterPlayer.character_property.getRoleID())?.BianShen ?? false;

    /// <summary>
    /// Each reader gets the whole list, with the entries of other roles in it, or null if there is
    /// none. Picking the right role is left to the reader.
    /// </summary>
    public void initEatMedicineInfo()
    {
        var settings = SettingManager.Instance;
        settings.ReadAutoEatHpMedicineCache(userInfo.eatHpMedicineDatas);
        settings.ReadAutoEatMpMedicineCache(userInfo.eatMpMedicineDatas);
        settings.ReadAutoEatAngerMedicineCache(userInfo.eatAngerMedicineDatas);
    }

    public void initAutoUseMedicineInfo()
    {
        var hook = OnHookSettingManager.Instance;
        hook.ReadAutoUseHpCache(userInfo.autoUseHpDatas);
        hook.ReadAutoUseMpCache(userInfo.autoUseMpDatas);
        hook.ReadAutoUseAnger(userInfo.autoUseAngerDatas);
        hook.ReadAutoBuyMedicCache(userInfo.autoBuyMedic);
        hook.ReadAutoSaleCache(userInfo.autoSaleDatas);
        hook.ReadSettingCache(userInfo.otherSettingDatas);
        hook.ReadPickSettingCache(userInfo.pickDatas);
        hook.ReadFixedRangeHookCache(userInfo.fixedRangeHookDatas);
        hook.ReadAutoUseFenShenHpCache(userInfo.autoUseFenShenHpDatas);
        hook.ReadAutoUseFenShenMpCache(userInfo.autoUseFenShenMpDatas);
        hook.ReadAutoBuyFenShenMedicCache(userInfo.autoBuyFenShenMedic);
    }

    /// <summary>
    /// With id 0 the percentage and the switch are dropped together with the entry: (7, 0, 50,
    /// true) leaves role 7 without one. The list comes by reference because Put may have to create
    /// it, so the members of userInfo that are passed here must be fields, not properties.
    /// </summary>
    static void SetAutoUse(ref List<AutoUseData>? list, int roleId, uint medicineId, uint percent, bool isOpen)
    {
        if (medicineId == 0) Remove(list, roleId);
        else Put(ref list, new() { RoleId = roleId, MedicineId = medicineId, Percent = percent, IsOpen = isOpen });
    }

    /// <summary>
    /// Each entry written here is marked ByHand.
    /// </summary>
    static void SetEaten(ref List<EatMedicineData>? list, int roleId, uint medicineId)
    {
        if (medicineId == 0) Remove(list, roleId);
        else Put(ref list, new() { RoleId = roleId, MedicineID = medicineId, ByHand = true });
    }

    /// <summary>Replaces the role's first entry in a list, or adds an entry at the end.</summary>
    static void Put<T>(ref List<T>? list, T choice) where T : IRoleChoice
    {
        // Assigning through the reference stores the new list in userInfo itself, not just in a
        // local variable.
        list ??= [];
        // With entries for roles 7 and 9, a choice for 9 gives index 1 and overwrites that entry
        // in place, while one for 5 gives -1 and is appended. This keeps a second entry for the
        // same role from being added.
        int index = list.FindIndex(c => c.Role == choice.Role);
        if (index < 0) list.Add(choice);
        else list[index] = choice;
    }

    static void Remove<T>(List<T>? list, int role) where T : IRoleChoice
    {
        // A missing list counts as "not found", so removing from it does nothing. That also makes
        // the list certain to exist once the index is 0 or more.
        int index = list?.FindIndex(c => c.Role == role) ?? -1;
        if (index >= 0) list!.RemoveAt(index);
    }
}
