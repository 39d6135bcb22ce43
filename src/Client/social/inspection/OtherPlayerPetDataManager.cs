namespace Qinglan;

/// <summary>The pets of the player who was inspected last.</summary>
static class OtherPlayerPetDataManager
{
    public static List<PetDataVo> otherpetList { get; } = [];

    public static void clearPetDataVoList() => otherpetList.Clear();
}
