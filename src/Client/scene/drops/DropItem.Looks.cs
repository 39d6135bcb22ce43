namespace Qinglan;

// How a drop looks, and how it falls to the ground.
partial class DropItem
{
    const uint FirstTreasure = 32000001, LastTreasure = 32000006;
    const int TreasureSound = 8210013;
    const float FallSeconds = 0.55f, FallHeight = 0.55f, LightSize = 0.45f;
    const string Lights = "Effect/Prefab/Scene/drop_";

    static readonly Vector3 reach = new(0.5f, 4, 0.5f);

    [Child("icon")] Quad icon = null!;
    [Child("shanshuo")] Node sparkle = null!;
    Node? light;

    ItemTemplate Item => ItemManager.GetInstance().GetTemplateByTempId(dropItemType switch
    {
        DropItemManager.c_u32DropGoldItemType => CurrencyItems.Gold,
        DropItemManager.c_u32DropDiamndItemType => CurrencyItems.Diamonds,
        _ => dropItemType,
    });

    public void Fall(MapItemInfo info, DropItemModel model)
    {
        (dropItemId, dropItemType, u32DropTime, u32RoleID) = (info.u32ItemID, info.u32ItemType, info.u32DropTime, info.u32RoleID);
        (isCoin, audioPath, _parentTrans) = (model.coin == 1, model.sound, Node.Parent!);
        keepPos = Node.Add<KeepPosInCamera>();
        keepPos.changePos(PathGrid.Center((int)info.fPosX, (int)info.fPosZ), false);

        var item = Item;
        if (item.iconSpecial.Length == 0) Log.Error($"掉落物 itemID ：{dropItemType}不存在");
        icon.Texture = SourceManager.Instance.getTextByIconName(item.iconSpecial);
        string name = dropItemType == DropItemManager.c_u32DropGoldItemType ? LanguageManager.GetText("arena_goldSuffix") : item.name;
        Node.Add<NameShow>().GenerateHeadUI(name, (int)dropItemId, NAME_SHOW_TYPE.NST_DROP, 0, isCoin ? 0 : dropItemType, null);

        sparkle.Active = false;
        // The last drop with this model may have left it tilted, or in the middle of its fall.
        Node.LocalAngles = default;
        var rest = Tween.On(icon.Node, TweenKind.Move) is { To: var end } ? new(end.X, end.Y, end.Z) : icon.Node.LocalPosition;
        Tween.Move(icon.Node, FallSeconds, rest + new Vector3(0, FallHeight, 0), rest, Ease.BounceOut).Finished = Land;
    }

    /// <summary>Called when the drop has reached the ground. Only then can the player take it by stepping on it, as he should see it first.</summary>
    void Land()
    {
        // On this layer the drop's tall box catches no click on a monster behind it, and is no ground for a player who leaps onto it.
        Node.Layer = Layers.Of(MapBase.TriggerLayer);
        Node.Add<HitBox>(box => box.Size = reach);
        sparkle.Active = true;
        if (LightOf(Item.quality) is { } colour)
            Pack.BuiltIn.Request<Template>(Lights + colour).Then(beam => (light = beam?.Create(sparkle))?.LocalScale = new(LightSize), this);
        if (dropItemType is >= FirstTreasure and <= LastTreasure && IsMine && ViewHelper.FindPublicById(TreasureSound) is { type4Data: [var sound, ..] })
            AudioManager.Instance.playCommonAudio(sound, CharacterPlayer.sPlayerMe?.Node);
    }

    /// <summary>The colour of the light above a drop, which shows from afar that the drop is better than common ones. Null for common
    /// drops.</summary>
    static string? LightOf(eItemQuality quality) => quality switch
    {
        eItemQuality.eBlue => "blue",
        eItemQuality.eOrange => "orange",
        eItemQuality.ePurple or eItemQuality.eGreen => "purple",
        _ => null,
    };
}
