namespace Qinglan;

// What the buttons of a skill's tips ask for.
partial class PetManager
{
    [Unbuilt] public void SendAskPetSkillActive() { }
    [Unbuilt] public void SendAskPetSkillDel() { }
}
