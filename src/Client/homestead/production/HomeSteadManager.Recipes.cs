/*
 * The recipe side of HomeSteadManager: the recipe table, the lists and choices behind the
 * production window, and the checks and request for making an item. Opening needs a selected
 * building; OpenProduction then opens the window, finds the building's groups and sends a listing
 * message that the window answers. The rows of the list fill _prescriptionList when a group opens,
 * and the window stores the recipe on show in _selectprescription. HasMaterials,
 * CheckCanMakeGemItem and SendAskMakeItem work on that recipe together with TypeProduceConsume and
 * IsSelectDaZaoChui.
 */
using static Qinglan.AlchemyType;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>A group of the recipes of a building.</summary>
sealed record HomePreTypeVo(int DetailedType, Home_Build_Type Type, AlchemyType retype);

/// <summary>
/// The member names serve as language keys and the numbers come from a recipe's DetailedType, so
/// neither names nor order can change on their own.
/// </summary>
enum MedicineType
{
    None, HP_Liquid, AbidanceHP_Liquid, Dodge_Medicine, AntiFightBreak_Medicine, Precise_Medicine, Defense_Medicine, Tenacity_Medicine,
    MaxHp_Medicine, Attack_Medicine, BlastAttack_Medicine, FightBreak_Medicine, Anger_Liquid,
}

/// <summary>
/// The language key drops the leading letter: ePet is looked up as "Cupola_Pet".
/// </summary>
enum CupolaPresType { eNone, eSundries, eFashion, ePet }

// Recipes, and the window in which they are made.
partial class HomeSteadManager
{
    /// <summary>The groups that the window lists.</summary>
    public static readonly List<AlchemyType> _alchemyTypeList = [eSymbol, .. Enum.GetValues<AlchemyType>().Where(group => group >= eStar)];

    /// <summary>Whether the special material is ticked, and whether items are made automatically, one after the other.</summary>
    public bool IsSelectDaZaoChui, IsAutoMakingItem;

    /// <summary>
    /// Keyed by the recipe's id, not by its product.
    /// </summary>
    public Dictionary<int, HomePrescriptionVo> XmlHomePrescription { get; } = [];
    /// <summary>The recipe that was shown last. The buttons make this one.</summary>
    public HomePrescriptionVo? _selectprescription { get; set; }
    public List<HomePreTypeVo> _prescriptionTypeList { get; private set; } = [];
    /// <summary>The recipes of the open group.</summary>
    public List<HomePrescriptionVo> _prescriptionList { get; private set; } = [];
    /// <summary>
    /// The stock that materials are taken from: all, only unbound or only bound. The toggles of the
    /// window set it.
    /// </summary>
    public Consume_Type TypeProduceConsume { get; set; } = Consume_Type.Type_All;
    /// <summary>The row of the open group.</summary>
    public BtnHomeSteadProduceMsg? Type1BtnHomeSteadSelect { get; set; }
    /// <summary>For scripts: the recipe whose row was picked last.</summary>
    public HomePrescriptionVo? Type2HomePrescriptionVo { get; set; }

    public HomePrescriptionVo? FindPrescriptionVoById(int id) => XmlHomePrescription.GetValueOrDefault(id);
    /// <summary>
    /// Goes by the product, despite the name: it compares GoodsID and returns the first match, or
    /// null.
    /// </summary>
    public HomePrescriptionVo? FindHomePrescriptionByConsumeGoodsID(int goodsId) => XmlHomePrescription.Values.FirstOrDefault(row => row.GoodsID == goodsId);
    public static bool CheckHave(int id) => ItemManager.GetInstance().GetItemByTempId(id) is not null;

    /// <summary>Finds the groups of a building's recipes. Group 1 is listed if any building has it.</summary>
    public void GetPrescripTypelist(Home_Build_Type type, AlchemyType reType) => _prescriptionTypeList =
    [
        .. XmlHomePrescription.Values.Where(row => row.Refine == reType && (row.type == type || row.DetailedType == 1))
            .Select(row => new HomePreTypeVo(row.DetailedType, type, reType)).Distinct().OrderBy(group => group.DetailedType),
    ];

    /// <summary>Lists the recipes of which the bag holds at least one material.</summary>
    public void FindPrescriptionsVoByAlchemyTypeType(AlchemyType type) =>
        ListRecipes(row => row.Refine == type && row.ConsumeItem.Exists(material => CheckHave((int)material.Id)));

    /// <summary>
    /// Unlike the search by group alone, this lists recipes even if the bag holds none of their
    /// materials.
    /// </summary>
    public void FindPrescriptionsVoByBuildType(AlchemyType type, int detailedType) =>
        ListRecipes(row => row.Refine == type && row.DetailedType == detailedType);

    /// <summary>
    /// Builds a new list each time, so clearing it when a group closes leaves the recipe table
    /// untouched.
    /// </summary>
    void ListRecipes(Func<HomePrescriptionVo, bool> listed) => _prescriptionList = [.. XmlHomePrescription.Values.Where(listed).OrderBy(row => row.Sort)];

    public void ClearPresList()
    {
        _prescriptionTypeList = [];
        _prescriptionList = [];
    }

    // ---- names

