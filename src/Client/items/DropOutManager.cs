/*
 * Keeps one shared table of drop records by number, where an unknown number gives null.
 */
namespace Qinglan;

/// <summary>Knows what monsters drop.</summary>
sealed class DropOutManager
{
    public static DropOutManager Instance => One<DropOutManager>.Instance;

    public Dictionary<int, DropOutVo> DropHash { get; } = [];

    public DropOutVo? FindVoByDropOutId(int mapid) => DropHash.GetValueOrDefault(mapid);
}
