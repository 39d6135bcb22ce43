namespace Showcase;

static class PowerSamples
{
    [Sample("ui_power")]
    static void Gains(Playing game) => PreparedRole.RaiseLevel(game.Enter(new(Level: 7)).OnRealm, 8);
}
