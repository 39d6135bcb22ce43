/*
 * Declares that born_equip names rows of Equipment, not of Item.
 */
namespace Check;

sealed class LoginReferences : TableReferences
{
    protected override Reference[] References =>
    [
        new("born_equip", "born_equip", "Equipment"),
    ];
}
