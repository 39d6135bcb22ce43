/*
 * Sends a player his skills and carries out his requests to arrange or raise them. Tell runs on
 * entering and again from Player.Learn after a level-up, and it sends the points and then the
 * whole book. The requests are checked before they change anything, and all state lies in the
 * Role.
 */
namespace Realm;

/// <summary>The player's skills: what he is told of them, and what he does with them besides using them.</summary>
static class SkillBook
{
    const int PageNameWidth = 9;
    /// <summary>What a small wish is for.</summary>
    const ushort Raise = 4;

    [OnEnter]
    public static void Tell(Player player)
    {
        // Learning comes first, so that the book sent below already holds the skills of a new
        // level.
        var role = player.Role;
        role.LearnSkills(player.Server.Skills);
        player.Send(new FrameWriter(eG2CType.G2C_NotifySkillPointChange).U32(role.SkillPoints));
        player.Send(All(role));
    }

    public static FrameWriter All(Role role)
    {
        // Index numbers the places before the empty ones are dropped, so each skill keeps its true
        // place on the bar.
        var placed = role.Slots.Index().Where(slot => slot.Item != 0).ToList();
        return new FrameWriter(eG2CType.G2C_NotifySkillBookChange)
            .U8(role.SkillPage).Zeros(Role.Pages * PageNameWidth)
            .U32((uint)role.Skills.Count).U8((byte)placed.Count)
            .All(role.Skills, (w, skill) => w.U32(skill))
            .All(placed, (w, slot) => w.U32(slot.Item).I8((sbyte)slot.Index));
    }

    /// <summary>0 empties a place.</summary>
    [Answers(eC2GType.ToGSFromGC_GCAskSetSkillShortcut)]
    public static Result Place(Player player, ref FrameReader r)
    {
        uint skill = r.U32();
        int slot = r.I8();
        var role = player.Role;
        // Places count through all pages, 0 to 23, so 9 is the second place of the second page. A
        // skill must be known at exactly this level.
        if (slot < 0 || slot >= role.Slots.Length || skill != 0 && !role.Skills.Contains(skill)) return Result.Failed;
        role.Slots[slot] = skill;
        return Result.Answered;
    }

    [Answers(eC2GType.ToGSFromGC_GCReqSwitchTalentPage)]
    public static Result Turn(Player player, ref FrameReader r)
    {
        byte page = r.U8();
        if (page >= Role.Pages) return Result.Failed;
        player.Role.SkillPage = page;
        return Result.Answered;
    }

    /// <summary>Clients keep these settings themselves.</summary>
    [Answers(eC2GType.ToGSFromGC_GCReqSetSkillAutoRelease)]
    public static Result Automatic(Player player, ref FrameReader r) => Result.Answered;

    [Answers(eC2GType.C2G_AskUseItem)]
    public static Result Wish(Player player, ref FrameReader r)
    {
        ushort wish = r.U16();
        uint skill = r.U32();
        // RaiseSkill runs only for this wish; if it refuses, no point is spent.
        if (wish != Raise || !player.Role.RaiseSkill(player.Server.Skills, skill)) return Result.Failed;
        player.Send(new FrameWriter(eG2CType.G2C_NotifySkillPointChange).U32(player.Role.SkillPoints));
        // The level is the id's last two digits, so 101 becomes 102.
        player.Send(new FrameWriter(eG2CType.G2c_NotifyEquipSkillData).U32(skill).U32(skill + 1));
        return Result.Answered;
    }
}
