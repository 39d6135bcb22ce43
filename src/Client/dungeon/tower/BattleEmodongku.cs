namespace Qinglan;

/// <summary>The fights in the demon tower.</summary>
sealed class BattleEmodongku
{
    public static BattleEmodongku GetInstance() => One<BattleEmodongku>.Instance;

    /// <summary>Shows the box with the award of a floor in the tower.</summary>
    public void ShowTowerAward(uint tmpId, string boxTemplate)
    {
        if (!Global.inTowerMap()) return;
        var stage = LevelStage.Current.Node;
        BundleMemManager.Instance.loadTemplate(boxTemplate, template =>
        {
            if (!stage.Exists || template?.Create(stage).GetOrAdd<Box>() is not { } box) return;
            box.drop_from_sky = true;
            box.openBox();
        });
    }
}
