/*
 * Previews fashions, wings, mounts, divine weapons and decorations in one window. The view's
 * BtnMediator turns messages into calls of ShowFigure, ShowCloth and ShowZhuangBan. ShowFigure
 * takes no argument: it reads the category and the chosen ID from BtnModelManager, so both must be
 * set before its message is sent. Every look starts from the player's own and is altered as a
 * copy, so trying something on changes nothing that he wears.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Shows how an offer looks before it is bought, mostly on the player himself.</summary>
sealed class BtnModelView : UIBase
{
    public const string Window = "ui_ModelPanel";
    /// <summary>The fifth and sixth digits of a fashion's ID. The two pieces of a set differ only in them.</summary>
    const string ClothDigits = "11", HairDigits = "12";

    [Child("title")] Label title = null!;
    [Child("bg/fazhen")] FigureStand stand = null!;
    [Child("Bg/ClothT")] Node partnerSwitch = null!;
    [Child("zhuangban")] DecorationPreview decoration = null!;

    static BtnModelManager Chosen => BtnModelManager.Instance;

    public override ViewMediator Register() => new BtnMediator(this);

    public override void Wake()
    {
        RegistUIButton("Bg/Btn_sj/Sprite", DefaultSJ);
        RegistUIButton("Bg/ClothT/open/effect_open", OpenCloth);
        RegistUIButton("Bg/ClothT/shut/effect_shut", CloseCloth);
    }

    public void ShowFigure()
    {
        Chosen.isfh = Chosen.iswingtrue = Chosen.isMount = false;
        var player = HeroLook.OfPlayer();
        // A category without a case, or a mount that is not in the list, leaves the previous title
        // and figure as they are.
        switch (Chosen.smortsort)
        {
            case ShopManager.Clothes:
                title.Text = FashionManager.TemplateOf((uint)Chosen.fhid).name;
                stand.ShowHero(Wearing(player, Chosen.fhid));
                break;
            case ShopManager.Wings:
                title.Text = WingManager.Instance.WingHashModel.GetValueOrDefault((uint)Chosen.wingId)?.name ?? "";
                stand.ShowHero(player with { Wing = (uint)Chosen.wingId });
                break;
            // Mount IDs count from 1 and the list from 0, so mount 1 is element 0. An ID of 0 asks
            // for element -1, gets null, and the case does not match.
            case ShopManager.Mounts when MountManager.Instance.mountPictureList.ElementAtOrDefault(Chosen.mountId - 1) is { } mount:
                title.Text = mount.name;
                stand.ShowRider(mount.NotDisplayWingAndWeapon == 1 ? player with { Weapon = 0, Wing = 0 } : player, mount);
                break;
            case BtnModelManager.DivineWeapons:
                var weapon = FashionManager.TemplateOf((uint)Chosen.shenBingId);
                title.Text = weapon.name;
                stand.ShowModel(weapon.model_name);
                break;
        }
    }

    /// <summary>
    /// Shows or hides the switch for the other piece of the set, not the clothing itself.
    /// </summary>
    public void ShowCloth(bool shown) => partnerSwitch.Active = shown;

    public void ShowZhuangBan(ZhuangBanVo vo)
    {
        F("Bg").Active = F("bg").Active = false;
        title.Text = vo.Name;
        decoration.Show(vo);
    }

    /// <summary>
    /// The colour is set to 0 together with the piece, so that the colour of the player's own
    /// garment is not carried over to the one on show. Other parts leave the look unchanged.
    /// </summary>
    static HeroLook Wearing(HeroLook look, int fashion) => FashionManager.TemplateOf((uint)fashion).part switch
    {
        eEquipPart.EquipPart_Hair => look with { FashionHair = (uint)fashion, HairColor = 0 },
        eEquipPart.EquipPart_Fashion => look with { Fashion = (uint)fashion, FashionColor = 0 },
        _ => look,
    };

    /// <summary>
    /// Finds the other piece of a set: 30011101 has the digits 11 in fifth and sixth place and
    /// gives 30011201, and the reverse. The step of 100 reaches the sixth digit only in IDs of
    /// eight digits. Padding keeps the range valid for IDs shorter than six digits, which are then
    /// their own partner.
    /// </summary>
    static int PartnerOf(int fashion) => $"{fashion}".PadRight(6)[4..6] switch
    {
        ClothDigits => fashion + 100,
        HairDigits => fashion - 100,
        _ => fashion,
    };

    /// <summary>Turns the figure back to its first position.</summary>
    void DefaultSJ() => stand.Figure?.LocalAngles = new(0, stand.Angle, 0);

    void OpenCloth() => ShowPartner(true);
    void CloseCloth() => ShowPartner(false);

    void ShowPartner(bool shown)
    {
        (partnerSwitch.Find("open").Active, partnerSwitch.Find("shut").Active) = (!shown, shown);
        // The look is built anew from the player each time, so hiding the partner needs no
        // undoing.
        var look = Wearing(HeroLook.OfPlayer(), Chosen.fhid);
        stand.ShowHero(shown ? Wearing(look, PartnerOf(Chosen.fhid)) : look);
    }
}

sealed class BtnMediator(BtnModelView view) : ViewMediator<BtnModelView>(view, MediatorName.SHOP_MODELSHOW)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_SHOP_MOEDL] = _ => View.ShowFigure(),
        [MSG_CLOTH_SHOW] = With<bool>(View.ShowCloth),
        [MSG_ZHUANGBAN_SHOW] = With<ZhuangBanVo>(View.ShowZhuangBan),
    };
}
