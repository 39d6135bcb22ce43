namespace Qinglan;

// Sells the player's pets on the market.
partial class ConSaleManager
{
    /// <summary>The pet for which the window for selling a pet was last opened.</summary>
    public PetDataVo? CurSelectSalePet;
    /// <summary>True if this pet is listed on the market already. <see cref="curSelectSaleItem"/> is then the ID of its listing.</summary>
    public bool isSaleList;
    public ulong curSelectSaleItem;
    /// <summary>True if the next pet that the server describes is one of the player's own listings.</summary>
    public bool isAskPetMsg;
    /// <summary>The client itself does not use this. Scripts may keep a pet here.</summary>
    public PetDataVo? SelectPetDataVo { get; set; }

    public void SendAskConsalePetGrounding(ulong petId, uint money) => new GSAskConSalePetGrounding(petId, money).Send();
    public void AskPetMsg(ulong listingId) => new GSAskConSalePetMsg(listingId).Send();

    /// <summary>Asks the server for the listed pet. The window opens when its description arrives.</summary>
    public void OpenListedPet(ulong listingId)
    {
        UIManager.canOpenWindow = true;
        curSelectSaleItem = listingId;
        isAskPetMsg = true;
        AskPetMsg(listingId);
    }

    /// <summary>Opens the window for selling a pet. It shows either a pet that the player has listed, or one that he can list.</summary>
    public void OpenPetSale(PetDataVo pet)
    {
        CurSelectSalePet = pet;
        isSaleList = isAskPetMsg && !PetManager.Instance.DictionaryPetData.Contains(pet);
        if (!isSaleList) curSelectSaleItem = 0;
        UIManager.Instance.closeWindow(ConsalePetView.Window);
        UIManager.Instance.openWindowUI(ConsalePetView.Window, null);
    }
}
