namespace Qinglan;

// To be written: only the kind stands.

partial class SkillAnimationShowAppear() : Appear(BATTLE_STATE.BS_SKILL);
