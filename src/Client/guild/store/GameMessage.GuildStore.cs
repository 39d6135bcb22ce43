/*
 * Hands the warehouse window its stock and records, either possibly null.
 */
namespace Qinglan;

partial class GameMessage
{
    public S2C_441? p441 => Kept<S2C_441>();
    public S2C_442? p442 => Kept<S2C_442>();
}
