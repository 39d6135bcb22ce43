namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

partial class PetManager
{
    /// <summary>What the pet that fights had left when it was last seen.</summary>
    public int mypetCurHP, mypetCurMp;
    public PetDataVo? SelectPetData;

    public bool IsPointNotify() => false;
    public void OpenPetWindowAsy() => FastOpenManager.Open("ui_pet");
}
