namespace Realm;

// Experience and levels.
sealed partial class Player
{
    /// <summary>The percentage of a monster's experience that each team member of its killer gets.</summary>
    const int MatesPercent = 60;

    [OnKill]
    public static void GainExperienceForKill(Kill kill)
    {
        if (kill is not { Victim: Monster monster, Victor: { } victor }) return;
        foreach (var (player, share) in victor.SharesIn(monster)) GainShare(player, monster, share, kill.Instance.Map.Id);
    }

    /// <summary>The experience that the player and each member of his team get for a monster that he has killed.</summary>
    public IEnumerable<(Player Player, int Experience)> SharesIn(Monster monster) =>
        SharersOf(monster).Select(player => (player, player == this ? monster.Spot.Exp : monster.Spot.Exp * MatesPercent / 100));

    /// <summary>Bonuses raise what the kill is worth before the difference of levels and the day's limit are applied, so that these count for the
    /// bonuses too.</summary>
    static void GainShare(Player player, Monster monster, int share, uint map)
    {
        int more = player.Buffs.Strongest(BUFF_TYPE.BT_BUFF_EXP);
        if (player.Server.Calendar.DoublesExperience(map)) more += 100;
        if (MergeEvent.DoublesExperience(player)) more += 100;
        int worth = share + share * more / 100;
        int usual = FightGains.Experience(worth, monster.Level, player.Level);
        int experience = player.Server.Service<ServerLevel>().Adjust(player, usual), gained = Hunts.Yield(player, experience);
        int bonus = experience > usual ? (int)((long)gained * (experience - usual) / experience) : 0;
        player.GainExperience(gained, worth + bonus, bonus);
    }

    /// <summary>Raises the level as often as the experience allows; a new level restores health and mana.</summary>
    /// <param name="worth">What the kill would have brought to a player of lower level.</param>
    /// <param name="bonus">The part of the experience that the player gets for being behind the server's level.</param>
    public void GainExperience(int experience, int worth = 0, int bonus = 0)
    {
        if (experience <= 0) return;
        var (tables, before) = (Server.Tables, Role.Level);
        Role.Exp += (ulong)experience;
        while (Role.ExpOfLevel(tables) is var needed and > 0 && Role.Exp >= needed)
        {
            Role.Exp -= needed;
            Role.Level++;
            Role.Purse[eGoldType.fushi]++;
        }
        if (Role.Level != before)
        {
            // A dead player rises with a new level, which the kills of his team may bring him.
            Rise();
            Role.RecomputeAttributes(Server);
            RestoreFully();
            Send(FightMessages.LevelOf(Role));
            Send(FightMessages.Values(this));
            // The client caps mana at the maximum that it knows, so the current values follow the new maximum.
            if (Recovers) Send(RoleMessages.Vitals(this));
            Instance?.Tell(this, () => RoleMessages.LevelForOthers(this));
            Instance?.Tell(this, () => RoleMessages.AttributesForOthers(this));
        }
        Send(FightMessages.Experience(Role, experience, Math.Max(worth, experience), bonus));
        if (Role.Level != before) Events.LeveledUp(this, (int)before);
    }

    /// <summary>The message has only the total. The client works out by itself what has been gained or spent since the last one.</summary>
    [TellsCurrency(eGoldType.exp)]
    public static void TellExperience(Player player) => player.Send(new FrameWriter(eG2CType.G2C_RoleExpChange).U64(player.Role.Exp));
}
