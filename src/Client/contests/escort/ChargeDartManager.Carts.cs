namespace Qinglan;

enum FairyLevel { FL_NONE, FL_LEVEL_1, FL_LEVEL_2, FL_LEVEL_3 }

// The carts in the world, and the walk to their goal. Carts of all kinds and levels look alike.
partial class ChargeDartManager
{
    const int FollowerTemplate = 40001;

    /// <summary>The index of the cart's goal in its table row; -1 until the player has set out for the first time.</summary>
    int finishNpcIdx = -1;

    public uint End_NpcCurrent { get; private set; }

    public string GetFairyModeByTypeAndLevel(FairyType fairy, FairyLevel lv) => "Models/Prefab/biaoche/biaoche";
    public string GetFairyNameByTypeAndLevel(FairyType fairy, FairyLevel lv) => "镖车";

    /// <summary>Shows a player in the shape of the cart that he escorts.</summary>
    /// <param name="isneedtimeui">True if the HUD has to show the button and the remaining time of the player's own escort.</param>
    public void createFairy(Character player, int quality, bool isneedtimeui)
    {
        if (player is not (CharacterPlayer or CharacterPlayerOther)) return;
        if (player.M_fairy.Exists) player.character_avatar?.StopFairy();
        player.character_avatar?.ChangeToFairy(ConvoyTypeCurrent, ConvoylevelCurrent, player);
        if (player is not CharacterPlayer) return;
        Global.isChangeFari = false;
        if (!isneedtimeui) return;
        if (Gate.instance.hasMediator(MediatorName.MAIN_MEDIATOR)) Gate.Send(MsgConstant.MSG_SHOW_YABIAO_BTN, true);
        else Global.Instance.m_NeedShow = true;
    }

    /// <summary>Creates a cart that follows another player. It is named after its quality.</summary>
    public static void createFairy(CharacterPlayerOther cpo, int quality) =>
        BundleMemManager.Instance.loadTemplate(Tables.getMonsterConfig().getMonsterData(FollowerTemplate)!.name, template =>
        {
            if (template is not null && cpo.Exists) createFairyModel(cpo, quality, template);
        });

    static void createFairyModel(Character owner, int quality, Template template)
    {
        RemoveFollower(owner);
        var model = BundleMemManager.Instance.instantiateObj(template, false);
        var cart = model.Add<CharacterFairy>();
        model.Add<AIPathFinding>();
        model.Add<RenderProperty>();
        cart.m_hud = model.Add<HUD>();
        (model.LocalScale, cart.Position, cart.mirroPos) = (Vector3.One, owner.Position, owner.mirroPos);
        cart.SetMaster(owner);
        var (record, his) = (cart.fairy_property, owner.GetProperty()!);
        record.instance_id = (ulong)(his.GetInstanceID() * 10L + quality);
        record.template_id = FollowerTemplate;
        record.setName(chargeDartPersonName.ElementAtOrDefault(quality - 1) ?? "");
        record.setMoveSpeed(his.getMoveSpeed());
        cart.m_hud.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_FAIRY, 0);
        owner._kFariy = cart;
    }

    public void destroyFairy(Character player)
    {
        if (player is not (CharacterPlayer or CharacterPlayerOther)) return;
        RemoveFollower(player);
        player.character_avatar?.StopFairy();
        if (player is not CharacterPlayer) return;
        Global.isChangeFari = TaskManager.Instance.IsTaskFollow = false;
        AutoPlay.EndWay();
    }

    static void RemoveFollower(Character owner)
    {
        if (owner._kFariy.Exists)
        {
            owner._kFariy.m_hud?.RemoveHeadUI();
            owner._kFariy.Node.Destroy();
        }
        owner._kFariy = null;
    }

    /// <summary>Shows the player as a cart again after a change of map.</summary>
    public void RestoreFairy()
    {
        if (CharacterPlayer.sPlayerMe is { Exists: true } me) createFairy(me, (int)ConvoylevelCurrent, false);
    }

    /// <summary>Makes the player walk to the goal of his cart.</summary>
    public void convoy(bool b)
    {
        int index = Math.Max((int)ConvoylevelCurrent - 1, 0);
        if (!b || OfGrade(CurChargeDart?.finishNpcArr, index + 1) is not (> 0 and var goal)) return;
        PursueNpc((uint)goal);
        finishNpcIdx = index;
    }

    public void PursueNpc(uint npcId)
    {
        End_NpcCurrent = npcId;
        TaskManager.Instance.WalkThroughDoors(npcId, talkIfNear: true);
    }

    public string getEndMapname() =>
        OfGrade(CurChargeDart?.finishNpcArr, (int)ConvoylevelCurrent) is > 0 and var goal ? NPCManager.Instance.getMapnameByNpcId((uint)goal) : "";
}
