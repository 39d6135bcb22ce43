namespace Qinglan;

// The potions on the buttons for quick use: each role has its own.
partial class SettingManager
{
    /// <summary>The item ids of the potions for health, mana and anger; 0 for none.</summary>
    public uint _EatHpMedicineID { get; set; }
    public uint _EatMpMedicineID { get; set; }
    public uint _EatAngerMedicineID { get; set; }

    // Only scripts use these two properties.
    public uint AutoUseItemHp { get; set; } = 50;
    public uint AutoUseItemID { get; set; }

    static int Role => CharacterPlayer.character_property.getRoleID();

    public void ReadAutoEatHpMedicineCache(List<EatMedicineData>? list) => _EatHpMedicineID = Chosen(list) ?? _EatHpMedicineID;
    public void ReadAutoEatMpMedicineCache(List<EatMedicineData>? list) => _EatMpMedicineID = Chosen(list) ?? _EatMpMedicineID;
    public void ReadAutoEatAngerMedicineCache(List<EatMedicineData>? list) => _EatAngerMedicineID = Chosen(list) ?? _EatAngerMedicineID;

    public void SaveEatHpMedicineCache(uint medicineId) => Save(file => file.SetEatHpMedicineData(Role, medicineId));
    public void SaveEatMpMedicineCache(uint medicineId) => Save(file => file.SetEatMpMedicineData(Role, medicineId));
    public void SaveEatAngerMedicineCache(uint medicineId) => Save(file => file.SetEatAngerMedicineData(Role, medicineId));

    public void ForgetPotions() => _EatHpMedicineID = _EatMpMedicineID = _EatAngerMedicineID = 0;

    static uint? Chosen(List<EatMedicineData>? list) =>
        list?.Find(static d => d.RoleId == Role && (d.ByHand || d.MedicineID is not (Medicines.HealthPotion or Medicines.ManaPotion)))?.MedicineID;
}
