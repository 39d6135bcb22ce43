/*
 * Plays an exclusive skill from the key press to the death of a monster, for two skills of each of
 * three careers. The skill is written into the role on the realm, and the new login follows before
 * the key is used.
 */
using Realm;
using Showcase;

namespace Client.Tests;

public class ExclusiveSkillTests
{
    const uint WolfKing = 1009;

    [Theory]
    [InlineData(1, 201201001u)]
    [InlineData(1, 201202001u)]
    [InlineData(2, 202201001u)]
    [InlineData(2, 202202001u)]
    [InlineData(3, 203201001u)]
    [InlineData(3, 203202001u)]
    public void An_exclusive_skill_on_the_bar_takes_its_mana_and_strikes(int career, uint skill)
    {
        using var game = Playing.As(new(Level: 100, Career: career, Map: PreparedRole.Meadow, With: player =>
        {
            player.Role.Learned.Skills.Add(skill);
            player.Role.Learned.Slots[0] = skill;
        }));
        game.Relogin();
        var king = game.OnRealm.Instance!.Beings.OfType<Realm.Monster>().First(monster => monster.Spot.Kind == WolfKing);
        game.GoTo(PreparedRole.Meadow, (king.X + 1, king.Z));
        game.Insist(() => game.Press(Key.Tab),
            () => game.Me.FightPropert?.m_kLockedEnemy?.GetProperty() is MonsterProperty { template_id: (int)WolfKing });
        // The king must still be unhurt, so that his death below can be put down to what follows.
        game.Check(king.Hp == king.Spot.Hp);
        int mana = game.OnRealm.Mp;
        // A drop of half the cost is enough to show that the skill was paid for.
        game.Insist(() => game.Press(Key.D1), () => game.OnRealm.Mp <= mana - game.Server.Skills[skill]!.Mana / 2);
        game.Check(game.Me.SGCoolDown!.IsInCD((int)skill)).Await(() => !king.Alive);
    }
}
