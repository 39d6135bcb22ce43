namespace Realm;

/// <param name="TalkCell">The cell on which a player stands to talk to the NPC.</param>
/// <param name="Action">For a passage: the action that leads to <paramref name="ToMap"/>.</param>
[Table("NPC")]
sealed record NpcRow(uint MapId = 0, [Column("PosXZ")] GridCell Cell = default, [Column("PathfindingXZ")] GridCell TalkCell = default,
    uint Action = 0, uint ToMap = 0, GridCell ToPos = default);

static class Npcs
{
    /// <summary>Whether the player stands close enough to deal with the NPC.</summary>
    public static bool IsNearNpc(this Player player, int npc) => player.Server.Row<NpcRow>(npc) is { } row
        && row.MapId == player.Role.Place.Map && Terrain.Distance(player, row.Cell.X, row.Cell.Z) <= NpcRules.Reach;

    /// <summary>The place where a player stands to talk to the NPC; null if there is no such map.</summary>
    public static Place? PlaceBefore(Server server, int npc) =>
        server.Row<NpcRow>(npc) is { } row && server.Maps[row.MapId] is { } map ? new(map.Id, map.Client, row.TalkCell.X, row.TalkCell.Z) : null;
}
