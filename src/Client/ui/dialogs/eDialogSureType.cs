/*
 * Names the purpose of a confirm dialog, by which its answer is matched to a feature. The shared
 * dialog takes it from DialogManager.SureType, which returns to eNone when the dialog is disabled;
 * UiDialog keeps its own. DialogView also lays out some purposes differently, such as eFromLua and
 * eReStartAPK.
 */
namespace Qinglan;

/// <summary>What a confirm dialog asks about.</summary>
enum eDialogSureType
{
    /// <summary>
    /// A member without a number is one more than the member before it, so eFromLua is 77. A name
    /// inserted midway shifts those after it up to the next written number. None is written after
    /// eQiFu = 83, so only the end takes a new name without moving others.
    /// </summary>
    eNone, eApplicationExit, eSellItem, eExitFight, eReturnLogin, eExitGame, eRecoverHPMP = 7, ePurchaseGoldenGoblinTicket,
    eSureClearChallengeCD = 9, eSureBuyChallengeNum, eSureBuyEngery = 12, eSureComsumeCry = 14, eDownloadAsset, eSureBackCity = 18,
    eDisconnect, eReconnet, eChannel, eShowVipPanel, eFunction, eQuitMatch, eQuitGuild, eGuildLvUP, eGuildAnabasisi, eBuyBagSize = 29,
    eEquipChange = 31, eVouchFriend, eGiveUpPet, eInviteMount, eAutoInviteMount, eApplyMount, eDownMount, eDiamonNotEnough,
    eTeamFollowSure, eTeamPlatform, eJumpGuide, eTeameStablish, eAddFriend, eInviteGuild = 45, eGoToSufficient,
    eGoToActive, eGoToShop, eAddTeacher, eAddPupil, eShiTuRelieve, eAddEnemy, eExitArena = 55, eGuidConGiveUp,
    eTeamConGiveUp, ePetSkillBook, eRefineMove, eRefineEquip, eRefineLock, eGuildTaskConsume = 62, eTaskGiveUp, eGuildBossUseItem,
    eGuildUrl, ePetAddExp, eGloryMatchCancel, eDivorce, eRoboMArry, eExitRobMarryScene, eForceAdvorce, eHuishoutoBag,
    eSelkaGouhuo, eZhengSongFDJ, eReStartAPK, eTreasureTurnTable, eFromLua, eInviteFriendInToGangs, eChangeName,
    eChangeNameSuc, eQiFu = 83, eHeChengJiaJu, eMiaoSha, eAllMiaoSha, eKillMonsterMax, ePetEquipAddHadStrengthen,
    ePetEquipPromotion, ePetEquipFusionAdvanced, ePetEquipStrenthen, ePetEquipResolve, eTakeOffAllPetEquips,
    eTakeOffAllPetEquips_RongHe, eTakeUpPetEquipWillBind, eTiaoZhan, eBuySD, eActiveZhuangBan, eBuyZhuangBan,
    eFenJieHeroSuiPian, eAskDuiHuan, eAskShuXinlingShop, eRequestRefreshHuangBangTask,
    eRequestImportFenShenSkillLevel, eRequestFenShenTakeUpEquip, eRequestSharpenZhuanYi, eAskTeamLeader, eLuaDialog,
}
