namespace Qinglan;

/// <summary>On the player: takes what he steps on. Fighting by himself he does so at once, else when he has stood on it for a
/// moment, and once for each walk.</summary>
sealed class PickUpItem : Component
{
    /// <summary>Seconds until he asks again for what still lies under his feet.</summary>
    const float AsksAgain = 1;

    readonly Dictionary<DropItem, double> asked = [];
    DropItem? item;

    public override void OnEnter(HitArea other) => OnStay(other);

    /// <summary>The first touch may come from too far, or from before the fighting began; so each one counts.</summary>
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

/// <summary>A click on a drop takes it. The same click leads the player there, so one that lies further off waits for him.</summary>
sealed class PickUpDrop : Component
{
    /// <summary>Tiles from a drop within which a click means it.</summary>
    const float Near = 0.25f;
    /// <summary>Within this it lies under the pointer.</summary>
    const float Here = 0.15f;

    DropItem? meant;

    public override void Update()
    {
        if (Input.Down(Key.Pointer) && !Global.isUIBeTouched() && Global.cameraMain.Exists)
            meant = Nearest(Global.cameraMain.RayAt(Input.Pointer).From with { Y = 0 });
        if (!meant.Exists || !meant.IsNextToPlayer) return;
        PickUpReq(meant);
        meant = null;
    }

    public static void PickUpReq(DropItem drop) => drop.AutoPick();

    public static bool IsAt(Vector3 place) => Nearest(place) is { } drop && Vector3.Distance(drop.keepPos.MapPos, place) <= Here;

    static DropItem? Nearest(Vector3 place) => DropItemManager.Instance.dropItemList
        .Where(drop => Vector3.Distance(drop.keepPos.MapPos, place) <= Near).MinBy(drop => Vector3.Distance(drop.keepPos.MapPos, place));
}
