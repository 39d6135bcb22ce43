/*
 * Names the interface sounds that callers such as PlayUIAudio hand to AudioManager; a field left
 * unset means UIMusicType_Open, the member with value 0.
 */
namespace Qinglan;

/// <summary>Sounds of the interface.</summary>
enum UIMusicEffect_Type
{
    UIMusicType_Open,
    UIMusicType_Close,
    UIMusicType_Open_Failed,
    UIMusicType_Map_Though,
    UIMusicType_Use_Item_Success,
    UIMusicType_Skill_Level_Up,
    UIMusicType_Strength_Success,
    UIMusicType_Strength_Failed,
    UIMusicType_Revive,
    UIMusicType_WarVictory,
    UIMusicType_CreateRole,
    UIMusicType_OpenBox,
    UIMusicType_Break,
    UIMusicType_OpenDoor,
    UIMusicType_CloseDoor,
}
