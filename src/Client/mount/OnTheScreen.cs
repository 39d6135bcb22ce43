namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

partial class MountManager
{
    /// <summary>Mounting has just been asked for.</summary>
    public bool isUpmount;

    public bool CheckMountState() => false;
    public void OpenMount() => FastOpenManager.Open("ui_mounts");
}

partial class Mount
{
    /// <summary>Lets the second rider get off, if there is one.</summary>
    public void otherRiderMountState() { }
}
