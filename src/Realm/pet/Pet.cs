using static Rules.eFighintPropertyCate;

namespace Realm;

[Saved("pet")]
sealed class PetState
{
    /// <summary>0 while the role has no pet.</summary>
    public uint Kind { get; set; }
    public bool Rests { get; set; }
}

/// <summary>A pet has its master's level, and the attributes of its kind at that level.</summary>
sealed class Pet(Server server, IMaster master) : Companion(server, master)
{
    const int Function = 901103, Mana = 60;
    const uint Pounce = 300002001;
    /// <summary>Its number is its master's after this one, so that clients take it for nobody else's, in either word.</summary>
    const ulong FirstKey = (5ul << 32) + (1 << 28);
    /// <summary>What each level adds to the values of the first.</summary>
    const double Growth = 0.18;

    public override ulong Key => FirstKey + Owner.Role.Id;
    public override int Level => Owner.Level;
    public uint Kind => Owner.Role.State<PetState>().Kind;
    public string Name => Row.Name;
    public PetStatus Status => IsOut ? PetStatus.Out : HasFallen ? PetStatus.Fallen : PetStatus.Back;

    protected override bool Rests { get => Owner.Role.State<PetState>().Rests; set => Owner.Role.State<PetState>().Rests = value; }
    protected override Skill? BasicAttack => Server.Skills[Pounce];

    /// <summary>Those that somebody of a level can lead, in the order of the table; none before the game offers pets.</summary>
    public static uint[] KindsFor(Tables tables, int level) => level < tables.LevelOfFunction(Function) ? []
        : [.. tables.Rows<PetRow>().Where(kind => kind.Value.UseLevel <= level).Select(kind => (uint)kind.Key)];

    public override bool Knows(Skill skill) => skill.Id == Pounce;
    public override FrameWriter Appearance() => PetMessages.Whole(this, PetStatus.Out);
    public override FrameWriter Vanishing(bool dead) => PetMessages.Whole(this, dead ? PetStatus.Fallen : PetStatus.Back);

    public override void TellMaster(Player player)
    {
        player.Send(PetMessages.Status(this));
        if (IsOut) player.Send(Appearance());
    }

    protected override FrameWriter Step() => PetMessages.Step(this);

    /// <summary>A client tells of a pet's skill when it strikes, not when it begins; others see it by its result.</summary>
    protected override void Begin(MapInstance around, Skill skill, int x, int z, IFighter? target) =>
        Server.Hits.Strike(around, this, skill, x, z, target is null ? [] : [target]);

    protected override int Strength(eFighintPropertyCate kind) => kind switch
    {
        eFPC_MaxHP => ScaledToLevel(Row.Hp),
        eFPC_MaxMP => Mana,
        eFPC_PAttackDL or eFPC_MAttackDL => ScaledToLevel(Row.AttackPower) * 9 / 10,
        eFPC_PAttackUL or eFPC_MAttackUL => ScaledToLevel(Row.AttackPower) * 11 / 10,
        eFPC_PDefense or eFPC_MDefense => ScaledToLevel(Row.Defence),
        eFPC_Precise or eFPC_Dodge or eFPC_Knowing => Owner.Role.Value(kind),
        _ => 0,
    };

    PetRow Row => Server.Row<PetRow>(Kind) ?? new();

    int ScaledToLevel(int atFirst) => (int)(atFirst * (1 + Growth * (Level - 1)));
}

[Table("PetData")]
sealed record PetRow([Column("pet_Name")] string Name = "", int UseLevel = 0, int Hp = 1, int AttackPower = 1, int Defence = 1);
