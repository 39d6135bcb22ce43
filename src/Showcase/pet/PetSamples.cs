/*
 * Opens pet windows with roles that have enough pets and items to fill them. Each sample names in
 * its attribute the window it shows and ends with that window open. Most of them share the role
 * made by Keeper and differ only in the items they pass to it. The item numbers are also used by
 * PetChapters.
 */
using Realm;
using static Showcase.PreparedPets;

namespace Showcase;

static class PetSamples
{
    public const uint Bell = 11120321, Armour = 11120421, Claws = 11120731, Whetstone = 5001202, RebirthPill = 5001201, ClawBook = 11000011;

    /// <summary>A role with a called fox, two mutants, a divine beast with unspent points, and a partner for the fox.</summary>
    static PreparedRole Keeper(params (uint, int)[] items) => new(Level: 30, Items: items, With: player =>
    {
        AddMutant(player, Hare);
        AddMutant(player, Crane);
        Array.Clear(Add(player, Tiger).Spent);
        // A partner is stored by the Id of the owned pet, not by its kind.
        player.Pets.Partners[0] = Add(player, Panda).Id;
        Array.Clear(player.Pets.OutPet!.Spent);
        // Relies on the fox having been called before With runs, since OutPet would otherwise be
        // null.
        player.Pets.OutPet!.Worn[1] = new(Bell) { Bound = true };
    });

    [Sample("ui_pet")]
    static void Pets(Playing game) =>
        game.Enter(Keeper((PetManager.PETITEM_1, 5), (ClawBook, 1), (RebirthPill, 9), (PetRules.StrengthenPotion, 9))).TapFunction("pet");

    [Sample("ui_petFindInfo")]
    static void Kind(Playing game) => game.Enter(Keeper()).TapFunction("pet").Tap("ui_pet/tab/tab4").Tap("BtnFind");

    [Sample("ui_petEquip")]
    static void Equipment(Playing game) =>
        game.Enter(Keeper((Armour, 1), (Armour, 1), (Claws, 1), (Whetstone, 9))).TapFunction("pet").Tap("btnPetEquip");

    [Sample("ui_pettrade")]
    static void Linked(Playing game)
    {
        game.Enter(Keeper());
        // Asks for the player's own called pet, as a tap on a chat link would.
        PetManager.Instance.SendAskLinkPetInfoMsg(game.OnRealm.Role.State<PetState>().Out);
        game.See("basedata");
    }

    [Sample("ui_wanyao")]
    static void Dreamland(Playing game)
    {
        // With seven floors cleared, the window must offer the eighth.
        game.Enter(new(Level: 25, With: player => player.Role.State<PetState>().DreamlandFloors = 7));
        ActivityShowcase.Join(game.TapFunction("event"), PetRules.DreamlandActivity);
        game.Read("第8关");
    }
}
