namespace Qinglan;

/// <summary>The buttons of a fight against a boss of the world.</summary>
sealed class BtnFightMenuMsg : Component
{
    const int ForHonour = 1, ForDiamonds = 2;

    public override void OnClick()
    {
        switch (Node.Name)
        {
            case "Skill1": BossManager.Instance.UseItemInWorldBoss(ForHonour); break;
            case "Skill2": BossManager.Instance.UseItemInWorldBoss(ForDiamonds); break;
            case "Icon_Hand": Log.Info($"战斗力>>>>>>>>>>{Global.countZhanli()}"); break;
        }
    }
}
