/*
 * Enters the game with a prepared player one level short, then raises him on the realm's side, so
 * the gain in power is shown.
 */
namespace Showcase;

static class PowerSamples
{
    [Sample(PowerManager.RiseWindow)]
    static void RisingPower(Playing game) => PreparedRole.RaiseLevel(game.Enter(new(Level: 20)).OnRealm, 21);

    [Sample("ui_power")]
    static void Gains(Playing game) => PreparedRole.RaiseLevel(game.Enter(new(Level: 7)).OnRealm, 8);
}
