namespace Qinglan;

/// <summary>A slot whose window sets icon, frame and texts one by one. Each child may be missing.</summary>
class ItemHelper : Component
{
    /// <summary>A number that the window may use as it likes.</summary>
    public new int Id { get; set; }

    [Child("Label")] Label? _UILabel = null;
    [Child("name")] Label? _Name = null;
    [Child("level")] Label? _Level = null;
    [Child("description")] Label? _description = null;
    [Child("Quality")] Image? _UIBoder = null;
    [Child("Icon")] Image? _UIIcon = null;

    public eItemQuality Quality { set => _UIBoder?.Sprite = BagManager.Instance.getItemBgByType(value) ?? ""; }
    public eItemQuality QualityNoBoder { set => Quality = value; }

    /// <summary>The name of the icon; null hides the icon.</summary>
    public string? Icon
    {
        set
        {
            _UIIcon?.Alpha = value is null ? 0 : 1;
            if (value is not null) _UIIcon?.Texture = SourceManager.Instance.getTextByIconName(value);
        }
    }

    public string? LabelBase { set => Write(_UILabel, value); }

    /// <summary>The item whose tips a tap on the icon opens; 0 for none.</summary>
    public int setTips { set => _UIIcon?.Node.GetOrNull<BtnTipsMsg>()?.Iteminfo = value == 0 ? null : new((uint)value, 0, 0, 0); }

    public void setLabel(int have, int need) => LabelBase = ItemCell.HaveAndNeed(have, need, ColorConst.Color_Bai);
    public void SetName(string text) => _Name?.Text = text;
    public void SetLevel(string text) => _Level?.Text = text;
    public void SetDescription(string text) => _description?.Text = text;

    protected static void Write(Label? label, string? text)
    {
        label?.Alpha = text is null ? 0 : 1;
        if (text is not null) label?.Text = text;
    }
}

class ItemLabel : ItemHelper
{
    public string? Lable { set => LabelBase = value; }
}

sealed class ItemLabelEx : ItemLabel
{
    [Child("LabelEx")] Label? _UILabelEx = null;

    public string? LableEx { set => Write(_UILabelEx, value); }
}
