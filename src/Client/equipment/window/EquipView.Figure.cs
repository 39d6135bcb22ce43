namespace Qinglan;

// The figure of the role or its clone, with the slots of the worn pieces.
partial class EquipView
{
    /// <summary>In seconds: when the light reaches the slot, when the light disappears, and how long the ring around the slot stays.</summary>
    const float Flight = 1.2f, TrailLife = 1.5f, RingLife = 1;

    [Child("userinfo")] Node figure = null!;
    [Child("userinfo/bg/fazhen")] FigureStand stand = null!;
    [Child("userinfo/bg_name/sprite_menpai/name")] Label _playerName = null!;
    [Child("userinfo/bg_name/sprite_menpai/sprite_menpai")] Image _menPai = null!;
    [Child("userinfo/roleVip/VipLabel")] Label VipLevel = null!;
    [Child("userinfo/power/num")] Label FightTxt = null!;
    [Child("userinfo/btnFenShenChange/Label")] Label btnFenShenChangeLabel = null!;

    Dictionary<eEquipPart, WornSlot> slots = [];

    public eEquipPart CurSelectPart { get; private set; } = eEquipPart.eShoes;

    public void OnClickChangeFenShenOrRouShen()
    {
        if (!FenShenManager.CheckWearsEquipment()) return;
        Growth.isFenShen = Input.Switched(Growth.isFenShen);
        ShowWearer();
        AdvancedManager.Instance.UpdateView();
    }

    public void ShowCareerModel()
    {
        if (Growth.isFenShen) FenShenManager.Instance.InitFenShenModel(stand.Node);
        else stand.ShowPlayer();
    }

    /// <summary>Shows all worn pieces anew, and also the figure, as a piece that has advanced may look different.</summary>
    public void RefreshEquipments()
    {
        var worn = Growth.isFenShen ? Growth.FenShenEquipDatas : Growth.EquipDatas;
        foreach (var (part, slot) in slots) slot.Show(worn.GetValueOrDefault(part));
        ChangeFightPower();
        if (figure.Active) ShowCareerModel();
    }

    public void SetEquipIconAndBg(EquipmentStruct equip) => slots.GetValueOrDefault(equip.equipPart)?.Show(equip);

    public void ChangeFightPower()
    {
        FightTxt.Node.Parent!.Active = !Growth.isFenShen;
        FightTxt.Text = $"{CharacterPlayer.character_property.getFightPower()}";
    }

    /// <summary>Marks the slot of a part of the body and chooses the part. For a part without a slot nothing is marked, and the shoes are
    /// chosen.</summary>
    public void ShowSelectPart(eEquipPart part)
    {
        CurSelectPart = eEquipPart.eShoes;
        ShowXz(part);
    }

    /// <summary>Marks the slot of a part of the body and chooses the part. For a part without a slot nothing is marked, and the choice
    /// stays.</summary>
    public void ShowXz(eEquipPart part)
    {
        foreach (var (own, slot) in slots) slot.Selected = own == part;
        if (slots.ContainsKey(part)) CurSelectPart = part;
    }

    /// <summary>Adds a copy of this node to the light that flies to the chosen slot. Only scripts call this.</summary>
    public void SetStart(Node template)
    {
        var copy = template.Clone(F("tablechoice/UI_Trail"));
        (copy.LocalPosition, copy.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    /// <summary>Lets a light fly from a point of the world to the chosen slot, where a ring then flashes.</summary>
    public void DisplayEffect(Vector3 from)
    {
        var pages = F("tablechoice");
        var target = slots[CurSelectPart].Node.WorldPosition;
        var trail = Copy("UI_Trail", target, TrailLife);
        var end = trail.LocalPosition;
        trail.WorldPosition = from;
        Tween.Move(trail, Flight, trail.LocalPosition, end, Ease.InOut);
        After(Flight, () => Copy("SuccessEffect", target, RingLife));

        Node Copy(string template, Vector3 at, float seconds)
        {
            var copy = pages.Find(template).Clone(pages);
            copy.WorldPosition = at;
            copy.Active = true;
            copy.DestroyLater(seconds);
            return copy;
        }
    }

    void ShowWearer()
    {
        bool clone = Growth.isFenShen;
        _playerName.Text = FenShenManager.NameOf(clone);
        _menPai.Sprite = ViewHelper.GetMenPaiIcon(FenShenManager.RecordOf(clone).getCareer()) ?? "";
        VipLevel.Node.Parent!.Active = !clone;
        VipLevel.Text = $"{VipManager.Instance.VipLevel}";
        btnFenShenChangeLabel.Text = FenShenManager.SwitchCaption(clone);
        RefreshEquipments();
    }
}
