using System.Globalization;
using System.Reflection;

namespace Qinglan;

/// <summary>
/// What the features forget when a player leaves the world, so that the next role finds nothing of this one. Each line is
/// one frame's work, and the order matters. A name stands for a method to call or a collection to empty; "=" sets a value.
/// They are names because not every world has every feature: what is not there has nothing to forget.
/// </summary>
static class Forgetting
{
    const BindingFlags Any = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;

    public static readonly string[] Steps =
    [
        "DisMesManager.Message JiangHuManager.ClearData OtherPlayerInfoManager.Clear ShenJiangShiLianData.ClearShenJiangShiLianXinXi YingXiongPuData.ClearYXPData ShopManager.ClearData",
        "GuideManager.ReLogin FriendManager.SaveLog ScenarioManager.clearAllPlaying",
        "BundleMemManager.initLoadUseResource",
        "SkillTalentManager.ActiveSkills SkillTalentManager.ActiveTalents SkillTalentManager.LockSkills EmailManager.ClearEmail",
        "ItemManager.Init EquipmentManager.Init SkillTalentManager.ActiveFenShenSkills SkillTalentManager.LockFenShenSkills SkillTalentManager.ActiveFenShenTalents",
        "MainManager.Clear",
        "RaidManager.PassMapHash RaidManager.resetAllMapVos PetManager.init WingManager.init FastOpenManager.Clear HeFuHuoDongManager.Clear",
        "TaskManager.Clear ActivityManager.switchStates SignInManager.Clear GuideInfoManager.clearGuideData GuideInfoManager.clearQuickUseData",
        "DungeonManager.ClearTeam GuildManager.LearnableSkills",
        "FriendManager.clearFriendData RaidManager.clearRaidData RoleListManager.Clear ChangeRole.isloaded=false CharacterActionManager.isloaded=false",
        "Global.AutoFight=false Global.SemiFightState=0 BuffManager.ClearMediceBuff HomeSteadManager.ClearList DropItemManager.CleatDropItem FashionManager.CloseMask",
        "FashionManager.ClearList PowerManager.AttributeQueue",
        "TalkManager.clearTalkData InlayManager.clearInlayData RankManager.clearShowInfo",
        "TeamManager.ClearData GuildManager.clearShowInfo InlayManager.ResertInlayInfo InlayManager.ResertInlayFenShenInfo",
        "StrengThenManager.ClearBreach ActivitysManager.ActiveRMTimes ItemManager.IsFristGetBagItems=false",
        "ShortcutManager.AngerUnClock=false ShortcutManager.bDisplayedSkill=false TaskManager.clearTaskData",
        "ServerManager.bBtnServerAskFirst=true EventNoticeManager.EventNoticeList PlayerManager.m_nCurrentVisiblePlayerOther=0 DepotManager.BIsReqDepot=false PowerManager.init",
        "PlayerManager.destroyPlayerOther NPCManager.clearNPC MonsterManager.destroyAllMonster",
        "ActivitysManager.ClearTimeLimitActiveData GuildTaskManager.ClearData PlayerManager.ClearAttackerListData",
        "TeamPlatformManager.clearAllPlatformMatch tempPackageManager.tempAwardNumber=0 tempPackageManager.tempAwardList",
        "DepotData.Items ArenaManager.restInit OnHookSettingManager.ClearData",
        "Global.HaveUsedSkillPoint1=0 Global.HaveUsedSkillPoint2=0 Global.skillLevelDic HuiShouManager.HSitemstr CommonNoticeManager.WhenSwitchClear",
        "MountManager.Clear HookTaskManager.isFirstReceive=true SingleDog.clear",
        "",
        "BagManager.Reset",
        "FenShenManager.fenshenIsOutOrBack=false",
        "",
        "",
        "",
        "PlayerManager.destroyPlayerOther",
        "CityWarManager.CurCastellanVo=",
        "BundleMemManager.destoryInstantiate",
        "ShopActiveManager.DaiBiNewData EngageManager.CloseZhenFa ZhuangBanManager.InitData",
    ];

    /// <summary>One that fails is logged, and the others follow.</summary>
    public static void Do(int step)
    {
        foreach (string name in Steps[step].Split(' ', StringSplitOptions.RemoveEmptyEntries))
            try
            {
                Forget(name);
            }
            catch (Exception e)
            {
                Log.Exception((e as TargetInvocationException)?.InnerException ?? e);
            }
    }

    static void Forget(string name)
    {
        string[] sides = name.Split('='), path = sides[0].Split('.');
        if (typeof(Forgetting).Assembly.GetType("Qinglan." + path[0]) is not { } type) return;
        if (type.GetMethod(path[1], Any | BindingFlags.FlattenHierarchy, Type.EmptyTypes) is { } method)
        {
            if (method.IsStatic || InstanceOf(type) is not null) method.Invoke(method.IsStatic ? null : InstanceOf(type), null);
            return;
        }
        var member = (MemberInfo?)type.GetProperty(path[1], Any) ?? type.GetField(path[1], Any);
        if (member is null) return;
        if (sides.Length > 1) Set(member, type, sides[1]);
        else Empty(Get(member, type));
    }

    static object? InstanceOf(Type type)
    {
        const BindingFlags shared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.FlattenHierarchy;
        return type.GetProperty("Instance", shared)?.GetValue(null) ?? type.GetMethod("GetInstance", shared, Type.EmptyTypes)?.Invoke(null, null);
    }

    static object? Get(MemberInfo member, Type type) => member is PropertyInfo property
        ? property.GetValue(property.GetMethod!.IsStatic ? null : InstanceOf(type))
        : ((FieldInfo)member).GetValue(((FieldInfo)member).IsStatic ? null : InstanceOf(type));

    static void Set(MemberInfo member, Type type, string text)
    {
        var kind = member is PropertyInfo p ? p.PropertyType : ((FieldInfo)member).FieldType;
        object? value = text.Length == 0 ? null : Convert.ChangeType(text, kind, CultureInfo.InvariantCulture);
        if (member is PropertyInfo property) property.SetValue(property.SetMethod!.IsStatic ? null : InstanceOf(type), value);
        else if (member is FieldInfo field) field.SetValue(field.IsStatic ? null : InstanceOf(type), value);
    }

    static void Empty(object? collection) => collection?.GetType().GetMethod("Clear", Type.EmptyTypes)?.Invoke(collection, null);
}
