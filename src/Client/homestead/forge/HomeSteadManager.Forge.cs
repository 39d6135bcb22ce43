using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The rows of the forge for one part of the body.</summary>
sealed record HomeSteadEquipProduceVoType(int type, List<HomeSteadEquipProduceVo> typeId, string typeName = "");

/// <summary>Asks the forge for a piece.</summary>
sealed class GCEquipMakeInfo() : ClientRequest(eC2GType.C2G_GCEquipMakeInfo)
{
    /// <summary>The player's choices: whether diamonds pay for missing materials, whether the piece is reinforced, and the stock to use, a
    /// <see cref="Consume_Type"/>.</summary>
    public byte _un8fill, _un8excell, _u8Type;
    public uint _u32EquipMakeID;

    protected override void Write(FrameWriter w) => w.U8(_un8fill).U8(_un8excell).U32(_u32EquipMakeID).U8(_u8Type);
}

// The forge: what it makes, the player's choices, and the request.
partial class HomeSteadManager
{
    public const int NormalTab = 1, SuitTab = 2;

    /// <summary>Whether the player has all materials for the selected row. The panel of that row sets this.</summary>
    public bool meterialEnough;
    /// <summary>Whether diamonds pay for missing materials.</summary>
    public bool diamonSelect;
    public int diamonSelectCost;
    /// <summary>Whether the piece is reinforced, on the normal tab and on the tab of suits.</summary>
    public bool specialSelect, tsspecialSelect;
    /// <summary>The number of the button for the chosen stock, from 1.</summary>
    public int bindSelectIndex = 1;

    public Dictionary<int, HomeSteadEquipProduceVo> XmlEquipProduce { get; } = [];
    /// <summary>The selected row; both tabs share it.</summary>
    public HomeSteadEquipProduceVo? EquipProduceVo { get; set; }
    /// <summary>Whether a piece has been requested and its effect is still playing.</summary>
    public bool IsBuilding { get; set; }

    public Consume_Type ChosenStock => (Consume_Type)(4 - bindSelectIndex);

    public HomeSteadEquipProduceVo? FindEquipProduceByID(int id) => XmlEquipProduce.GetValueOrDefault(id);
    public void setEquipSelectID(int id) => EquipProduceVo = FindEquipProduceByID(id) ?? new();

    public List<string> GetLevelList(int daType) =>
        [.. XmlEquipProduce.Values.Where(row => row.daType == daType).Select(row => row.level).Distinct().Order().Select(level => $"{level}")];

    /// <param name="ispu">True for the normal tab, false for the tab of suits.</param>
    public List<HomeSteadEquipProduceVo> GetVoByLevelAndCareer(CHARACTER_CAREER career, int level, bool ispu) =>
    [
        .. from row in XmlEquipProduce.Values
           where (row.career == CHARACTER_CAREER.CC_BEGIN || row.career == career) && row.level == level && row.daType == (ispu ? NormalTab : SuitTab)
           orderby row.sortIndex
           select row,
    ];

    public void OpenEquipProduceWindow()
    {
        const int NeededLevel = Type_ForgingID % HomeRules.IdsPerBuilding;
        bool tooYoung = XmlHomeBuild.ContainsKey(Type_ForgingID) && CharacterPlayer.character_property.level < NeededLevel;
        if (!GrowthChecks.Holds(!tooYoung, "msg_function_need_level_open", NeededLevel)) return;
        diamonSelect = specialSelect = tsspecialSelect = careerSelect = IsOnlySuit = IsBuilding = false;
        levelSelect = -1;
        UIManager.Instance.openWindow(HomeEquipProduceView.Window, isCloseAll: false, isShowBlurEffect: true);
        Gate.Send(MSG_HOME_EQUIP_PRODUCE_DISPLAY_LIST);
        UIManager.Instance.ResetTopCameraCullingMask();
    }

    public void OpenRefining()
    {
        OpenEquipProduceWindow();
        Gate.Send(MSG_HOME_EQUIP_TABLE, Table.Table2);
    }

