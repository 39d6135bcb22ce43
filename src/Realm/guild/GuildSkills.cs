using static Realm.GuildRefusal;

namespace Realm;

[Table("GongHuiSkill")]
sealed record GuildSkillRow(int Id, [Column("Type")] int Family, int Level, [Column("SkillType")] eFighintPropertyCate Attribute,
    [Column("SkillValue")] int Value, [Column("BuildSkillLv")] int GuildLevel, [Column("SkillLearn_resource")] int Contribution,
    [Column("need_gold")] int Gold);

/// <summary>What the guild's flag adds to the members' attributes. The row's ID is the level of the guild.</summary>
[Table("GongHuiBuildFlag")]
sealed record GuildFlagRow([Column("FlagData")] int[] Attributes);

/// <summary>The row that a role has reached in each family of guild skills. It is kept when the role leaves its guild.</summary>
[Saved("guild skills")]
sealed class GuildSkillState
{
    public Dictionary<int, int> Rows { get; } = [];
}

/// <summary>What makes members stronger: the skills that they learn, and the flag.</summary>
static class GuildSkills
{
    const int Slots = 8;

    [OnEnter]
    public static void Tell(Player player) => player.Send(new FrameWriter(eG2CType.GS2G_NotifyRoleGuildInfo)
        .All(ItemMessages.Padded(player.Role.State<GuildSkillState>().Rows.Values, Slots), (w, row) => w.I32(row)));

    [Answers(eC2GType.C2G_GCGuildSkillLearnReq)]
    public static Result Learn(Player player, ref FrameReader r)
    {
        const eG2CType answer = eG2CType.GS2_NotifyGuildSkillLearnRes;
        if (player.Server.Row<GuildSkillRow>(r.U32()) is not { } skill) return player.Answer(answer, NoSuchSkill);
        var known = player.Role.State<GuildSkillState>().Rows;
        int level = player.Server.Row<GuildSkillRow>(known.GetValueOrDefault(skill.Family))?.Level ?? 0;
        Result result = player.Guild is not { } guild ? NoGuild
            : skill.Level <= level ? SkillKnown
            : skill.Level > level + 1 ? NoSuchSkill
            : guild.Level < skill.GuildLevel ? LowGuildLevel
            : player.Role.Owns(eGoldType.gongxiandu) < skill.Contribution ? LowContribution
            : player.Pay(Money.Of(eGoldType.gongxiandu, skill.Contribution), Money.Gold(skill.Gold));
        if (result != Result.Done) return player.Answer(answer, result);
        known[skill.Family] = skill.Id;
        player.UpdateAttributes();
        player.Finish(Deed.Improvement, FunctionName.Guild);
        return player.Answer(answer, w => w.I32(skill.Id).I32(player.Role.Owns(eGoldType.gongxiandu)));
    }

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        foreach (int id in role.State<GuildSkillState>().Rows.Values)
            if (server.Row<GuildSkillRow>(id) is { } skill) sum.Add(skill.Attribute, skill.Value);
        if (server.Guilds.Of(role) is { } guild) sum.AddPairs(server.Row<GuildFlagRow>(guild.Level)?.Attributes ?? []);
    }
}
