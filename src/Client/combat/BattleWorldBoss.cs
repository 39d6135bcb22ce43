namespace Qinglan;

/// <summary>Fights against a boss of the world, to be written.</summary>
sealed partial class BattleWorldBoss
{
    public static float CalculateDistFromeBoss(Character attacker, Character enemy) => Vector3.Distance(attacker.Position, enemy.Position);
}
