/*
 * Starts the membership record as an empty message, so that S2C_453.Held has an object before the
 * server reports.
 */
namespace Qinglan;

partial class GameMessage
{
    public S2C_453 p453 = new();
}
