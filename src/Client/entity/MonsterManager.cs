namespace Qinglan;

/// <summary>Makes and removes monsters, to be written.</summary>
sealed partial class MonsterManager
{
    public static MonsterManager Instance => One<MonsterManager>.Instance;

    public static int wallGridMonsterId;

    public void destroyAllMonster() { }

    /// <summary>Whether the monster stands in the map already.</summary>
    public bool isMonsterExist(uint id) => false;
    /// <summary>Whether the server still wants this monster to be there.</summary>
    public bool BExistMonster(uint id, uint template) => false;

    /// <summary>The old map is gone.</summary>
    public void onEnterLevel() { }

    public CharacterMonster? GetMonster(int id) => null;
    public void OnChangeFaction(uint id, uint faction) { }
}
