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
            while (MustWait()) yield return null;
            yield return Wait.Seconds(Global.m_DieFuhuoTime);
        }
        while (MustWait());
        PetManager.Instance.PetReBorn();

        static bool MustWait() => CharacterPlayer.sPlayerMe?.GetState() == Appear.BATTLE_STATE.BS_DIE || Global.InMapType(MapCate.Arena);
    }

    public void StopOutPetRebornDelay() => petReborn?.Stop();
}
