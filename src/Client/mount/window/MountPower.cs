using static Rules.eFighintPropertyCate;

namespace Qinglan;

/// <summary>The combat power that the player's mounts and his riding art are worth.</summary>
static class MountPower
{
    /// <param name="totals">What the riding art has given: health, attack, mana, magic attack and both defences.</param>
    public static int Of(IEnumerable<(int Type, int Amount)> totals)
    {
        var mounts = MountManager.Instance;
        int[] weights =
        [
            Factor(eFPC_MaxHP), (Factor(eFPC_PAttackUL) + Factor(eFPC_PAttackDL)) / 2, Factor(eFPC_MaxMP),
            (Factor(eFPC_MAttackUL) + Factor(eFPC_MAttackDL)) / 2, Factor(eFPC_PDefense), Factor(eFPC_MDefense),
        ];
        int ofSkins = mounts.modelPictureList.SelectMany((skin, index) => mounts.getUnlockMount(index) switch
        {
            MountManager.Chosen => [.. skin.WhenOwned, .. skin.WhenChosen],
            MountManager.Unlocked => skin.WhenOwned,
            _ => [],
        }).Sum(gift => Factor((eFighintPropertyCate)gift.Type) * gift.Amount);
        return (ofSkins + totals.Zip(weights, (total, weight) => total.Amount * weight).Sum()) / 100;
    }

    static int Factor(eFighintPropertyCate type) => ConfigDataManager.GetInstance().GetZhanliconfig().getFactorValue((int)type);
}
