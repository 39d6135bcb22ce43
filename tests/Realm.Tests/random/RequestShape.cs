using System.Reflection;
using System.Reflection.Emit;

namespace RealmTests;

/// <summary>Finds in the compiled code of a handler what it reads from its request, and which numbers and tables it knows. With that, random requests
/// pass the first checks although nobody has described them.</summary>
sealed class RequestShape
{
    const int Depth = 4;

    static readonly Dictionary<short, OpCode> opCodes =
        typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    readonly HashSet<MethodBase> visited = [];

    RequestShape(string name, eC2GType request, uint? action, MethodInfo handler)
    {
        (Name, Request, Action) = (name, request, action);
        if (action is not null) Fields.AddRange([(nameof(FrameReader.U32), 0), (nameof(FrameReader.U32), 0)]);
        Scan(handler, Depth);
    }

    public string Name { get; }
    public eC2GType Request { get; }
    public uint? Action { get; }
    /// <summary>The methods by which the handler reads the fields, in their order. The number is the constant before the call, which is the width of
    /// a text.</summary>
    public List<(string Method, int Width)> Fields { get; } = [];
    public List<long> Constants { get; } = [];
    public List<Type> Tables { get; } = [];

    /// <summary>Every request and action that a player in the world can send.</summary>
    public static List<RequestShape> All() =>
    [
        .. from found in Marked.Methods<AnswersAttribute>()
           where found.Method.GetParameters()[0].ParameterType == typeof(Player)
           select new RequestShape($"{found.Mark.Request}", found.Mark.Request, null, found.Method),
        .. from found in Marked.Methods<PerformsAttribute>()
           select new RequestShape($"action {found.Mark.Action}", eC2GType.C2G_GCAction, found.Mark.Action, found.Method),
    ];

    void Scan(MethodBase method, int depth)
    {
        if (!visited.Add(method) || method.GetMethodBody()?.GetILAsByteArray() is not { } il) return;
        int constant = 0;
        for (int at = 0; at < il.Length;)
        {
            var code = opCodes[il[at] == 0xFE ? (short)(0xFE00 | il[at + 1]) : il[at]];
            at += code.Size;
            if (code.Value >= OpCodes.Ldc_I4_0.Value && code.Value <= OpCodes.Ldc_I4.Value)
            {
                constant = code == OpCodes.Ldc_I4 ? BitConverter.ToInt32(il, at)
                    : code == OpCodes.Ldc_I4_S ? (sbyte)il[at] : code.Value - OpCodes.Ldc_I4_0.Value;
                Constants.Add(constant);
            }
            else if (code.OperandType == OperandType.InlineMethod) Follow(Resolve(method, BitConverter.ToInt32(il, at)), constant, depth);
            at += OperandSize(code, il, at);
        }
    }

    void Follow(MethodBase called, int constant, int depth)
    {
        if (called.DeclaringType == typeof(FrameReader)) Fields.Add((called.Name, constant));
        else if (called.IsGenericMethod) Tables.AddRange(called.GetGenericArguments().Where(type => type.IsDefined(typeof(TableAttribute))));
        else if (depth > 0 && called.Module == typeof(Server).Module) Scan(called, depth - 1);
    }

    static MethodBase Resolve(MethodBase within, int token) => within.Module.ResolveMethod(token, within.DeclaringType!.GetGenericArguments(), null)!;

    static int OperandSize(OpCode code, byte[] il, int at) => code.OperandType switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(il, at),
        _ => 4,
    };
}
