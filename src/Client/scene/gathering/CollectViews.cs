namespace Qinglan;

/// <summary>The window with the bar that fills during work that takes time, such as gathering, fishing, or calling a mount or a pet. If a gathering
/// costs energy, the window shows how much is left.</summary>
sealed class CollectView : Component
{
    [Child("Label")] Label energy = null!;

    public static CollectView? _instance;

    public override void Wake() => _instance = this;

    public override void OnEnable() => energy.Text = CollectionManager.Instance is { CollectionID: not 0, GathersWithEnergy: true }
        ? $"剩余活力:{CharacterPlayer.character_asset?.Energy}" : "";

    public HealthBar? findBar() => Node.All<HealthBar>().FirstOrDefault();
}

/// <summary>The button that gathers the thing at which the player stands in a guild war.</summary>
sealed class CollectionItemOnClick : Component
{
    [Child("quality")] Image quality = null!;
    [Child("icon")] Image icon = null!;

    static CollectionManager Things => CollectionManager.Instance;

    public override void OnEnable()
    {
        if (Things.GetCollection(Things.instanced) is not { } thing)
        {
            Active = false;
            return;
        }
        icon.Texture = SourceManager.Instance.getTextByIconName(thing.Row.icon);
        quality.Sprite = BagManager.Instance.getItemBgByType(eItemQuality.eNone) ?? "";
    }

    public override void OnClick()
    {
        Things.ServerFollowCollection(Things.instanced);
        Gate.Send(MsgConstant.MSG_SHOW_COLLECTION_ICON, false);
    }
}
