/*
 * Holds the record of a talent and a row that displays one. The two are not tied together: the
 * caller passes the row ready-made texts, and the row neither reads a TalentVo nor formats
 * numbers. TalentVo stores plain values, except for the level, which it works out from its ID.
 */
namespace Qinglan;

/// <summary>A talent. No table has any; scripts may add them.</summary>
sealed class TalentVo
{
    public int XmlId { get; set; }
    public int SId { get; set; }
    public string Name { get; set; } = "";
    public string Icon { get; set; } = "";
    public int DisplayLevel { get; set; }
    public int MaxLevel { get; set; }
    public int TalentType { get; set; }
    public int TalentValue { get; set; }
    public int ComsumeType { get; set; }
    public int ComsumeValue { get; set; }
    public string Description { get; set; } = "";

    /// <summary>
    /// The last two digits give the level, with 00 read as 100, unless the ID is a multiple of 1000
    /// above 99, which means level 0. So 5007 gives 7, 5100 gives 100 and 5000 gives 0.
    /// </summary>
    public int Level => XmlId > 99 && XmlId % 1000 == 0 ? 0 : XmlId % 100 is var level and not 0 ? level : 100;
}

/// <summary>A row for a talent, in windows that scripts build.</summary>
sealed class TalentItem : Component
{
    [Child("icon")] public Image icon = null!;
    [Child("name")] public Label title = null!;
    [Child("lbl_level")] public Label lbl_level = null!;
    [Child("lbl_money")] public Label lbl_money = null!;
    [Child("lbl_hp")] public Label lbl_hp = null!;
    [Child("lbl_desc")] public Label lbl_desc = null!;
    [Child("lbl2")] public Label lbl2 = null!;

    public int ID { get; set; }

    public void Display(int id, string icon, string name, string level, string money, string effect, string effectValue, string desc, string goldiocn)
    {
        ID = id;
        Display(icon, name, level, money, effect, effectValue, desc, goldiocn);
    }

    /// <summary>
    /// Leaves ID untouched, so a reused row keeps its earlier one.
    /// </summary>
    public void Display(string icon, string name, string level, string money, string effect, string effectValue, string desc, string goldiocn)
    {
        this.icon.Texture = BundleMemManager.Instance.loadPictureSyn("UI/Texture/Tianfu/" + icon);
        (title.Text, lbl_level.Text, lbl_money.Text, lbl2.Text, lbl_hp.Text, lbl_desc.Text) = (name, level, money, effect, effectValue, desc);
    }
}
