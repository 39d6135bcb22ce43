using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Something to gather that stands in the map.</summary>
sealed class CharacterCollection : Component
{
    public const string Glow = "Effect/Prefab/Scene/gather_glow";

    public CollectionVo Row = null!;
    public CollectionAction action = null!;
    /// <summary>The number that the server has given to this thing. For a thing of a task it is the number of its row, and for a crop that of its
    /// kind.</summary>
    public int instance_id;
    /// <summary>The cell where this thing stands.</summary>
    public Vector3 pos;

    public int ID => Row.id;
    public int itemID => Row.itemID;
    public int taskID => Row.taskID;
    public int level => Row.level;
    public float time => Row.collectTime;
    public Collection_Type type => Row.type;
    public Vector3 collect_size => Row.collectSize;
    public Vector3 MapPoint => PathGrid.Center((int)pos.X, (int)pos.Z);
}

/// <summary>Lets the player walk to a thing and gather it when he taps it.</summary>
sealed class CollectionAction : Component
{
    const float Reach = 0.8f, StandsOff = 0.15f;
    const int CostlyPrice = 2000;
    /// <summary>Seconds for which the flag's button stays hidden after the player has worked there: the server must first tell whose the flag is
    /// now.</summary>
    const float AnswerComes = 0.5f;

    /// <summary>The rows of things that cost crystals to gather. The game's own tables have none of them.</summary>
    static readonly int[] costly = [8000126, 8000127];

    /// <summary>When the player was last seen gathering.</summary>
    double gathered = double.NegativeInfinity;

    public CharacterCollection Thing { get; private set; } = null!;

    static CollectionManager Things => CollectionManager.Instance;
    static CharacterPlayer? Me => CharacterPlayer.sPlayerMe;

    /// <summary>Whether the HUD shows the button that gathers this thing.</summary>
    bool _isEnter => Things.instanced == Thing.instance_id && MainView.mainView is { Exists: true, ShowsCollectionIcon: true };

    /// <summary>Whether the player could begin now to seize the flag of a guild war, if he stands there.</summary>
    static bool CanSeize => AutoPlay.Goal is null && Me?.GetAI().GetCharacterState() != CS_DIE
        && GuildWarManager.Instance.flagowerId != CharacterPlayer.character_property.getGuildID();

    public void Init(CharacterCollection thing) => Thing = thing;

    public override void OnClick()
    {
        if (!Global.Raycast()) GoToCollect();
    }

    /// <summary>In a guild war, a button appears while the player stands at the flag and can seize it. Other code hides the button, for example when the
    /// player has pressed it. It comes back here if a blow has stopped him, or if the other guild has seized the flag.</summary>
    public override void Update()
    {
        if (Thing.Row is not { type: Collection_Type.Collection_Type_GuildWar, quickcollect: 1 }) return;
        if (Me?.GetAI().GetCharacterState() == CS_COLLECT) gathered = Time.Now;
        bool offers = checkDistanceTrigger() && CanSeize && Time.Now - gathered > AnswerComes;
        if (_isEnter == offers) return;
        if (offers) Things.setinstanced(Thing.instance_id);
        Gate.Send(MsgConstant.MSG_SHOW_COLLECTION_ICON, offers);
    }

    public void GoToCollect()
    {
        if (Me is not { } me || Global.InMapType(MapCate.Home) && !HomeSteadManager.Instance._isMyHome || MessageManager.Bound) return;
        if (CharacterPlayer.character_property.getLevel() < Thing.level)
        {
            ViewHelper.DisplayMessageLanguage("eCollect_LevelNotEnough", Thing.level);
            return;
        }
        Things.CollectionID = Thing.instance_id;
        Things.ChosenCrop = Thing.type == Collection_Type.Collection_Type_Home ? Thing : null;
        if (costly.Contains(Thing.ID) && (CharacterPlayer.character_asset?.Crystal ?? 0) < CostlyPrice)
        {
            ViewHelper.DisplayMessageLanguage("eGuild_DiamondNotEnough");
            return;
        }
        me.LeaveFight();
        TaskManager.AfterSkill(me, () =>
        {
            // The player cannot begin to gather in the middle of a blow, but he can begin to walk there.
            if (checkDistanceTrigger() && me.pursueInGridCenter && me.GetAI().GetCharacterState() is not (CS_ATTACK or CS_BE_HIT)) startCollect();
            else StartGoToCollectPos();
        });
    }

    public bool checkDistanceTrigger() => Me is { } me && ((Thing.MapPoint - me.mirroPos) with { Y = 0 }).Length() < Reach;

    public void StartGoToCollectPos()
    {
        Me?.GetAI().m_kPursueState?.ResetData();
        AutoPlay.Lead(GetCollectPos(Thing.MapPoint));
        var walk = TreasureMapManager.Instance;
        walk.pathFindType = PathFindType.PathFindType_Collect;
        walk.AIPathFind = true;
    }

    /// <summary>Where the player stands to gather something: a little before the point, on his own side.</summary>
    public static Vector3 GetCollectPos(Vector3 point) =>
        Me is { } me && me.mirroPos with { Y = 0 } - point is var way && way != default ? point + Vector3.Normalize(way) * StandsOff : point;

    public void startCollect()
    {
        if (Me is not { } me || Things.CollectionID != Thing.instance_id || me.GetAI().GetCharacterState() is CS_SKILL or CS_ATTACK) return;
        Things._selectAction = this;
        me.FaceAlong(Thing.MapPoint - me.mirroPos);
        me.GetAI().SendStateMessage(CS_COLLECT, [Thing.time, Thing.taskID]);
    }
}
