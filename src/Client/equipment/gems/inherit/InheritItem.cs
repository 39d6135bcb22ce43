namespace Qinglan;

/// <summary>A piece on the page of inheriting: icon, frame, name, level and strengthening.</summary>
abstract class InheritCell : Component
{
    /// <param name="piece">Null empties the cell.</param>
    protected void Draw(EquipmentVo? piece, bool plusInName)
    {
        string plus = piece?.StrengThenLevel is > 0 and var level ? $"+{level}" : "";
        Node.Get<Label>("Name").Text = piece?.Item.name + (plusInName ? plus : "");
        Node.Get<Label>("Label").Text = piece is null ? "" : $"lv{piece.Item.usedLevel}";
        Node.Get<Label>("LabelEx").Text = plus;
        Node.Get<Image>("Icon").Texture = piece is null ? null : SourceManager.Instance.getTextByIconName(piece.Item.icon);
        Node.Get<Image>("Quality").Sprite = piece is null ? "" : BagManager.Instance.getItemBgByType(piece.Item.quality) ?? "";
    }
}

/// <summary>One of the two slots on the page of inheriting. It shows the first properties of its piece as strengthening and stars have raised
/// them.</summary>
sealed class InheritItem : InheritCell
{
    const int MAX_ATTRIBUTE_COUNT = 2;

    public void DisplayItem(EquipmentVo piece)
    {
        Draw(piece, plusInName: true);
        var (record, own) = (piece.InstanceEquipData, piece.EquipData.BaseAtrb);
        // Counting the score also writes into the record what strengthening and stars give.
        StrengThenManager.Instance.getEuipPingFen(record);
        AttributeValue[] all = [.. own, .. record.StrengEquipAtrb ?? [], .. record.astarEquipAtrb ?? []];
        for (int i = 0; i < MAX_ATTRIBUTE_COUNT; i++)
        {
            var type = own.ElementAtOrDefault(i).Type;
            string amount = i < own.Count ? $"{all.Where(one => one.Type == type).Sum(one => one.Value)}" : "";
            ShowProperty(i, EquipmentManager.GetEquipAttributeName(type, false, false), amount);
        }
    }

    /// <summary>Shows what refining has given the piece, in place of its first properties.</summary>
    /// <param name="piece">Null shows the first properties again.</param>
    public void ShowRefined(EquipmentVo? piece)
    {
        Node.Find("Descs").Active = piece is null;
        Node.Get<Label>("Refined").Text = piece is null ? "" : piece.InstanceEquipData.RefineAtrb.Count == 0 ? "没有洗练属性"
            : string.Join('\n', piece.InstanceEquipData.RefineAtrb.Select(TextOf));

        static string? TextOf(AttributeValue row) => RefineEquipManager.Instance.GetColorByAttributeValue((int)row.Type, row.Value,
            $"{ColorConst.GetClearColorString(EquipmentManager.GetEquipAttributeName(row.Type, false, false))} +{row.Value}", isTips: true);
    }

    /// <summary>Empties the slot of the piece that gives, and forgets that piece.</summary>
    public void ResertItem()
    {
        Draw(null, plusInName: false);
        for (int i = 0; i < MAX_ATTRIBUTE_COUNT; i++) ShowProperty(i, "", "");
        InheritManager.Instance.InheritVo = null;
    }

    void ShowProperty(int row, string name, string amount) =>
        (Node.Get<Label>($"Descs/A{row + 1}").Text, Node.Get<Label>($"Descs/V{row + 1}").Text) = (name, amount);
}

/// <summary>A piece of the bag in the picker. A tap chooses it as the piece that gives its growth.</summary>
sealed class InheritEquipItem : InheritCell
{
    EquipmentVo? _equipVo;

    public void DisplayItem(EquipmentVo piece)
    {
        _equipVo = piece;
        Draw(piece, plusInName: false);
    }

    public override void OnClick()
    {
        InheritManager.Instance.InheritVo = _equipVo;
        InheritManager.Instance.UpdateView();
        Gate.Send(MsgConstant.MSG_INHERIT_CLOSE_EQUIP_PANEL);
    }
}
