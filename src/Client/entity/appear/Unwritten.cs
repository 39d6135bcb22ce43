namespace Qinglan;

// What characters can be seen doing besides standing and walking, to be written: only the kinds stand.

partial class SkillAnimationShowAppear() : Appear(BATTLE_STATE.BS_SKILL);
partial class SmoothPosAppear() : Appear(BATTLE_STATE.BS_SMOOTH_POS);
partial class CollectAppear() : Appear(BATTLE_STATE.BS_COLLECT);
partial class TransferAppear() : Appear(BATTLE_STATE.BS_TRANSFER);
partial class GoblinRunAppear : MoveAppear;
