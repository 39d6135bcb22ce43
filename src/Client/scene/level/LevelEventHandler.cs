namespace Qinglan;

/// <summary>Something in a level that a trigger can set off. A <see cref="LevelTrigger"/> does nothing while its handler is disabled. Another handler
/// can enable that one.</summary>
abstract class LevelEventHandler : Component
{
    public virtual void onTrigger() { }

    public void setActive() => Enabled = true;
}

/// <summary>Enables another handler, once.</summary>
sealed class ActiveEventHandler : LevelEventHandler
{
    public LevelEventHandler? to_active;

    public override void onTrigger()
    {
        if (to_active.Exists) to_active.setActive();
        Node.DestroyLater();
    }
}

/// <summary>Names the area whose monsters belong to a trigger.</summary>
sealed class SpawnMonsterAreaHandler : LevelEventHandler
{
    public int monster_area_id;
}
