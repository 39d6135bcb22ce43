namespace Qinglan;

/// <summary>The kinds of the request that trains the spirit.</summary>
enum SpiritRequest { Cultivate = 1, AttemptRealm, RaiseQi, BreakThrough, WearLook }

// The clone's spirit: what the server told of it, and the rows of its tables.
partial class FenShenManager
{
    public readonly FenShenYuanShenInfoFromService fenShenYuanShenInfoFromService = new();

    /// <summary>The panel that the spirit window shows or has shown last: 0 cultivation, 1 realm, 2 qi, 3 looks.</summary>
    public int currentSelectPanelButton;

    /// <summary>Whether the player has asked for another look of the clone, which the server's next report of the spirit brings.</summary>
    public bool isChangingHuanHuaModel;

    public void RequestYuanShenFenShen(int uByte, int param) =>
        new C2S_705_GCReqFSYuanShen { u8Type = (byte)uByte, u32Param1 = (uint)param }.Send();

    public FenShenXiuWeiInfo? GetFenShenXiuWeiByLevel(int level) => YuanShenXiuWeiHashtable.Values.FirstOrDefault(row => row.level == level);
    public FenShenJingJieInfo? GetFenShenJingJieByLevel(int level) => YuanShenJingJieHashtable.Values.FirstOrDefault(row => row.level == level);
    public FenShenYuanQiInfo? GetFenShenYuanQiInfoExByLevel(int level) => AllFenShenYuanQiExXmlList.Find(row => row.BreakLevelInEx == level);
    public FenShenHuanHuaInfo? GetFenShenHuanHuaInfoByModelID(int modelID) => YuanShenHuanHuaHashtable.GetValueOrDefault(modelID);

    /// <param name="objName">The line of qi, from 1 to 6.</param>
    public FenShenYuanQiInfo? GetFenShenYuanQiInfoByObjName(int objName, int level) =>
        AllFenShenYuanQiXmlList.Find(row => row.type == objName && row.level == level);

    /// <summary>The path of the clone's model; empty for an unknown look or career.</summary>
    public string GetFenShenModelPath(CHARACTER_CAREER career, int sex, int modelID) => GetFenShenHuanHuaInfoByModelID(modelID) is { } look
        ? Pick(career, sex, (look.ManWuXuanModelPath, look.WomanWuXuanModelPath), (look.ManJianXianModelPath, look.WomanJianXianModelPath),
            (look.ManMoMeiModelPath, look.WomanMoMeiModelPath))
        : "";

    public string GetFenShenIconPathById(CHARACTER_CAREER career, int sex, int modelID) => GetFenShenHuanHuaInfoByModelID(modelID) is { } look
        ? Pick(career, sex, (look.ManWuXuanIconPath, look.WomanWuXuanIconPath), (look.ManJianXianIconPath, look.WomanJianXianIconPath),
            (look.ManMoMeiIconPath, look.WomanMoMeiIconPath))
        : "";

    public List<AttributeValue>? GetFenShenXiuWeiAttributeByCareer(FenShenXiuWeiInfo? row) => AttributesOf(row);
    public List<AttributeValue>? GetFenShenJingJieAttributeByCareer(FenShenJingJieInfo? row) => AttributesOf(row);
    public List<AttributeValue>? GetFenShenYuanQiAttributeByCareer(FenShenYuanQiInfo? row) => AttributesOf(row);

    /// <summary>The attribute of the same kind in the other list. If the list lacks it, the result has no kind and is worth 0.</summary>
    public AttributeValue GetAttributeByType(AttributeValue attr, List<AttributeValue>? nextAttrs) =>
        nextAttrs?.Find(other => other.Type == attr.Type) ?? default;

    public bool CheckIsHadThisAttribute(AttributeValue attr, List<AttributeValue> attrs) => attrs.Exists(other => other.Type == attr.Type);

    /// <summary>Adds an attribute to a running total.</summary>
    public void SetAttributesList(AttributeValue attr, List<AttributeValue> allAttributeList)
    {
        if (!CheckIsHadThisAttribute(attr, allAttributeList))
        {
            allAttributeList.Add(attr);
            return;
        }
        for (int i = 0; i < allAttributeList.Count; i++)
            if (allAttributeList[i].Type == attr.Type) allAttributeList[i] = new(attr.Type, allAttributeList[i].Value + attr.Value);
    }

