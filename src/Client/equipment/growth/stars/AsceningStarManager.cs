using static Qinglan.GrowthChecks;
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class AsceningStarVo(EquipmentStruct record) : PieceVo(record)
{
    public int AsceningStarLevel => InstanceEquipData.starLevel;
    /// <summary>The table row of the piece's stars; null without stars.</summary>
    public AsceningStarTemplate? CurAsceningStar => AsceningStarManager.Instance.GetAsceningStarTemp(Item.career, AsceningStarLevel);
    public AsceningStarTemplate? NextAsceningStar => AsceningStarManager.Instance.GetAsceningStarTemp(Item.career, AsceningStarLevel + 1);
    public bool isNextAsceningStar => NextAsceningStar is not null;
    public bool HasMoons => AsceningStarLevel >= AsceningStarManager.FullStars;
}

/// <summary>Raises the stars of equipment, moves them to another piece, and turns them into moons.</summary>
sealed partial class AsceningStarManager
{
    public const string EQUIPS_ASCENINGSTAR = "asceningstar_";
    public const string ItemShort = "shengxing_ItemA_notenough";
    /// <summary>The highest value of a moon.</summary>
    public const int FullMoon = 10;
    const string GoldShort = "shengxing_gold_notenough", NoPiece = "shengxing_equip_unll";

    public static AsceningStarManager Instance => One<AsceningStarManager>.Instance;

    /// <summary>True while the page lists worn pieces, false while it lists those in the bag.</summary>
    public bool _isEquip = true;
    /// <summary>True if the page allows the tapped row to be selected.</summary>
    public bool isCurEquipCanSelect;
    public bool _isluckyItem, _isUseBless;
    /// <summary>True from a tap on a row or a list until the page has shown the tapped piece.</summary>
    public bool _isBtnStarToMoon;
    /// <summary>The two pieces of a move: the left one gives its stars to the right one.</summary>
    public AsceningStarVo? _selectItemVo_Left, _selectItemVo_Right;
    /// <summary>The panel on show: 0 for raising stars, 1 for moving them, 2 for moons.</summary>
    public int curUpStarLvPanel;
    /// <summary>The moon stone that the player has confirmed; 0 for none.</summary>
    public int curStarToMoonSelectItem;
    /// <summary>The number of the chosen moon, from 0.</summary>
    public int curStartToMoonMoon;
    /// <summary>1 if the player adds the lucky item to the moon stone.</summary>
    public int isSelectLuckyItem;

    /// <summary>The table of stars. The key is career * 100 + number of stars.</summary>
    public Dictionary<int, AsceningStarTemplate> AsceningStarData { get; } = [];
    public Dictionary<int, MoonPercentageVo> MoonPercentageHashTable { get; } = [];
    public Dictionary<int, MoonStoneVo> MoonStoneHashTable { get; } = [];
    public Dictionary<int, MoonStateVo> MoonStateHashTable { get; } = [];

    public List<AsceningStarVo> Equips { get; private set; } = [];
    public List<AsceningStarVo> EquipsBag { get; private set; } = [];
    public AsceningStarVo? SelectVo { get; set; }

    public List<AsceningStarVo> Listed => _isEquip ? Equips : EquipsBag;

    public void GetEquipData() => Equips = [.. PieceVo.Worn.Select(piece => new AsceningStarVo(piece))];
    public void GetBagEquipData() => EquipsBag = [.. PieceVo.InBag.Select(piece => new AsceningStarVo(piece))];

    public AsceningStarVo? GetVoByInstanceIdInEquip(int instanceId) => Listed.Find(vo => vo.instanceId == instanceId);

    /// <summary>Builds both lists anew, as the two pieces of a move may stand in different lists.</summary>
    public void RenewList()
    {
        GetEquipData();
        GetBagEquipData();
        Gate.Send(_isEquip ? MSG_SHOWSXEQUIPLIST : MSG_SHOWSXBAGLIST, false);
    }

    void ShowAnew()
    {
        RenewList();
        Gate.Send(_isEquip ? MSG_DEFAULT_SXEQUIP : MSG_DEFAULT_BAGSX);
    }

    /// <summary>Updates the selected piece and the two pieces of a move to their present records.</summary>
    public void RenewChosen()
    {
        SelectVo = Renewed(SelectVo);
        _selectItemVo_Left = Renewed(_selectItemVo_Left);
        _selectItemVo_Right = Renewed(_selectItemVo_Right);

        static AsceningStarVo? Renewed(AsceningStarVo? vo) => PieceVo.Renewed(vo, piece => new(piece));
    }

