namespace Realm;

[Saved("pet")]
sealed class PetState : IKeepsIds
{
    public List<OwnedPet> Pets { get; } = [];
    /// <summary>The one that is out; 0 for none.</summary>
    public ulong Out { get; set; }
    /// <summary>The one that fell last and has not been called again. Its master's client does that, but forgets it at the log-out.</summary>
    public ulong Fallen { get; set; }
    public ulong[] Partners { get; set; } = new ulong[PetRules.PartnerSlots];
    public int DreamlandFloors { get; set; }
    /// <summary>Older saved games know only the kind of one pet. It becomes a whole one at the next login.</summary>
    public uint Kind { get; set; }

    public OwnedPet? OutPet => Find(Out);

    public OwnedPet? Find(ulong id) => Pets.Find(pet => pet.Id == id);
    public IEnumerable<(string, ulong)> KeptIds() => Pets.Select(pet => ("pet", pet.Id - Hatching.FirstId));
}

/// <summary>A pet as it is kept. While it is out, a <see cref="Pet"/> walks and fights for it.</summary>
sealed class OwnedPet
{
    /// <summary>A level adds one point to each kind, and these for the player to spend.</summary>
    const int FreePointsOfLevel = 4, FreePointsOfFusion = 20;

    public ulong Id { get; set; }
    public uint Kind { get; set; }
    /// <summary>Its mutated form; 0 until it mutates.</summary>
    public uint Look { get; set; }
    /// <summary>Empty until it is renamed.</summary>
    public string Name { get; set; } = "";
    /// <summary>It has hatched from a bound egg, and cannot be sold.</summary>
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
    /// <summary>The one that its master has chosen; 0 until he does.</summary>
    public uint ActiveSkill { get; set; }
    public int[] Strengthening { get; set; } = new int[PetRules.StrengthenKinds];
    /// <summary>By part.</summary>
    public Dictionary<int, Goods> Worn { get; } = [];

    public string ShownName(Server server) => Name != "" ? Name : Row(server).Name;
    public uint Form => Look != 0 ? Look : Kind;
    public int FreePoints => FreePointsOfLevel * (Level - 1) + FreePointsOfFusion * Fusions - Spent.Sum();

    public PetRow Row(Server server) => server.Row<PetRow>(Form) ?? new(Form, Growth: [], Skills: [], LevelCaps: [], Evolving: []);
    public int[] Points(Server server) => [.. Row(server).FirstPoints.Zip(Spent, (first, spent) => first + Level - 1 + spent)];
    public int LevelCap(Server server) => Row(server).LevelCaps is [_, ..] caps ? caps[Math.Min(Evolutions, caps.Length - 1)] : int.MaxValue;

    /// <summary>The one that it casts: without a choice, the first that can be cast; 0 if there is none.</summary>
    public uint CastSkill(Server server) =>
        ActiveSkill != 0 ? ActiveSkill : Skills.Find(skill => server.Row<PetSkillRow>(skill) is { IsPassive: false });

    public bool MayBeSold(Server server) => Row(server).SaleScore is > 0 and var needed && Score(server) >= needed;

    public int Score(Server server) => PetRules.Score(Aptitudes, Growth, Skills.Sum(skill => server.Row<PetSkillRow>(skill)?.Power ?? 0),
        key => (float)server.Tables.Setting(PetRules.FirstScoreRow + key, 0));

    public PetStrengthenRow? StrengthenRow(Server server, int kind) =>
        server.Row<PetStrengthenRow>(server.Row<PetStrengthenKindsRow>(Form)?.Rows[kind] ?? 0);

    public int[] Percents(Server server) =>
        [.. Strengthening.Select((level, kind) => StrengthenRow(server, kind)?.Gains.ElementAtOrDefault(level - 1)?[1] ?? 0)];

    /// <summary>Skills add their bonuses only while it is out.</summary>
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
