/*
 * Reads and changes single fields of the record in userInfo, which the rest of the class loads,
 * applies and writes. Each member looks userInfo up anew, so once SetUserLoginInfo has put in
 * another record, they work on that one. A setter touches only the record: this class passes the
 * values on to AudioManager and SettingManager in initSetting and ShowSettings, and to the file in
 * SaveCache.
 */
namespace Qinglan;

// Access to single values of the user file. The setters don't save the file: their callers must.
partial class CacheManager
{
    public int localVersion { get => userInfo.localVersion; set => userInfo.localVersion = value; }
    public int sourceVersion { get => userInfo.localSourceVersion; set => userInfo.localSourceVersion = value; }
    public int serverVersion { get => userInfo.serverVersion; set => userInfo.serverVersion = value; }
    public int ResourceCheckVersion { get => userInfo.ResourceCheckVersion; set => userInfo.ResourceCheckVersion = value; }
    public bool ResourceCheck { get => userInfo.ResourceChecking; set => userInfo.ResourceChecking = value; }
    public bool ShowNotice { get => userInfo.m_NeedShowUpdateNotice; set => userInfo.m_NeedShowUpdateNotice = value; }

    public void SetRememberPassword(bool on) => userInfo.isRememberPassword = on;
    public void IsShow(bool on) => userInfo.IsShowFriend = on;
    public void ShowTeam(bool on) => userInfo.IsAutoTeam = on;

    /// <summary>
    /// A change here is not heard by itself. initSetting copies this switch and the one for sound
    /// to AudioManager, so it must run after the setter.
    /// </summary>
    public void SetMusic(bool on) => userInfo.MusicActive = on;
    public void SetAudio(bool on) => userInfo.AudioActive = on;
    /// <summary>
    /// The number is stored unchecked. ShowSettings clamps it to 0 to 100 and divides by 100 when
    /// the manager is created: 40 becomes 0.4, and 150 becomes 1.
    /// </summary>
    public void SetVolume(int percent) => userInfo.Volume = percent;

    public void SetPlayerName(bool on) => userInfo.Player_name = on;
    public void SetPlayerWing(bool on) => userInfo.Player_wing = on;
    public void SetNpcName(bool on) => userInfo.Npc_name = on;
    public void SetMonsterName(bool on) => userInfo.Monster_name = on;
    public void SetDamageNum(bool on) => userInfo.Damage_num = on;
    public void SetSkillEffect(bool on) => userInfo.Skill_effect = on;
    public void SetOtherEffect(bool on) => userInfo.Other_effect = on;
    public void SetFloodLight(bool on) => userInfo.Floodlight = on;
    public void SetTimerShadow(bool on) => userInfo.Timer_shadow = on;
    public void SetHighFrame(bool on) => userInfo.High_frame = on;
    public void SetPlayerNum(int count) => userInfo.peoplenum = count;
    public void SetQuality(int quality) => userInfo.quality = quality;
    public void SetMapEffect(bool on) => userInfo.mapEffect = on;
    public void SetCameraRotate(bool on) => userInfo.CameraRotateActive = on;

    public void SetNeedAutoShowXieYi(bool on) => userInfo.m_NeedAutoShowXieYi = on;
    public void SetNeedAutoShowXieYiQueRenPanelStartForTheFirstTimeAfterInstallation(bool on) =>
        userInfo.m_NeedAutoShowXieYiQueRenPanel_StartForTheFirstTimeAfterInstallation = on;
    public void SetNeedGetAudioPermition(bool on) => userInfo.m_NeedGetAudioPermition = on;

    public void SetFightLevel(int level) => userInfo.LastFightLevel = level;
    public int GetLastFightLevel() => userInfo.LastFightLevel;
    public void SetServerId(int id) => userInfo.ServerId = id;
    public int GetServerId() => userInfo.ServerId;

    /// <summary>
    /// The list is null if the user file says so, and is then created here. Duplicates are kept:
    /// removeAllFile deletes the file at the first entry and skips the second, as nothing exists
    /// there any more.
    /// </summary>
    public void setAppFile(string path) => (userInfo.apkFile ??= []).Add(path);
}
