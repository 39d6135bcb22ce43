namespace Qinglan;

// What the player picks up while he fights by himself. Nothing lies on the ground yet.
partial class OnHookSettingManager
{
    /// <summary>The thing to which he walks; the origin for none.</summary>
    public Vector3 SearchPoint;
    /// <summary>He is on his way to something.</summary>
    public bool PickAIPath;
    public bool isCanPickNext = true;

    public bool IsAutoPick() => false;
    public void PickPathFinding() { }

    /// <summary>The fight has ended.</summary>
    public void StateChangeDate() => (SearchPoint, PickAIPath, isCanPickNext) = (default, false, true);
}
