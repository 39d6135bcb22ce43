namespace Realm;

[Saved("pet")]
sealed class PetState : IKeepsIds
{
    public List<OwnedPet> Pets { get; } = [];
    /// <summary>The id of the pet that is out; 0 for none.</summary>
    public ulong Out { get; set; }
    /// <summary>The id of the pet that fell last and has not been called again. The client normally calls it, but forgets to do so at the
    /// log-out.</summary>
    public ulong Fallen { get; set; }
    public ulong[] Partners { get; set; } = new ulong[PetRules.PartnerSlots];
    public int DreamlandFloors { get; set; }
    /// <summary>Older saved games have only the kind of a role's one pet. A whole pet is made of it at the next login.</summary>
    public uint Kind { get; set; }

    public OwnedPet? OutPet => Find(Out);

    public OwnedPet? Find(ulong id) => Pets.Find(pet => pet.Id == id);
    public IEnumerable<(string, ulong)> KeptIds() => Pets.Select(pet => ("pet", pet.Id - Hatching.FirstId));
}

/// <summary>A pet as it is saved. While it is out, a <see cref="Pet"/> walks and fights for it.</summary>
sealed class OwnedPet
{
    /// <summary>The points that the player may spend for each level and each fusion. Besides, each level adds one point to every kind by
    /// itself.</summary>
    const int FreePointsOfLevel = 4, FreePointsOfFusion = 20;

    public ulong Id { get; set; }
    public uint Kind { get; set; }
    /// <summary>The pet's mutated form; 0 until it mutates.</summary>
    public uint Look { get; set; }
    /// <summary>The name that the player has given the pet; empty if he has given none.</summary>
    public string Name { get; set; } = "";
    /// <summary>Whether the pet has hatched from a bound egg, and so cannot be sold.</summary>
    public bool Bound { get; set; }
    public int Level { get; set; } = 1;
    public long Exp { get; set; }
    public int Evolutions { get; set; }
    public int Fusions { get; set; }
    public int Rebirths { get; set; }
    public float Growth { get; set; }
    public int[] Aptitudes { get; set; } = new int[PetRules.Aptitudes];
    /// <summary>The points that the player has given to each kind.</summary>
    public int[] Spent { get; set; } = new int[PetRules.PointKinds];
    public int Slots { get; set; } = PetRules.OpenSkillSlots;
    public List<uint> Skills { get; set; } = [];
    /// <summary>The skill that the master has chosen for the pet to cast; 0 until he chooses one.</summary>
    public uint ActiveSkill { get; set; }
    public int[] Strengthening { get; set; } = new int[PetRules.StrengthenKinds];
    /// <summary>The pet's equipment, by its part.</summary>
    public Dictionary<int, Goods> Worn { get; } = [];

    public string ShownName(Server server) => Name != "" ? Name : Row(server).Name;
    public uint Form => Look != 0 ? Look : Kind;
    public int FreePoints => FreePointsOfLevel * (Level - 1) + FreePointsOfFusion * Fusions - Spent.Sum();

    public PetRow Row(Server server) => server.Row<PetRow>(Form) ?? new(Form, Growth: [], Skills: [], LevelCaps: [], Evolving: []);
    public int[] Points(Server server) => [.. Row(server).FirstPoints.Zip(Spent, (first, spent) => first + Level - 1 + spent)];
    public int LevelCap(Server server) => Row(server).LevelCaps is [_, ..] caps ? caps[Math.Min(Evolutions, caps.Length - 1)] : int.MaxValue;

    /// <summary>The skill that the pet casts: the chosen one, or else the first that can be cast; 0 if there is none.</summary>
    public uint CastSkill(Server server) =>
        ActiveSkill != 0 ? ActiveSkill : Skills.Find(skill => server.Row<PetSkillRow>(skill) is { IsPassive: false });

    public bool MayBeSold(Server server) => Row(server).SaleScore is > 0 and var needed && Score(server) >= needed;

    public int Score(Server server) => PetRules.Score(Aptitudes, Growth, Skills.Sum(skill => server.Row<PetSkillRow>(skill)?.Power ?? 0),
        key => (float)server.Tables.Setting(PetRules.FirstScoreRow + key, 0));

    public PetStrengthenRow? StrengthenRow(Server server, int kind) =>
        server.Row<PetStrengthenRow>(server.Row<PetStrengthenKindsRow>(Form)?.Rows[kind] ?? 0);

    public int[] Percents(Server server) =>
        [.. Strengthening.Select((level, kind) => StrengthenRow(server, kind)?.Gains.ElementAtOrDefault(level - 1)?[1] ?? 0)];

    /// <summary>The pet's attributes. Its skills add their bonuses only while it is out.</summary>
    public PetSheet Sheet(Server server, bool isOut)
    {
        var bonuses = new PetBonuses();
        foreach (var sameCode in Skills.Where(_ => isOut).Select(skill => BonusOf(server, skill)).GroupBy(bonus => bonus.Code))
            bonuses.SetSkillAttribute(sameCode.Key, sameCode.Sum(bonus => bonus.Amount));
        var factors = server.Row<PetFactorRow>(Form)?.Factors ?? new([], [], [], [], [], [], [], [], [], []);
        return new(new(factors, Aptitudes, Points(server), Growth, Level, Percents(server))
        {
            Bonuses = bonuses,
            Equipment = PetPieces.Sum(server, Worn.Values),
        });
    }

    public static (int Code, int Amount) BonusOf(Server server, uint skill) =>
        server.Row<PetSkillRow>(skill)?.PetBonus is [var code, var amount] ? (code, amount) : default;
}
