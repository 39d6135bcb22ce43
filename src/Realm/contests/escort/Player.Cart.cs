/*
 * Reads the cart from the role's saved state, without a copy.
 */
namespace Realm;

sealed partial class Player
{
    public Cart? Cart => Role.State<EscortState>().Cart;
    public bool IsEscorting => Cart is not null;
}
