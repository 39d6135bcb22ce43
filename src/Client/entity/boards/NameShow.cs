/*
 * Gives NPCs, drops and things to gather a name, on a board borrowed from BoardPool.
 * GenerateHeadUI takes and fills the board, LateUpdate moves it each frame and then hands it to
 * NameSpacing, and RemoveHeadUI gives it back. As the board can pass to another owner meanwhile,
 * code that uses it later goes through Board, which is then null.
 */
namespace Qinglan;

enum NAME_SHOW_TYPE { NST_DROP, NST_COLLECT, NST_TASK_COLLECT, NST_NPC }

/// <summary>The board over an NPC, something dropped or something to gather.</summary>
[Order(200)]
sealed class NameShow : Component
{
    const int GroupSize = 7, FirstOfRanking = 1000046;
    const float DropHeight = 0.15f, TaskReach = 9;

    /// <summary>
    /// Indexed by NPC id minus FirstOfRanking, so 1000048 gives entry 2. There must be at least
    /// RANK_NPC_COUNT entries.
    /// </summary>
    static readonly string[] ranks = ["第一男剑仙", "第一女剑仙", "第一男魔魅", "第一女魔魅", "第一男玄武", "第一女玄武"];

    HeadBoard? board;
    NAME_SHOW_TYPE _nameType;
    /// <summary>
    /// Kept with m_guildName so that showAll can build the board again without being given them.
    /// </summary>
    uint _itemID;
    string? m_guildName;
    bool is_headPanelVisible = true;

    public float m_OwnerHeight;

    HeadBoard? Board => board.Exists && board.Owner == this ? board : null;

    public void GenerateHeadUI(string name, int id, NAME_SHOW_TYPE type, float npcNameHeight, uint itemID, string? guildName)
    {
        // Must come before Take, which overwrites the field through which the old board is
        // returned.
        RemoveHeadUI();
        (_nameType, _itemID, m_guildName, is_headPanelVisible) = (type, itemID, guildName, true);
        var npc = type == NAME_SHOW_TYPE.NST_NPC ? NPCManager.Instance.getNPCByID((uint)id) : null;
        // The names of passages stay visible when those of people are switched off.
        string holder = type switch
        {
            NAME_SHOW_TYPE.NST_NPC => npc?.npcType == eNpcType.eLua_Transport ? "transportNames" : "npcNames",
            NAME_SHOW_TYPE.NST_DROP => "DropItems",
            _ => "clolloctNames",
        };
        board = BoardPool.Take(this, id.ToString(), holder, "m", GroupSize);
        if (board is null) return;
        m_OwnerHeight = type switch
        {
            NAME_SHOW_TYPE.NST_NPC => BoardPool.HeightOver(Node, npcNameHeight),
            NAME_SHOW_TYPE.NST_DROP => DropHeight,
            _ => Node.GetOrNull<HitCapsule>()?.Height ?? DropHeight,
        };
        if (id == WorshipRules.Statue) Global.npcWarNameHeight = npcNameHeight;
        if (IsStatue(id)) name = RankNPCNameShow(id - FirstOfRanking, name);
        // hideAll and showAll compare this name with the text on the board, so a statue's replaced
        // name has to be stored here too.
        if (npc is not null) npc.npcName = name;
        board.nameLab.Text = name;
        board.nameLab.Color = GetNameColor(npc);
        board.guildLab.Node.Active = !string.IsNullOrEmpty(guildName);
        board.guildLab.Text = "预言城主";
    }

    public void RemoveHeadUI()
    {
        // A board that already belongs to somebody else is only forgotten, since returning it
        // would take it from its new owner.
        if (Board is { } old) BoardPool.Return(old);
        board = null;
    }

    public void hideAll(NPC npc)
    {
        // The flag is cleared as well, or LateUpdate would show the board again in the next frame.
        if (Board is { } board && board.nameLab.Text == npc.npcName) is_headPanelVisible = board.Node.Active = false;
    }

    public void showAll(NPC npc)
    {
        // If the board still bears this name, the flag is enough and LateUpdate shows it. A lost
        // board gives null here, which differs from the name, so a new one is built.
        if (Board?.nameLab.Text == npc.npcName) is_headPanelVisible = true;
        else GenerateHeadUI(npc.npcName, (int)npc.npcID, NAME_SHOW_TYPE.NST_NPC, npc.npcNameHeight, _itemID, m_guildName);
    }

    /// <summary>Called whenever the server sends the names of the best players: writes the names over the statues anew.</summary>
    public static void NameStatues()
    {
        foreach (var statue in NPCManager.Instance.instanceNPCs)
            if (IsStatue((int)statue.npcID) && !statue.IsHidden)
                statue._nameShow?.GenerateHeadUI(statue.npcName, (int)statue.npcID, NAME_SHOW_TYPE.NST_NPC, statue.npcNameHeight, 0, null);
    }

    static bool IsStatue(int id) => id is >= FirstOfRanking and < FirstOfRanking + NPCManager.RANK_NPC_COUNT;

    /// <summary>The name over the statue of the best player of a career.</summary>
    public static string RankNPCNameShow(int index, string name) =>
        NPCManager.Instance.rankNPCList is { Count: NPCManager.RANK_NPC_COUNT } best && best[index].Length > 0
            ? $"{LanguageManager.GetText(ranks[index])}\n{best[index]}" : name;

    public override void LateUpdate()
    {
        if (Board is not { } board) return;
        if (is_headPanelVisible && !TooFar) board.Follow(Node.WorldPosition + new Vector3(0, m_OwnerHeight, 0));
        else if (board.Node.Active) board.Node.Active = false;
        // A board just hidden may be passed too, because NameSpacing ignores inactive ones.
        NameSpacing.Add(board, _nameType == NAME_SHOW_TYPE.NST_DROP ? NameRank.Drop : NameRank.Person);
    }

    /// <summary>The board is not a part of the figure, and must be hidden together with it.</summary>
    public override void OnDisable()
    {
        // LateUpdate no longer runs once this is disabled, so nothing else here would hide the
        // board. It is kept, and LateUpdate shows it again later.
        if (Board is { } board) board.Node.Active = false;
    }

    public override void OnDestroy() => RemoveHeadUI();

    bool TooFar => _nameType == NAME_SHOW_TYPE.NST_TASK_COLLECT && CharacterPlayer.sPlayerMe is { } me
        && Vector3.Distance(me.Position, Node.WorldPosition) > TaskReach;

    /// <summary>
    /// Reads _nameType and _itemID, so GenerateHeadUI must set them first. A drop with item id 0
    /// has no template to look up and stays white.
    /// </summary>
    Color GetNameColor(NPC? npc) => _nameType switch
    {
        NAME_SHOW_TYPE.NST_NPC => npc?.nameColor ?? ColorConst.ColorOtherName_Color,
        NAME_SHOW_TYPE.NST_DROP when _itemID != 0 => ViewHelper.GetColorByQuality(ItemManager.GetInstance().GetTemplateByTempId(_itemID).quality),
        NAME_SHOW_TYPE.NST_DROP => ColorConst.Color_White_Color,
        _ => ColorConst.ColorOtherName_Color,
    };
}
