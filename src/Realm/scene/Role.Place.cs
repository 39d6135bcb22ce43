/*
 * Holds where the role stands, even while its player is offline.
 */
namespace Realm;

sealed partial class Role
{
    public Place Place { get; set; } = Place.Start;
}
