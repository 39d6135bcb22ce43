namespace Qinglan;

/// <summary>An item that gives a pet experience, and how many of it the bag holds.</summary>
sealed class PetExpItemData
{
    public uint id, num;
}

// Values that only scripts ask for. The windows compute them where they show them.
partial class PetManager
{
    PetSheet? computed;

    /// <summary>The attributes by slot, and the power, of the pet that <see cref="SetPetAttribute"/> has computed last.</summary>
    public int[] petHBAttribute => computed?.Totals ?? new int[PetSlot.Count];
    public float petZhanLi => computed?.Power ?? 0;

    // What the partners give together: health, mana, the attacks from their lower to their upper values, defences, precision and dodge.
    public int qxvalue => PartnerTotals()[PetSlot.Hp];
    public int mofvalue => PartnerTotals()[PetSlot.Mp];
    public int wgzvalue => PartnerTotals()[PetSlot.PAttackLower];
    public int wgyvalue => PartnerTotals()[PetSlot.PAttackUpper];
    public int wfvalue => PartnerTotals()[PetSlot.PDefense];
    public int mgzvalue => PartnerTotals()[PetSlot.MAttackLower];
    public int mgyvalue => PartnerTotals()[PetSlot.MAttackUpper];
    public int mfvalue => PartnerTotals()[PetSlot.MDefense];
    public int mzvalue => PartnerTotals()[PetSlot.Precise];
    public int dsvalue => PartnerTotals()[PetSlot.Dodge];

    /// <summary>The experience items, as <see cref="GetPetItem"/> has counted them last.</summary>
    public List<PetExpItemData> PetExpItemList { get; } = [new(), new(), new()];

    public void GetPetItem()
    {
        foreach (var (item, id) in PetExpItemList.Zip([PETITEM_1, PETITEM_2, PETITEM_3])) (item.id, item.num) = (id, (uint)Owned(id));
    }

    /// <summary>The pieces by their place in the bag. Places begin at 1, so an entry at 0 is removed.</summary>
    public static SortedDictionary<int, EquipmentStruct> SortedPetEquipmentInfoList(SortedDictionary<int, EquipmentStruct> pieces)
    {
        pieces.Remove(0);
        return pieces;
    }

    public bool IsHadPetEquipMentInBagByInstanceId(int instanceId) => PetEquipmentInfoList.ContainsKey(instanceId);

    public static int GetPetFeatherAttribute(int featLevel, int atype) => PetRules.GetPetFeatherAttribute(featLevel, atype);

    /// <summary>Shows a pet in a window that has no stand for it.</summary>
    /// <param name="animationPath">The folder of the animations; empty for the folder of the pet's kind.</param>
    public static void UpdateLadder(string PetModle, Vector3 ModelPos, Vector3 RotateXYZ, Vector3 ModelScale, Node modelRoot, string animationPath) =>
        Global.InitCommonModel(PetModle, ModelPos, RotateXYZ, ModelScale, modelRoot, PetStage.ClipsOf(PetModle, animationPath));

    void ForgetForScripts()
    {
        computed = null;
        PetExpItemList.ForEach(static item => (item.id, item.num) = (0, 0));
    }
}
