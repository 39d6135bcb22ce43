namespace Qinglan;

// What characters can be seen doing besides standing and walking, to be written: only the kinds stand.

partial class BornAppear() : Appear(BATTLE_STATE.BS_BORN);
partial class HitBackAppear() : Appear(BATTLE_STATE.BS_BE_HIT_BACK)
{
    public void setDir(Vector3 dir) { }
}
partial class CasualAppear() : Appear(BATTLE_STATE.BS_CASUAL);
partial class MarryAppear() : Appear(BATTLE_STATE.BS_MARRY);
partial class DizzyAppear() : Appear(BATTLE_STATE.BS_DIZZY);
partial class SkillAnimationShowAppear() : Appear(BATTLE_STATE.BS_SKILL);
partial class SmoothPosAppear() : Appear(BATTLE_STATE.BS_SMOOTH_POS);
partial class XiuLianAppear() : Appear(BATTLE_STATE.BS_XIULIAN);
partial class CollectAppear() : Appear(BATTLE_STATE.BS_COLLECT);
partial class BianShenAppear() : Appear(BATTLE_STATE.BS_BIANSHEN);
partial class FishingAppear() : Appear(BATTLE_STATE.BS_FISHING);
partial class PosAppear() : Appear(BATTLE_STATE.BS_POS);
partial class TransferAppear() : Appear(BATTLE_STATE.BS_TRANSFER);
partial class RidingAppear() : Appear(BATTLE_STATE.BS_UPMOUNT);
partial class GoblinRunAppear : MoveAppear;
