namespace Qinglan;

/// <summary>Sets off its handler when the player walks into its area. Scripts can leave this to one client of a shared dungeon.</summary>
sealed class LevelTrigger : Component
{
    /// <summary>The kinds of triggers: they react when the player enters, or while he stays. Any other number means both.</summary>
    public const int Enters = 0, Stays = 1;

    public LevelEventHandler? trigger_handler;
    public bool once = true;
    public int trigger_type = Stays;

    public override void OnEnter(HitArea other)
    {
        if (trigger_type != Stays) Fire(other);
    }

    public override void OnStay(HitArea other)
    {
        if (trigger_type != Enters) Fire(other);
    }

    void Fire(HitArea other)
    {
        if (other.Node.GetOrNull<CharacterPlayer>() is null || trigger_handler is not { Exists: true, Enabled: true } handler) return;
        // Exits work for every player, as each of them leaves on his own.
        bool guest = Global.InMapType(MapCate.Dungeon) && !CharacterPlayer.character_property.getHostComputer();
        if (guest && handler is not TestTransport) return;
        handler.onTrigger();
        if (once) Node.Destroy();
    }
}
