namespace Qinglan;

/// <summary>Filters for characters of any kind. All points are points of the map.</summary>
[NoHook]
static class Areas
{
    static AStarAlgorithm Grid => AStarAlgorithm.GetInstance();

    /// <summary>Sorts characters by their distance from a point. Those at the same distance keep their order.</summary>
    public static IEnumerable<T> NearestFirst<T>(IEnumerable<T> all, Vector3 point) where T : Character =>
        all.OrderBy(one => Vector3.DistanceSquared(one.mirroPos, point));

    /// <summary>The characters in the square of cells around the point.</summary>
    public static IEnumerable<Character> Around(this IEnumerable<Character> all, Vector3 point, int cells)
    {
        Grid.GamePointToIndex(point, out int x, out int z);
        return all.Where(one =>
        {
            Grid.GamePointToIndex(one.mirroPos, out int itsX, out int itsZ);
            return Math.Max(Math.Abs(x - itsX), Math.Abs(z - itsZ)) <= cells;
        });
    }

    public static IEnumerable<Character> InLine(this IEnumerable<Character> all, int width, int length, Vector3 from, Vector3 towards) =>
        all.Where(one => Grid.isPointInLineArea(width, length, default, from, towards, one.mirroPos));

    /// <summary>The characters within this many cells whom a blow can hurt.</summary>
    public static IEnumerable<Character> InReachOf(this IEnumerable<Character> all, Character attacker, float cells) =>
        all.Where(one => CanBeHurt(one) && Grid.characterDisGrid(one, attacker) <= cells);

    public static IEnumerable<Character> Attackable(this IEnumerable<Character> all) =>
        all.Where(static one => BattleManager.Instance.CanBeAttackByMe(one, false));

    public static bool IsDead(Character one) => CharacterAI.IsInState(one, CharacterAI.CHARACTER_STATE.CS_DIE);
    public static bool CanBeHurt(Character one) => !IsDead(one) && one.skill?.getHurtHide() != true;
}
