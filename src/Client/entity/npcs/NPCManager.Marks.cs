/*
 * Chooses one task mark for an NPC on the player's present map: Urgency ranks his tasks,
 * getTagMark turns the first of them into a mark, and no tasks give null.
 */
namespace Qinglan;

// The marks of tasks over the heads of NPCs.
partial class NPCManager
{
    public const string SIMBOL_ACCENT = "Tx_kejierenwu", SIMBOL_ACCENT_FAIL = "Tx_weiwanchen", SIMBOL_PROCESSING = "Tx_weiwanchen",
        SIMBOL_COMPLETE = "Tx_kewanchen", SIMBOL_COMPLETELV = "Tx_richangwanchen";

    /// <summary>Shows the mark of the NPC's most urgent task.</summary>
    public void markNPCTag(NPC? npc)
    {
        if (npc is null || npc.mapID != CharacterPlayer.character_property.getServerMapID() || !Global.InCurrencyMap()) return;
        var tasks = TaskManager.Instance.getTaskList(npc.npcID);
        // Only the first task in the list counts here, whatever its urgency.
        if (tasks is [{ taskLine: TaskType.TaskType_Main }, ..]) mainTaskNPC = npc;
        npc.tagTaskState(tasks.MinBy(Urgency) is { } task ? TaskManager.Instance.getTagMark(task) : null);
    }

    /// <summary>
    /// The lowest number wins, so a finished task hides one that can be accepted.
    /// </summary>
    static int Urgency(Task task) => task.taskState switch
    {
        eTaskState.eFinish => 0,
        eTaskState.eCanAccept => 1,
        eTaskState.eInProgress => 2,
        _ => 3,
    };
}
