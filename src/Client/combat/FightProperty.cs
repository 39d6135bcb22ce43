namespace Qinglan;

/// <summary>Whom a character fights, to be written.</summary>
sealed partial class FightProperty : Component
{
    public Character? m_kLockedEnemy;
    public void SetLockedEnemy(Character? enemy) => m_kLockedEnemy = enemy;
}
