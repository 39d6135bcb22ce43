namespace Realm;

// What the player learns from fights.
sealed partial class Player
{
    [OnKill]
    public static void LearnFrom(Kill kill)
    {
        if (kill is not { Victim: Monster monster, Victor: { } player }) return;
        int worth = monster.Spot.Exp + monster.Spot.Exp * player.Buffs.Strongest(BUFF_TYPE.BT_BUFF_EXP) / 100;
        player.Learn(Hunts.Yield(player, FightGains.Experience(worth, monster.Level, player.Level)), worth);
    }

    /// <summary>Enough of it is a new level, on which he is well again.</summary>
    /// <param name="worth">What it would have been for a weaker player.</param>
    public void Learn(int experience, int worth = 0)
    {
        if (experience <= 0) return;
        var (tables, before) = (Server.Maps, Role.Level);
        Role.Exp += (ulong)experience;
        while (Role.ExpOfLevel(tables) is var needed and > 0 && Role.Exp >= needed)
        {
            Role.Exp -= needed;
            Role.Level++;
            Role.SkillPoints++;
            Role.Grow(tables);
        }
        if (Role.Level != before)
        {
            Refresh();
            Send(FightMessages.LevelOf(Role));
            Send(FightMessages.Values(this));
            // A client takes no more mana than it knows him to hold, and it learns the new measure last.
            Send(RoleMessages.Vitals(this));
            Server.Crowds.Of(Role.Place.Map)?.Tell(this, () => RoleMessages.Grown(this));
            Server.Crowds.Of(Role.Place.Map)?.Tell(this, () => RoleMessages.Strength(this));
            SkillBook.Tell(this);
            GrowRetinue((int)before);
        }
        Send(FightMessages.Experience(Role, experience, Math.Max(worth, experience)));
    }
}
