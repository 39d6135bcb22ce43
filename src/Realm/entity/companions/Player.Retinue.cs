/*
 * Lets a player lead a pet and clone.
 */
namespace Realm;

sealed partial class Player : IMaster
{
    /// <summary>
    /// Made once, so pets keep their wounds.
    /// </summary>
    public Retinue Retinue => field ??= new(Server, this);
    /// <summary>
    /// Null without a resident.
    /// </summary>
    public IFighter? Enemy => Resident?.HurtTarget;
}
