namespace Qinglan;

// Selling pets.
partial class ConSaleManager
{
    /// <summary>The pet that the window for selling one shows.</summary>
    public PetDataVo? CurSelectSalePet;
    /// <summary>That pet is listed already, under <see cref="curSelectSaleItem"/>.</summary>
    public bool isSaleList;
    public ulong curSelectSaleItem;
    /// <summary>The next pet that the server describes is one of the player's own listings.</summary>
    public bool isAskPetMsg;
    /// <summary>For scripts.</summary>
    public PetDataVo? SelectPetDataVo { get; set; }

    public void SendAskConsalePetGrounding(ulong petId, uint money) => new GSAskConSalePetGrounding(petId, money).Send();
    public void AskPetMsg(ulong listingId) => new GSAskConSalePetMsg(listingId).Send();

    /// <summary>The window opens when the server has described the pet.</summary>
    public void OpenListedPet(ulong listingId)
    {
        UIManager.canOpenWindow = true;
        curSelectSaleItem = listingId;
        isAskPetMsg = true;
        AskPetMsg(listingId);
    }

    /// <summary>For the listing that was asked for; else for one of the player's pets, which he may then list.</summary>
    public void OpenPetSale(PetDataVo pet)
    {
        CurSelectSalePet = pet;
        isSaleList = isAskPetMsg && !PetManager.Instance.DictionaryPetData.Contains(pet);
        if (!isSaleList) curSelectSaleItem = 0;
        UIManager.Instance.closeWindow(ConsalePetView.Window);
        UIManager.Instance.openWindowUI(ConsalePetView.Window, null);
    }
}
