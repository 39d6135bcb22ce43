namespace Qinglan;

/// <summary>The slot for one part of the body in a window, named by the number of the part. Windows name its icon and its mark of selection
/// differently, so the layout sets these names: <c>+WornSlot(Icon=equipIcon, Mark=equipIcon/xz)</c>.</summary>
sealed class WornSlot : Component
{
    public string Icon = "icon", Mark = "xz";

    [Child("quality")] Image frame = null!;
    [Child("plus")] Label plus = null!;
    [Child("sprite_mask")] Node? wornOut = null;

    /// <summary>The ten slots below a node.</summary>
    public static Dictionary<eEquipPart, WornSlot> AllBelow(Node list) =>
        EquipmentRules.Parts.ToDictionary(part => part, part => list.Get<WornSlot>($"{(int)part}"));

    public bool Selected { set => Node.Find(Mark).Active = value; }

    /// <summary>The text in the corner, which shows the level of strengthening.</summary>
    public string Plus { set => plus.Text = value; }

    public override void Wake() => Node.Find(Icon).GetOrAdd<HitBox>();

    /// <param name="piece">Null empties the slot.</param>
    /// <param name="ofStranger">True for another player's piece, whose unique property does not depend on what the player himself wears.</param>
    public void Show(EquipmentStruct? piece, bool ofStranger = false)
    {
        Global.DestoryParticleEffect(Node);
        Global.SetActiveSafe(wornOut, piece is { IsWornOut: true });
        Node.GetOrNull<BtnTipsMsg>(Icon)?.InstanceId = piece?.instanceId ?? 0;
        Node.Get<Image>(Icon).Texture = piece is null ? null : SourceManager.Instance.getTextByIconName(piece.Item.icon);
        frame.Active = piece is not null;
        Plus = "";
        if (piece?.Item is not { } item) return;
        frame.Sprite = BagManager.Instance.getItemBgByType(item.quality) ?? "";
        Global.AddQualityGlow(Node, item.quality);
        if (!ofStranger && SharpenManager.instance.IsActivated(piece)) Global.AddUniqueGlow(Node, piece.uniqueAtt);
    }
}
