namespace Qinglan;

/// <summary>Sets off its handler when the player walks into its area. In a shared dungeon only the host's does.</summary>
sealed class LevelTrigger : Component
{
    /// <summary>Kinds of triggers: whoever enters, whoever stays; any other number means both.</summary>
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
        // A way out is taken by each player for himself.
        bool guest = Global.InMapType(MapCate.Dungeon) && !CharacterPlayer.character_property.getHostComputer();
        if (guest && handler is not TestTransport) return;
        handler.onTrigger();
        if (once) Node.Destroy();
    }
}
