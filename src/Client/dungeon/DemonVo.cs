/*
 * Splits a floor's Id into difficulty and level: 20015 gives 2 and 15.
 */
namespace Qinglan;

partial class DemonVo
{
    const int Floors = 10000;

    public int Diff => Id / Floors;
    public int Level => Id % Floors;
}
