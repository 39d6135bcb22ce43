namespace Qinglan;

/// <summary>The player's marriage as the server reports it, and the settings of weddings.</summary>
sealed class MarryManager
{
    /// <summary>The IDs of rows in the table of settings.</summary>
    public const int PartnerLevelRow = 1, FriendshipRow = 2, GiftRow = 3, FeeRow = 4;
    const string Fireworks = "Effect/Prefab/Scene/changjing/jiehun_texiao/yanhua_gongxifacai";
    const float FireworksSeconds = 15;

    public static MarryManager Instance => One<MarryManager>.Instance;

    /// <summary>The couple's affection.</summary>
    public uint enaizhi { get; set; }
    /// <summary>True if the couple can still enter its dungeon today.</summary>
    public bool fuben { get; set; }

    public Dictionary<int, MarryVo> marrryDataDic { get; } = [];
    public List<MarryTimeVo> marryTimeList { get; } = [];

    /// <summary>The role that has last proposed to the player, and the spouse who has last asked for a divorce.</summary>
    public uint marryId, divorceId;
    public string marryName = "", divorceName = "";

    public MarryInfos currMarryInfo { get; set; } = new();
    public bool isStartRoboMarry;
    /// <summary>The server's time of the player's last proposal.</summary>
    public uint curMarryTime;

    /// <summary>The other member of the player's team; null if the team does not have exactly two members.</summary>
    public static TeamMemVo? Partner => TeamManager.Instance.TeamMemList is [var first, var second]
        ? first.roleID == CharacterPlayer.character_property.getRoleID() ? second : first
        : null;

    public (EAssetType Asset, int Amount) Fee => marrryDataDic[FeeRow].typeValue.Split(',') is [var asset, var amount]
        ? ((EAssetType)Cells.Int(asset), Cells.Int(amount))
        : throw new FormatException("The fee of a wedding needs an asset and an amount.");

    public MarryVo? GetMarryData(int key, bool add) => marrryDataDic.Row(key, add);
    public int Setting(int row) => Cells.Int(marrryDataDic[row].typeValue);

    public void AskMarry(uint uDstRoleID) => new ReqCoertship(uDstRoleID).Send();
    public void ConfirmMarry(byte agree) => new ConFirmCoertship(marryId, agree).Send();
    public void ConfirmDivorce(byte agree) => new ConFirmDivorce(divorceId, agree).Send();

    /// <param name="uDstRoleID">The role of the spouse; 0 for a divorce without the spouse's consent.</param>
    public void AskDivorce(uint uDstRoleID)
    {
        new ReqDivorce(uDstRoleID).Send();
        UIManager.Instance.closeAllUI(false, false);
    }

    public void ProposeToPartner()
    {
        UIManager.Instance.closeWindow(MarryProposeView.Window);
        AskMarry(Partner?.roleID ?? 0);
    }

    public void LoadMarryEffect(Vector3 place) => EffectManager.Instance.LoadSceneEffect(place, FireworksSeconds, Fireworks);
}

/// <summary>The player's spouse.</summary>
sealed record MarryInfos
{
    /// <summary>The role of the spouse; 0 if the player has none.</summary>
    public int RoleId { get; init; }
    public string Name { get; init; } = "";
    public int Level { get; init; }
    public int Fighter { get; init; }
    public CHARACTER_CAREER Career { get; init; }
    public eUseSex Sex { get; init; }
    public uint curUsedTitleKuangID { get; init; }
    public uint curUsedTitleID { get; init; }
    public uint marryTime { get; init; }
    /// <summary>1 if the player is married.</summary>
    public byte marryState { get; init; }

    public static MarryInfos Read(ref FrameReader r)
    {
        var spouse = new MarryInfos
        {
            Name = r.Text(Global.NameLength), RoleId = r.I32(), Level = (short)r.U16(), Fighter = r.I32(),
            Career = (CHARACTER_CAREER)r.U8(), Sex = (eUseSex)r.U8(),
        };
        r.U8(); // Skips the flag that tells whether the spouse is online.
        return spouse with { curUsedTitleKuangID = r.U32(), curUsedTitleID = r.U32(), marryTime = r.U32(), marryState = r.U8() };
    }
}

sealed class MarryAnswers : Entries<DialogAnswer>
{
    static MarryManager Marriage => MarryManager.Instance;

    public override IEnumerable<DialogAnswer> All =>
    [
        new(eDialogSureType.eDivorce, () => Marriage.ConfirmDivorce(1), () => Marriage.ConfirmDivorce(0)),
        new(eDialogSureType.eRoboMArry, () => Marriage.ProposeToPartner()),
        new(eDialogSureType.eExitRobMarryScene, () => MessageManager.Instance.sendMessageChangeScene(MarriageRules.WeddingHall, true, true)),
        new(eDialogSureType.eForceAdvorce, () => Marriage.AskDivorce(0)),
    ];
}
