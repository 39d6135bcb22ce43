namespace Qinglan;

/// <summary>Shows the traps and blasts that skills leave behind. Whom they hurt the server tells.</summary>
sealed class BattleJiGuan
{
    const float BlastSeconds = 2;

    public static BattleJiGuan Instance => One<BattleJiGuan>.Instance;

    /// <param name="place">On the stage.</param>
    public void OnJiGuanTrigger(JiGuanItem.EJiGuanType moment, int id, Vector3 place, SkillAppear cast)
    {
        if (id == 0 || ConfigDataManager.GetInstance().GetJiGuanConfig().GetJiGuanData(id) is not { } trap || trap.eJiGuanType != moment) return;
        cast.m_bSkillTriggedJiGuan = true;
        var effects = EffectManager.Instance;
        effects.createFX(trap.strColliderTemplate, place, Quaternion.Identity, trap.fLifeTime);
        MainLogic.sMainLogic?.After(trap.fLifeTime, () => effects.createFX(trap.strEffect, place, Quaternion.Identity, BlastSeconds));
    }
}
