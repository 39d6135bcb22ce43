namespace Realm;

/// <param name="Attributes">Each is an attribute, its first amount and its growth with each level.</param>
/// <param name="Dust">What one decomposed fragment yields.</param>
/// <param name="ToCompose">The number of fragments that make the hero. <paramref name="ForDuplicate"/> is how many fragments the player gets for a
/// hero whom he owns already.</param>
[Table("Hero")]
sealed record HeroRow(int Id, int Quality, [Column("UIAttr")] int[][] Attributes, [Column("Fragmentation")] int Dust,
    [Column("HeChengNum")] int ToCompose, [Column("ResolveNum")] int ForDuplicate, int[] StarCosts, int[] StarPercents,
    uint SkillId1 = 0, int[] HeroId1 = null!, uint SkillId2 = 0, int[] HeroId2 = null!);

[Table("HeroExp")]
sealed record HeroLevelRow(int Experience);

[Table("Skilldata")]
sealed record BondRow(int[] DamagePlus = null!);

/// <summary>What a role has of one hero. At level 0 the role does not own him yet, and only his fragments are counted.</summary>
sealed class OwnedHero
{
    public int Level { get; set; }
    public int Exp { get; set; }
    public int Star { get; set; }
    public int Fragments { get; set; }
}

[Saved("heroes")]
sealed class HeroState
{
    public Dictionary<int, OwnedHero> Heroes { get; } = [];
    public int[] Formation { get; set; } = new int[HeroRules.Slots];

    public OwnedHero Of(int id) => Heroes.TryGetValue(id, out var hero) ? hero : Heroes[id] = new();
}

/// <summary>The heroes that a role has collected. All heroes that it owns add to its attributes, and so do the bonds between the heroes of its
/// formation.</summary>
static class Heroes
{
    public const Result NotOwned = (Result)(-99992901), TooFewFragments = (Result)(-99992902), AtLevelOfRole = (Result)(-99992903),
        NoBooks = (Result)(-99992904), OwnedAlready = (Result)(-99992905);
    const int IdsOfQuality = 10000;

    [OnEnter]
    public static void TellAll(Player player)
    {
        Tell(player, player.Role.State<HeroState>().Heroes.Keys);
        TellFormation(player);
    }

    [Answers(eC2GType.c2s_826)]
    public static Result Act(Player player, ref FrameReader r)
    {
        var (action, first, second) = ((HeroAction)r.U32(), r.I32(), r.I32());
        if (player.Level < player.Server.Tables.LevelOfFunction(FunctionName.Heroes)) return Result.LevelTooLow;
        if (action == HeroAction.Draw) return Recruiting.Draw(player, first, second == 0 ? 1 : 10);
        if (action == HeroAction.ClaimBox) return Recruiting.ClaimBox(player, first, second);
        if (player.Server.Row<HeroRow>(first) is not { } row) return Result.Invalid;
        var hero = player.Role.State<HeroState>().Heroes.GetValueOrDefault(first) ?? new();
        var result = action switch
        {
            HeroAction.Compose => Compose(hero, row),
            HeroAction.Decompose => Decompose(player, hero, row, second),
            _ when hero.Level == 0 => NotOwned,
            HeroAction.Train => Train(player, hero, row, (uint)second),
            HeroAction.RaiseStar => RaiseStar(hero, row),
            HeroAction.Place => Place(player, first, second),
            _ => Result.Invalid,
        };
        if (result != Result.Answered) return result;
        Tell(player, [first]);
        player.UpdateAttributes();
        return result;
    }

