using Showcase;

namespace Client.Tests;

public sealed class RefusedSkillTests
{
    /// <summary>On a slow link the player dashes at a wolf while he does not know yet that he is stunned. The realm refuses the dash without a message
    /// to him, but his client must take back what it has shown.</summary>
    [Fact]
    public void A_dash_that_a_stun_forestalls_neither_moves_him_nor_has_a_cooldown()
    {
        LateLink? late = null;
        using var game = new Playing(new()
        {
            GameLink = inner => late = new(inner, 0.3),
            PlayFrame = (host, seconds) =>
            {
                late?.Deliver();
                host.Step(seconds);
            },
        });
        var player = game.Enter(new(Level: 40, Map: PreparedRole.Meadow)).EmptyMap().OnRealm;
        var (here, x) = (player.Instance!, player.X);
        here.Add(new Realm.Monster(game.Server, here, Realm.Spots.At(game.Server, 1001, x + 5, player.Z) with { Hp = 1_000_000, Sight = 0, Roams = 0 }));
        var skills = ShortcutView.instance!.GetSkills();
        int dash = Array.FindIndex(skills, static button =>
            ConfigDataManager.GetInstance().getSkillConfig().getSkillData(button.SkillId) is { type: eSkillType.eSkillType_Dash });
        int Cell() => (int)(game.Me.mirroPos.X / PathGrid.CellSize);

        game.Wait(1).OnRealm.Buffs.Add(Realm.BuffRow.Read(game.Server.Tables, Holds.Stun)!, 0, player);
        game.Press(Key.D1 + dash).Await(() => Cell() == x + 4).Check(skills[dash].isCdTime);
        game.Wait(0.6f).Check(Cell() == x && player.X == x).Check(!skills[dash].isCdTime && !game.Me.SGCoolDown!.IsInCD(skills[dash].SkillId));
    }
}