    /// <summary>Counts the diamonds that the server takes for missing materials. Bound materials count as missing if the player has chosen to use
    /// only unbound ones.</summary>
    public void CountFillCost(IEnumerable<IdStruct> materials)
    {
        diamonSelectCost = materials.Sum(material => (int)Math.Max(0, material.Value - Usable(material.Id)) * material.Value2);
    }

    /// <summary>How many of a material the chosen stock has.</summary>
    public long Usable(long id) => ChosenStock == Consume_Type.Type_Not_Bind
        ? ItemManager.GetInstance().GetNotBindItemById((uint)id) : ItemManager.GetInstance().GetItemNumById((uint)id);

    public void askMakeEquip() => AskMake(specialSelect, MSG_HOME_EQUIP_PRODUCE_EFFECT);
    public void askTZMakeEquip() => AskMake(tsspecialSelect, MSG_HOME_TZ_EFFECT);

    public void sendAskEquipID(byte fill, byte excell, uint equipId, byte type) =>
        new GCEquipMakeInfo { _un8fill = fill, _un8excell = excell, _u32EquipMakeID = equipId, _u8Type = type }.Send();

    void AskMake(bool reinforced, int effect)
    {
        if (EquipProduceVo is not { normalProduce: [var product, ..] } row) return;
        var materials = from material in row.noramlMeterial.Append(reinforced ? row.specialMeterial : null).OfType<IdStruct>()
                        select ((uint)material.Id, (long)material.Value);
        bool fits = BagManager.Instance.CheckCanMake((uint)product.Id, 1, materials, ChosenStock == Consume_Type.Type_Bind);
        string? refusal = diamonSelect && diamonSelectCost > CharacterPlayer.character_asset?.diamond ? "钻石不足!"
            : !diamonSelect && !meterialEnough ? "材料不足!"
            : row.goldCost > GrowthChecks.OwnedGold ? "金币不足!"
            : !fits ? LanguageManager.GetText("bag_space_not_enough")
            : IsBuilding ? "正在打造中!"
            : null;
        if (refusal is not null)
        {
            ViewHelper.DisplayMessage(refusal);
            AudioManager.Instance.PlayResult(succeeded: false);
            return;
        }
        IsBuilding = true;
        Gate.Send(effect);
        sendAskEquipID(Convert.ToByte(diamonSelect), Convert.ToByte(reinforced), (uint)row.id, (byte)ChosenStock);
    }

    // ---- the rows by parts of the body, for scripts

    /// <summary>The level of the listed rows; -1 for any level.</summary>
    public int levelSelect { get; set; } = -1;
    public bool IsOnlySuit { get; set; }
    /// <summary>Whether only the rows whose id ends with the player's career are listed.</summary>
    public bool careerSelect { get; set; }
    public eUseSex UseSex { get; set; }

    /// <summary>The rows that pass the four filters above.</summary>
    public Dictionary<int, HomeSteadEquipProduceVoType> EquipProductSortList => XmlEquipProduce.Values
        .Where(row => !careerSelect || row.id % 10 == (int)CharacterPlayer.character_property.getCareer())
        .Where(row => (levelSelect == -1 || row.level == levelSelect) && (!IsOnlySuit || row.isSuit))
        .Where(row => UseSex == eUseSex.NotLimit || row.usesex == UseSex)
        .OrderBy(row => row.sortIndex).GroupBy(row => row.type).ToDictionary(part => part.Key, part => new HomeSteadEquipProduceVoType(part.Key, [.. part]));

    /// <summary>The parts with their names; their rows are told by <see cref="getSortEquipProduce"/>.</summary>
    public List<HomeSteadEquipProduceVoType> EquipProduce() =>
    [
        .. from part in EquipmentRules.Parts
           where part != eEquipPart.eRingRight
           select new HomeSteadEquipProduceVoType((int)part, [], BagManager.Instance.GetEquipPartString(part)),
    ];

    public List<HomeSteadEquipProduceVo>? getSortEquipProduce(int part) => EquipProductSortList.GetValueOrDefault(part)?.typeId;
}
