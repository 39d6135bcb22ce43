/*
 * Relays equipment notices between scripts: listeners add handlers to a delegate field, and the
 * matching On method calls them synchronously, in the order added.
 */
namespace Qinglan;

/// <summary>Lets scripts tell each other what happens to equipment. The game itself neither raises nor hears these.</summary>
sealed class EquipmentEvent
{
    public static EquipmentEvent GetInstance() => One<EquipmentEvent>.Instance;

    /// <summary>
    /// A plain delegate field, not an event: use += and -=, since = drops the other listeners'
    /// handlers.
    /// </summary>
    public Action<int, ItemEvent.eItemChangeType>? EventEquipmentChange;
    public Action<int, int, bool>? EventEquipmentCurtLock;
    public Action<uint>? EventEquipmentSelect;
    public Action<int, uint>? EventSelectGemIndex;

    /// <summary>
    /// Does nothing while no handler is added; an exception in one handler keeps later ones from
    /// running.
    /// </summary>
    public void OnEquipmentChange(int itemId, ItemEvent.eItemChangeType changeType) => EventEquipmentChange?.Invoke(itemId, changeType);
    public void OnEquipmentCurtLock(int maxLockNum, int index, bool locked) => EventEquipmentCurtLock?.Invoke(maxLockNum, index, locked);
    public void OnEquipmentSelect(uint equipId) => EventEquipmentSelect?.Invoke(equipId);
    public void OnSelectGemIndex(int index, uint gemTempId) => EventSelectGemIndex?.Invoke(index, gemTempId);
}
