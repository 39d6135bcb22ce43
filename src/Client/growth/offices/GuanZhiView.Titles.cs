/*
 * Fills the titles page: a row for each office, and for the selected one its title's bonuses, name
 * and effect, which is loaded on demand and replaces the previous effect.
 */
namespace Qinglan;

// The titles that come with the offices.
partial class GuanZhiView
{
    const string Titles = "ChengHaoPanel/guanZhiScroll";
    const float TitleLineHeight = 44;

    Node? chengHaoEffectClone;

    void RefreshChengHaoPanel()
    {
        DrawOffices(Titles + "/Grid", "btnChengHao", SelectTitle,
            (office, row) => row.Get<Label>("btnChengHao/label_name").Text = TitleOf(office.ID)?.name ?? "");
        F<ScrollView>(Titles).Reset();
        SelectTitle(1);
    }

    void SelectTitle(int office)
    {
        LightRow(Titles + "/Grid", "btnChengHao", office);
        var title = TitleOf(office);
        ShowLines("ChengHaoPanel/center/attrGrid", title?.attributes.Select(attribute => Bonus(attribute.Type, attribute.Value)) ?? [], TitleLineHeight);
        F<Label>("ChengHaoPanel/right/titleicon/label_name").Text = title?.name ?? "";
        chengHaoEffectClone?.Destroy();
        // A title without a usable path, including the literal text "null", shows no effect; the
        // old one is already destroyed.
        if (title is not { templatePath: not ("" or "null") and var path }) return;
        BundleMemManager.Instance.loadTemplate(path, template =>
        {
            // Another title may have been selected during loading, so the shown name must still
            // match.
            if (!Node.Exists || template is null || F<Label>("ChengHaoPanel/right/titleicon/label_name").Text != title.name) return;
            // Selecting the same title twice before loading ends runs this twice; the first effect
            // is removed here.
            chengHaoEffectClone?.Destroy();
            var effect = chengHaoEffectClone = template.Create(F("ChengHaoPanel/right/nameIcon"));
            (effect.Name, effect.LocalScale, effect.LocalAngles) = ("title_effect", new(5), new(0, 180, 0));
        });
    }

    static ChenghaoVo? TitleOf(int office) =>
        ChenghaoManager.Instance.GetChenghaoVoById(Offices.GetCurrentSelectGuanZhiVoByID(office)?.chengHao ?? 0);
}
