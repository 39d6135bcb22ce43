/*
 * Shows the items that a chest offers and the number of chests to open. The choice, the count and
 * its limits live in ChestManager, whose Offer fills them before it opens this window. A tap
 * changes that state first and then redraws from it; the confirm button sends it and closes the
 * window.
 */
namespace Qinglan;

/// <summary>Lets the player choose what a chest gives, and how many chests he opens.</summary>
sealed class ChestView : UIBase
{
    static readonly Dictionary<string, int> steps = new() { ["removeTen"] = -10, ["remove"] = -1, ["add"] = 1, ["addTen"] = 10 };

    [Child("Content/Grid")] Node grid = null!;
    [Child("Content/template")] Node template = null!;
    [Child("changeNum/count/Label")] Label count = null!;
    [Child("Background/notice/label_body")] Label remaining = null!;

    static ChestManager Chest => ChestManager.instance;

    public override void Wake()
    {
        foreach (var (button, step) in steps) RegistUIButton("changeNum/" + button, () => OnChangeSelectNum(step));
        // The keypad gives a total, but OnChangeSelectNum takes a difference: with 3 chosen,
        // typing 8 passes 5. ChangeCount then caps the result at the smaller of useNumMax and
        // remainNum.
        F("changeNum/count").Events.Click = field => Keypad.Open(field, Chest.useNumMax, typed => OnChangeSelectNum(typed - Chest.useNum));
        RegistUIButton("Btn_buy", RequestOpenChest);
        RegistUIButton("Btn_Close", CloseWindow);
        DisplayChestContent();
    }

    public void DisplayChestContent()
    {
        ViewHelper.FormatTemplate(template, grid, Chest.selectItems, (offer, row) =>
        {
            row.Get<ItemCell>("Item").Show(offer.id, Chest.CountOf(offer));
            row.Get<Toggle>("Item/HSicon").On = offer.id == Chest.currSelectItemId;
            row.Find("Item/HSicon").Events.Click = row.Events.Click = _ => CheckBoxColorChange(offer.id);
        });
        (count.Text, remaining.Text) = ($"{Chest.useNum}", $"{Chest.remainNum}");
    }

    public void CheckBoxColorChange(uint idx)
    {
        Chest.currSelectItemId = idx;
        // Redrawing the rows is what turns off the mark of the previous choice.
        DisplayChestContent();
    }

    public void OnChangeSelectNum(int num)
    {
        Chest.ChangeCount(num);
        count.Text = $"{Chest.useNum}";
    }

    public void RequestOpenChest()
    {
        Chest.SendChoice();
        CloseWindow();
    }

    static void CloseWindow() => UIManager.Instance.closeWindow(ChestManager.Window);
}
