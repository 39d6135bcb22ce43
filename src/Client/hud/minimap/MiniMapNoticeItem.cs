/*
 * Puts a mark on the picture of the small map. SetParam or StandAt chooses its sprite and place,
 * and Update calls Move on every tenth frame, which follows the character if there is one. StandAt
 * leaves the followed character set, so a mark that followed someone needs Forget first, or Move
 * would pull it away again.
 */
namespace Qinglan;

/// <summary>A mark on the small map. The marks of monsters and players follow them.</summary>
sealed class MiniMapNoticeItem : Component
{
    const int FramesBetweenLooks = 10;
    const string Enemy = "IMG_youshangxiaoditu_difangduixiang", Player = "IMG_youshangxiaoditu_youfangwanjia",
        Friend = "IMG_youshangxiaoditu_duiyou", Npc = "IMG_youshangxiaoditu_youfangNPC", Thing = "main_map_collect";

    [Child("")] public Image _sprite = null!;
    Character? followed;

    public void SetParam(MiniMapNoticeType type, int id)
    {
        followed = type switch
        {
            MiniMapNoticeType.eType_Monster => MonsterManager.Instance.GetMonster(id),
            MiniMapNoticeType.eType_Player_Other => PlayerManager.Instance.getPlayerOther(id),
            _ => null,
        };
        _sprite.Sprite = type switch
        {
            MiniMapNoticeType.eType_Monster => Enemy,
            MiniMapNoticeType.eType_Player_Other => Player,
            _ => Thing,
        };
        _sprite.Depth = 0;
        // Comes after the choice of sprite, as Move swaps Player for Friend when the character is
        // in the same team.
        Move();
        if (type is MiniMapNoticeType.eType_Collection or MiniMapNoticeType.eType_Task_Colleciton
            && CollectionManager.Instance.PlaceOf(id) is { } place) SetPos(place);
    }

    public void StandAt(Vector3 map)
    {
        (_sprite.Sprite, _sprite.Depth) = (Npc, 1);
        SetPos(map);
    }

    public void SetPos(Vector3 map)
    {
        if (MiniMap.Instance is { } view) Node.LocalPosition = view.setNoticePos(map.X, map.Z);
    }

    /// <summary>
    /// Move switches the sprite off for a veiled character. Without the reset, a mark used next for
    /// a thing or an NPC would stay hidden.
    /// </summary>
    public void Forget() => (followed, _sprite.Enabled) = (null, true);

    public override void Update()
    {
        if (Time.Frame % FramesBetweenLooks == 0) Move();
    }

    void Move()
    {
        if (!followed.Exists) return;
        SetPos(followed.mirroPos);
        _sprite.Enabled = !followed.IsVeiled;
        if (followed is CharacterPlayerOther) _sprite.Sprite = CharacterPlayer.character_property.BInSameTeam(followed) ? Friend : Player;
    }
}
