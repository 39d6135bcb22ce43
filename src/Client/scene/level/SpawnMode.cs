namespace Qinglan;

/// <summary>What a monster trigger waits for.</summary>
enum SpawnModeType { Monster_Die, Monster_Hp, Monster_Time }

/// <param name="param">The HP below which the monster has to be, or the seconds that the fight has to last.</param>
sealed class SpawnMode(int monsterId, SpawnModeType type, int param, LevelEventHandler? monster_clear_handler)
{
    public int monsterId = monsterId;
    public readonly SpawnModeType type = type;
    public readonly LevelEventHandler? monster_clear_handler = monster_clear_handler;

    public bool IsMet(CharacterMonster? monster) => type switch
    {
        SpawnModeType.Monster_Time => FightManager.Instance.ItemData.Time >= param,
        SpawnModeType.Monster_Hp => HpOf(monster) < param,
        SpawnModeType.Monster_Die => HpOf(monster) < 1,
        _ => false,
    };

    /// <summary>The monster's HP. A monster that does not exist counts as unhurt.</summary>
    static int HpOf(CharacterMonster? monster) => monster.Exists ? monster.GetProperty()?.getHP() ?? int.MaxValue : int.MaxValue;
}
