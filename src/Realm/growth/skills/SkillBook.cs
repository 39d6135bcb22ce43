using System.Text;

namespace Realm;

/// <summary>What the player is told of his skills, and what he can do with them besides using them.</summary>
static class SkillBook
{
    const int PageNameWidth = 9, GoldForPoint = 2000, MostPointsAtOnce = 100;
    /// <summary>The first field of the request that raises or unlocks a skill.</summary>
    const ushort Raise = 4, Unlock = 6;
    const Result EarlierLayersNeedPoints = (Result)(-99990780), NoPointsSpent = (Result)(-99990786);

    [OnEnter]
    public static void Tell(Player player)
    {
        player.Role.LearnSkills(player.Server.Skills);
        SendAll(player);
    }

    /// <summary>Each level brings a point, but only some levels bring a new skill. The client gets the whole list only then.</summary>
    [OnLevelUp]
    public static void LearnNewSkills(Player player, int before)
    {
        if (player.Role.LearnSkills(player.Server.Skills).Count > 0) SendAll(player);
        else TellPoints(player);
    }

    /// <summary>Spends a part of a resident's points on his skills and on the first talents. The part grows with his level.</summary>
    [FurnishesResidents]
    public static void TrainResident(Server server, Role role, Random dice)
    {
        const int layersOfTalents = 1;
        const double least = 0.4, most = 0.8;
        double share = Math.Min(role.Level / 100.0, 1);
        var (all, learned) = (server.Skills, role.Learned);
        learned.Skills.AddRange(all.Talents(role.Career)
            .Where(talent => talent.Layer <= layersOfTalents && talent.FromLevel <= role.Level && !learned.HasAnyLevelOf(talent)).Select(talent => talent.Id));
        foreach (uint known in learned.Skills.ToList())
        {
            uint first = known / 100 * 100 + 1, highest = known;
            while (all[highest + 1] is { } next && next.FromLevel <= role.Level) highest++;
            uint reached = first + (uint)((highest - first) * share * (least + (most - least) * dice.NextDouble()));
            if (reached > known) learned.Replace(known, reached);
        }
    }

