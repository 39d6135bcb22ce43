using static Rules.eFighintPropertyCate;

namespace Realm;

/// <summary>A clone has its master's career, and a level, equipment, skills and a spirit of its own. It is born as an egg that only
/// follows; from its second rebirth on it fights.</summary>
sealed class Clone(Server server, IMaster master) : Companion(server, master)
{
    public const int Egg = 1;

    // PERF: kept here because every search for targets asks whether the clone is an egg.
    readonly CloneState known = master.Role.State<CloneState>();
    int[]? totals, strengths;

    public override ulong Key => (8ul << 32) + Owner.Role.Id;
    public int Rebirths => known.Rebirths;
    public override int Level => known.Level;
    public CloneState State => Owner.Role.State<CloneState>();
    public CloneStatus Status => IsOut ? CloneStatus.Out : HasFallen ? CloneStatus.Fallen : CloneStatus.Back;

    public int Power => int.CreateSaturating(CombatPower.Of(
        Totals.Select((value, i) => ((int)eFPC_MaxHP + i, value + FromPet(eFPC_MaxHP + i))),
        kind => Server.Row<PowerFactorRow>(kind)?.Factor ?? 0));

    int[] Totals => totals ??= Sum().Totals();

    protected override bool Rests { get => known.Rests; set => State.Rests = value; }
    protected override Skill? BasicAttack => Rebirths > Egg ? Server.Skills[(uint)(100001001 + Owner.Role.Career * 1000000)] : null;

    LevelRow Row => LevelRow.Of(Server.Tables, Owner.Role.Career, Level) ?? new();

    public override bool Knows(Skill skill) =>
        skill.Basic ? skill.Career == Owner.Role.Career : !skill.Passive && known.Skills.Exists(learned => learned.Id == skill.Id);

    public override FrameWriter Appearance() => CloneMessages.Status(this, CloneStatus.Out);
    public override FrameWriter Vanishing(bool dead) => CloneMessages.Status(this, dead ? CloneStatus.Fallen : CloneStatus.Back);

    /// <summary>The clone's values are sent along with its status, as the pet adds to them only while both are out.</summary>
    public override void TellMaster(Player player)
    {
        player.Send(CloneMessages.Values(this));
        player.Send(CloneMessages.Status(this, Status));
    }

    /// <summary>Called when the clone's level, equipment, skills or spirit has changed, or the pet beside it.</summary>
    public void UpdateAttributes(Player master)
    {
        totals = strengths = null;
        master.Send(CloneMessages.Values(this));
    }

    /// <summary>Sends a message to the other players who see the clone.</summary>
    public void TellOthers(Func<FrameWriter> message)
    {
        if (IsOut) Server.Instances.Around(Owner)?.Tell(Owner, message);
    }

    protected override FrameWriter Step() => CloneMessages.Place(eG2CType.s2c_703_GSNotifyFSMove, this);
    protected override FrameWriter Jump() => CloneMessages.Place(eG2CType.s2c_707_GSNotifyFSFly, this);

    protected override void Begin(MapInstance around, Skill skill, int x, int z, IFighter? target)
    {
        around.Tell(Owner, () => BeingMessages.Cast(this, skill.Id, x, z));
        new Cast(Server, around, this, skill, x, z, target).Begin();
    }

    protected override int Strength(eFighintPropertyCate kind) => (strengths ??= Sum().Strengths())[kind - eFPC_MaxHP] + FromPet(kind);

    int FromPet(eFighintPropertyCate kind) =>
        kind <= eFPC_Dodge && IsOut && Owner.Retinue.Pet is { IsOut: true } pet ? pet.Value(kind) * Row.PetShareOfClone / 100 : 0;

    AttributeSum Sum()
    {
        var (sum, role) = (new AttributeSum(), Owner.Role);
        Row.AddTo(sum, Level);
        EquipmentShare.Add(Server, role, EquipmentRules.ClonePlaces, sum);
        GemSockets.Add(Server, role, EquipmentRules.ClonePlaces, sum);
        CloneSpirit.Add(Server, role, sum);
        foreach (var learned in known.Skills)
            if (Server.Skills[learned.Id] is { Passive: true } skill) sum.AddPairs(skill.Attribute);
        return sum;
    }
}
