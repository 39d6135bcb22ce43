using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>What the player tries on. The preview window shows it, mostly on his own figure.</summary>
sealed class BtnModelManager
{
    /// <summary>Kinds of previews beside those of the shop's tab of appearances.</summary>
    public const int Pets = 4, DivineWeapons = 5;

    public static BtnModelManager Instance => One<BtnModelManager>.Instance;

    /// <summary>True if clothes or hair are to be previewed.</summary>
    public bool isfh;
    public int fhid;

    public bool iswingtrue;
    public int wingId;

    public bool isMount;
    /// <summary>The number of the mount, from 1.</summary>
    public int mountId;

    /// <summary>The kind of the last preview, or of the offer that the player has selected in the shop since.</summary>
    public int smortsort;

    /// <summary>The divine weapon to preview, by its ID in the table of equipment.</summary>
    public int shenBingId;

    public void ShowItemModel(int itemtype, int shopID)
    {
        smortsort = itemtype;
        switch (itemtype)
        {
            case ShopManager.Clothes when shopID % 10 != CharacterPlayer.character_property.sex:
                ViewHelper.DisplayMessageLanguage("性别不对不能穿戴");
                break;
            case ShopManager.Clothes:
                isfh = true;
                fhid = shopID;
                OpenWithFigure();
                break;
            case ShopManager.Wings:
                iswingtrue = true;
                wingId = shopID;
                OpenWithFigure();
                break;
            case ShopManager.Mounts:
                isMount = true;
                mountId = shopID;
                OpenWithFigure();
                break;
            case Pets when shopID != 0:
                PetManager.Instance.curPetID = shopID;
                UIManager.Instance.openWindowUI(PetFindView.Window, null);
                break;
            case DivineWeapons when TreasureTurnTableDialManager.Instance.isOpenDuoBaoDuiHuan:
                shenBingId = shopID;
                OpenWithFigure();
                break;
            case ShopManager.Decorations:
                UIManager.Instance.openWindowUI(BtnModelView.Window, null);
                Gate.Send(MSG_ZHUANGBAN_SHOW, ZhuangBanManager.Instance.GetZhuangBanVoById(shopID));
                break;
        }
    }

    void OpenWithFigure()
    {
        UIManager.Instance.openWindowUI(BtnModelView.Window, null);
        Gate.Send(MSG_SHOP_MOEDL);
        Gate.Send(MSG_CLOTH_SHOW, smortsort == ShopManager.Clothes);
    }
}
