using System.Text;
using System.Text.Json;

namespace Qinglan;

/// <summary>Owns the local user file. Features change its record directly and then ask for it to be saved.</summary>
sealed partial class CacheManager
{
    CacheUserInfo userInfo;

    public CacheManager()
    {
        userInfo = Load();
        initSetting();
        ShowSettings();
    }

    /// <summary>The first call reads the file and applies the settings in it.</summary>
    public static CacheManager GetInstance() => One<CacheManager>.Instance;

    /// <summary>Each server has its own user file, so that a remembered password goes only to the server for which it was saved.</summary>
    static string FileName => ClientSettings.Current.ServerFolder + Global.CACHE_USER_INFO_FILE;

    public CacheUserInfo GetCacheInfo() => userInfo;
    public void SetUserLoginInfo(CacheUserInfo info) => userInfo = info;

    /// <summary>Saves the user file. If this fails, the old file stays as it is.</summary>
    public void SaveCache()
    {
        try
        {
            Files.Write(FileName, Encoding.UTF8.GetBytes(userInfo.ToJson() + "\n"));
        }
        catch (Exception e)
        {
            Loger.LogWarning("save cache error!:" + e.Message);
        }
    }

    /// <summary>Turns sound and music on or off as the file says.</summary>
    public void initSetting()
    {
        AudioManager.Instance.AudioActive = userInfo.AudioActive;
        AudioManager.Instance.MusicActive = userInfo.MusicActive;
    }

    /// <summary>For scripts: deletes the packages that they have noted with <see cref="setAppFile"/>, if these lie in the data folder.</summary>
    public void removeAllFile()
    {
        bool deleted = false;
        foreach (string path in userInfo.apkFile ?? [])
        {
            if (!Files.Exists(path)) continue;
            Files.Delete(path);
            deleted = true;
        }
        userInfo.apkFile = [];
        if (deleted) SaveCache();
    }

    /// <summary>Reads the user file. The first file for a server begins with the sound and picture of the player's own world.</summary>
    static CacheUserInfo Load() =>
        Read(FileName) ?? (ClientSettings.Current.IsOwnWorld ? null : Read(Global.CACHE_USER_INFO_FILE)?.WithOnlySoundAndPicture()) ?? new();

    /// <summary>Returns null if the file is missing, empty or damaged.</summary>
    static CacheUserInfo? Read(string file)
    {
        if (Files.Read(file) is not { } bytes || Encoding.UTF8.GetString(bytes) is not { } text || text.AsSpan().Trim().IsEmpty) return null;
        try
        {
            return CacheUserInfo.ToObject(text);
        }
        catch (JsonException e)
        {
            Loger.LogError($"{file}: {e.Message}");
            Files.SetAside(file);
            return null;
        }
    }

    void ShowSettings()
    {
        AudioManager.Instance.Volume = Math.Clamp(userInfo.Volume, 0, 100) / 100f;
        var settings = SettingManager.Instance;
        settings.IsCameraRotate = userInfo.CameraRotateActive;
        settings._Player_Name_Show = userInfo.Player_name;
        settings._Player_Wing_Show = userInfo.Player_wing;
        settings._Npc_Name_Show = userInfo.Npc_name;
        settings._Monster_Name_Show = userInfo.Monster_name;
        settings._Damage_Num_Show = userInfo.Damage_num;
        settings._Skill_Effect_Show = userInfo.Skill_effect;
        settings._Other_Effect_Show = userInfo.Other_effect;
        settings._Floodlight_Show = userInfo.Floodlight;
        settings._Timer_Shadow_Show = userInfo.Timer_shadow;
        settings._High_Frame_Show = userInfo.High_frame;
        settings._People_Num = userInfo.peoplenum;
        settings._Quality = userInfo.quality;
        settings._MapEffect = userInfo.mapEffect;
    }
}
