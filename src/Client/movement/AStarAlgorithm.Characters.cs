/*
 * Measures distance as the larger of the column and row differences, so diagonal steps count as
 * one: (2,3) to (5,4) gives 3.
 */
namespace Qinglan;

partial class AStarAlgorithm
{
    const int Unreachable = 99999999;

    /// <summary>Cells between two characters.</summary>
    public int characterDisGrid(Character? one, Character? other)
    {
        // A missing character counts as very far away, so range checks fail.
        if (!one.Exists || !other.Exists) return Unreachable;
        GamePointToIndex(one.mirroPos, out int x1, out int z1);
        GamePointToIndex(other.mirroPos, out int x2, out int z2);
        return Math.Max(Math.Abs(x1 - x2), Math.Abs(z1 - z2));
    }
}
