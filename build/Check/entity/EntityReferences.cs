/*
 * Lists the cells of the tables for monsters and NPCs that must name a row elsewhere. Numbered
 * columns are generated: SkillID0 to SkillID2, and dropGoods1TypeID to dropGoods10TypeID.
 */
namespace Check;

sealed class EntityReferences : TableReferences
{
    protected override Reference[] References =>
    [
        new("monsterspawn", "MonsterDataID", "Monsterdata"),
        new("MapTips", "monsterID", "Monsterdata"),
        new("Monsterdata", "AI", "AI"),
        new("Monsterdata", "Dropitem1", "DropOut"),
        .. from n in Enumerable.Range(0, 3) select new Reference("monsterspawn", $"SkillID{n}", "Skilldata"),
        new("npc_function", "npcid", "NPC"),
        new("NPC", "relateTaskId", "Task"),
        .. from n in Enumerable.Range(1, 10) select new Reference("DropOut", $"dropGoods{n}TypeID", "Item"),
    ];
}
