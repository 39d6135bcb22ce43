namespace Qinglan;

/// <summary>Clears the data that features keep about a role, so that the next role finds nothing of it when the player leaves the world. Either a
/// method of the feature is called here, or the feature's manager derives from <see cref="Singleton{T}"/>.</summary>
static class Forgetting
{
    /// <summary>The calls that clear the data, one group for each frame. Their order matters.</summary>
    static readonly Action[][] frames =
    [
        [
            () => TalkManager.Instance.SaveNewLines(),
            () => DisMesManager.Instance.Message.Clear(),
            () => JiangHuManager.Instance.ClearData(),
            () => GloryFieldManager.Instance.isExitField = false,
            () => OtherPlayerInfoManager.Instance.Clear(),
            () => ConfigDataManager.GetInstance().ShenJiangShiLianData.ClearShenJiangShiLianXinXi(),
            () => ConfigDataManager.GetInstance().YXPuData.ClearYXPData(),
            () => ShopManager.Instance.ClearData(),
            DestroyPools,
        ],
        [
            () => SettingManager.Instance.HideMainUI(),
            () => GuideManager.Instance.ReLogin(),
            () => FriendManager.Instance.SaveLog(),
            LeaveGame,
            () => ScenarioManager.Instance.clearAllPlaying(),
        ],
        [() => BundleMemManager.Instance.initLoadUseResource()],
        [ForgetSkills, () => EmailManager.Instance.ClearEmail()],
        [
            () => Global.lastFightMap = new(),
            () => ItemManager.GetInstance().Init(),
            () => EquipmentManager.GetInstance().Init(),
            () => UIManager.Instance.closeAllUI(false, false, endsLine: true),
            () =>
            {
                UIManager.Instance.initCityUI = "";
                UIManager.Instance.tabNum = 0;
            },
        ],
        [() => MainManager.Instance.Clear(), CloseHud],
        [
            () => RaidManager.Instance.PassMapHash.Clear(),
            () => RaidManager.Instance.resetAllMapVos(),
            () => PetManager.Instance.init(),
            () => WingManager.Instance.init(),
            () => FastOpenManager.Instance.Clear(),
            () => HeFuHuoDongManager.Instance.Clear(),
        ],
        [
            () => TaskManager.Instance.Clear(),
            () => ActivityManager.Instance.ClearSwitchStates(),
            () => SignInManager.Instance.Clear(),
        ],
        [() => DungeonManager.Instance.ClearTeam(), () => GuildManager.Instance.ClearLearnableSkills()],
        [
            () => FriendManager.Instance.clearFriendData(),
            () => MarryManager.Instance.curMarryTime = 0,
            () => SweepManager.Instance.clearSweepInfo(),
            // The player may leave during his wedding, which hides the windows.
            () => UIManager.Instance.OpenOrHideAllUI(true),
            () => UIManager.Instance.closeWindow("ui_root"),
        ],
        [
            () => AutoPlay.End(),
            () => BuffManager.Instance.ClearMediceBuff(),
            () => HomeSteadManager.Instance.ClearList(),
            () => DropItemManager.Instance.CleatDropItem(),
            () => FashionManager.Instance.CloseMask(),
        ],
        [() => FashionManager.Instance.ClearList(), () => PowerManager.Instance.AttributeQueue()],
        [
            () => TalkManager.Instance.ForgetFiles(),
            () => InlayManager.Instance.clearInlayData(),
            () => RankManager.Instance.clearShowInfo(),
        ],
        [
            () => TeamManager.Instance.ClearData(),
            () => GuildManager.Instance.ForgetGuild(),
            () => InlayManager.Instance.ResertInlayInfo(),
            () => InlayManager.Instance.ResertInlayFenShenInfo(),
        ],
        [
            () => StrengThenManager.Instance.ClearBreach(),
            () => ActivitysManager.Instance.ActiveRMTimes.Clear(),
            () => ActivitysManager.Instance.Points.Clear(),
            () => ItemManager.GetInstance().IsFristGetBagItems = false,
        ],
        [
            () => ShortcutManager.Instance.AngerUnClock = false,
            () => ShortcutManager.Instance.bDisplayedSkill = false,
            () => TaskManager.Instance.clearTaskData(),
        ],
        [
            () => ServerManager.Instance.bBtnServerAskFirst = true,
            () => PlayerManager.Instance.m_nCurrentVisiblePlayerOther = 0,
            () => DepotManager.Instance.Leave(),
            () => PowerManager.Instance.init(),
        ],
        [
            () => PlayerManager.Instance.destroyPlayerOther(),
            () => NPCManager.Instance.clearNPC(),
            () => MonsterManager.Instance.destroyAllMonster(),
            () => MonsterManager.Instance.ForgetHealth(),
        ],
        [
            () => ActivitysManager.Instance.ClearTimeLimitActiveData(),
            () => EventManager.Instance.ForgetStates(),
            () => GuildTaskManager.Instance.ClearData(),
            () => PlayerManager.Instance.ClearAttackerListData(),
        ],
        [
            () => TeamPlatformManager.Instance.ClearData(),
            () => tempPackageManager.Instance.tempAwardList.Clear(),
        ],
        [
            () => DepotData.depotDataInstanced.Clear(),
            () => DepotManager.Instance.DepotEquipDictionary.Clear(),
            () => ArenaManager.Instance.restInit(),
            () => OnHookSettingManager.Instance.ClearData(),
            () => SettingManager.Instance.ForgetPotions(),
        ],
        [
            () => Global.HaveUsedSkillPoint1 = 0,
            () => Global.HaveUsedSkillPoint2 = 0,
            () => Global.skillLevelDic.Clear(),
            () => HuiShouManager.Instance.Clear(),
            () => CommonNoticeManager.Instance.WhenSwitchClear(),
        ],
        [
            () => MountManager.Instance.Clear(),
            () =>
            {
                HookTaskManager.Instance.isFirstReceive = true;
                HookTaskManager.Instance.isOpenHookWindow = false;
            },
            () => SingleDog.clear(),
        ],
        // The camera itself is destroyed only with its scene, so that the player sees the ground until then.
        [() => CameraFollow.sCameraFollow?.EndShows()],
        [() => BagManager.Instance.Reset(), DestroyWindowFigure],
        [DestroyCompanions, () => FenShenManager.Instance.fenshenIsOutOrBack = false],
        [DestroyShapes],
        [ForgetPlayer],
        [() => Main.CancelPing(), () => Main.suspendGame()],
        [() => PlayerManager.Instance.destroyPlayerOther()],
        [() => CityWarManager.Instance.Forget(), () => MiniMap.Instance?.RemoveAllNotice()],
        [() => BundleMemManager.Instance.destoryInstantiate()],
        [
            () => ShopActiveManager.Instance.ClearDaiBiNewData(),
            () => EngageManager.Instance.CloseZhenFa(),
            () => ZhuangBanManager.Instance.InitData(),
        ],
    ];

