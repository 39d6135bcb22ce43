namespace Qinglan;

// After a while, a pet that has fallen in a fight is called out again.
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
        // The player's state is checked again and again, as no event announces that he revives in another map: he gets a new figure there.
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
