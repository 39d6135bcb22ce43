namespace Qinglan;

enum FairyLevel { FL_NONE, FL_LEVEL_1, FL_LEVEL_2, FL_LEVEL_3 }

// Carts of all kinds and levels look alike.
partial class ChargeDartManager
{
    [Unbuilt] public string GetFairyModeByTypeAndLevel(FairyType type, FairyLevel level) => "Models/Prefab/biaoche/biaoche";
    [Unbuilt] public string GetFairyNameByTypeAndLevel(FairyType type, FairyLevel level) => "镖车";
}
