namespace Qinglan;

/// <summary>Decides who can fight whom, to be written.</summary>
sealed partial class BattleManager
{
    /// <summary>Whoever has killed so often without need bears a red name.</summary>
    public const int pkValueToRedName = 20;

    public static BattleManager Instance => One<BattleManager>.Instance;

    /// <summary>Whom the next helping skill helps.</summary>
    public Character? m_skillPlayer;

    public Character? GetViewRangeEnemy(Character fighter) => fighter.GetAI()?.GetNearestEnemy();
    public bool CanBeAttackByMe(Character target, bool showMessage) => false;
}
