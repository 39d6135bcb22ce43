namespace Realm;

/// <summary>A pet that walks and fights in the world.</summary>
sealed class Pet(Server server, IMaster master, OwnedPet owned) : Companion(server, master)
{
    /// <summary>Seconds for which a fallen pet is unconscious. This is a little less than the client waits before it calls the pet again.</summary>
    const double Unconscious = 8;

    PetSheet? sheet;

    public OwnedPet Owned => owned;
    public override ulong Key => owned.Id;
    public override int Level => owned.Level;
    public string Name => owned.ShownName(Server);
    public PetStatus Status => IsOut ? PetStatus.Out : HasFallen ? PetStatus.Fallen : PetStatus.Back;

    protected override bool Rests
    {
        get => Owner.Role.State<PetState>().Out != Key;
        set
        {
            var state = Owner.Role.State<PetState>();
            (state.Out, state.Fallen) = (value ? 0 : Key, HasFallen ? Key : 0);
        }
    }

    protected override Skill? BasicAttack => Server.Skills[BasicAttacks.OfPets];
    protected override bool WaitsToBeCalled => Owner is Player { Resident: null };
    protected override double Recovers => WaitsToBeCalled ? Unconscious : base.Recovers;

    /// <summary>Called when anything has changed on which the pet's attributes depend.</summary>
    public void Recompute() => sheet = null;

    public override bool Knows(Skill skill) => skill.Id == BasicAttacks.OfPets || skill.Id == owned.CastSkill(Server);
    public override FrameWriter Appearance() => PetMessages.Whole(this, PetStatus.Out);
    public override FrameWriter Vanishing(bool dead) => PetMessages.Whole(this, dead ? PetStatus.Fallen : PetStatus.Back);

    public override void TellMaster(Player player)
    {
        player.Send(PetMessages.Status(this));
        player.Retinue.Clone?.UpdateAttributes(player);
        if (!IsOut) return;
        player.Send(Appearance());
        player.Send(PetMessages.FightValues(this));
    }

    /// <summary>Sends the name that the player has given the pet, since the message by which it appears has no room for a name.</summary>
    protected override void Announce(MapInstance around)
    {
        if (owned.Name != "") around.Tell(Owner, () => PetMessages.Named(owned));
        base.Announce(around);
    }

    protected override FrameWriter Step() => PetMessages.Step(this);

    /// <summary>The client reports a pet's skill when it strikes, not when it begins, so the blow lands at once. Other clients see the skill by its
    /// result.</summary>
    protected override void Begin(MapInstance around, Skill skill, int x, int z, IFighter? target) =>
        Server.Hits.Strike(around, this, skill, x, z, target is null ? [] : [target]);

    /// <summary>The pet's attributes. Its chance of critical blows is its master's.</summary>
    protected override int Strength(eFighintPropertyCate kind) =>
        kind == eFighintPropertyCate.eFPC_Knowing ? Owner.Role.Value(kind) : (sheet ??= owned.Sheet(Server, isOut: true)).Value(kind);
}
