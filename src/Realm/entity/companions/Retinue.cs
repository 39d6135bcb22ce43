namespace Realm;

/// <summary>A player, real or not, whom a pet and a clone may follow.</summary>
interface IMaster : IFighter
{
    Role Role { get; }
    Retinue Retinue { get; }
    /// <summary>Whom the realm lets his companions fight. Those of real players are told by their client.</summary>
    IFighter? Enemy => null;
}

/// <summary>The pet and the clone of somebody, whether they are out or not. They come into a map with him, and whoever sees him
/// sees them.</summary>
sealed class Retinue(Server server, IMaster master)
{
    /// <summary>Pets that have been out keep their wounds.</summary>
    readonly Dictionary<ulong, Pet> pets = [];

    /// <summary>The one that he has called out; null for none.</summary>
    public Pet? Pet => master.Role.State<PetState>().OutPet is { } pet ? CompanionOf(pet) : null;
    /// <summary>Null while he has none.</summary>
    public Clone? Clone => field ??= master.Role.State<CloneState>().Rebirths == 0 ? null : new(server, master);

    public IEnumerable<Companion> Out => new Companion?[] { Pet, Clone }.OfType<Companion>().Where(companion => companion.IsOut);

    public Pet CompanionOf(OwnedPet pet) => pets.TryGetValue(pet.Id, out var known) ? known : pets[pet.Id] = new(server, master, pet);
}
