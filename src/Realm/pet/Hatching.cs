namespace Realm;

/// <summary>How players and residents get their pets.</summary>
static class Hatching
{
    public static readonly Counter FirstEgg = Counter.Lifetime("pet.firstEgg");

    const uint FoxEgg = 10000101;
    /// <summary>The ids of pets begin here, so that neither half of such an id is ever that of another being, for which clients would take the
    /// pet.</summary>
    public const ulong FirstId = (5ul << 32) + (1 << 28);
    const double FurtherSkillChance = 0.3;

    [Answers(eC2GType.C2G_GCRequestOpenPetEgg)]
    public static Result Open(Player player, ref FrameReader r)
    {
        ushort place = ushort.CreateSaturating(r.U32());
        return player.ItemAt(place)?.Type == eItemType.ePetEgg ? ItemUses.Use(player, place, 1) : Result.NoSuchItem;
    }

    [Uses(eItemType.ePetEgg)]
    public static Result Hatch(Player player, ItemUse egg)
    {
        if (egg.Count != 1 || player.Server.Row<PetRow>(egg.Item.Loot) is not { } kind) return Result.Invalid;
        if (player.Role.State<PetState>().Pets.Count >= PetRules.MostPets) return PetRefusal.TooMany;
        var payment = player.Pay(egg.Cost);
        if (payment.Refused) return payment;
        var pet = Add(player.Server, player.Role, kind.Id, Dice.Shared);
        pet.Bound = payment.Paid[0].Bound;
        player.Send(PetMessages.Gained(player, pet));
        player.Send(new FrameWriter(eG2CType.G2C_GCNotifyOpenPetEggRet).I32(0));
        // A player's first pet comes out by itself, so that he need not look for it in a window.
        if (player.Pets.Pets.Count == 1) player.Retinue.CompanionOf(pet).ComeOut();
        return Result.Answered;
    }

    [OnLevelUp]
    public static void GiveFirstEgg(Player player, int before)
    {
        if (player.Resident is not null || player.Level < player.Server.Tables.LevelOfFunction(FunctionName.Pet)) return;
        if (player.Counters[FirstEgg] > 0 || Item.Of(player.Server, FoxEgg) is null) return;
        player.Counters.Add(FirstEgg);
        player.Grant(new Goods(FoxEgg) { Bound = true });
        player.Send(ScriptMessages.Notice("pet_first_egg"));
    }

    /// <summary>Gives a resident a pet. Only every third resident has his pet out, because all of them would crowd the maps.</summary>
    [FurnishesResidents]
    public static void GiveResidentAPet(Server server, Role role, Random dice)
    {
        var state = role.State<PetState>();
        uint[] kinds = [.. server.Rows<PetRow>().Where(kind => kind.Mutant != 0 && kind.UseLevel <= role.Level).Select(kind => kind.Id)];
        if (state.Pets.Count > 0 || kinds.Length == 0) return;
        var pet = AddGrown(server, role, kinds[dice.Next(kinds.Length)], (int)role.Level, new(dice.Next()));
        (state.Kind, state.Out) = (0, role.Id % 3 == 0 ? pet.Id : 0);
    }

    /// <summary>Gives a role a pet of a certain level, with the evolutions that this level requires and with its points spread evenly. No client is
    /// told.</summary>
    public static OwnedPet AddGrown(Server server, Role role, uint kind, int level, Random dice)
    {
        var pet = Add(server, role, kind, dice);
        pet.Level = level;
        while (pet.LevelCap(server) < level && pet.Evolutions < PetRules.MostEvolutions) Evolve(server, pet);
        Array.Fill(pet.Spent, pet.FreePoints / PetRules.PointKinds);
        return pet;
    }

    public static void Evolve(Server server, OwnedPet pet)
    {
        pet.Aptitudes = server.Row<PetEvolutionRow>(pet.Form)?.Raise(pet.Aptitudes, pet.Evolutions) ?? pet.Aptitudes;
        pet.Evolutions++;
    }

    /// <summary>Rolls a pet's growth and aptitudes anew, and adds what its evolutions have brought. Divine beasts of one kind all have the same
    /// aptitudes.</summary>
    public static void Roll(Server server, OwnedPet pet, Random dice)
    {
        var (row, range) = (pet.Row(server), server.Row<PetAptitudeRow>(pet.Form) ?? new());
        pet.Growth = row.Growth is [var low, var high] ? MathF.Round(float.Lerp(low, high, dice.NextSingle()), 2) : 1.6f;
        pet.Aptitudes = [.. range.Lowest.Zip(range.Highest, (least, most) => row.IsDivine ? least : dice.Next(least, most + 1))];
        int evolutions = pet.Evolutions;
        pet.Evolutions = 0;
        while (pet.Evolutions < evolutions) Evolve(server, pet);
    }

    /// <summary>A new pet that belongs to nobody yet.</summary>
    public static OwnedPet New(Server server, uint kind, Random dice)
    {
        var pet = new OwnedPet { Id = FirstId + server.NewId("pet"), Kind = kind };
        Roll(server, pet, dice);
        var skills = pet.Row(server).Skills.Where((skill, index) => skill != 0 && (index == 0 || dice.NextDouble() < FurtherSkillChance));
        pet.Skills = [.. skills.Take(pet.Slots)];
        return pet;
    }

    static OwnedPet Add(Server server, Role role, uint kind, Random dice)
    {
        var pet = New(server, kind, dice);
        role.State<PetState>().Pets.Add(pet);
        return pet;
    }
}
