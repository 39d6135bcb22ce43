/*
 * Lists the kinds of pets on two tabs and shows details of the chosen one. The current tab decides
 * which list and which grid are in use, so ShowList selects it before Choose fills the cards.
 * Choose records the index and sends the kind's id by message, while NewSelectPetItem paints the
 * figure and the texts from such an id.
 */
using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>Shows all kinds of pets, the common ones and the divine beasts. It also works for a player without a pet.</summary>
sealed class PetHandbookPage : HelperView
{
    readonly TabPages<bool> tabs = new();

    [Child("Right/petList")] ScrollView _petSV = null!;
    [Child("Right/petList/PtGrid")] Node _ptGrid = null!;
    [Child("Right/petList/SsGrid")] Node _ssGrid = null!;
    [Child("Right/petList/item")] Node _newPetTemplate = null!;

    static PetManager Pets => PetManager.Instance;
    List<PetDataItem> Kinds => tabs.Current ? Pets.SsPets : Pets.PtPets;

    public override void Wake() => InitalHandBook();

    void InitalHandBook()
    {
        tabs.Add(false, F("Right/Title/putong"), tapped: false);
        tabs.Add(true, F("Right/Title/shenshou"), tapped: false);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // Opening lands on the common tab with its first card chosen, whichever tab was shown
        // before.
        After(0, GetPetList);
    }

    public void GetPetList() => ShowPetInfos();
    public void GetSsPetlist() => ShowSsPetInfos();

    void ShowPetInfos() => ShowList(divine: false);
    void ShowSsPetInfos() => ShowList(divine: true);

    void ShowList(bool divine)
    {
        tabs.Select(divine);
        (_ptGrid.Active, _ssGrid.Active) = (!divine, divine);
        Choose(0);
        _petSV.Reset();
    }

    public void Choose(int index)
    {
        Pets.curIndexPet = index;
        // The cards are filled again on a choice, because the mark depends on position: index 2
        // marks the third card and unmarks the rest.
        ViewHelper.FormatTemplate(_newPetTemplate, tabs.Current ? _ssGrid : _ptGrid, Kinds, (kind, position, card) =>
        {
            Paint(card, "hand_book_select_pet", Portraits.Card(kind.name));
            Write(card, "name", kind.desName);
            Reveal(card, "select", position == index);
        });
        // With an empty list, or an index outside it, no message goes out.
        if (Kinds.ElementAtOrDefault(index) is { } chosen) Gate.Send(MsgConstant.MSG_PET_SHOWPET_INFO, chosen.id);
    }

    public void NewSelectPetItem(int petId)
    {
        var kind = PetManager.KindOf(Pets.curPetID = petId);
        F<PetStage>("Left").Show(kind);
        Write(Node, "Left/words", string.Concat(kind.desc));
        Write(Node, "Right/source", string.Concat(kind.petGetDesc));
    }
}
