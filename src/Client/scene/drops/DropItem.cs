namespace Qinglan;

/// <summary>Something that lies on the ground: whose it is, and whether the player stands on it.</summary>
sealed partial class DropItem : Component
{
    /// <summary>Seconds for which the player must stand on a drop before he takes it, unless he fights automatically.</summary>
    const float Stoops = 1;
    /// <summary>Seconds in which the player is told only once that a drop is not his.</summary>
    const float Silence = 3;

    Node _parentTrans = null!;
    double refused = double.NegativeInfinity;
    /// <summary>How many free places the bag had when the server refused this drop for lack of room. Null if it was not refused.</summary>
    int? placesWhenFull;

    public KeepPosInCamera keepPos = null!;
    public uint dropItemId, dropItemType;
    public bool isCoin;
    /// <summary>The sound that is played when the drop is taken.</summary>
    public string audioPath = "";
    public uint u32DropTime;
    public uint[] u32RoleID = [];
    /// <summary>Whether the player touches this drop, and whether he has done so long enough.</summary>
    public bool m_hasTrigger, isCanPick;

    public bool IsNextToPlayer =>
        CharacterPlayer.sPlayerMe is { } me && AStarAlgorithm.GetInstance().vecDisGrid(me.mirroPos, keepPos.MapPos) <= 1;

    /// <summary>Whether the bag has room for this drop. Bound and unbound items don't share a stack, and only the server knows which of them this is.
    /// After the server has refused, only a new free place counts.</summary>
    public bool Fits => isCoin
        || BagManager.Instance.CheckCanAddItemToBag(dropItemType, 1) && !(BagManager.Instance.getBagUnUseSize() <= placesWhenFull);

    bool IsMine => u32RoleID.Contains((uint)CharacterPlayer.character_property.getRoleID());

    public override void Start() => OnHookSettingManager.Instance.PickEvent();

    /// <summary>Removes everything that belongs to this drop from its model, which the next drop can then use.</summary>
    public void pickUp()
    {
        foreach (var part in (ReadOnlySpan<EngineObject?>)[light, Node.GetOrNull<HitBox>(), Node.GetOrNull<NameShow>(), keepPos, this]) part?.Destroy();
        DropItemManager.Instance.GiveBack(_parentTrans);
    }

    public void FoundNoRoom() => placesWhenFull = BagManager.Instance.getBagUnUseSize();

    public bool CanBeWalk() => AStarAlgorithm.GetInstance().IsPositionWalkable(keepPos.MapPos);

    /// <summary>Whether the player may already take this drop.</summary>
    public bool iSPickUP(bool isMsg)
    {
        if (IsMine || !u32RoleID.ContainsAnyExcept(0u) || (int)(u32DropTime - Global.getServetTime()) < 1) return true;
        if (!isMsg) return false;
        if (Time.Now - refused > Silence) ViewHelper.DisplayMessageLanguage("drop_cannot_collect");
        refused = Time.Now;
        return false;
    }

    /// <summary>Takes the drop if the player stands next to it.</summary>
    public void AutoPick()
    {
        if (IsNextToPlayer && iSPickUP(true)) DropItemManager.Instance.PickUpItemReq(dropItemId, isCoin, true);
    }

    public override void OnEnter(HitArea other)
    {
        if (m_hasTrigger || !IsPlayer(other)) return;
        (m_hasTrigger, isCanPick) = (true, false);
        Every(Stoops, Stoops, WaitTime);
    }

    public override void OnLeave(HitArea other)
    {
        if (!IsPlayer(other)) return;
        Cancel(WaitTime);
        m_hasTrigger = isCanPick = false;
    }

    void WaitTime() => isCanPick |= !Global.AutoFight;

    static bool IsPlayer(HitArea area) => ReferenceEquals(area.Node, CharacterPlayer.sPlayerMe?.Node);
}
