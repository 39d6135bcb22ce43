namespace Qinglan;

/// <summary>Asks for the data of another player. The request has three forms, which the server tells apart by their lengths.</summary>
sealed class GCAskOtherPlayerInfo : ClientRequest
{
    /// <summary>The relation to the other player, if the request contains his name.</summary>
    public const byte Friend = 0, Mate = 2, GuildMember = 3, Contact = 4;

    readonly Action<FrameWriter> write;

    public GCAskOtherPlayerInfo(uint PlayerId) : this(w => w.U32(PlayerId)) { }

    /// <param name="PlayerId">The role of the other player; 0 if only his name is known.</param>
    public GCAskOtherPlayerInfo(uint PlayerId, string m_szPlayerName, ushort u8QueryType)
        : this(w => w.U32(PlayerId).Text(m_szPlayerName, Global.NameLength).U16(u8QueryType)) { }

    /// <param name="use">1 to ask only for the player's pets and to open their window.</param>
    public GCAskOtherPlayerInfo(uint PlayerId, byte u8QueryType, byte use, ulong petId)
        : this(w => w.U32(PlayerId).U8(u8QueryType).U8(use).U64(petId)) { }

    GCAskOtherPlayerInfo(Action<FrameWriter> write) : base(eC2GType.C2G_AskOtherPlayerInfoReq) => this.write = write;

    protected override void Write(FrameWriter w) => write(w);
}

/// <summary>Brings the data of another player. The dispatcher does not know this message: a script hands it over.</summary>
sealed class NotifyRoleInfoByName : ServerMessage
{
    const int GemEntries = 48, UnusedBytes = 29;
    /// <summary>The number of entries about sharpened equipment. There are two more than places for equipment.</summary>
    const int SharpeningEntries = 12;

    readonly CheckOtherPlayerBaseInfo info = new();
    List<SocketContent> gems = [];

    protected override void Read(ref FrameReader r)
    {
        (info.roleId, info.name, info.guildName) = (r.U32(), r.Text(Global.NameLength), r.Text(Global.NameLength));
        info.career = (CHARACTER_CAREER)r.I32();
        info.sex = r.U8();
        info.zhenying = r.U8();
        info.level = r.U32();
        info.Hornor = r.U32();
        info.wingId = r.U32();
        info.vipLevel = r.U8();
        info.fpsScore = r.U32();
        (info.CittaStateLevel, info.MountLevel, info.WingLevel) = (r.U16(), r.U16(), r.U32());
        for (var part = eEquipPart.eShoes; part <= eEquipPart.eCuff; part++) info.equipData[part] = ReadPiece(ref r, part);
        (info.coatId, info.weaponId) = ((int)info.equipData[eEquipPart.eSuit].templateId, (int)info.equipData[eEquipPart.eGreatSword].templateId);
        info.fashionId = r.U32();
        info.FashionColor = r.U64();
        info.hairIdType = r.U32();
        info.hairColor = r.U64();
        (info.hairId, info.faceId) = (r.U16(), r.U16());
        gems = r.List(GemEntries, static (ref FrameReader r) => new SocketContent(Gem: r.I32(), Part: r.U8(), Index: r.U8()));
        (info.mateName, info.artifactAvater) = (r.Text(Global.NameLength), r.U32());
        r.Skip(UnusedBytes);
        for (int part = 1; part <= SharpeningEntries; part++) ReadSharpening(ref r, info.equipData.GetValueOrDefault((eEquipPart)part) ?? new());
    }

    protected override void Apply()
    {
        foreach (var socket in gems) socket.PutInto(InlayManager.Instance.OtherInlayInfo);
        if (ConfigDataManager.GetInstance().readShenbingHuanhua.GetShenbingHuanhuaVo((int)info.artifactAvater) is { } divine)
            info.weaponId = divine.equip_id;
        RankManager.Instance.RoleInfoShowData[info.roleId] = info;
        OtherPlayerInfoManager.Instance.OpenWindow(info);
    }

    static void ReadSharpening(ref FrameReader r, EquipmentStruct piece)
    {
        piece.sharpenAtt = (ushort)r.U32();
        piece.fiveElement = r.U8();
        piece.uniqueAtt = (byte)r.U32();
        piece.uniqueValue = (ushort)r.U32();
        r.U32();
    }

    static EquipmentStruct ReadPiece(ref FrameReader r, eEquipPart part)
    {
        var piece = new EquipmentStruct
        {
            equipPart = part,
            instanceId = r.U16(),
            templateId = r.U32(),
            itemNum = r.U16(),
            bBind = r.Bool(),
            endTime = r.U32(),
            intensifyLevel = r.U16(),
            starLevel = r.U16(),
            bEquipBody = r.Bool(),
        };
        for (int i = 0; i < EquipmentStruct.RefineSlots; i++) (piece.shuxingtype[i], piece.shuxingvalue[i]) = (r.U8(), r.U16());
        (piece.u32PassivitySkill, piece.u32Durability, piece.u32DurabilityMax) = (r.U32(), r.U16(), r.U16());
        piece.szMakeRoleName = r.Text(Global.NameLength);
        for (int i = 0; i < EquipmentStruct.Moons; i++) piece.starToMoon[i] = r.U16();
        return piece;
    }
}
