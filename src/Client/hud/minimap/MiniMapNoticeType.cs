namespace Qinglan;

/// <summary>What a mark on the mini-map stands for.</summary>
enum MiniMapNoticeType
{
    eType_None, eType_Monster, eType_Player_Other, eType_Task_Colleciton, eType_Collection, eType_Npc,
}
