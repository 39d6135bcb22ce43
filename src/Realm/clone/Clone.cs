using static Rules.eFighintPropertyCate;

namespace Realm;

[Saved("clone")]
sealed class CloneState
{
    public bool Rests { get; set; }
}

/// <summary>A clone has its master's career and a share of his strength. It is born as an egg that only follows, and born again
/// each time that he outgrows what its last birth allows.</summary>
sealed class Clone(Server server, IMaster master) : Companion(server, master)
{
    const int Function = 900619, Egg = 1, Left = 1;

    // PERF: every search for targets asks whether it is an egg.
    (int Level, int Rebirths) known;
    int[]? fromEquipment;

    public override ulong Key => (8ul << 32) + Owner.Role.Id;
    public int Rebirths => (known.Level == Owner.Level ? known : known = (Owner.Level, RebirthsAt(Server.Tables, Owner.Level))).Rebirths;
    public override int Level => Server.Row<RebirthRow>(Rebirths)?.CloneLevel ?? 1;
    public CloneStatus Status => IsOut ? CloneStatus.Out : HasFallen ? CloneStatus.Fallen : CloneStatus.Back;

    /// <summary>The first of each pair that its master's level opens, but for those that would take it from his side.</summary>
    public IEnumerable<Skill> Skills => Server.Skills.Beginnings(Owner.Role.Career).Where(skill => Rebirths > Egg && skill is { Moves: 0, Power: > 0 }
        && Server.Row<CloneSkillRow>(skill.Id) is { LeftOrRight: Left } lesson && lesson.UnlockTheLevel <= Owner.Level);

    protected override bool Rests { get => Owner.Role.State<CloneState>().Rests; set => Owner.Role.State<CloneState>().Rests = value; }
    protected override Skill? BasicAttack => Rebirths > Egg ? Server.Skills[(uint)(100001001 + Owner.Role.Career * 1000000)] : null;

    /// <summary>0 before the game offers clones.</summary>
    public static int RebirthsAt(Tables tables, int level)
    {
        if (level < tables.LevelOfFunction(Function)) return 0;
        int births = Egg;
        while (tables.Row<RebirthRow>(births + 1) is not null && level >= tables.Row<RebirthRow>(births)?.RoleLevelLimit) births++;
        return births;
    }

    public override bool Knows(Skill skill) => skill.Career == Owner.Role.Career && (skill.Basic || Skills.Contains(skill));
    public override FrameWriter Appearance() => CloneMessages.Status(this, CloneStatus.Out);
    public override FrameWriter Vanishing(bool dead) => CloneMessages.Status(this, dead ? CloneStatus.Fallen : CloneStatus.Back);
    public override void TellMaster(Player player) => player.Send(CloneMessages.Status(this, Status));

    protected override FrameWriter Step() => CloneMessages.Place(eG2CType.s2c_703_GSNotifyFSMove, this);
    protected override FrameWriter Jump() => CloneMessages.Place(eG2CType.s2c_707_GSNotifyFSFly, this);

    protected override void Begin(MapInstance around, Skill skill, int x, int z, IFighter? target)
    {
        around.Tell(Owner, () => BeingMessages.Cast(this, skill.Id, x, z));
        new Cast(Server, around, this, skill, x, z, target).Begin();
    }

    /// <summary>It has put on, taken off or improved a piece.</summary>
    public void UpdateEquipment(Player master)
    {
        fromEquipment = null;
        master.Send(CloneMessages.Values(this));
    }

    protected override int Strength(eFighintPropertyCate kind) => (fromEquipment ??= SumEquipment())[kind - eFPC_MaxHP]
        + (kind is >= eFPC_MaxHP and <= eFPC_MDefense ? Owner.Role.Value(kind) * Share / 100 : Owner.Role.Value(kind));

    int[] SumEquipment()
    {
        var sum = new AttributeSum();
        EquipmentShare.Add(Server, Owner.Role.State<Outfits>().Of(EquipmentRules.ClonePlaces), sum);
        GemSockets.Add(Server, Owner.Role, EquipmentRules.ClonePlaces, sum);
        return sum.Totals();
    }

    /// <summary>Percent.</summary>
    int Share => (LevelRow.Of(Server.Tables, Owner.Role.Career, Owner.Level) ?? new()).CloneShare;
}

[Table("zhuansheng_dengji")]
sealed record RebirthRow(int RoleLevelLimit = 0, [Column("fenshen_LevelLimit")] int CloneLevel = 1);

[Table("fenshen_LearningSkill")]
sealed record CloneSkillRow(int LeftOrRight = 0, int UnlockTheLevel = 0);
