namespace Qinglan;

/// <summary>Makes items by recipes: their groups on the left, the picked recipe on the right.</summary>
sealed partial class HomeSteadProduceView : UIBase
{
    public const string Window = "ui_homeSteadProduce";
    /// <summary>The distance from one group to the next, in units: in the list of all groups, and in the list of one building.</summary>
    const float GroupStep = -56, stepY = -70;
    /// <summary>How many recipes fit below their group without scrolling.</summary>
    const int RecipesInSight = 4;
    /// <summary>The guide knows each group of a building by a number: this one plus the type of the group.</summary>
    const int RECIPE_MENU_GUIDE_INDEX = 300;

    [Child("Formula/ItemPanel")] ScrollView list = null!;
    [Child("Formula/ItemPanel/Grid")] Node grid = null!;
    [Child("Formula/Label")] Label note = null!;

    /// <summary>For scripts: the group that <see cref="selectMenu"/> opens, and the recipe in it.</summary>
    public BtnHomeSteadProduceMsg? _btnProduceItem;
    public int _selectItemIndex;

    static HomeSteadManager Home => HomeSteadManager.Instance;
    List<BtnHomeSteadProduceMsg> Groups => BtnHomeSteadProduceMsg.RowsOf(grid);

    public override ViewMediator Register() => new HomeSteadProduceMediator(this);

    public override void OnEnable()
    {
        base.OnEnable();
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayGetPath;
        WhileShown(() => Dispatcher.BagItemChange += UpdateLeftBtnList, () => Dispatcher.BagItemChange -= UpdateLeftBtnList);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
        StopAutoMakeItems();
    }

    public override void OnDestroy() => Home.ClearPresList();

    /// <summary>Lists all groups, and opens the recipe that needs the item whose tips were shown last.</summary>
    public void DisplayLeftBaoShiTypeList()
    {
        uint item = TipsManager.Instance.Iteminfo?.Id ?? 0;
        ListAllGroups();
        var group = Groups[Home.FindHomePrescriptionByConsumeGoodsID((int)item)?.Refine switch { AlchemyType.eStar => 1, AlchemyType.eQuality => 2, _ => 0 }];
        group.OnClick();
        PickAndShow(group, Math.Max(0, Home._prescriptionList.FindIndex(recipe => recipe.ConsumeItem.Exists(material => material.Id == item))));
    }

    /// <summary>Lists all groups, and opens one at its second recipe.</summary>
    public void SelectItemInfoByIdx(int idx)
    {
        Home._selectHomeBuildVo = Home.FindGuildVoById(HomeSteadManager.Type_GemID);
        ListAllGroups();
        if (Groups.ElementAtOrDefault(idx) is not { } group) return;
        group.OnClick();
        PickAndShow(group, 1);
    }

    public void DisplayFormulaList(AlchemyType type)
    {
        var groups = Home._prescriptionTypeList.FindAll(group => group.retype == type);
        ListGroups(stepY, groups.ConvertAll(group => (HomeSteadManager.GetPreTypeNameByType(group.DetailedType, group.Type), AlchemyType.eNone)));
        foreach (var (row, group) in Groups.Zip(groups)) GuideMarks.MarkIfGuided(row.Node, RECIPE_MENU_GUIDE_INDEX + group.DetailedType);
    }

    /// <summary>Opens a group again at the recipe of a product, which must be among those listed.</summary>
    public void DownList(int index, int childIndex)
    {
        int position = Home._prescriptionList.FindIndex(recipe => recipe.GoodsID == childIndex);
        if (position < 0 || Groups.ElementAtOrDefault(index) is not { } group) return;
        group._isSelect = false;
        group.OnClick();
        PickAndShow(group, position);
    }

    public void selectMenu()
    {
        if (!_btnProduceItem.Exists) return;
        _btnProduceItem.OnClick();
        SelectIndex(_selectItemIndex);
    }

    public void SelectIndex(int index)
    {
        var recipe = Home._prescriptionList.ElementAtOrDefault(index);
        note.Text = recipe is null ? ColorConst.Format(ColorConst.Color_White, LanguageManager.GetText("hecheng_5_null")) : "";
        if (recipe is null) ClearRightPanelInfo();
        else DisplayFormulaInfo(recipe);
    }

    /// <summary>Called when the bag has changed. The picked recipe stays on show, even if its materials are used up or the player has closed its
    /// group.</summary>
    public void UpdateLeftBtnList()
    {
        if (Home.Type1BtnHomeSteadSelect is not { Exists: true } group)
        {
            if (detail.Active && Home._selectprescription is { } shown) ShowMaterials(shown);
            return;
        }
        var (made, ticked) = (detail.Active ? Home._selectprescription : null, Home.IsSelectDaZaoChui);
        group._isSelect = false;
        group.DownList();
        if (made is null)
        {
            // No recipe was on show, so the player has not chosen the one that is shown instead. It must not be made automatically.
            StopAutoMakeItems();
            return;
        }
        if (group.Recipes.Find(row => row.Homeprescriptionvo == made) is { } row) row.DownList();
        // The picked recipe is no longer listed. It is shown again, so that the next press does not make another recipe, which the player has not
        // chosen.
        else
        {
            group.PickNone();
            DisplayFormulaInfo(made);
        }
        // The first recipe of the group was shown in between. If that one can't fail, it has cleared the tick of the hammer, which is set again.
        if (!ticked) return;
        Home.IsSelectDaZaoChui = true;
        UpdateChengGongLvNote();
    }

    void ListAllGroups() => ListGroups(GroupStep, HomeSteadManager._alchemyTypeList.ConvertAll(type => (HomeSteadManager.GetAlchemyNameByType(type), type)));

    void ListGroups(float step, List<(string Name, AlchemyType Type)> groups)
    {
        ViewHelper.FormatTemplate(F("Formula/ItemPanel/Item"), grid, groups, (group, i, row) =>
        {
            row.Get<Label>("name").Text = group.Name;
            var button = row.Get<BtnHomeSteadProduceMsg>();
            (button._alchemyType, button.ClosedY) = (group.Type, step * i);
        });
        Groups.FirstOrDefault()?.destoryPrescriptions();
        ClearRightPanelInfo();
        list.Reset();
    }

    void PickAndShow(BtnHomeSteadProduceMsg group, int position)
    {
        var row = group.Recipes.ElementAtOrDefault(position);
        row?.OnClick();
        list.Position = new(0, -group.ClosedY - (position >= RecipesInSight ? row?.Node.LocalPosition.Y ?? 0 : 0));
    }
}
