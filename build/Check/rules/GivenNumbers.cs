using System.Reflection;
using Qinglan;
using Rules;

namespace Check;

/// <summary>
/// Checks that notifications, mediators, actions and the values of each enumeration in src/Rules have different numbers, and that no two methods have
/// the same attribute, such as <c>[Answers(eC2GType.C2G_Login)]</c>. Otherwise a window would receive the notifications of another one, or the game
/// would not start.
/// </summary>
sealed class GivenNumbers : Rule
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Old names that share the number of another name. Windows that receive such a notification must not be open at the same time, unless
    /// the wrong one only draws itself anew.</summary>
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
            // A few requests have two methods: one for the time before the player has entered, which takes a session, and one for later.
            group $"{type.Name}.{method.Name}" by (Mark: mark.ToString(), method.GetParameters().FirstOrDefault()?.ParameterType);
        foreach (var methods in marks.Where(methods => methods.Count() > 1))
            report.Add($"{string.Join(", ", methods)}: the same mark, {methods.Key.Mark}; only one method may have it");
    }

    /// <summary>True for a class with the numbers of a feature's actions, such as <see cref="ShopActions"/>. A number may occur only once in all
    /// these classes together.</summary>
    static bool IsOfActions(Type type) => type.Name.EndsWith("Actions", StringComparison.Ordinal);
}
