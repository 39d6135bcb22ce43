/*
 * Decides by an item's type, and for expendable items by its ID, what using it does on the client.
 * Of returns an ItemUse that joins the action with the conditions for it; Act consults neither
 * Allowed nor RefusesExpired, so the code that runs a use has to apply both first. The actions
 * mostly open a window or pass a request to a manager, and some store a choice in a manager before
 * they call it.
 */
using static Rules.eItemType;

namespace Qinglan;

/// <summary>What the client does when the player uses an item.</summary>
/// <param name="RefusesExpired">True if the client refuses an expired item. Otherwise that is left to the server.</param>
sealed record ItemUse(Action<ItemInfo> Act, bool RefusesExpired = true)
{
    /// <summary>Whether the item may be used. If not, the check also tells the player why.</summary>
    public Func<bool> Allowed { get; init; } = () => true;
    /// <summary>True if the client asks the server to use the item up. The server must then know what using this item does.</summary>
    public bool AsksServer { get; init; }
}

/// <summary>What using each type of item does. Items of the type "expend" have a use of their own by ID.</summary>
static class ItemUses
{
    /// <summary>For items that have no effect themselves. They may still lead to the window that their table row names in Param7.</summary>
    public static readonly ItemUse Nothing = new(_ => { }, RefusesExpired: false);

    /// <summary>The Param7 of materials for furniture.</summary>
    public const int ForFurniture = 20;
    const int RoleEquipment = 2;
    const uint BestHeroToken = 80000002, UniqueSharpener = 18800031;

    static UIManager Windows => UIManager.Instance;

    /// <summary>
    /// The first matching arm wins, so the guarded arms stand before the general one of their type:
    /// an eMediciLua item with the ID Charms.Town gets GoHome and the scene check, while another
    /// eMediciLua item gets Drink. A type that is not listed goes to OpenOrAskCount.
    /// </summary>
    public static ItemUse Of(ItemTemplate kind) => kind.itemType switch
    {
        eExpend when kind.param7 == ForFurniture => new(_ => FastOpenManager.Open("ui_NewHomeZhiZuo", closeOthers: true), false),
        eExpend => OfExpendable(kind.id),
        eGem => new(Inlay),
        ePacks => new(SaleManager.Instance.OpenOne, false) { AsksServer = true },
        eMaterial => new(_ => CloseAll()),
        ePetEgg => new(item => PetManager.Instance.SendAskPetOpen(item.InstanceId), false) { AsksServer = true },
        ePetSkillBook => Nothing with { RefusesExpired = true },
        eMediciLua when kind.id == Charms.Town => new(GoHome, false) { Allowed = MessageManager.Instance.CheckChangeScene, AsksServer = true },
        eHPMedicine or eFenShenHPMedicine or eAngerMedicine or eAbidanceHPMedicine or eFenShenMPMedicine or eMPMedicine
            or eItemCate_DecPKValue or eItemCate_ResetSkillTree or eMediciLua => new(Drink, false) { AsksServer = true },
        eFashionCloth => new(ActivateFashion, false),
        eTreasureMap => new(FollowMap) { Allowed = TreasureMapManager.Instance.CheckCanDig, AsksServer = true },
        eItemCate_Flower => new(_ => FriendManager.Instance.OpenWindow()) { Allowed = CheckHasFriends },
        ePetForage => Nothing,
        eMountUnLock => new(UnlockMount, false),
        eAddPetExp => new(_ => Alone(PetManager.Instance.OpenPetWindowAsy)),
        eJiaJu => new(PlaceFurniture, false) { AsksServer = true },
        eZhuangBan => new(ActivateDecoration, false),
        _ => new(SaleManager.Instance.OpenOrAskCount) { AsksServer = true },
    };

    /// <summary>
    /// IDs without an arm get Nothing, so they neither act nor refuse an expired item. The range
    /// includes both ends: 80000011, 80000012 and 80000013 open the same window as the hero tokens,
    /// but without the call to OpenZJ.
    /// </summary>
    static ItemUse OfExpendable(uint id) => id switch
    {
        HookTaskManager.EXP_ID => new(SaleManager.Instance.OpenOne, false) { AsksServer = true },
        5000111 => OpensFunction(FunctionName.Strengthen),
        5000301 => OpensFunction(FunctionName.Wing),
        5000402 => OpensFunction(FunctionName.Refine),
        (int)ChatRules.Loudspeaker or (int)ChatRules.GuildLoudspeaker => new(Shout),
        WelfareRules.RetrievalTicket => new(_ => Alone(SignInManager.Instance.OpenGetBackTab), false),
        18600000 or 18600001 or 18600002 or 18600010 => new(RaiseStars),
        18800011 or 18800021 or UniqueSharpener => new(Sharpen),
        RenamingRules.Card => new(_ => ChangeInputView.OpenToRename()),
        80000001 or BestHeroToken => new(RecruitHeroes, false) { Allowed = HeroesAreOpen },
        >= 80000011 and <= 80000013 => new(_ => FastOpenManager.Open(YingXiongPuView.Window, closeOthers: true), false) { Allowed = HeroesAreOpen },
        _ => Nothing,
    };

    public static void ActivateFashion(ItemInfo item)
    {
        // requesActive takes no argument, so the ID must be stored before the call.
        FashionManager.Instance._activeFashionId = item.Id;
        FashionManager.Instance.requesActive();
        TipsManager.Instance.CloseAllTipsUI();
    }

