namespace Qinglan;

/// <summary>The growth of a piece, as the lists of the market, of sold items and of the guild's warehouse bring it.</summary>
abstract class ListedEquipment
{
    public uint StrentLvel, BeiDongSkill;
    public int StarLevel;
    public ushort[] starToMoon = new ushort[EquipmentStruct.Moons];
    /// <summary>Durability, in hundredths.</summary>
    public ushort NaiJiudu;
    public string szMakeRoleName = "";
    public byte[] shuxingtype = new byte[EquipmentStruct.RefineSlots];
    public ushort[] shuxingvalue = new ushort[EquipmentStruct.RefineSlots];
    public ushort sharpenAtt, uniqueValue;
    public byte fiveElement, uniqueAtt;

    /// <returns>Whether the piece was worn, and its highest durability. Lists that keep these have fields of their own for them.</returns>
    protected (bool Worn, ushort MaxDurability) ReadGrowth(ref FrameReader r)
    {
        const int nameBytes = 20;
        (StrentLvel, StarLevel) = (r.U16(), r.U16());
        bool worn = r.Bool();
        for (int i = 0; i < shuxingtype.Length; i++) (shuxingtype[i], shuxingvalue[i]) = (r.U8(), r.U16());
        (BeiDongSkill, NaiJiudu) = (r.U32(), r.U16());
        ushort maxDurability = r.U16();
        szMakeRoleName = r.Text(nameBytes);
        for (int i = 0; i < starToMoon.Length; i++) starToMoon[i] = r.U16();
        sharpenAtt = r.U16();
        fiveElement = r.U8();
        uniqueAtt = r.U8();
        uniqueValue = r.U16();
        return (worn, maxDurability);
    }

    /// <summary>Builds a piece of this kind with the listed growth.</summary>
    public EquipmentStruct ToPiece(uint templateId)
    {
        var piece = EquipmentStruct.OfKind(templateId);
        piece.intensifyLevel = StrentLvel;
        piece.starLevel = StarLevel;
        piece.starToMoon = [.. starToMoon];
        piece.u32PassivitySkill = BeiDongSkill;
        piece.u32Durability = NaiJiudu;
        piece.szMakeRoleName = szMakeRoleName;
        piece.shuxingtype = shuxingtype;
        piece.shuxingvalue = shuxingvalue;
        piece.sharpenAtt = sharpenAtt;
        piece.fiveElement = fiveElement;
        piece.uniqueAtt = uniqueAtt;
        piece.uniqueValue = uniqueValue;
        return piece;
    }
}
