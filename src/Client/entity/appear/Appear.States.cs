/*
 * Names what a character can be seen doing; each Appear receives one value at construction, and
 * on_active passes it to the owner's SetState.
 */
namespace Qinglan;

partial class Appear
{
    /// <summary>What a character is seen doing.</summary>
    public enum BATTLE_STATE
    {
        BS_NULL, BS_IDLE, BS_MOVE, BS_PURSUE, BS_BORN, BS_PING_KAN, BS_SKILL, BS_BE_HIT, BS_BE_HIT_BACK,
        BS_BE_HIT_FLY, BS_BE_HIT_BROKEN, BS_ROLL, BS_DIE, BS_DIZZY, BS_SMOOTH_POS, BS_COLLECT, BS_BIANSHEN,
        BS_FISHING, BS_POS, BS_UPMOUNT, BS_RIDE_IDEL, BS_RIDE_PURSUE, BS_GOBLIN_RUN, BS_TRANSFER, BS_FOLLOW,
        BS_CASUAL, BS_MARRY, BS_XIULIAN,
    }
}