    /// <summary>Tells whether the next step of a line of qi is a level or a breakthrough. It is neither if the line has reached its highest
    /// level.</summary>
    public void CheckCurrentYuanQiIsBlack(FenShenYuanQiInfo info, FenShenYuanQiInfo infoEx, FenShenYuanQiInfo? nextInfo,
        FenShenYuanQiInfo? nextInfoEx, out bool isNextLevel, out bool isBreakLevel)
    {
        isNextLevel = nextInfo?.BreakLevel == infoEx.BreakLevelInEx;
        isBreakLevel = nextInfo is not null && !isNextLevel && nextInfoEx is not null;
    }

    /// <summary>The value that a line of qi gives after its next step, including the bonus of the stage; null at the highest level.</summary>
    public void GetCurrentYuanQiNextAttribute(FenShenYuanQiInfo info, FenShenYuanQiInfo infoEx, FenShenYuanQiInfo? nextInfo,
        FenShenYuanQiInfo? nextInfoEx, out string? nextAttrValue)
    {
        CheckCurrentYuanQiIsBlack(info, infoEx, nextInfo, nextInfoEx, out bool rises, out bool breaks);
        nextAttrValue = breaks ? $"{QiWithBonus(info, nextInfoEx)}" : rises ? $"{QiWithBonus(nextInfo, infoEx)}" : null;
    }

    public AttributeValue QiAttribute(FenShenYuanQiInfo? step) => GetFenShenYuanQiAttributeByCareer(step)?.FirstOrDefault() ?? default;

    public int QiWithBonus(FenShenYuanQiInfo? step, FenShenYuanQiInfo? stage) =>
        QiAttribute(step).Value + GetAttributeByType(QiAttribute(step), GetFenShenYuanQiAttributeByCareer(stage)).Value;

    public bool CheckIsYuanQiBreak() => GetFenShenYuanQiInfoExByLevel((int)fenShenYuanShenInfoFromService.uYuanQiTuPo + 1) is { } stage
        && fenShenYuanShenInfoFromService.uYuanQi.All(level => level == stage.needLevel);

    /// <summary>Whether a look is unlocked: each look has its bit.</summary>
    public bool At_Exterior(int[] arrHuanHua, int uFSExteriorID) =>
        uFSExteriorID is >= 1 and <= 63 && (arrHuanHua[uFSExteriorID / 32] >> uFSExteriorID % 32 & 1) != 0;

    public List<AttributeValue> GetAllUnlockAndHadHuanHuaAttributes()
    {
        List<AttributeValue> total = [];
        foreach (var look in AllFenShenHuanHuaXmlList)
        {
            bool worn = look.ID == fenShenYuanShenInfoFromService.uHuanHua;
            if (worn || At_Exterior(fenShenYuanShenInfoFromService.uHadJiHuo, look.ID)) look.unlockAttributes.ForEach(Add);
            if (worn) look.avatarAttributes.ForEach(Add);
        }
        return total;

        void Add(AttributeValue attribute) => SetAttributesList(attribute, total);
    }

    /// <summary>The attributes that a row gives to the career of the player, not to that of the clone.</summary>
    static List<AttributeValue>? AttributesOf(FenShenGrowth? row) => CharacterPlayer.character_property.getCareer() switch
    {
        CHARACTER_CAREER.CC_WUXUAN => row?.wuxuanAttributes,
        CHARACTER_CAREER.CC_JIANXIAN => row?.jianxianAttributes,
        CHARACTER_CAREER.CC_MOMEI => row?.momeiAttributes,
        _ => null,
    };

    static string Pick(CHARACTER_CAREER career, int sex, params (string Man, string Woman)[] byCareer) =>
        (sex == Constant.SEX_MALE ? byCareer.ElementAtOrDefault((int)career - 1).Man : byCareer.ElementAtOrDefault((int)career - 1).Woman) ?? "";
}
