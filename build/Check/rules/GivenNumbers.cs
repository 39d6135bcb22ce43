using System.Reflection;
using Qinglan;
using Rules;

namespace Check;

/// <summary>No number is given out twice: to notifications, mediators, actions, or values of an enumeration in src/Rules. Nor do two methods bear
/// the same mark, such as <c>[Answers(eC2GType.C2G_Login)]</c>. Else a window hears what is meant for another one, or the game does not start.</summary>
sealed class GivenNumbers : Rule
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Old names that share the number of another one. The windows of such notifications must not be open together, unless the wrong one
    /// only draws itself anew.</summary>
    static readonly string[] sharing =
    [
        nameof(MsgConstant.MSG_FURNACE_SWING_TABLE), nameof(MsgConstant.MSG_FURNACE_SWING_MERGE_TABLE), nameof(MsgConstant.MSG_FURNACE_DISPLAY_GEM),
        nameof(MsgConstant.MSG_LUCKSTONE_SELECT_STONE), nameof(MsgConstant.MSG_PET_SHOW_FEED), nameof(MsgConstant.MSG_ACTIVE_SHOW_NOTIFY),
        nameof(MsgConstant.MSG_ACTIVE_SHOW_ACTIVE_VALUE_NOTIFY), nameof(MsgConstant.MSG_ACTIVE_SHOW_NOTIFY1),
        nameof(MsgConstant.MSG_ACTIVE_UPDATE_REMAIN_TIMES), nameof(MsgConstant.NSG_ACTIVE_SELECT_ITEM_BY_ID), nameof(MsgConstant.NSG_ACTIVE_SELECT_ID),
        nameof(MsgConstant.MSG_TEAM_SHOW_AGREE_NPTIYE), nameof(MsgConstant.MSG_OPENDUIHAUN),
        nameof(eC2GType.C2LS_LoginReq), nameof(eEquipPart.eEnd), nameof(BATTLE_MODE.BM_GUILD),
    ];

    public override void Check(Report report)
    {
        var registers = typeof(ScriptType).Assembly.GetTypes().Where(type => type.IsEnum || IsOfActions(type));
        var numbers =
            from type in registers.Append(typeof(MsgConstant)).Append(typeof(MediatorName))
            from field in type.GetFields(Own)
            where field.IsLiteral && !sharing.Contains(field.Name)
            group $"{type.Name}.{field.Name}" by (IsOfActions(type) ? null : type, Number: field.GetRawConstantValue());
        foreach (var names in numbers.Where(names => names.Count() > 1))
            report.Add($"{string.Join(", ", names)}: the same number, {names.Key.Number}; give the new one a number that is free");

        var marks =
            from type in typeof(MsgConstant).Assembly.GetTypes().Concat(typeof(Realm.Server).Assembly.GetTypes())
            from method in type.GetMethods(Own)
            from mark in method.GetCustomAttributesData()
            where mark.AttributeType.Namespace == type.Namespace && mark.ConstructorArguments.Count > 0
            // A few requests mean one thing before the player has entered, where the method takes a session, and another one later.
            group $"{type.Name}.{method.Name}" by (Mark: mark.ToString(), method.GetParameters().FirstOrDefault()?.ParameterType);
        foreach (var methods in marks.Where(methods => methods.Count() > 1))
            report.Add($"{string.Join(", ", methods)}: the same mark, {methods.Key.Mark}; only one method may have it");
    }

    /// <summary>Each feature has a class for the numbers of its actions, such as <see cref="ShopActions"/>. Together they are one register.</summary>
    static bool IsOfActions(Type type) => type.Name.EndsWith("Actions", StringComparison.Ordinal);
}
