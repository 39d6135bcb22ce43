namespace Realm;

/// <summary>A player, real or resident, whom a pet and a clone may follow.</summary>
interface IMaster : IFighter
{
    Role Role { get; }
    Retinue Retinue { get; }
    /// <summary>The enemy whom the server lets this master's companions fight. Those of real players get their orders from the client.</summary>
    IFighter? Enemy => null;
}

/// <summary>A master's pet and clone, whether they are out or not. They enter a map together with their master, and everybody who sees him sees
/// them.</summary>
sealed class Retinue(Server server, IMaster master)
{
    /// <summary>The pets that have been out. They are kept here so that they keep their wounds.</summary>
    readonly Dictionary<ulong, Pet> pets = [];

    /// <summary>The pet that its master has called out; null for none.</summary>
    public Pet? Pet => master.Role.State<PetState>().OutPet is { } pet ? CompanionOf(pet) : null;
    /// <summary>The master's clone; null while he has none.</summary>
    public Clone? Clone => field ??= master.Role.State<CloneState>().Rebirths == 0 ? null : new(server, master);

    public IEnumerable<Companion> Out => new Companion?[] { Pet, Clone }.OfType<Companion>().Where(companion => companion.IsOut);

    public Pet CompanionOf(OwnedPet pet) => pets.TryGetValue(pet.Id, out var known) ? known : pets[pet.Id] = new(server, master, pet);
}
