namespace Qinglan;

/// <summary>Makes and removes monsters, to be written.</summary>
sealed partial class MonsterManager
{
    public static MonsterManager Instance => One<MonsterManager>.Instance;

    public static int wallGridMonsterId;

    public void destroyAllMonster() { }
    /// <summary>The old map is gone.</summary>
    public void onEnterLevel() { }
}
