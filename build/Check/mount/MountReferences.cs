/*
 * Declares a chain from mount_Unlock over mount_picture to mounts, and the items that unlock.
 */
namespace Check;

sealed class MountReferences : TableReferences
{
    protected override Reference[] References =>
    [
        .. Items("mount_Unlock", "itemID2"),
        new("mount_Unlock", "mountsID", "mount_picture"),
        new("mount_picture", "Mounts_ID", "mounts"),
    ];
}
