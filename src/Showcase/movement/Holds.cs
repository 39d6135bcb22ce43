/*
 * Gives the player a buff on the realm and returns when his figure in the client has it, so the
 * next step finds him held.
 */
namespace Showcase;

/// <summary>Buffs that keep a player from walking.</summary>
static class Holds
{
    public const int Stun = 1001, Roots = 1002, Ice = 1006;

    public static Playing HoldUp(this Playing game, int buff)
    {
        game.OnRealm.Buffs.Add(Realm.BuffRow.Read(game.Server.Tables, buff)!, 0, game.OnRealm);
        return game.Await(() => game.Me.isHaveTheBuff(buff));
    }
}
