namespace Qinglan;

sealed class SharpenVo(EquipmentStruct record) : PieceVo(record)
{
    /// <summary>The elements by their stored numbers, but with two names exchanged: 1 is fire and 4 is metal, as players read in
    /// <see cref="SharpenView.fiveElementsStr"/>.</summary>
    public enum fiveElements { FE_NONE, FE_METAL, FE_WOOD, FE_WATER, FE_FIRE, FE_EARTH }

    public ItemTemplate item => Item;
    public EquipmentStruct equiptInstance => InstanceEquipData;
    public int sharpenAtt => equiptInstance.sharpenAtt;
    public fiveElements fiveElement => (fiveElements)equiptInstance.fiveElement;
    public eUniqueAtt uniqueAtt => (eUniqueAtt)equiptInstance.uniqueAtt;
    public uint uniqueValue => equiptInstance.uniqueValue;

    public bool HasElement => fiveElement != fiveElements.FE_NONE;
}

/// <summary>The materials and the gold that an operation costs.</summary>
sealed record SharpenMetrial(List<SharpenMetrialVo> item, int resource);

/// <summary>What the operations of sharpening cost for one part of the body.</summary>
sealed record SharpenConfVo(eEquipPart part, Dictionary<SharpenType, SharpenMetrial> metrials);

/// <summary>Sharpens the best equipment, changes the properties that sharpening has given, and moves them to another piece.</summary>
sealed class SharpenManager
{
    public enum sharpenRightTab
    {
        SRT_NONE, SRT_EQUIPT_SHARPEN, SRT_SHARPEN_TRANSFORM, SRT_UNIQUE_ATT, SRT_FIVE_ELEMENTS_TRANSFORM, SRT_RUI_HUA_ZHUAN_YI, SRT_END,
    }

    public static SharpenManager instance => One<SharpenManager>.Instance;

    /// <summary>True if the page is to open at <see cref="currSelectRightTab"/>.</summary>
    public bool openTab;
    /// <summary>The operation that the main button asks for.</summary>
    public SharpenType commitType;
    /// <summary>The target and the source of the transfer that the player asked for last.</summary>
    public ushort ruihuazhuanyiRightInstanceId, ruihuazhuanyiLeftInstanceId;

    public sharpenRightTab currSelectRightTab { get; set; }
    public List<SharpenVo> equiptedVos { get; private set; } = [];
    public List<SharpenVo> bagVos { get; private set; } = [];
    public SharpenVo? selectVo { get; set; }
    /// <summary>The material that is highlighted in the choice, and the one that the player has confirmed.</summary>
    public SharpenMetrialVo? selectMetVo { get; set; }
    public SharpenMetrialVo? SureMetVo { get; set; }

    public List<SharpenConfVo> sharpenConfs => field ??= GetSharpenConfData();

    /// <summary>The effect of each unique property.</summary>
    public Dictionary<int, string> uniqueAttMap => field ??= ConfigDataManager.GetInstance().readSharpenUniqueAtt.getData().Values
        .DistinctBy(row => row.Type).ToDictionary(row => row.Type, row => row.Effect);

    /// <summary>For each element, the element that activates the unique property of its piece.</summary>
    public Dictionary<int, int> fiveElementsMap => field ??= GetFiveElementsConfData(type: 1);
    /// <summary>For each part of the body, the part on which the activating element must be worn.</summary>
    public Dictionary<int, int> fiveElementsPartMap => field ??= GetFiveElementsConfData(type: 2);

    /// <summary>The role's level from which the tab shows.</summary>
    public int openValue => FastOpenManager.Instance.FastOpenHash.GetValueOrDefault(FunctionName.Sharpen)?.Value ?? 0;

    public void GetEquipedData() => equiptedVos = Entries(PieceVo.Worn.OrderBy(piece => piece.instanceId));
    public void GetBagData() => bagVos = Entries(PieceVo.InBag);

