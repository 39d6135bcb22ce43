/*
 * Declares what tasks, things to gather and plots refer to. Of reward_Item, whose cells come in
 * groups of 3, only the place given by At is an item.
 */
namespace Check;

sealed class QuestReferences : TableReferences
{
    protected override Reference[] References =>
    [
        new("Task", "start_NPC", "NPC"),
        new("Task", "finish_NPC", "NPC"),
        new("Task", "nextID", "Task"),
        new("Task", "animation", "CutScene"),
        new("Task", "relatedActiveId", "richang"),
        new("Task", "reward_Item", "Item", Of: 3, At: 1),
        new("Collection", "itemID", "Item"),
        new("Collection", "taskID", "Task"),
        new("Plot", "TaskID", "Task"),
        new("Plot", "NPC", "NPC"),
    ];
}