    public static string GetPreTypeNameByType(int type, Home_Build_Type buildType) => buildType switch
    {
        Home_Build_Type.Type_Forging => BagManager.Instance.GetEquipPartString((eEquipPart)type),
        Home_Build_Type.Type_Gem => InlayManager.Instance.GetGemNameByType((GemType)type),
        Home_Build_Type.Type_Alchemy => GetMedicineNameByType((MedicineType)type),
        Home_Build_Type.Type_Cupola => GetMedicineNameByType((CupolaPresType)type),
        _ => "",
    };

    /// <summary>
    /// 0 and undefined numbers give an empty name instead of a lookup with a bare number as key.
    /// </summary>
    public static string GetMedicineNameByType(MedicineType type) => type > 0 && Enum.IsDefined(type) ? LanguageManager.GetText($"{type}") : "";
    public static string GetMedicineNameByType(CupolaPresType type) =>
        type > 0 && Enum.IsDefined(type) ? LanguageManager.GetText("Cupola_" + $"{type}"[1..]) : "";

    /// <summary>
    /// Three forms of key: eCreateFe has its own spelling, other groups up to eQualityBox get the
    /// prefix "AlchemyType_", and later ones use their bare name. Groups that the window doesn't
    /// list have no name.
    /// </summary>
    public static string GetAlchemyNameByType(AlchemyType type) => !_alchemyTypeList.Contains(type) ? ""
        : LanguageManager.GetText(type == eCreateFe ? "AlchemyType_eCreatefe" : type <= eQualityBox ? $"AlchemyType_{type}" : $"{type}");

    // ---- making

    /// <summary>1 if bound materials are to be used.</summary>
    public static byte checkIsBind(Consume_Type type, List<ItemInfo> materials) => Convert.ToByte(type == Consume_Type.Type_Bind
        || type == Consume_Type.Type_All && materials.Exists(material => ItemManager.GetInstance().GetNotBindItemById(material.Id) < material.Num));

    /// <summary>
    /// Counts only the chosen stock: with 3 unbound and 4 bound, a need of 5 is met by all but by
    /// neither stock alone. False without a recipe.
    /// </summary>
    public bool HasMaterials => _selectprescription is { } recipe
        && recipe.ConsumeItem.TrueForAll(material => CountIn(TypeProduceConsume, material.Id) >= material.Num);

    /// <summary>
    /// The checks stop at the first that fails: building and recipe, payment, the hammer if ticked,
    /// then room in the bag. The hammer may come from any stock, whatever is chosen for the
    /// materials.
    /// </summary>
    public bool CheckCanMakeGemItem() => _selectHomeBuildVo is not null && _selectprescription is { } recipe && CanPay(recipe, TypeProduceConsume)
        && (!IsSelectDaZaoChui || checkIsHave((uint)recipe.specialIdStruct.Id, recipe.specialIdStruct.Value, Consume_Type.Type_All))
        && CheckBagHasRoom(recipe.GoodsID, recipe.GoodsNum, recipe.ConsumeItem, checkIsBind(TypeProduceConsume, recipe.ConsumeItem) == 1);

    /// <summary>
    /// Does no checks of its own beyond the recipe being set, so callers run CheckCanMakeGemItem
    /// first.
    /// </summary>
    public void SendAskMakeItem(bool isMakeAll)
    {
        // The bound flag is worked out from the present bag: with all stock allowed, a need of 3
        // and 2 unbound pieces gives 1.
        if (_selectprescription is { } recipe)
            new GCAskHomeEquipMakeThing((uint)recipe.Id, checkIsBind(TypeProduceConsume, recipe.ConsumeItem), IsSelectDaZaoChui, isMakeAll).Send();
    }

    // ---- the window

    public void openWindowHomeHeChengWindow(int num)
    {
        // Selects the gem building before the level is tested, because OpenProduction reads the
        // selection. Without such a building the selection becomes null and nothing opens.
        if ((_selectHomeBuildVo = FindGuildVoById(Type_GemID)) is not { } table) return;
        if (CharacterPlayer.character_property.getLevel() < table.level) ViewHelper.DisplayMessageLanguage("msg_function_need_level_open", table.level);
        else OpenProduction(num, MSG_HOME_PRODUCE_DISPLAY_LIST_BAOSHI);
    }

    /// <summary>Opens the window with the groups of the selected building.</summary>
    public void openWindowHomeSteadProduce(int num) => OpenProduction(num, MSG_HOME_PRODUCE_DISPLAY_LIST);

    /// <param name="childIndex">The product whose recipe is shown.</param>
    public void opnWindowHomeSteadProduce(int num, int childIndex)
    {
        openWindowHomeSteadProduce(num);
        // Has to follow the opening, since it picks a row from the list that the opening asks for.
        Gate.Send(MSG_HOME_PRODUCE_DOWN_LIST, (0, childIndex));
    }

    void OpenProduction(int group, int listing)
    {
        if (_selectHomeBuildVo is not { } building) return;
        // The window comes first because the listing message is handled by its view.
        FastOpenManager.Open(HomeSteadProduceView.Window);
        // A tick left from an earlier visit would otherwise spend a hammer unasked.
        IsSelectDaZaoChui = false;
        // Must be done before the message goes out, so that the groups are ready when the window
        // handles it.
        GetPrescripTypelist(building.type, (AlchemyType)group);
        Gate.Send(listing, group);
    }

    public void CloseHomeSteadWindow()
    {
        // Ends automatic making first, so that no delayed round goes on after the window is
        // closed.
        Gate.Send(MSG_HOME_PRODUCE_STOP_MAKE_ITEM);
        UIManager.Instance.closeWindow(HomeSteadProduceView.Window);
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.None;
    }
}
