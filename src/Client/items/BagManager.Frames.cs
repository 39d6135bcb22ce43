namespace Qinglan;

partial class BagManager
{
    /// <summary>The frame around the picture of an item.</summary>
    public string? getItemBgByType(eItemQuality quality) => quality switch
    {
        eItemQuality.eNone => "IMG_chongwulandikuang",
        eItemQuality.eWhite => "IMG_zhuangbeidikuang_bai",
        eItemQuality.eYellow => "IMG_zhuangbeidikuang_huang",
        eItemQuality.eBlue => "IMG_zhuangbeidikuang_lan",
        eItemQuality.eOrange => "IMG_zhuangbeidikuang_cheng",
        eItemQuality.ePurple => "IMG_zhuangbeidikuang_zi",
        eItemQuality.eGreen => "IMG_zhuangbeilandikuang",
        _ => null,
    };
}
