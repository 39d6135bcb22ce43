namespace Qinglan;

/// <summary>The buttons of a fight against a boss of the world.</summary>
sealed class BtnFightMenuMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Skill1"] = () => BossManager.Instance.UseItemInWorldBoss(UseItemInWorldBossType.Rongyu),
        ["Skill2"] = () => BossManager.Instance.UseItemInWorldBoss(UseItemInWorldBossType.Zhuanshi),
        ["boss_damage_btn"] = () => BossManager.Instance.SwitchBossDamageBtn(),
        ["Icon_Hand"] = () => Log.Info($"战力>>>>>>>>>>{Global.countZhanli()}"),
    };
}
