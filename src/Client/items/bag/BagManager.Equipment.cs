namespace Qinglan;

// The equipment of the role and its clone, how a piece compares with the worn one, and the role's figure beside the bag.
partial class BagManager
{
    public const int EQUIP_BEGIN = EquipmentRules.RolePlaces, PET_EQUIP_BEGIN = 55000, FEN_SHEN_EQUIP_BEGIN = EquipmentRules.ClonePlaces;
    /// <summary>The sprites with which lists mark whether the clone or the role wears a piece.</summary>
    public const string FEN_SHEN_SPRITE_NAME = "fenshen_fenshen", ROU_SHEN_SPRITE_NAME = "fenshen_rousheng";

    public readonly Dictionary<eEquipPart, EquipmentStruct> EquipData = [], FenShenEquipData = [];

    /// <summary>For scripts: the part whose slot was tapped last; 0 if another item or a tab was tapped since.</summary>
    public int eEquipPartPos;
    /// <summary>The name of the icon that was tapped last; null once the tips of a worn piece have read it.</summary>
    public string? IconName;

    public string ModelName = "";
    public ModelPos ModelPos = new();

    public DataModelPos DataModelPos => ConfigDataManager.GetInstance().getModelPos();

    public EquipmentStruct? GetEquipByPart(eEquipPart part) => EquipData.GetValueOrDefault(part);
    public EquipmentStruct? GetFenShenEquipByPart(eEquipPart part) => FenShenEquipData.GetValueOrDefault(part);

    /// <summary>The worn piece that a piece for this part would replace; null if the part is free. A ring goes to a free hand, else to the hand with
    /// the weaker ring.</summary>
    public EquipmentStruct? ReplacedBy(eEquipPart part, bool onClone)
    {
        var worn = onClone ? FenShenEquipData : EquipData;
        if (EquipmentRules.TablePart(part) != eEquipPart.eRing) return worn.GetValueOrDefault(part);
        return worn.TryGetValue(eEquipPart.eRing, out var left) && worn.TryGetValue(eEquipPart.eRingRight, out var right)
            ? new[] { left, right }.MinBy(ScoreOf)
            : null;
    }

    /// <summary>Called when a record has come for a place that had none.</summary>
    public void InitEquipData(eEquipPart part, EquipmentStruct equip)
    {
        if (equip.instanceId < EQUIP_BEGIN) TellPiecesChanged();
        else if (equip.templateId != 0) Wear(part, equip);
    }

    /// <summary>Called when a record has come for a place that already had one.</summary>
    public void UpdateEquipData(eEquipPart part, EquipmentStruct equip)
    {
        if (equip.instanceId is < EQUIP_BEGIN or (>= PET_EQUIP_BEGIN and < FEN_SHEN_EQUIP_BEGIN)) return;
        if (equip.templateId != 0) Wear(part, equip);
        else TakeOff(equip);
    }

    /// <summary>The power that wearing the piece would add.</summary>
    public int GetPowerCompareValue(ItemInfo itemInfo) =>
        EquipmentManager.GetInstance().GetDataByItemId(itemInfo.InstanceId) is { } piece ? GainOverWorn(piece) ?? ScoreOf(piece) : 0;

    /// <summary>By how much the piece is better than the worn one; 1 if nothing is worn there, 0 while the warehouse is shown.</summary>
    public int GetPowerCompareValue(ItemStruct itemData) =>
        !DepotManager.Instance.BISInDepotPanel && EquipmentManager.GetInstance().GetDataByItemId(itemData.instanceId) is { } piece
            ? GainOverWorn(piece) ?? 1
            : 0;

    /// <summary>True if the piece is better than the one worn in its place; false if nothing is worn there.</summary>
    public bool GetPowerCompareValue(EquipmentStruct equipData) => GainOverWorn(equipData) > 0;

    /// <summary>True if the first piece is better than the second.</summary>
    public bool GetPowerCompareValueOfTwo(EquipmentStruct equipData2, EquipmentStruct equipData1) => Gain(equipData2, equipData1) > 0;

    public void InitCareerModel()
    {
        var me = CharacterPlayer.character_property;
        if (ModelName.Length == 0) ModelName = ViewHelper.GetModelByCareer(me.career, me.sex);
        ModelPos = DataModelPos.getModelInfo((int)me.career);
    }

