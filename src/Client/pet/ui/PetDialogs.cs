/*
 * Answers messages for the small windows above the pet window. The nested mediator's table is the
 * way in: it shows or hides the name field and the rules, sends the typed name to PetManager, and
 * passes a pet on to ConSaleManager.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>What the pet window opens above itself: the field for a new name, the rules, and the sale.</summary>
sealed class PetDialogs : HelperView
{
    const int MediatorId = 2301;

    TextInput NewName => F<TextInput>("rename/input");

    public override ViewMediator Register() => new Mediator(this);

    void ShowRename(bool shown)
    {
        F("rename").Active = shown;
        // Emptied when shown, so that a name typed earlier is not sent again.
        if (shown) NewName.Text = "";
    }

    sealed class Mediator(PetDialogs view) : ViewMediator<PetDialogs>(view, MediatorId)
    {
        protected override Dictionary<int, Action<object?>> Handlers => new()
        {
            [MSG_PET_SHOW_RENAME] = With<bool>(View.ShowRename),
            [MSG_PET_RENAME_SURE] = _ => PetManager.Instance.SendAskPetRename(View.NewName.Text),
            [MSG_PET_SHOW_PET_RULE_TIP] = With<bool>(shown => View.F("help").Active = shown),
            [MSG_PET_CONSALE_OPEN] = With<PetDataVo>(ConSaleManager.Instance.OpenPetSale),
        };
    }
}