    /// <summary>Calls that clear what the server does not know and could not send again: hunts, choices of the hour, hints, notices and the chat. A
    /// role that enters again after a lost connection keeps all this.</summary>
    static readonly Action[] ofRole =
    [
        () => AutoPlay.Forget(),
        () => OnHookSettingManager.Instance.ForgetChoicesOfHour(),
        () => MainManager.Instance.IsScreenLocked = false,
        () => GuideInfoManager.Instance.clearGuideData(),
        () => GuideInfoManager.Instance.ForgetSettled(),
        () => GuideInfoManager.Instance.clearQuickUseData(),
        () => GiftNotices.Instance.Clear(),
        () => EventNoticeManager.Instance.EventNoticeList.Clear(),
        () => TalkManager.Instance.clearTalkData(),
        () => Drafts.Instance.Clear(),
        () => TeamPlatformManager.Instance.ForgetWishes(),
    ];

    static MainLogic Main => MainLogic.sMainLogic!;

    /// <summary>Clears everything over many frames, so that none of them takes long.</summary>
    public static IEnumerator Run()
    {
        foreach (var calls in frames)
        {
            Make(calls);
            yield return null;
        }
        Make(ofRole);
    }

    /// <summary>Clears the data at once, for a role that enters the world again after a lost connection.</summary>
    public static void RunForSameRole()
    {
        foreach (var calls in frames) Make(calls);
    }

