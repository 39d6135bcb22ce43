using Realm;

namespace Showcase;

/// <summary>The pets of prepared roles. They have their own dice, so that they change no other roll.</summary>
static class PreparedPets
{
    public const uint Fox = 6001, Panda = 6002, Hare = 6003, Tiger = 6004, Crane = 6006;

    /// <summary>He has hatched his first egg long ago, and the fox is out.</summary>
    [Equips]
    static void Equip(Player player, PreparedRole role)
    {
        if (player.Level >= player.Server.Tables.LevelOfFunction(FunctionName.Pet)) player.Pets.Out = Add(player, Fox).Id;
    }

    /// <summary>For a player who is in the world already.</summary>
    public static void CallFox(Player player)
    {
        var fox = Add(player, Fox);
        player.Send(PetMessages.Gained(player, fox));
        player.Retinue.CompanionOf(fox).ComeOut();
    }

    public static void SkipFirstEgg(Player player) => player.Counters.Add(Hatching.FirstEgg);

    public static OwnedPet Add(Player player, uint kind, int? level = null) =>
        Hatching.AddGrown(player.Server, player.Role, kind, level ?? player.Level, new((int)kind + player.Pets.Pets.Count));

    /// <summary>One that is ready for its first fusion.</summary>
    public static OwnedPet AddMutant(Player player, uint kind)
    {
        var pet = Add(player, kind, level: 20);
        (pet.Look, pet.Strengthening) = (pet.Row(player.Server).Mutant, [1, 0, 2, 0, 0, 0]);
        Hatching.Evolve(player.Server, pet);
        Hatching.Roll(player.Server, pet, new((int)kind));
        return pet;
    }
}
