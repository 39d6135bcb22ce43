/*
 * Splits a gate's id into difficulty and number; a multiple of Top counts as number Top, not 0.
 */
namespace Qinglan;

enum DemonDiffEnum { Begin, Level1, Level2, Level3, End }

partial class DemonVo
{
    public DemonDiffEnum Diff => (DemonDiffEnum)(Id / TowerRules.PerDifficulty);
    public int Level => NumberOf(Id);
    public int UnLockId_Level => NumberOf(UnLockId);

    static int NumberOf(int id) => id % TowerRules.Top == 0 ? TowerRules.Top : id % TowerRules.Top;
}
