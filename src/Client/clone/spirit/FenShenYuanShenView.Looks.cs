/*
 * Shows the looks of the clone as a list, with a model, the attributes of the chosen look and the
 * total of the attributes gained. The choice is held in currentSelectHuanHuaID, and the list items
 * bear the look IDs as names, so a click is turned into a choice by parsing the name. Choosing
 * only redraws the panel, while the button sends a request to the server.
 */
namespace Qinglan;

// The looks that the clone can take.
partial class FenShenYuanShenView
{
    [Child("huanhuapanel")] Node looks = null!;
    [Child("huanhuapanel/huanHuaScroll/Grid/huanhuaItem")] Node lookItem = null!;
    [Child("huanhuapanel/right/unlock_att_title")] Node whenUnlocked = null!;
    [Child("huanhuapanel/right/avatar_att_title")] Node whenWorn = null!;
    [Child("huanhuapanel/down/attrgrid/attrItem")] Node totalItem = null!;

    int currentSelectHuanHuaID = 1;

    public void RefreshHuanHuaPanel()
    {
        // The list is built first, because RefreshChangeSelectModelLeft marks the chosen item
        // among its children.
        RefreshModelsLeft();
        RefreshHuanHuaAllAttributes();
        RefreshChangeSelectModelLeft();
    }

    public void RefreshHuanHuaButtonState()
    {
        // Exactly one of the three nodes below is active. If look 3 is chosen and worn, only
        // btn_huanhua_resolve shows; if it is unlocked but not worn, only btn_huanhua; otherwise
        // only unlock_label.
        bool worn = currentSelectHuanHuaID == Spirit.uHuanHua, unlocked = Clones.At_Exterior(Spirit.uHadJiHuo, currentSelectHuanHuaID);
        looks.Find("btn_huanhua_resolve").Active = worn;
        looks.Find("btn_huanhua").Active = !worn && unlocked;
        looks.Find("unlock_label").Active = !worn && !unlocked;
    }

    public void RefreshHuanHuaAttribute()
    {
        if (Clones.GetFenShenHuanHuaInfoByModelID(currentSelectHuanHuaID) is not { } look) return;
        // The rows are found by position: the first attribute goes to the child named 0, the
        // second to 1, and so on. A look with more attributes than there are rows would find no
        // node.
        foreach (var (i, attribute) in look.unlockAttributes.Index()) ShowLookAttribute(whenUnlocked.Find($"{i}"), attribute);
        foreach (var (i, attribute) in look.avatarAttributes.Index()) ShowLookAttribute(whenWorn.Find($"{i}"), attribute);
        looks.Get<Label>("right/destitle/des").Text = look.huanhuaTips;
    }

    public void RefreshHuanHuaAllAttributes()
    {
        // Hiding every row first keeps attributes of an earlier total from staying on show.
        // ShowLookAttribute makes the rows in use active again.
        foreach (var row in totalItem.Parent!.Children) row.Active = false;
        foreach (var attribute in Clones.GetAllUnlockAndHadHuanHuaAttributes())
            ShowLookAttribute(InstantiateTemplate(totalItem, (int)attribute.Type), attribute);
    }

    void InitHuanHua()
    {
        looks.Get<Label>("right/destitle").Text = looks.Get<Label>("down/Label").Text = Bold(Words("huanhua_title"));
        whenUnlocked.Get<Label>().Text = Bold(Words("huanhua_unlock_attribute"));
        whenWorn.Get<Label>().Text = Bold(Words("huanhua_huanhua_attribute"));
        looks.Get<Label>("btn_huanhua_resolve").Text = Words("huanhua_resolve_huanhua_button");
        looks.Get<Label>("btn_huanhua/Label").Text = Words("huanhua_huanhua_button");
        looks.Get<Label>("unlock_label").Text = Words("huanhua_unlock_button");
        looks.Find("btn_huanhua").Events.Click = _ => OnClickHuanHuaOrResolve();
    }

    void RefreshModelsLeft()
    {
        var clone = FenShenManager.Clone.fenshen_property;
        foreach (var look in Clones.AllFenShenHuanHuaXmlList)
        {
            var item = InstantiateTemplate(lookItem, look.ID);
            item.Get<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(Clones.GetFenShenIconPathById(clone.career, clone.sex, look.ID));
            item.Get<Label>("Label").Text = look.name;
            item.Events.Click = OnClickChangeHuanHua;
        }
        looks.Get<ScrollView>("huanHuaScroll").Reset();
    }

    void RefreshChangeSelectModelLeft()
    {
        foreach (var item in lookItem.Parent!.Children) item.Find("select").Active = item.Name == $"{currentSelectHuanHuaID}";
        Clones.InitCommonModel(looks.Find("Background/modelPos"), (uint)currentSelectHuanHuaID);
        RefreshHuanHuaButtonState();
        RefreshHuanHuaAttribute();
    }

    void OnClickChangeHuanHua(Node item)
    {
        // A click on the look already chosen ends here, which spares setting up the model again.
        if (int.Parse(item.Name) == currentSelectHuanHuaID) return;
        currentSelectHuanHuaID = int.Parse(item.Name);
        RefreshChangeSelectModelLeft();
    }

    void OnClickHuanHuaOrResolve()
    {
        // The look itself is not changed here. The request names the chosen ID, and
        // isChangingHuanHuaModel notes that a change has been asked for.
        Clones.RequestYuanShenFenShen((int)SpiritRequest.WearLook, currentSelectHuanHuaID);
        Clones.isChangingHuanHuaModel = true;
    }

    static void ShowLookAttribute(Node row, AttributeValue attribute)
    {
        row.Get<Label>().Text = NameOf(attribute.Type);
        row.Get<Label>("Label").Text = $"{attribute.Value}";
        row.Active = true;
    }
}
