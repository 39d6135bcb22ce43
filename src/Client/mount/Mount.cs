namespace Qinglan;

/// <summary>The mount under a rider, to be written.</summary>
sealed partial class Mount : Component
{
    public void changeBattleState(Appear.BATTLE_STATE state) { }

    /// <summary>He only rides with its owner.</summary>
    public bool IsOtherRider(Character rider) => false;
}
