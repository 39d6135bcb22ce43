/*
 * Offers one kind only, the "node" that lines without a kind get.
 */
namespace Engine;

sealed class PlainKinds : LayoutKinds
{
    public override IEnumerable<LayoutKind> All => [new("node")];
}
