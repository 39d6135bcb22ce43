namespace Qinglan;

/// <summary>Knows what the tables say about strengthening and fusing pets. Its other file holds the pets of the player.</summary>
[Unbuilt]
sealed partial class PetManager
{
    public static PetManager Instance => One<PetManager>.Instance;

    public Dictionary<int, PetDataItem> petIntensifyDictionary { get; } = [];
    public Dictionary<int, PetMixData> PetMixDic { get; } = [];

    public PetDataItem? GetPetIntensifyData(int key, bool add) => petIntensifyDictionary.Row(key, add);
    public PetMixData? GetPetMixData(int key, bool add) => PetMixDic.Row(key, add);

    /// <summary>What the pet that fights had left when it was last seen.</summary>
    public int mypetCurHP, mypetCurMp;
    public PetDataVo? SelectPetData;

    [Unbuilt] public bool IsPointNotify() => false;
    [Unbuilt] public void OpenPetWindowAsy() => FastOpenManager.Open("ui_pet");

    [Unbuilt] public void SendAskLinkPetInfoMsg(ulong petId) => FastOpenManager.TellNotOpen();
    [Unbuilt] public void SendAskPetOpen(int instanceId) => FastOpenManager.TellNotOpen();
    [Unbuilt] public void OpenAimWindow(Table first, Table second) => OpenPetWindowAsy();
}
