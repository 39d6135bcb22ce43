namespace Qinglan;

/// <summary>A cell that handles taps itself. The window decides which of count, name, bind mark and mask it shows.</summary>
sealed class @item : ItemCell
{
    const int MostShownCount = 999;

    /// <summary>What a tap on the cell does.</summary>
    public enum Click { Tips, Donate, TakeFromGuild, CityAward, TrainHero, PlaceHero }

    /// <summary>The kind of item shown last, even after the cell was emptied.</summary>
    public ItemTemplate m_template = new();
    /// <summary>The shown stack; null if only a kind of item is shown.</summary>
    public ItemStruct? m_pStruct;

    public Click SGCase { get; set; }
    /// <summary>Where the tips appear; zero lets the tips choose.</summary>
    public Vector3 SGTipPos { get; set; }
    /// <summary>True if equipment glows.</summary>
    public bool SGIsShow { get; set; } = true;
    /// <summary>True if other items glow too.</summary>
    public bool SGbShowTeXiao { get; set; }

    /// <summary>A stack of the shown kind in the bag.</summary>
    public ItemStruct? SG_bagStruct { get => field ?? ItemManager.GetInstance().GetItemByTempId((int)m_template.id); set; }

    public void SetInfo(int tempId)
    {
        m_pStruct = null;
        DrawKind(m_template = ItemTemplate.Of(tempId));
    }

    public void SetInfo(ItemStruct? record, ItemTemplate? template = null)
    {
        if (record is null) return;
        m_pStruct = record;
        DrawKind(m_template = template ?? record.Template);
        SetActive("balance", EquipmentMarks.BeatsWornByBasePower(m_template));
    }

    public void SetInfoNull()
    {
        m_pStruct = null;
        DrawKind(null);
        SetActive("balance", false);
        SetActive(Count, false);
        SetText(Title, "");
    }

    public void SetItemNum()
    {
        if (m_pStruct is null) Log.Error("无法设置物品数量");
        else SetItemNum((int)m_pStruct.num, false);
    }

    /// <param name="bol">True also shows a count of 1, or one above the limit.</param>
    public void SetItemNum(int num, bool bol)
    {
        SetText(Count, $"{num}");
        SetActive(Count, m_template.itemType != eItemType.eEquip && (bol || num is > 1 and <= MostShownCount));
    }

    public void SetItemNum(int have, int need)
    {
        SetText(Count, $"{have}/{need}");
        SetActive(Count, true);
        Node.GetOrNull<Label>(Count)?.Color = have < need ? ColorConst.Color_Red_Color : ColorConst.Color_Green_Color;
    }

    public void SetItemNum(string text) => SetText(Count, text);

    /// <summary>The count that the cell shows; -1 if it shows no plain number.</summary>
    public int GetNum() => Cells.TryInt(Node.GetOrNull<Label>(Count)?.Text ?? "", out int count) ? count : -1;

    public void SetName()
    {
        SetText(Title, m_template.name);
        SetActive(Title, true);
    }

    public void SetBind(int bind) => SetBind(bind == BagManager.ITEM_BLIND);
    public void SetBind(bool bind) => SetActive(Bind, bind);

    /// <summary>Shows a mask over an item that the player cannot use.</summary>
    public void spriteMask() => SetActive("sprite_mask",
        !Careers.Admits(m_template.career, CharacterPlayer.character_property.getCareer()) || EquipmentMarks.IsWornOut(SG_bagStruct));

    public void DestroyParticle() => Global.DestoryParticleEffect(Node);

    public void ItemTips()
    {
        var tips = TipsManager.Instance;
        tips.TipsOpenWindow = TipsOpenWindowType.None;
        if (m_pStruct is { } record)
        {
            // For an item in the bag, the tips show the player's own piece with its growth, not only the kind of item.
            int place = ItemManager.GetInstance().GetItemByInstanceId(record.instanceId) == record ? record.instanceId : 0;
            tips.ShowCommonInfo(new ItemInfo(record) { InstanceId = place, buildRoleName = record.szMakeRoleName }, Node);
        }
        else if (m_template.id != 0) tips.ShowCommonInfo(new ItemInfo(m_template.id, 0, 1, 0), Node);
    }

    public override void OnClick()
    {
        if (SGCase != Click.Tips)
        {
            Entries<CellClick>.OfAllFeatures().FirstOrDefault(click => click.Mode == SGCase)?.Act(this);
            return;
        }
        ItemTips();
        DescriptionView._instance?.SetPosition(SGTipPos);
    }

    protected override bool Glows(ItemTemplate kind) => SGIsShow && (SGbShowTeXiao || base.Glows(kind));
}

/// <summary>What a tap on an <see cref="item"/> does in a mode that belongs to another feature. That feature registers it in
/// <see cref="Entries{T}"/>.</summary>
sealed record CellClick(item.Click Mode, Action<item> Act);
