/*
 * Fells a player by one blow of his whole remaining health, and finds a living opponent.
 */
using Realm;
using Rules;

namespace Showcase;

static class ContestSteps
{
    public static Playing Fell(this Playing game, Player by, Player victim)
    {
        game.Server.Hits.Deal(by, victim, Blow.Of(victim.Hp, DAMAGE_TYPE.DT_COMMON_DAMAGE));
        return game;
    }

    /// <summary>
    /// Throws if no such member is there.
    /// </summary>
    public static Player Enemy(this Playing game) => game.OnRealm.Instance!.Members.First(one => one.Alive && one.Faction != game.OnRealm.Faction);
}
