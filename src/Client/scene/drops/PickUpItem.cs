namespace Qinglan;

/// <summary>Lets the player take the drops that he steps on. In the automatic fight he takes them at once. Otherwise he must stand on a drop for a
/// moment, and must walk again before he can take the next one.</summary>
sealed class PickUpItem : Component
{
    /// <summary>Seconds until the player asks again for a drop that still lies under his feet.</summary>
    const float AsksAgain = 1;

    readonly Dictionary<DropItem, double> asked = [];
    DropItem? item;

    public override void OnEnter(HitArea other) => OnStay(other);

    /// <summary>Every frame of the touch counts, as the first one may come too early: from too far away, or before the automatic fight
    /// began.</summary>
    public override void OnStay(HitArea other)
    {
        item = other.Node.GetOrNull<DropItem>();
        if (item is null || CharacterAI.IsInState(CharacterPlayer.sPlayerMe, CharacterAI.CHARACTER_STATE.CS_DIE)) return;
        if (Global.AutoFight)
        {
            if (!item.IsNextToPlayer || asked.TryGetValue(item, out double last) && Time.Now - last < AsksAgain) return;
            foreach (var (drop, time) in asked)
                if (Time.Now - time >= AsksAgain) asked.Remove(drop);
            asked[item] = Time.Now;
            AutoPick(item);
        }
        else if (Global.isPlayerMove && item.isCanPick)
        {
            Global.isPlayerMove = false;
            if (item.iSPickUP(true)) AutoPick(item);
        }
    }

    public void AutoPick(DropItem? drop)
    {
        if (!drop.Exists || !drop.iSPickUP(false) || !drop.IsNextToPlayer) return;
        if (Global.AutoFight && !OnHookSettingManager.Instance.WantsNow(drop)) return;
        DropItemManager.Instance.PickUpItemReq(drop.dropItemId, drop.isCoin, ReferenceEquals(drop, item));
    }
}

/// <summary>Takes the drop that the player has clicked. The same click lets him walk there, so a distant drop is taken when he arrives.</summary>
sealed class PickUpDrop : Component
{
    /// <summary>Tiles from a drop within which a click means it.</summary>
    const float Near = 0.25f;
    /// <summary>Tiles within which a drop counts as lying right under the pointer.</summary>
    const float Here = 0.15f;

    DropItem? meant;

    public override void Update()
    {
        if (Input.Down(Key.Pointer) && !Global.isUIBeTouched() && Global.cameraMain.Exists)
            meant = Nearest(Global.cameraMain.RayAt(Input.PressedAt).From with { Y = 0 });
        if (!meant.Exists || !meant.IsNextToPlayer) return;
        PickUpReq(meant);
        meant = null;
    }

    public static void PickUpReq(DropItem drop) => drop.AutoPick();

    public static bool IsAt(Vector3 place) => Nearest(place) is { } drop && Vector3.Distance(drop.keepPos.MapPos, place) <= Here;

    static DropItem? Nearest(Vector3 place) => DropItemManager.Instance.dropItemList
        .Where(drop => Vector3.Distance(drop.keepPos.MapPos, place) <= Near).MinBy(drop => Vector3.Distance(drop.keepPos.MapPos, place));
}
