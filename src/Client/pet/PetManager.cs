namespace Qinglan;

/// <summary>Holds what the tables say about strengthening and fusing pets, for now; the rest is to be written.</summary>
sealed partial class PetManager
{
    public static PetManager Instance => One<PetManager>.Instance;

    public Dictionary<int, PetDataItem> petIntensifyDictionary { get; } = [];
    public Dictionary<int, PetMixData> PetMixDic { get; } = [];

    public PetDataItem? GetPetIntensifyData(int key, bool add) => petIntensifyDictionary.Row(key, add);
    public PetMixData? GetPetMixData(int key, bool add) => PetMixDic.Row(key, add);

    public ulong DeadPetId;
    public object? CurrentPet;

    public void PetReBorn() { }

    /// <summary>The pet that is out; 0 without one.</summary>
    public ulong OutPetId;

    /// <summary>The bars of the pet are to be drawn anew.</summary>
    public bool isAddHP, isAddMP;
}
