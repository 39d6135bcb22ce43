namespace Qinglan;

/// <summary>Fills the pools of effects bit by bit while the game runs, to be written.</summary>
sealed partial class PoolDynamicCreatorManager : Component
{
    public IEnumerator LoadPool()
    {
        yield break;
    }
}
