namespace Qinglan;

/// <summary>Keeps every piece of equipment that the player owns outside of the warehouse: in the bag, on the role and on the clone. The equipment of
/// pets is kept elsewhere. Only the server changes these pieces.</summary>
sealed partial class EquipmentManager
{
    public const int MAX_ATTRIBUTE = EquipmentStruct.RefineSlots;

    public static EquipmentManager GetInstance() => One<EquipmentManager>.Instance;

    public readonly int CanEquipNum = EquipmentRules.Parts.Count;

    /// <summary>All pieces, by their place.</summary>
    public readonly Dictionary<int, EquipmentStruct> equipments = [];

    public void Init() => equipments.Clear();

    /// <summary>Stores a record from the server. A record without a kind empties its place.</summary>
    public void Change(EquipmentStruct equipment)
    {
        if (equipments.ContainsKey(equipment.instanceId))
        {
            Update(equipment);
            BagManager.Instance.UpdateEquipData(equipment.equipPart, equipment);
        }
        else
        {
            Add(equipment);
            BagManager.Instance.InitEquipData(equipment.equipPart, equipment);
        }
    }

    public void Add(EquipmentStruct equipment)
    {
        if (equipment.templateId != 0) equipments.TryAdd(equipment.instanceId, equipment);
    }

    public void Update(EquipmentStruct equipment)
    {
        if (equipment.templateId == 0) Delete(equipment.instanceId);
        else if (equipments.ContainsKey(equipment.instanceId)) equipments[equipment.instanceId] = equipment;
    }

    public void Delete(int instanceId) => equipments.Remove(instanceId);

    public EquipmentStruct? GetDataByItemId(int itemId) => equipments.GetValueOrDefault(itemId);

    public EquipmentStruct? GetStructByTemplateId(uint templateId) =>
        equipments.Values.FirstOrDefault(piece => piece.templateId == templateId);

    /// <summary>The role's piece on this part of the body; an empty record if nothing is worn there.</summary>
    public EquipmentStruct FindEquipedItemByPart(eEquipPart part) =>
        equipments.GetValueOrDefault(EquipmentRules.RolePlaces + (int)part) ?? new();

    /// <summary>The table row of a kind of equipment. For an unknown kind it has ID 0.</summary>
    public EquipmentTemplate GetTemplateByTempId(uint tempId) =>
        ConfigDataManager.GetInstance().getEquipmentTemplate().getTemplateData((int)tempId);

    public GemTemplate GetGemTemplate(uint gemTempId) => ConfigDataManager.GetInstance().getGemTemplate().getTemplateData((int)gemTempId);

    // Older scripts may still call these methods. The game sends such requests from the features themselves.
    public void CompareEquip(EquipmentStruct equipedData, EquipmentStruct selectData) => throw new NotSupportedException("无法使用");
    public void NetAskIntensifyEquip(uint itemPos, bool supper) { }
    public void NetAskCombineGem(uint itemPos, bool supper) { }
    public void NetAskWashEquip(uint itemPos, bool supper, bool lock1, bool lock2, bool lock3, bool lock4) { }
    public void NetAskInlayGem(uint itemPos, uint gemPos, uint index) { }
    public void NetAskRemoveGem(uint itemPos, uint index) { }
    public void NetAskUpgradeEquip(uint itemPos) { }
    public void NetAskDecomposeEquip(uint itemPos) { }
}
