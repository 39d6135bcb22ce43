namespace Qinglan;

/// <summary>The pet of the player who is being looked at, drawn like those of the market.</summary>
sealed class OtherPlayerPetView : UIBase
{
    public const string Worship = "ui_kingWorship";

    /// <summary>The last of his pets that is out; if his pets were asked for, the last of all.</summary>
    public static PetDataVo? Shown => OtherPlayerPetDataManager.otherpetList.FindLast(pet => pet.BOutFight || UIManager.canShowPet);

    public override void Wake() => RegistUIButton("btnClose/btnNormal", Close);

    public override void OnOpneUI(object? args)
    {
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
        ShowGrid();
    }

    /// <summary>The player's own windows must not take it for one of his.</summary>
    public override void OnDisable()
    {
        (PetManager.Instance.SelectPetData, PetManager.Instance.currentSelectPetEquipPDV, UIManager.canShowPet) = (null, null, false);
        OtherPlayerInfoManager.ReleaseFigure();
    }

    void ShowGrid()
    {
        if (Shown is not { } pet) return;
        // The tips of its skills and equipment look for it there.
        PetManager.Instance.SelectPetData = PetManager.Instance.currentSelectPetEquipPDV = pet;
        PetShowView.ShowPet(F("show"), pet);
        PetPieceCell.ShowWorn(F("show/pet_data/equipList"), pet);
    }

    static void Close()
    {
        bool cameDirectly = UIManager.canShowPet;
        UIManager.Instance.closeWindow(UiNameConst.ui_petInfo);
        if (UIManager.Instance.isWindowOpen(Worship)) OtherPlayerInfoManager.Instance.ReturnTo((uint)CityWarManager.Instance.CurCastellanVo!.ID);
        else if (!cameDirectly) OtherPlayerInfoManager.Instance.ReturnTo(RankManager._roleId);
    }
}