    /// <param name="instanceId">0 for what the player who is being inspected wears on that part.</param>
    public SharpenVo? GetSharpenVoById(int instanceId, eEquipPart equipPart)
    {
        if (instanceId == 0) return OtherPlayerInfoManager.Instance.EquipData.GetValueOrDefault(equipPart) is { } piece ? new(piece) : null;
        GetEquipedData();
        GetBagData();
        return equiptedVos.Concat(bagVos).FirstOrDefault(vo => vo.instanceId == instanceId);
    }

    /// <summary>What an operation takes for the selected piece; null if the table does not say.</summary>
    public SharpenMetrial? CostOf(SharpenType type) =>
        sharpenConfs.Find(conf => conf.part == selectVo?.EquipType)?.metrials.GetValueOrDefault(type);

    /// <summary>The element that activates the unique property of a piece, and the part of the body on which the role must wear it.</summary>
    public (int Element, eEquipPart Part) PartnerOf(EquipmentStruct piece) =>
        (fiveElementsMap.GetValueOrDefault(piece.fiveElement), (eEquipPart)fiveElementsPartMap.GetValueOrDefault((int)piece.equipPart));

    /// <summary>The word before "戒指" that names the hand, where only the ring of one hand counts.</summary>
    public static string HandOf(eEquipPart part) => part switch { eEquipPart.eRing => "左手", eEquipPart.eRingRight => "右手", _ => "" };

    public bool IsActivated(EquipmentStruct piece) => piece.bEquipBody && PartnerOf(piece) is (not 0 and var element, var part)
        && EquipmentManager.GetInstance().FindEquipedItemByPart(part).fiveElement == element;

    /// <param name="isBind">True if bound materials may be used.</param>
    public void RequestSharpenByType(SharpenType type, uint instanceId, bool isBind) =>
        new C2S_805 { uType = (uint)type, uBagPos = instanceId, bBind = isBind }.Send();

    public void AskEquipMove(ushort rightInstanceId, ushort leftInstanceId) =>
        GrowthTransfer.Ask(TransferKind.Sharpening, rightInstanceId, leftInstanceId);

    public void PreferUniqueTab()
    {
        currSelectRightTab = sharpenRightTab.SRT_UNIQUE_ATT;
        openTab = true;
    }

    /// <inheritdoc cref="SharpenRules.WeightOf"/>
    public float GetUniqueScoreByAtt(int att)
    {
        var row = ConfigDataManager.GetInstance().readSharpenUniqueAtt.getData().Values.FirstOrDefault(row => row.Type == att);
        return SharpenRules.WeightOf(att, row?.Score ?? 0);
    }

    static Dictionary<int, int> GetFiveElementsConfData(int type) =>
        ConfigDataManager.GetInstance().readSharpenFiveElements.getData().Values
            .Where(row => row.type == type).DistinctBy(row => row.Element).ToDictionary(row => row.Element, row => row.Activation);

    static List<SharpenVo> Entries(IEnumerable<EquipmentStruct> pieces) =>
        [.. from piece in pieces where SharpenRules.Admits((int)piece.Item.quality, (int)piece.Item.usedLevel) select new SharpenVo(piece)];

    /// <summary>The costs of all operations, by part of the body. Of two table rows for the same part and operation the later one counts.</summary>
    static List<SharpenConfVo> GetSharpenConfData() =>
    [
        .. from row in ConfigDataManager.GetInstance().readSharpenMain.getData().Values
           group row by row.Part into part
           orderby part.Key
           let costs = part.GroupBy(row => (SharpenType)row.Type, row => new SharpenMetrial(row.Item, row.Resource))
           select new SharpenConfVo((eEquipPart)part.Key, costs.ToDictionary(type => type.Key, type => type.Last())),
    ];
}

sealed class SharpenAnswers : Entries<DialogAnswer>
{
    static SharpenManager Manager => SharpenManager.instance;

    public override IEnumerable<DialogAnswer> All =>
    [
        new(eDialogSureType.eRequestSharpenZhuanYi, Move),
    ];

    static void Move()
    {
        if (SharpenView.instance?.KeepsTransfer() == true) Manager.AskEquipMove(Manager.ruihuazhuanyiRightInstanceId, Manager.ruihuazhuanyiLeftInstanceId);
    }
}
