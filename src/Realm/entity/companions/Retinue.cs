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
    /// <summary>Null while he has none.</summary>
    public Pet? Pet => field ??= master.Role.State<PetState>().Kind == 0 ? null : new(server, master);
    public Clone? Clone => field ??= Clone.RebirthsAt(server.Tables, master.Level) == 0 ? null : new(server, master);

    public IEnumerable<Companion> Out => new Companion?[] { Pet, Clone }.OfType<Companion>().Where(companion => companion.IsOut);

    /// <summary>Every third resident has his pet out; all of them would crowd the maps.</summary>
    [FurnishesResidents]
    public static void GivePet(Server server, Role role, Random dice)
    {
        var pet = role.State<PetState>();
        if (pet.Kind != 0 || Pet.KindsFor(server.Tables, (int)role.Level) is not [_, ..] kinds) return;
        (pet.Kind, pet.Rests) = (kinds[dice.Next(kinds.Length)], role.Id % 3 != 0);
    }
}

sealed partial class Player : IMaster
{
    public Retinue Retinue => field ??= new(Server, this);
    public IFighter? Enemy => Resident?.HurtTarget;
}
