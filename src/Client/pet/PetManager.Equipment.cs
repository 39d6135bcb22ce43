namespace Qinglan;

// What the tips of equipment need of the equipment of pets.
partial class PetManager
{
    /// <summary>The pet that the window of pet equipment shows.</summary>
    [Unbuilt] public PetDataVo? currentSelectPetEquipPDV;

    [Unbuilt] public EquipmentStruct? GetPetEquipMentInBagByInstanceId(int instanceId) => null;
    [Unbuilt] public void RequestTakeUpEquip() => FastOpenManager.TellNotOpen();
    [Unbuilt] public void RequestTakeOffEquip() => FastOpenManager.TellNotOpen();
    [Unbuilt] public void OpenPetEquipWnd(int indexPanel) => FastOpenManager.Open("ui_petEquip");
    [Unbuilt] public int GetEquipPower(EquipmentStruct equipStr) => StrengThenManager.Instance.GetEquipBasePower(equipStr) / EquipmentRules.PowerUnit;

    [Unbuilt] public void Delete(int instanceId) { }
    [Unbuilt] public void ChangePetEquipment(EquipmentStruct piece) { }
}
