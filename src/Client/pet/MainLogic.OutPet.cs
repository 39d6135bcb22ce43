namespace Qinglan;

// A pet that fell in a fight rises again after a while.
partial class MainLogic
{
    Routine? petReborn;

    public void OutPetReBorn()
    {
        var pets = PetManager.Instance;
        if (pets.DeadPetId == 0 || pets.CurrentPet is not null) return;
        StopOutPetRebornDelay();
        petReborn = Run(OutPetReBornDelay());
    }

    public static IEnumerator OutPetReBornDelay()
    {
        // A master who rises in another map gets a new figure, and nothing tells of his revival.
        do
        {
            while (PetManager.NoneCanCome) yield return null;
            yield return Wait.Seconds(Global.m_DieFuhuoTime);
        }
        while (PetManager.NoneCanCome);
        PetManager.Instance.PetReBorn();
    }

    public void StopOutPetRebornDelay() => petReborn?.Stop();
}
