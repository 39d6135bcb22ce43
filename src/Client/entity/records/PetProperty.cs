namespace Qinglan;

sealed class PetProperty : PetLikeProperty
{
    protected override void Tell(Character owner)
    {
        if (instance_id == PetManager.Instance.OutPetId) EDispatcher.GetInstance().OnPetHpChange();
        else base.Tell(owner);
    }
}