    public void SelectRow(int instanceId, Node row)
    {
        if (GetVoByInstanceIdInEquip(instanceId) is not { } piece) return;
        Gate.Send(MSG_EQUIP_IS_CAN_SELECT, piece);
        if (!isCurEquipCanSelect) return;
        SelectVo = piece;
        _isluckyItem = false;
        _isUseBless = false;
        _isBtnStarToMoon = true;
        Gate.Send(MSG_REFRESH_EQUIPINFO);
        Gate.Send(MSG_ASCENING_SELECT, row);
    }

    public void AskEquipAsceningStar()
    {
        if (!Holds(SelectVo is not null, NoPiece) || !AreStillThere(ShowAnew, SelectVo!.InstanceEquipData)
            || SelectVo.NextAsceningStar is not { ConsumeItem: { } material } next) return;
        bool ready = Owns(material.Id, material.Num, ItemShort)
            && Holds(OwnedGold >= next.SpendGoldMoney, GoldShort)
            && (!_isluckyItem || Owns(next.LuckyItemUsed, 1, ItemShort))
            && (!_isUseBless || Owns(next.BlessItemUsed, 1, ItemShort));
        if (ready) new GCAskEquipStarLvUp { u16bagPos = (ushort)SelectVo.instanceId, isUseLuckItem = _isluckyItem, isUseBless = _isUseBless }.Send();
    }

    public void AskEquipMove()
    {
        var (source, target) = (_selectItemVo_Left, _selectItemVo_Right);
        var row = source?.CurAsceningStar;
        bool ready = Holds(source is not null && target is not null, NoPiece)
            && AreStillThere(ShowAnew, source!.InstanceEquipData, target!.InstanceEquipData)
            && Holds(row is not null, "shengxing_level_notenough")
            && Holds(source.EquipType == target.EquipType, "shengxing_part_different")
            && Holds(target.AsceningStarLevel < source.AsceningStarLevel, "shengxing_starlevel_notenough")
            && Holds(target.Item.usedLevel >= row!.LimitLevelMax, "shengxing_change_notenough")
            && Holds(OwnedGold >= row.TransferMoney, GoldShort);
        if (ready) GrowthTransfer.Ask(TransferKind.Stars, target!.instanceId, source!.instanceId);
    }

    public void RequestStarToMoon()
    {
        if (SelectVo is not { } piece || !AreStillThere(ShowAnew, piece.InstanceEquipData)) return;
        var stone = GetMoonStoneVoByID(curStarToMoonSelectItem);
        bool ready = Holds(stone is not null, "msg_startomoon_need_select_item1")
            && Holds(piece.InstanceEquipData.starToMoon.ElementAtOrDefault(curStartToMoonMoon) < FullMoon, "msg_startomoon_is_max")
            && Holds(OwnedGold >= stone!.SpendMoney, GoldShort);
        if (!ready) return;
        new C2S_803
        {
            u16bagPos = (ushort)piece.instanceId,
            uMoonPos = (uint)curStartToMoonMoon,
            uUseItemID = (uint)curStarToMoonSelectItem,
            isSelectLucky = (byte)isSelectLuckyItem,
        }.Send();
    }

    /// <param name="result">0 if the attempt has succeeded, 1 if it has failed.</param>
    public void ResultEquipAsceStar(int result)
    {
        if (SelectVo is not { } before)
        {
            TalkManager.Instance.AddSystemLine("_selectVo null of StarUp");
            return;
        }
        RenewList();
        RenewChosen();
        int stars = (SelectVo ?? before).AsceningStarLevel;
        if (result == NetErrorMessage.Failure && stars != before.AsceningStarLevel) ViewHelper.DisplayMessageLanguage("shengxing_lost", stars);
        Gate.Send(MSG_REFRESH_EQUIPINFO);
        TalkManager.Instance.AddSystemLine(ViewHelper.FormatLanguage($"ResultOfShengXing_{result}", before.Item.name, stars));
    }

    public void ResultEquipAsceStarMove()
    {
        ViewHelper.DisplayMessageLanguage("shengxing_change_success");
        RenewList();
        RenewChosen();
        Gate.Send(MSG_REFERESH_MOVEEQUIP);
    }

    /// <summary>Lets the equipment window, if it is open, show that a moon has risen.</summary>
    public void RefreshStarToMoonEffect()
    {
        if (UIManager.Instance.isWindowOpen(EquipView.Window)) Gate.Send(MSG_STAR_TO_MOON_SUCCESS);
    }

    public void ClearAscenStarData()
    {
        Equips = [];
        EquipsBag = [];
        _isEquip = true;
        isCurEquipCanSelect = _isluckyItem = _isUseBless = _isBtnStarToMoon = false;
        SelectVo = _selectItemVo_Left = _selectItemVo_Right = null;
        curUpStarLvPanel = curStarToMoonSelectItem = curStartToMoonMoon = isSelectLuckyItem = 0;
    }
}