    public static void Tell(Player player, IReadOnlyCollection<int> ids)
    {
        var state = player.Role.State<HeroState>();
        player.Send(new FrameWriter(eG2CType.s2c_814).I32(ids.Count)
            .All(ids.Select(id => (id, Hero: state.Of(id))), (w, one) =>
                w.I32(one.id).I32(one.Hero.Exp).U16((ushort)one.Hero.Level).U8((byte)one.Hero.Star).I32(one.Hero.Fragments)));
    }

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        var state = role.State<HeroState>();
        foreach (var (id, hero) in state.Heroes)
        {
            if (hero.Level == 0 || server.Row<HeroRow>(id) is not { } row) continue;
            foreach (int[] entry in row.Attributes)
                sum.Add((eFighintPropertyCate)entry[0], HeroRules.Attribute(entry[1], entry[2], hero.Level, row.StarPercents[hero.Star] / 100f));
        }
        var bonds = from id in state.Formation
                    let row = server.Row<HeroRow>(id)
                    where row is not null
                    from bond in new[] { (Skill: row.SkillId1, Members: row.HeroId1), (Skill: row.SkillId2, Members: row.HeroId2) }
                    where bond.Skill != 0 && bond.Members.All(state.Formation.Contains)
                    select bond.Skill;
        foreach (uint skill in bonds.Distinct()) sum.AddPairs(server.Row<BondRow>(skill)?.DamagePlus ?? []);
    }

    static Result Compose(OwnedHero hero, HeroRow row)
    {
        if (hero.Level > 0) return OwnedAlready;
        if (hero.Fragments < row.ToCompose) return TooFewFragments;
        (hero.Level, hero.Fragments) = (1, hero.Fragments - row.ToCompose);
        return Result.Answered;
    }

    static Result Decompose(Player player, OwnedHero hero, HeroRow row, int count)
    {
        if (count < 1 || count > hero.Fragments) return TooFewFragments;
        if (player.Give(Money.Of(eGoldType.spiritDust, (long)count * row.Dust)) is { Refused: true } refusal) return refusal;
        hero.Fragments -= count;
        return Result.Answered;
    }

    static Result RaiseStar(OwnedHero hero, HeroRow row)
    {
        if (hero.Star >= HeroRules.MaxStar) return Result.AtMaximum;
        if (hero.Fragments < row.StarCosts[hero.Star]) return TooFewFragments;
        hero.Fragments -= row.StarCosts[hero.Star++];
        return Result.Answered;
    }

    /// <param name="book">The book with which the hero is trained; 0 for as many books as his next level takes, the smallest first.</param>
    static Result Train(Player player, OwnedHero hero, HeroRow row, uint book)
    {
        int level = hero.Level;
        if (!CanRise()) return AtLevelOfRole;
        var books = player.Server.Row<SettingRow>(HeroRules.BooksSetting)!.Value.Split(',').Select(int.Parse).Chunk(2)
            .Where(pair => book == 0 || pair[0] == book).ToList();
        if (!Read()) return NoBooks;
        while (book == 0 && hero.Level == level && Read()) { }
        player.Finish(Deed.Improvement, FunctionName.Heroes);
        return Result.Answered;

        bool CanRise() => hero.Level < player.Level && Needed(hero.Level + 1) > 0;
        int Needed(int at) => player.Server.Row<HeroLevelRow>(row.Quality * IdsOfQuality + at)?.Experience ?? 0;

        bool Read()
        {
            if (books.Find(pair => player.Role.Owns((uint)pair[0]) > 0) is not [var item, var exp] || player.Pay(new Goods((uint)item)).Refused) return false;
            for (hero.Exp += exp; CanRise() && hero.Exp >= Needed(hero.Level); hero.Level++) hero.Exp -= Needed(hero.Level);
            return true;
        }
    }

    /// <summary>Puts a hero on a slot of the formation. If he stands on another slot, the two heroes change places. Putting him on his own slot takes
    /// him out.</summary>
    static Result Place(Player player, int id, int slot)
    {
        int[] formation = player.Role.State<HeroState>().Formation;
        if (slot is < 0 or >= HeroRules.Slots) return Result.Invalid;
        int from = Array.IndexOf(formation, id);
        if (from >= 0) formation[from] = formation[slot];
        formation[slot] = from == slot ? 0 : id;
        TellFormation(player);
        return Result.Answered;
    }

    static void TellFormation(Player player) =>
        player.Send(new FrameWriter(eG2CType.s2c_815).All(player.Role.State<HeroState>().Formation, (w, id) => w.I32(id)));
}
