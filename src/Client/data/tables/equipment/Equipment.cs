/*
 * Turns the cells of equipment rows into EquipmentTemplate records and looks them up by key. The
 * column map converts each cell; some entries also derive a second value, such as a material path
 * from a mesh path, or gather costs from two columns in one list. Once a row is stored and its
 * part is known, appendOver passes hair and fashion rows on to FashionManager. Lookups of unknown
 * keys share one empty record, so callers must treat results as read-only.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>How equipment looks and grows. Each row belongs to the item with the same ID.</summary>
sealed class DataReadEquipment() : TableReader<EquipmentTemplate>(columns)
{
    /// <summary>
    /// A mesh path must contain a slash, because MaterialOf inserts the folder at the last one:
    /// "a/b/sword" gives "a/b/Materials/sword". Without a slash the index is -1 and Insert throws.
    /// EquipmentUpGold and EquipmentUpItem both append to the list EquipmentUpItem, so the order of
    /// these columns decides the order of its entries.
    /// </summary>
    static readonly Columns<EquipmentTemplate> columns = new()
    {
        { "ID", (row, text) => row.id = UInt(text) },
        { "Part", (row, text) => row.part = (eEquipPart)Int(text) },
        { "texture1", (row, text) => row.archerTexture = text },
        { "texture2", (row, text) => row.magicianTexture = text },
        { "mesh1", (row, text) => (row.archerMesh, row.archerMaterial) = (text, MaterialOf(text)) },
        { "mesh2", (row, text) => (row.magicianMesh, row.magicianMaterial) = (text, MaterialOf(text)) },
        { "Name", (row, text) => row.name = text },
        { "M_Texture", (row, text) => row.texture_name = text },
        { "F_Texture", (row, text) => row.texture_name_f = text },
        { "M_Mesh", (row, text) => (row.mesh_name, row.material_name) = (text, MaterialOf(text)) },
        { "F_Mesh", (row, text) => (row.mesh_name_f, row.material_name_f) = (text, MaterialOf(text)) },
        { "M_Model", (row, text) => row.model_name = text },
        { "F_Model", (row, text) => row.model_name_f = text },
        { "effect", (row, text) => row.effect_name = text },
        { "coloration", (row, text) => row.coloration_name = text },
        { "trail", (row, text) => row.weapon_trail_texture = text },
        { "StateValue", SetAttributes },
        { "EquipmentUp", (row, text) => row.EquipmentUpId = UInt(text) },
        { "SkillFixed", (row, text) => row.skillFixed = text.Trim() },
        { "SkillRand", (row, text) => row.skillRand = text.Trim() },
        { "MaxForgeLevel", (row, text) => row.maxForgeLevel = UInt(text) },
        { "EquipmentUpRate", (row, text) => row.EquipmentUpSuccessrate = Int(text) },
        { "UpRate", (row, text) => AddInts(row.UpSuccessrate, text) },
        { "LuckStone", SetLuckStone },
        { "EquipmentUpGold", (row, text) => row.EquipmentUpItem.Add(new(1, ConsumeType.Gold, Int(text))) },
        { "EquipmentUpItem", (row, text) => EachPair(text, (id, count) => row.EquipmentUpItem.Add(new(Int(id), ConsumeType.Item, Int(count)))) },
        { "huizhangSwallowExp", (row, text) => row.BadgeSwallowExp = Int(text) },
        { "huizhangSwallowGold", (row, text) => row.BadgeSwallowGold = Int(text) },
        { "FluxEffect", (row, text) => row.flux_effect = (eEquipQuality)Int(text) },
    };

    /// <summary>
    /// One instance answers every missing key, so a write to it would show up in all later misses.
    /// </summary>
    static readonly EquipmentTemplate none = new();

    readonly FashionManager fashions = FashionManager.Instance;

    /// <summary>Finds the row of a piece of equipment. The result has ID 0 if there is none.</summary>
    public EquipmentTemplate getTemplateData(int key) => data.GetValueOrDefault(key, none);

    /// <summary>
    /// Only rows whose part is eGreatSword count as weapons here. Each call scans the whole table
    /// and builds a new list, but the rows in it are the table's own objects.
    /// </summary>
    public List<EquipmentTemplate> getAllWeaponData() => [.. data.Values.Where(row => row.part == eEquipPart.eGreatSword)];

    /// <summary>
    /// Must run after the row is in data, as the indexer throws for an unknown key, and after its
    /// Part cell was read, as the part decides which manager call is made.
    /// </summary>
    public override void appendOver(int key)
    {
        var row = data[key];
        if (row.part == eEquipPart.EquipPart_Hair) fashions.CreateHair(row);
        if (row.part == eEquipPart.EquipPart_Fashion) fashions.CreateFashion(row);
    }

    /// <summary>The materials of a mesh lie in a folder beside it.</summary>
    static string MaterialOf(string mesh) => mesh.Insert(mesh.LastIndexOf('/'), "/Materials");

    /// <summary>
    /// Stores all the attributes in BaseAtrb and copies the first four into the numbered pairs.
    /// With two attributes, pairs 3 and 4 become 0; with five, the fifth is found only in BaseAtrb.
    /// A second call replaces the earlier values instead of adding to them.
    /// </summary>
    public static void SetAttributes(EquipmentTemplate row, string text)
    {
        var attributes = new List<AttributeValue>();
        AddAttributes(attributes, text);
        // Must come before the pairs are set, because the local function Attribute reads
        // row.BaseAtrb.
        row.BaseAtrb = attributes;
        (row.bStateType1, row.bStateValue1) = Attribute(0);
        (row.bStateType2, row.bStateValue2) = Attribute(1);
        (row.bStateType3, row.bStateValue3) = Attribute(2);
        (row.bStateType4, row.bStateValue4) = Attribute(3);

        (eFighintPropertyCate, int) Attribute(int i) =>
            i < row.BaseAtrb.Count ? (row.BaseAtrb[i].Type, row.BaseAtrb[i].Value) : default;
    }

    static void SetLuckStone(EquipmentTemplate row, string text)
    {
        // The pattern matches exactly two pieces, an ID and a count. Any other number of pieces
        // leaves luckStone null.
        if (Texts(text) is [var id, var count]) row.luckStone = new(UInt(id), 0, UInt(count), 0);
    }
}

sealed class EquipmentTemplate
{
    public uint id, maxForgeLevel;
    public string name = "", archerMesh = "", magicianMesh = "", archerMaterial = "", magicianMaterial = "",
        mesh_name = "", mesh_name_f = "", material_name = "", material_name_f = "", archerTexture = "",
        magicianTexture = "", texture_name = "", texture_name_f = "", model_name = "", model_name_f = "",
        effect_name = "", coloration_name = "", weapon_trail_texture = "", skillFixed = "", skillRand = "";
    public List<AttributeValue> BaseAtrb = [];
    /// <summary>
    /// Copies of the first four entries of BaseAtrb. Code that changes one side must change the
    /// other, or call SetAttributes, which sets both.
    /// </summary>
    public eFighintPropertyCate bStateType1, bStateType2, bStateType3, bStateType4;
    public int bStateValue1, bStateValue2, bStateValue3, bStateValue4, Endure, EquipType, EquipmentUpSuccessrate,
        EquipmentUpDiamond, BadgeSwallowExp, BadgeSwallowGold, fashion_coloration;
    public List<int> UpSuccessrate = [];
    public ItemInfo? luckStone;
    public eEquipPart part;
    public eEquipQuality flux_effect;
    /// <summary>The piece into which this one can be advanced; 0 if there is no better one.</summary>
    public uint EquipmentUpId;
    /// <summary>What advancing this piece costs.</summary>
    public List<TypeStruct> EquipmentUpItem = [];

    // only set in the rows of pet equipment
    public ePetEquipPart petEquipPart;
    public uint QualityPromoteID, PetEquipmentUpID;
    public List<IdStruct> QualityPromoteMaterials = [], PetEquipmentUpItem = [];
    /// <summary>
    /// The EquipmentUpGold column doesn't fill the field of that name here: its amount goes into
    /// EquipmentUpItem as an entry of type Gold.
    /// </summary>
    public int QualityPromoteGold, UPLevel, EquipmentUpGold, UpRate, DisintegrateGold;

    public bool IsMaxAdvanced => EquipmentUpId == 0;
    /// <summary>
    /// Also true where PetEquipmentUpID was never set, so it tells something only about rows of pet
    /// equipment.
    /// </summary>
    public bool IsMaxUp => PetEquipmentUpID == 0;
}

/// <summary>
/// Cells are cast to these numbers, from ePolish as 1 to eApocalypse as 5, so the order must stay.
/// An unset quality is 0, which has no name.
/// </summary>
enum eEquipQuality { ePolish = 1, eHero, eFame, eHeroic, eApocalypse }

enum ePetEquipPart
{
    ePetNone,
    ePetBell,
    ePetBreastplate,
    ePetRing,
    ePetNecklace,
    ePetClawguard,
    ePetGembag,
    ePetEquipPartEnd,
}
