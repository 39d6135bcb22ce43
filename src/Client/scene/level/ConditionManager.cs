using static Qinglan.ConditionOperatorsType;

namespace Qinglan;

/// <summary>For scripts: decides by the tables of conditions whether the player may enter a map. A condition that the tables lack counts as not
/// met.</summary>
sealed class ConditionManager
{
    /// <summary>Numbers of values below this one stand for fighting properties. The last two digits of a number tell which value it is.</summary>
    const int SPECLALPROPERTY_BEGIN = 200, Values = 100, Level = 1;

    public static ConditionManager Instance => One<ConditionManager>.Instance;

    /// <summary>Whether a formula is met. It joins up to three conditions, from left to right.</summary>
    public bool CheckByConditionFomulationId(int id)
    {
        var formula = ConfigDataManager.GetInstance().GetConditionFomulation().getConditionFomulationDataById(id);
        bool met = CheckByConditionId(formula.paramOneID);
        if (formula.paramOneID == 0 || formula.paramTwoID == 0) return met && formula.paramThreeID == 0;
        met = CheckPassByBools(formula.logicaloperatorsType_One, met, CheckByConditionId(formula.paramTwoID));
        if (formula.paramThreeID == 0) return met;
        return CheckPassByBools(formula.logicaloperatorsType_Two, met, CheckByConditionId(formula.paramThreeID));
    }

    public bool CheckByConditionId(int id)
    {
        var row = ConfigDataManager.GetInstance().GetCondition().GetConditionDataById(id);
        return row.conditioncheckType switch
        {
            ConditionCheckType.Buff => CheckByBuff(row.conditionOperatorsType, (BUFF_TYPE)row.paramOne),
            ConditionCheckType.Task => TaskManager.Instance.MainTask?.taskID == row.paramOne,
            ConditionCheckType.FighintProperty =>
                ValueOf(row.paramOne) is { } mine && CheckByCompareValues(row.conditionOperatorsType, mine, row.paramThree),
            _ => false,
        };
    }

    public static bool CheckPassByBools(LogicalOperatorsType logicalType, bool param1, bool param2) => logicalType switch
    {
        LogicalOperatorsType.AND => param1 && param2,
        LogicalOperatorsType.OR => param1 || param2,
        _ => false,
    };

    public static bool CheckByCompareValues(ConditionOperatorsType checkType, int myselfValue, int targetValue) => checkType switch
    {
        NO => myselfValue != targetValue,
        YES or DENGYU => myselfValue == targetValue,
        DAYU => myselfValue > targetValue,
        XIAOYU => myselfValue < targetValue,
        DAYUDENGYU => myselfValue >= targetValue,
        XIAOYUDENGYU => myselfValue <= targetValue,
        _ => false,
    };

    public static bool CheckByBuff(ConditionOperatorsType checkType, BUFF_TYPE targetBuff) =>
        CharacterPlayer.sPlayerMe?.HasBuff(targetBuff) == true ? checkType is YES or DENGYU : checkType == NO;

    static int? ValueOf(int number)
    {
        var me = CharacterPlayer.character_property;
        if (number < SPECLALPROPERTY_BEGIN) return me.fightProperty.GetValue((eFighintPropertyCate)(number % Values));
        return number % Values == Level ? me.getLevel() : null;
    }
}
