namespace Qinglan;

/// <summary>When the player walks into an arena, this component locks him in with its monsters, until the monsters' area is removed.</summary>
sealed class JiGuanTrigger : Component
{
    /// <summary>The places and angles of the barrier's pieces below <see cref="parent"/>.</summary>
    public List<Vector3> doorListPosition = [], doorListRotation = [];
    public Node? parent;
    public LevelEventHandler? monster_handler;
    public List<EffectDoor> doorEvent = [];
    public int trigger_type = LevelTrigger.Stays;
    public bool triggered;

    static bool IsGuest => Global.InMapType(MapCate.Dungeon) && !CharacterPlayer.character_property.getHostComputer();

    public override void OnEnter(HitArea other)
    {
        if (trigger_type != LevelTrigger.Stays && !IsGuest) onTrigger();
    }

    public override void OnStay(HitArea other)
    {
        if (trigger_type != LevelTrigger.Enters && !IsGuest) onTrigger();
    }

    public override void Update()
    {
        if (!triggered || monster_handler.Exists) return;
        closeEffectDoor();
        Node.Destroy();
    }

    public void onTrigger()
    {
        if (triggered) return;
        monster_handler?.onTrigger();
        triggered = true;
        createEffectDoor();
    }

    public void createEffectDoor()
    {
        doorEvent = [];
        BundleMemManager.Instance.loadTemplate(LevelStage.Barrier, template =>
        {
            // If the fight is already over, no barrier is created, as it would never open again.
            if (template is null || !this.Exists) return;
            for (int i = 0; i < doorListPosition.Count; i++)
            {
                var piece = template.Create(parent, doorListPosition[i]);
                piece.LocalAngles = doorListRotation.ElementAtOrDefault(i);
                doorEvent.AddRange(piece.All<EffectDoor>().Take(1));
            }
        });
    }

    /// <summary>Opens all barriers.</summary>
    public void closeEffectDoor()
    {
        foreach (var door in doorEvent)
        {
            door.setActive();
            door.onTrigger();
        }
    }
}