    public void ShowCareerModel() => Gate.instance.sendNotification(MsgConstant.MSG_BAG_SHOWCAREERMODEL);
    public void HideCareerModel() => Gate.instance.sendNotification(MsgConstant.MSG_BAG_HIDECAREERMODEL);
    public void UpdateModelWeapon() => Gate.instance.sendNotification(MsgConstant.MSG_BAG_UPDATE_MODEL_WEAPON);
    public void UpdateModelArmor() => Gate.instance.sendNotification(MsgConstant.MSG_BAG_UPDATE_MODEL_ARMOR);

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets what the role and its
    /// clone wear.</summary>
    void ForgetWorn()
    {
        ModelName = "";
        EquipData.Clear();
        FenShenEquipData.Clear();
    }

    void Wear(eEquipPart part, EquipmentStruct piece)
    {
        bool onClone = piece.instanceId >= FEN_SHEN_EQUIP_BEGIN;
        (onClone ? FenShenEquipData : EquipData)[part] = piece;
        Gate.instance.sendNotification(MsgConstant.MSG_BAG_UPDATE_EQUIP_ITEM, piece);
        if (onClone) Gate.instance.sendNotification(MsgConstant.MSG_REFRESH_FENSHEN_EQUIPMENT_ITEM, piece);
        else Dress(part, (int)piece.templateId);
    }

    void TakeOff(EquipmentStruct emptied)
    {
        if (emptied.instanceId >= FEN_SHEN_EQUIP_BEGIN)
        {
            FenShenEquipData.Remove(emptied.equipPart);
            TellPiecesChanged();
            return;
        }
        EquipData.Remove(emptied.equipPart);
        Dress(emptied.equipPart, 0);
        Gate.instance.sendNotification(MsgConstant.MSG_BAG_SHOWEQUIPDATA);
    }

    /// <summary>Changes the player's figure in the world and in windows, if the part of the body can be seen.</summary>
    /// <param name="kind">The kind of piece that is worn; 0 for nothing.</param>
    void Dress(eEquipPart part, int kind)
    {
        var me = CharacterPlayer.character_property;
        var figure = CharacterPlayer.sPlayerMe.Exists ? CharacterPlayer.sPlayerMe : null;
        switch (part)
        {
            case eEquipPart.eGreatSword or eEquipPart.eArcher or eEquipPart.eDoublePole:
                uint? divine = GSNotifyRoleAppear.ArtifactWeapon(ShenBingManager.Instance.uArtifatExterior);
                me.setWeapon(kind == 0 ? 0 : (int?)divine ?? kind);
                figure?.equipItem(me);
                UpdateModelWeapon();
                break;
            case eEquipPart.eSuit:
                me.setArmor(kind);
                figure?.setArmorTexture();
                UpdateModelArmor();
                break;
            case eEquipPart.EquipPart_Fashion when kind != 0:
                if (me.fashionClothId != 0) FashionManager.Instance.respondDressCloth(me.fashionClothId, 0);
                me.fashionClothId = (uint)kind;
                figure?.setArmorTexture();
                FashionManager.Instance.respondDressCloth(me.fashionClothId, 0);
                UpdateModelArmor();
                break;
        }
    }

    static void TellPiecesChanged()
    {
        Gate.instance.sendNotification(MsgConstant.MSG_BAG_SHOWEQUIPDATA);
        Gate.instance.sendNotification(MsgConstant.MSG_REFRESH_FENSHEN_EQUIPMENT);
    }

    int? GainOverWorn(EquipmentStruct piece) => ReplacedBy(piece.equipPart, onClone: false) is { } worn ? Gain(piece, worn) : null;

    /// <summary>The score that a new piece for this part must beat: that of the weakest worn piece, without the levels that can be moved to the new
    /// one. 0 if a place for the part is free.</summary>
    static int ScoreToBeat(eEquipPart part)
    {
        var worn = Instance.EquipData.Values.Where(piece => EquipmentRules.TablePart(piece.equipPart) == part).Select(static piece => piece.Clone()).ToList();
        foreach (var piece in worn) (piece.intensifyLevel, piece.starLevel, piece.sharpenAtt) = (0, 0, 0);
        return worn.Count < PlacesOf(part) ? 0 : worn.Min(ScoreOf);
    }

    static int PlacesOf(eEquipPart part) => part == eEquipPart.eRing ? 2 : 1;

    /// <summary>How much better a piece is than another. Compares their full scores, as the arrows in the tips do, so growth counts.</summary>
    static int Gain(EquipmentStruct piece, EquipmentStruct other) => ScoreOf(piece) - ScoreOf(other);

    static int ScoreOf(EquipmentStruct piece) => StrengThenManager.Instance.getEuipPingFen(piece);
}
