using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>A row of the production window's list: a group, or one of the recipes below the open group.</summary>
sealed class BtnHomeSteadProduceMsg : Component
{
    /// <summary>The distance from one recipe to the next, in units.</summary>
    const float StepY = -104;

    static readonly Vector3 _Up = Vector3.One, _dowm = new(1, -1, 1);

    /// <summary>Whether this group is open, or whether this recipe is picked.</summary>
    public bool _isSelect;
    public AlchemyType _alchemyType;
    /// <summary>The recipe of this row; null for a group.</summary>
    public HomePrescriptionVo? Homeprescriptionvo;
    /// <summary>The height of a group's row while all groups are closed.</summary>
    public float ClosedY;

    static HomeSteadManager Home => HomeSteadManager.Instance;
    public int indexNum => Node.Number();
    public List<BtnHomeSteadProduceMsg> Recipes => RowsOf(Node.Find("Grid"));

    public static List<BtnHomeSteadProduceMsg> RowsOf(Node list) => [.. list.Children.Select(row => row.Get<BtnHomeSteadProduceMsg>())];

    public override void OnClick()
    {
        if (Home.IsAutoMakingItem) Gate.Send(MSG_HOME_PRODUCE_STOP_MAKE_ITEM);
        bool closesGroup = Homeprescriptionvo is null && _isSelect;
        Input.MeantOnce();
        DownList();
        if (closesGroup) Node.Parent!.Parent!.Get<ScrollView>().Reset();
    }

    public void DownList()
    {
        if (Homeprescriptionvo is not null) Pick();
        else if (_isSelect) destoryPrescriptions();
        else Open();
    }

    /// <summary>Closes whichever group of the list is open.</summary>
    public void destoryPrescriptions()
    {
        Home._prescriptionList.Clear();
        Home.Type1BtnHomeSteadSelect = null;
        ArrangeGroups(open: null);
    }

    void Open()
    {
        Home.Type1BtnHomeSteadSelect = this;
        Home.FindPrescriptionsVoByAlchemyTypeType(_alchemyType);
        ArrangeGroups(open: this);
        if (Recipes is [var first, ..]) first.selectPrescription();
        else Gate.Send(MSG_HOME_PRODUCE_CLEAR_INFO);
        Gate.Send(MSG_HOME_PRODUCE_SELECT_LIST_ITEM, 0);
    }

    void Pick()
    {
        if (_isSelect) return;
        Home.Type2HomePrescriptionVo = Homeprescriptionvo;
        Gate.Send(MSG_HOME_PRODUCE_SELECT_LIST_ITEM, indexNum);
        selectPrescription();
    }

    /// <summary>Opens one group, or none, and closes all others. The groups below the open one make room for its recipes.</summary>
    void ArrangeGroups(BtnHomeSteadProduceMsg? open)
    {
        foreach (var group in RowsOf(Node.Parent!))
        {
            group.Node.Find("select").Active = group._isSelect = group == open;
            group.Node.Find("show").LocalScale = group == open ? _Up : _dowm;
            group.Node.LocalPosition = new(0, group.ClosedY + (group.indexNum > open?.indexNum ? StepY * Home._prescriptionList.Count : 0), 0);
            group.DisplayList(group == open ? Home._prescriptionList : []);
        }
    }

    void DisplayList(List<HomePrescriptionVo> recipes) => ViewHelper.FormatTemplate(Node.Find("Item"), Node.Find("Grid"), recipes, (recipe, i, row) =>
    {
        var product = ItemTemplate.Of(recipe.GoodsID);
        row.LocalPosition = new(0, StepY * i, 0);
        row.Get<Label>("name").Text = recipe.Name;
        row.Get<Label>("from").Text = string.Join(' ', recipe.ConsumeItem.Take(1).Select(material => $"{material.Item.name}×{material.Num}"));
        row.Get<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(product.icon);
        row.Get<Image>("quality").Sprite = BagManager.Instance.getItemBgByType(product.quality) ?? "";
        row.Get<BtnHomeSteadProduceMsg>().Homeprescriptionvo = recipe;
        GuideMarks.MarkIfGuided(row, recipe.GoodsID);
    });

    void selectPrescription() => Mark(RowsOf(Node.Parent!), this);

    /// <summary>Called on a group if the recipe on show is not in its list. None of its recipes is marked then.</summary>
    public void PickNone() => Mark(Recipes, null);

    static void Mark(List<BtnHomeSteadProduceMsg> rows, BtnHomeSteadProduceMsg? picked)
    {
        foreach (var row in rows) row.Node.Find("select").Active = row._isSelect = row == picked;
    }
}
