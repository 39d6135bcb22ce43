namespace Qinglan;

/// <summary>A gem of the bag that can be turned into another, or a gem that it can become.</summary>
/// <param name="instanceId">The gem's place in the bag; 0 for a gem that another can become.</param>
sealed record GemTransformVo(uint instanceId, uint templateId)
{
    public ItemTemplate Item => ItemTemplate.Of(templateId);
}

/// <summary>Turns a gem of the bag into another of its level, for diamonds. The server checks the price.</summary>
sealed class GemTransformManager
{
    public const string Window = "ui_gem_transform";
    /// <summary>The prefixes in the names of the rows' buttons.</summary>
    public const string GEM_TRANSFORM_INSTANCE_ID = "gemtransform_", SELECT_TRANSFORM_INSTANCE_ID = "select_";

    public static GemTransformManager GetInstance() => One<GemTransformManager>.Instance;

    public List<GemTransformVo> gemTransformList { get; private set; } = [];
    /// <summary>What the chosen gem can become, as it was last shown.</summary>
    public List<GemTransformVo> transformList { get; private set; } = [];
    public GemTransformVo? currSelectVo { get; set; }
    /// <summary>The chosen target as its position in <see cref="transformList"/>; -1 for none.</summary>
    public int currSelectTransVo { get; set; } = -1;

    public static GemTransformMapVo? RowOf(uint item) =>
        ConfigDataManager.GetInstance().dataReadGemTransformMap.getData().GetValueOrDefault((int)item);

    /// <summary>Opens the window without a chosen gem. An old choice would not be visible in it, but its button would still transform that
    /// gem.</summary>
    public void Open()
    {
        Choose(null);
        GetGemTransformData();
        UIManager.Instance.OpenAlone(() => UIManager.Instance.openWindow(Window));
    }

    public void Close() => UIManager.Instance.closeWindow(Window);

    public void Choose(GemTransformVo? gem)
    {
        currSelectVo = gem;
        currSelectTransVo = -1;
    }

    public void GetGemTransformData() => gemTransformList =
    [
        .. from stack in ItemManager.GetInstance().items.Values
           where RowOf(stack.tempId) is not null
           select new GemTransformVo((uint)stack.instanceId, stack.tempId),
    ];

    public GemTransformVo? GetGemTransformVoByInstance(uint instanceId) => gemTransformList.Find(gem => gem.instanceId == instanceId);

    /// <summary>What the chosen gem can become; null while no gem is chosen.</summary>
    public List<GemTransformVo>? GetTransformListByCurrSelectVo()
    {
        var targets = RowOf(currSelectVo?.templateId ?? 0)?.transform ?? [];
        transformList = [.. targets.Select(id => new GemTransformVo(0, (uint)id)).Where(target => target.Item.id != 0)];
        return currSelectVo is null ? null : transformList;
    }

    public void SendActionMsg()
    {
        if (currSelectVo is null || transformList.ElementAtOrDefault(currSelectTransVo) is not { } target) return;
        if (ItemManager.IsStillThere(new ItemInfo(currSelectVo.templateId, (int)currSelectVo.instanceId, 1, 0)))
            LuaAction.sendAction(EquipmentActions.TransformGem, currSelectVo.instanceId, target.templateId);
        else ShowAnew();
    }

    static void ShowAnew()
    {
        GemTransformView.view?.UpdateLeft();
        GemTransformView.view?.ResetView();
    }
}

sealed class GemScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(ScriptType.EndTransforming, Transformed)];

    static void Transformed(NotifyClientLuaMsg m)
    {
        if (m.param2 != 1 || GemTransformView.view is not { } view) return;
        view.UpdateLeft();
        view.UpdateRight();
        view.ResetView();
    }
}
