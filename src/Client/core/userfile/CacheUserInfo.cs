using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Qinglan;

/// <summary>Everything that the local user file holds. The names of the fields are the file's keys.</summary>
sealed class CacheUserInfo
{
    static readonly JsonSerializerOptions format = new()
    {
        IncludeFields = true,
        RespectNullableAnnotations = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    // the account
    public string? GUID;
    public string UserName = "";
    [JsonConverter(typeof(ProtectedText))] public string UserPassword = "";
    /// <summary>True if the account is a guest's.</summary>
    public bool isTryPlayer;
    public bool isRememberPassword;
    public int LastFightLevel;

    // sound and display
    public bool AudioActive = true, MusicActive = true;
    /// <summary>The volume in percent.</summary>
    public int Volume = 100;
    public int quality = 3, peoplenum = 30;
    public bool mapEffect = true;
    public bool Player_name = true, Player_wing = true, Npc_name = true, Monster_name = true, Damage_num = true;
    public bool Skill_effect = true, Other_effect = true;
    public bool Floodlight, Timer_shadow;
    public bool High_frame = true, CameraRotateActive = true;
    public bool WorldMsg = true, PrivateMsg = true;
    public bool IsShowFriend, IsAutoTeam;

    // what each role has chosen
    public List<AutoUseData>? autoUseHpDatas = [], autoUseMpDatas = [], autoUseAngerDatas = [];
    public List<AutoUseData>? autoUseFenShenHpDatas = [], autoUseFenShenMpDatas = [];
    public List<AutoBuyData>? autoBuyFenShenMedic = [], autoBuyMedic;
    public List<AutoSaleData>? autoSaleDatas = [];
    public List<OtherSettingData>? otherSettingDatas = [];
    public List<PickSettingData>? pickDatas = [];
    public List<EatMedicineData>? eatHpMedicineDatas = [], eatMpMedicineDatas = [], eatAngerMedicineDatas = [];
    public List<FixedRangeHookData>? fixedRangeHookDatas;
    /// <summary>The potions that the player has expressly chosen for the automatic fight. The lists above are also saved when he has only looked at
    /// the settings.</summary>
    public List<EatMedicineData>? chosenHpDatas, chosenMpDatas;
    public List<string>? FriendLog { get; set; } = [];

    /// <summary>The server chosen last; -1 for none.</summary>
    public int ServerId = -1;

    // what is installed
    public int localVersion = 1, serverVersion, localSourceVersion = 1;
    /// <summary>Downloaded packages that can be deleted. Only scripts note any.</summary>
    public List<string>? apkFile = [];
    public bool ResourceChecking;
    public int ResourceCheckVersion = -1;

    /// <summary>The accounts that were used here, the newest last.</summary>
    public List<AccountData>? accountDatas = [];

    // what is shown or asked only once: the game itself uses only the last flag, and the others are for scripts
    public bool m_NeedShowUpdateNotice;
    public bool m_NeedAutoShowXieYi = true;
    public bool m_NeedAutoShowXieYiQueRenPanel_StartForTheFirstTimeAfterInstallation = true;
    public bool m_NeedGetAudioPermition = true;

    /// <summary>A new record that has only the sound and the picture of this one.</summary>
    public CacheUserInfo WithOnlySoundAndPicture() => new()
    {
        AudioActive = AudioActive, MusicActive = MusicActive, Volume = Volume,
        quality = quality, peoplenum = peoplenum, mapEffect = mapEffect,
        Player_name = Player_name, Player_wing = Player_wing, Npc_name = Npc_name, Monster_name = Monster_name, Damage_num = Damage_num,
        Skill_effect = Skill_effect, Other_effect = Other_effect, Floodlight = Floodlight, Timer_shadow = Timer_shadow,
        High_frame = High_frame, CameraRotateActive = CameraRotateActive,
    };

    /// <summary>The record as JSON, with encrypted passwords.</summary>
    public string ToJson() => JsonSerializer.Serialize(this, format);

    /// <exception cref="JsonException">The text is not a valid user file.</exception>
    public static CacheUserInfo ToObject(string json)
    {
        var fields = JsonSerializer.Deserialize<JsonElement>(json);
        if (fields.ValueKind != JsonValueKind.Object) throw new JsonException("The file holds no record");
        if (HasGap(fields)) throw new JsonException("A list holds null");
        return fields.Deserialize<CacheUserInfo>(format)!;
    }

    /// <summary>True if a list contains null, which the serializer accepts although the lists' items can't be null.</summary>
    static bool HasGap(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Array => value.EnumerateArray().Any(item => item.ValueKind == JsonValueKind.Null || HasGap(item)),
        JsonValueKind.Object => value.EnumerateObject().Any(member => HasGap(member.Value)),
        _ => false,
    };
}
