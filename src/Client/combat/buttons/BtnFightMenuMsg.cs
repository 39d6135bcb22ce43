namespace Qinglan;

/// <summary>The buttons of a fight against a boss of the world.</summary>
sealed class BtnFightMenuMsg : Component
{
    public override void OnClick()
    {
        switch (Node.Name)
        {
            case "Skill1": BossManager.Instance.UseItemInWorldBoss(UseItemInWorldBossType.Rongyu); break;
            case "Skill2": BossManager.Instance.UseItemInWorldBoss(UseItemInWorldBossType.Zhuanshi); break;
            case "boss_damage_btn": BossManager.Instance.SwitchBossDamageBtn(); break;
            case "Icon_Hand": Log.Info($"战力>>>>>>>>>>{Global.countZhanli()}"); break;
        }
    }
}