    /// <summary>
    /// RequestActiveZhuangBan takes no argument, so the fields are set before it. curBagID is the
    /// item, whereas curZhuangBanID is the decoration that its param1 names; without a row in
    /// ZhuangBanTableHash the group is 0.
    /// </summary>
    public static void ActivateDecoration(ItemInfo item)
    {
        var decorations = ZhuangBanManager.Instance;
        decorations.curBagID = item.Id;
        decorations.curZhuangBanID = item.Item.param1;
        decorations.isCanUseZhuangBan = true;
        decorations.curGroupID = decorations.ZhuangBanTableHash.GetValueOrDefault(item.Item.param1)?.Group_id ?? 0;
        decorations.RequestActiveZhuangBan();
    }

    static ItemUse OpensFunction(int function) => new(_ => FastOpenManager.Instance.OpenWindow(function, closeAllUi: true));

    /// <summary>
    /// An item with an actionId sends that action with its instance ID, and only eMediciLua then
    /// plays the sound. An item without one is used through its stack, and nothing happens if no
    /// stack has that instance ID any more.
    /// </summary>
    static void Drink(ItemInfo item)
    {
        if (item.Item.actionId != 0)
        {
            LuaAction.sendAction(item.Item.actionId, (uint)item.InstanceId, 0);
            if (item.Item.itemType == eMediciLua) AudioManager.Instance.PlayUIAudio("Sound/ui/Eat");
        }
        else if (ItemManager.GetInstance().GetItemByInstanceId(item.InstanceId) is { } stack) BuffManager.Instance.UseMedicineItem(stack);
    }

    static void GoHome(ItemInfo charm)
    {
        // Ends automatic hunting and questing, which would lead the player back out of the town.
        AutoPlay.Drop();
        Drink(charm);
    }

    /// <summary>
    /// Nothing is closed unless the map has a goal and MayBeLedTo accepts its mapId. The windows
    /// close before the move starts.
    /// </summary>
    static void FollowMap(ItemInfo map)
    {
        if (ConfigDataManager.GetInstance().GetTaoBaoConfig().getTreasureMap((int)map.Id) is not { } goal || !TaskManager.MayBeLedTo(goal.mapId)) return;
        CloseAll();
        TreasureMapManager.Instance.moveTo(goal.mapId, goal.des, (int)map.Id);
    }

    /// <summary>
    /// Serves as Allowed, so it has to give the player the reason itself when it returns false.
    /// </summary>
    static bool CheckHasFriends()
    {
        bool any = FriendManager.Instance.MyFriendList.Count > 0;
        if (!any) ViewHelper.DisplayMessageLanguage("friend_error_not_have_friend_to_edit");
        return any;
    }

    static void UnlockMount(ItemInfo item)
    {
        TipsManager.Instance.CloseAllTipsUI();
        MountManager.Instance.RequireMountOpen(item.InstanceId);
    }

    /// <summary>
    /// The window behind the tips decides: the house view takes the item itself, the bag sends a
    /// request with the instance ID, and from other windows nothing happens.
    /// </summary>
    static void PlaceFurniture(ItemInfo item)
    {
        var from = TipsManager.Instance.TipsOpenWindow;
        if (from == TipsOpenWindowType.NewHomeHouseView) NewHomeHouseView.instance?.UseJiaJuItem(item);
        else if (from == TipsOpenWindowType.BagWindow) BuffManager.Instance.SendAskUseMedicament(item.InstanceId);
    }

    static void Shout(ItemInfo horn)
    {
        Gate.Send(MsgConstant.MSG_CLOSE_UI);
        NPCManager.Instance.createCamera(false);
        LoudManager.Instance.OpenLoud(horn.Id);
    }

    static void Inlay(ItemInfo gem)
    {
        // The check comes first so that a locked function leaves the open windows alone. The gem
        // is handed over only after the window has been asked for.
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Inlay, true)) return;
        FastOpenManager.Instance.OpenWindow(FunctionName.Inlay, closeAllUi: true);
        InlayManager.Instance.SelectPieceFor((int)gem.Id);
    }

    static void RaiseStars(ItemInfo stone)
    {
        if (FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Star, true)) StrengThenManager.Instance.openEquipUI(Table.Table6, RoleEquipment);
    }

    static void Sharpen(ItemInfo stone)
    {
        // The preference is set before the window is opened, and only for ID 18800031; other
        // stones leave it untouched.
        if (stone.Id == UniqueSharpener) SharpenManager.instance.PreferUniqueTab();
        StrengThenManager.Instance.openEquipUI(Table.Table7, RoleEquipment);
    }

    static void RecruitHeroes(ItemInfo token)
    {
        // 80000002 passes 1 to OpenZJ and 80000001 passes 0. The instance is only asked for once
        // Open has returned true, and a null one is skipped.
        if (FastOpenManager.Open(YingXiongPuView.Window, closeOthers: true)) YingXiongPuView.instance?.OpenZJ(token.Id == BestHeroToken ? 1 : 0);
    }

    static bool HeroesAreOpen() => FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Heroes, true);

    static void CloseAll() => Windows.closeAllUI(false, false);

    static void Alone(Action open) => Windows.OpenAlone(open);
}