    static void SendAll(Player player)
    {
        var role = player.Role;
        player.Send(Points(role));
        player.Send(All(role));
        player.Send(new FrameWriter(eG2CType.ToGCFromGS_GSNotifySkillAutoRelease).U8((byte)role.Learned.Skills.Count)
            .All(role.Learned.Skills, (w, skill) => w.U32(skill).Bool(role.Learned.AutoUseOf(skill).On).U8(role.Learned.AutoUseOf(skill).Percent)));
    }

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        foreach (uint id in role.Learned.Skills)
        {
            // The first level of a skill of tree 0 comes with the role's level, and its power is counted with that.
            if (server.Skills[id] is not { } skill || skill is { Tree: 0, Level: 1 }) continue;
            if (skill.Passive) sum.AddPairs(skill.Attribute);
            sum.ExtraPower += skill.Worth;
        }
    }

    [TellsCurrency(eGoldType.fushi)]
    public static void TellPoints(Player player) => player.Send(Points(player.Role));

    public static FrameWriter All(Role role)
    {
        var placed = role.Learned.Slots.Index().Where(slot => slot.Item != 0).ToList();
        return new FrameWriter(eG2CType.G2C_NotifySkillBookChange)
            .U8(role.Learned.SkillPage).All(role.Learned.PageNames, PageName)
            .U32((uint)role.Learned.Skills.Count).U8((byte)placed.Count)
            .All(role.Learned.Skills, (w, skill) => w.U32(skill))
            .All(placed, (w, slot) => w.U32(slot.Item).I8((sbyte)slot.Index));
    }

    // ---- the shortcut bar

    /// <summary>Puts a skill on a place of the shortcut bar; skill 0 empties the place.</summary>
    [Answers(eC2GType.ToGSFromGC_GCAskSetSkillShortcut)]
    public static Result SetShortcut(Player player, ref FrameReader r)
    {
        uint skill = r.U32();
        int slot = r.I8();
        var role = player.Role;
        if (slot < 0 || slot >= role.Learned.Slots.Length || skill != 0 && !role.Learned.Skills.Contains(skill)) return Result.Invalid;
        role.Learned.Slots[slot] = skill;
        return Result.Done;
    }

    [Answers(eC2GType.ToGSFromGC_GCReqSwitchTalentPage)]
    public static Result SwitchPage(Player player, ref FrameReader r)
    {
        byte page = r.U8();
        string name = r.Text(Role.NameLength);
        if (page >= SkillRules.Pages) return Result.Invalid;
        (player.Role.Learned.SkillPage, player.Role.Learned.PageNames[page]) = (page, name);
        return Result.Done;
    }

    [Answers(eC2GType.ToGSFromGC_GCReqSetSkillAutoRelease)]
    public static Result SetAutoUse(Player player, ref FrameReader r)
    {
        foreach (var (skill, on, percent) in r.List(r.U8(), static (ref FrameReader r) => (r.U32(), r.U8(), r.U8())))
            if (player.Role.Learned.Skills.Contains(skill)) player.Role.Learned.AutoUses[skill / 100] = new(on != 0, Math.Min(percent, (byte)100));
        return Result.Answered;
    }

    // ---- learning

    [Answers(eC2GType.C2G_AskUseItem)]
    public static Result RaiseOrUnlock(Player player, ref FrameReader r) => (r.U16(), r.U32()) switch
    {
        (Raise, var skill) => RaiseSkill(player, skill, exclusive: false),
        (Unlock, var skill) => Buy(player, skill),
        _ => Result.Invalid,
    };

    [Answers(eC2GType.c2s_804_GCReqLevelUpEXSkill)]
    public static Result RaiseExclusive(Player player, ref FrameReader r) => RaiseSkill(player, r.U32(), exclusive: true);

    [Answers(eC2GType.C2G_AskBuySkillPoint)]
    public static Result BuyPoints(Player player, ref FrameReader r)
    {
        uint count = r.U32();
        if (count is 0 or > MostPointsAtOnce) return Result.Invalid;
        var outcome = player.Exchange([Money.Gold(count * GoldForPoint)], [Money.Of(eGoldType.fushi, count)]);
        return outcome.Done ? Result.Answered : outcome;
    }

    /// <summary>This realm has no skill cards, so the request is refused.</summary>
    [Answers(eC2GType.C2G_AskActiveSkillCard)]
    public static Result PlayCard(Player player, ref FrameReader r) => Result.Invalid;

    [Answers(eC2GType.C2G_AskRefreshActiveSkillCard)]
    public static Result DrawCards(Player player, ref FrameReader r) => Result.Invalid;

    /// <summary>Gives back all points. Skills that came with the role's level fall to their first level, and those that the player chose are
    /// forgotten.</summary>
    [Uses(eItemType.eItemCate_ResetSkillTree)]
    public static Result ResetPoints(Player player, ItemUse use)
    {
        var all = player.Server.Skills;
        var learned = player.Role.Learned;
        List<Skill> raised = [.. learned.Skills.Select(id => all[id]).OfType<Skill>().Where(skill => !skill.Exclusive && skill.Id != FreeId(skill))];
        if (raised.Count == 0) return NoPointsSpent;
        long points = 0;
        foreach (var skill in raised)
            for (uint id = FreeId(skill); id < skill.Id; id++) points += PointsFor(all[id]!);
        if (player.Exchange([Goods.At(use.Place, 1)], [Money.Of(eGoldType.fushi, points)]) is { Refused: true } refusal) return refusal;
        foreach (var skill in raised)
        {
            if (skill.Tree == 0) learned.Replace(skill.Id, FreeId(skill));
            else learned.Forget(skill.Id);
        }
        player.UpdateAttributes();
        Tell(player);
        return Result.Done;

        // The level of a skill that costs no points.
        static uint FreeId(Skill skill) => skill.Id / 100 * 100 + (skill.Tree == 0 ? 1u : 0);
    }

    static int PointsFor(Skill raising) => Math.Max(raising.Needs, 1);

    static Result RaiseSkill(Player player, uint skill, bool exclusive)
    {
        var all = player.Server.Skills;
        var learned = player.Role.Learned;
        if (all[skill] is not { } now || now.Exclusive != exclusive) return Result.Invalid;
        bool isNew = now is { Level: 0, Taught: true } && now.Career == player.Role.Career && !learned.HasAnyLevelOf(now);
        if (!isNew && !learned.Skills.Contains(skill)) return Result.Invalid;
        if (all[skill + 1] is not { } next) return Result.AtMaximum;
        // An exclusive skill costs no points, but asks for a level of the role.
        if (player.Level < next.FromLevel || exclusive && player.Level < now.Needs) return Result.LevelTooLow;
        if (isNew && PointsBefore(player, now) < now.PointsBefore) return EarlierLayersNeedPoints;
        Goods[] cost = exclusive ? now.Materials : [Money.Of(eGoldType.fushi, PointsFor(now))];
        if (player.Pay(cost) is { Refused: true } refusal) return refusal;
        // The client chooses a slot for a new skill itself.
        if (isNew) learned.Skills.Add(next.Id);
        else learned.Replace(skill, skill + 1);
        player.UpdateAttributes();
        player.Send(new FrameWriter(eG2CType.G2c_NotifyEquipSkillData).U32(skill).U32(skill + 1));
        return Result.Answered;
    }

    static long PointsBefore(Player player, Skill skill) => player.Role.Learned.Skills.Select(id => player.Server.Skills[id]).OfType<Skill>()
        .Where(other => other.Tree == skill.Tree && other.Layer < skill.Layer).Sum(other => other.Level * other.Needs);

    /// <summary>Sells the first level of a skill before the player's own level brings it.</summary>
    static Result Buy(Player player, uint id)
    {
        var role = player.Role;
        if (player.Server.Skills.Beginnings(role.Career).FirstOrDefault(skill => skill.Family == id / 100) is not { } wanted
            || role.Learned.HasAnyLevelOf(wanted)) return Result.Invalid;
        if (player.Pay(Money.Of(wanted.Price.Money, wanted.Price.Amount)) is { Refused: true } refusal) return refusal;
        role.Learned.Learn(wanted);
        Tell(player);
        return Result.Answered;
    }

    static FrameWriter Points(Role role) => new FrameWriter(eG2CType.G2C_NotifySkillPointChange).I32(role.Owns(eGoldType.fushi));

    /// <summary>Writes as many whole characters of a page's name as fit. Three Chinese characters fill the field.</summary>
    static void PageName(FrameWriter w, string name)
    {
        byte[] field = new byte[PageNameWidth];
        Encoding.UTF8.GetEncoder().Convert(name, field, flush: true, out _, out _, out _);
        w.All(field, (w, one) => w.U8(one));
    }
}
