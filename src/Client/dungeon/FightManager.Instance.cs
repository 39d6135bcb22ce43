namespace Qinglan;

// The instance that the server has begun.
partial class FightManager
{
    public uint MapID, type;
    /// <summary>Seconds that were left when it said so.</summary>
    public uint time;
}
