using Realm;

namespace Showcase;

/// <summary>The pets of prepared roles. They are rolled with random numbers of their own, so that they change no other random result.</summary>
static class PreparedPets
{
    public const uint Fox = 6001, Panda = 6002, Hare = 6003, Tiger = 6004, Crane = 6006;

    /// <summary>From the level of the pets on, a prepared role has a fox, which is called.</summary>
    [Equips]
    static void Equip(Player player, PreparedRole role)
    {
        if (player.Level >= player.Server.Tables.LevelOfFunction(FunctionName.Pet)) player.Pets.Out = Add(player, Fox).Id;
    }

    /// <summary>Gives a fox to a player who is already in the world, and calls it.</summary>
    public static void CallFox(Player player)
    {
        var fox = Add(player, Fox);
        player.Send(PetMessages.Gained(player, fox));
        player.Retinue.CompanionOf(fox).ComeOut();
    }

    public static void SkipFirstEgg(Player player) => player.Counters.Add(Hatching.FirstEgg);

    public static OwnedPet Add(Player player, uint kind, int? level = null) =>
        Hatching.AddGrown(player.Server, player.Role, kind, level ?? player.Level, new((int)kind + player.Pets.Pets.Count));

    /// <summary>Gives the player a mutant of this kind that is ready for its first fusion.</summary>
    public static OwnedPet AddMutant(Player player, uint kind)
    {
        var pet = Add(player, kind, level: 20);
        (pet.Look, pet.Strengthening) = (pet.Row(player.Server).Mutant, [1, 0, 2, 0, 0, 0]);
        Hatching.Evolve(player.Server, pet);
        Hatching.Roll(player.Server, pet, new((int)kind));
        return pet;
    }
}
