/*
 * Names both reward columns in one text, parted by a space.
 */
namespace Check;

sealed class SocialReferences : TableReferences
{
    protected override Reference[] References =>
    [
        .. Items("ShiTu_JiFen", "Reward1 Reward2"),
    ];
}