    /// <summary>Makes some calls. If one fails, this is logged and the others follow, as the player must be able to go on.</summary>
    static void Make(Action[] calls)
    {
        foreach (var call in calls)
            try
            {
                call();
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
    }

    /// <summary>Clears the list of roles, and notes that the server has yet to send it for the next login.</summary>
    public static void ForgetRoles()
    {
        RoleListManager.Instance.Clear();
        ChangeRole.isloaded = CharacterActionManager.Instance.isloaded = false;
    }

    public static void StopMessages()
    {
        MessageManager.canProcessMessage = false;
        MessageManager.Instance.ClearMessageList();
    }

    static void DestroyPools()
    {
        Main.CancelDelayedActions();
        Main.poolObj?.Destroy();
        Main.poolObj = null;
    }

    static void LeaveGame()
    {
        Main.isInGame = Global.m_bInGame = false;
        Main.StopReconnecting();
        NetBase.GetInstance().clientDisconnect = false;
        Main.bRelogin = true;
        CharacterPlayer.character_property.setLevel(0);
        CharacterPlayer.character_property.SetFenShenZhuanShengLv(0);
        SceneManager.Instance.currentScene = SCENE_POS.NO_IN_SCENE;
        SceneManager.Instance.sceneName = "";
    }

    static void ForgetSkills()
    {
        var skills = SkillTalentManager.Instance;
        skills.ActiveSkills.Clear();
        skills.ActiveTalents.Clear();
        skills.LockSkills.Clear();
        skills.ActiveFenShenSkills.Clear();
        skills.ActiveFenShenTalents.Clear();
        skills.LockFenShenSkills.Clear();
    }

    static void CloseHud()
    {
        UIManager.Instance.closeWindow(UiNameConst.ui_main);
        UIManager.Instance.closeWindow(UiNameConst.ui_shortcut);
        UIManager.Instance.closeWindow(UiNameConst.ui_miniMap);
    }

    static void DestroyWindowFigure() => Destroy(ref CharacterPlayerUI.sPlayerMeUI);

    static void DestroyCompanions()
    {
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        Destroy(ref me.m_kPet);
        Destroy(ref me.m_kFenShen);
        Destroy(ref me.m_XianTong);
        me.destroyEffect();
        Destroy(ref me._kFariy);
        Destroy(ref me.M_fairy);
    }

    static void DestroyShapes()
    {
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        Destroy(ref me.M_Distortion);
        if (me.m_mount.Exists) me.m_mount.Node.Destroy();
    }

    static void Destroy<T>(ref T? figure) where T : Component
    {
        if (figure.Exists) figure.Node.Destroy();
        figure = null;
    }

    static void ForgetPlayer()
    {
        if (CharacterPlayer.sPlayerMe.Exists) CharacterPlayer.sPlayerMe.Node.Destroy();
        CharacterPlayer.sPlayerMe = null;
        CharacterPlayer.character_asset = null;
        // The next role must not inherit the aura, the ambit that was last announced, or the shape of a cart that was to be restored after a change
        // of map.
        Array.Clear(Global.u16CittaArray);
        Global.ambitLevel = 0;
        Global.isInitEffect = false;
        Global.isChangeFari = false;
        MessageManager.Instance.my_property = CharacterPlayer.character_property = new();
    }
}
