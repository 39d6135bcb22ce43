extern alias Packing;

using System.Text;
using Mono.Cecil;
using Mono.Cecil.Cil;
using Mono.Cecil.Rocks;
using Packing::Pack;

namespace Check;

/// <summary>Checks that each family of content names all code that it calls outside its own folder. Finished pieces stay in the cache until this code
/// changes. If a file is forgotten, players keep old pieces, which the new game reads wrongly. The same would happen if a line of code were taken for a
/// comment, as changes of comments don't count.</summary>
sealed class CacheKeys : Rule
{
    /// <summary>Code that does not change the pieces: the order of the work, the log, and the number of frames in a figure's movement, of which a
    /// picture shows only one.</summary>
    static readonly string[] harmless = ["build/Pack/frame/", "src/Engine/core/Log.cs", "/obj/"];
    const string CountsFrames = "FramesOf";

    public override void Check(Report report)
    {
        foreach (var family in Workshop.Families())
        {
            string[] named = [.. Workshop.ToolOf(family), .. harmless];
            foreach (string file in new CalledCode(family.GetType()).Files.Select(file => Path.GetRelativePath(report.Root, file)))
                if (!named.Any(file.Contains)) report.Add($"{family.GetType().Name}.cs: its pieces also depend on {file}, which AlsoReads must name");
        }
        foreach (string line in Texts().SelectMany(text => text.Split('\n')).Where(Repository.IsComment))
            report.Add($"Repository.cs: takes \"{line.Trim()}\" for a comment, but it is part of a text, and a change of it would paint nothing anew");
    }

    /// <summary>All texts in the code of the builder and of the engine, as the compiler has understood them. The bytes of a text that ends in u8 lie in a
    /// field.</summary>
    static IEnumerable<string> Texts()
    {
        TypeDefinition[] types = [.. new[] { typeof(Workshop), typeof(Engine.Host) }
            .SelectMany(type => ModuleDefinition.ReadModule(type.Assembly.Location).GetTypes())];
        return types.SelectMany(type => type.Methods).Where(method => method.HasBody)
            .SelectMany(method => method.Body.Instructions).Select(at => at.Operand).OfType<string>()
            .Concat(types.SelectMany(type => type.Fields).Select(field => Encoding.UTF8.GetString(field.InitialValue)));
    }

    /// <summary>The source files of all methods that may run once an object of the class exists.</summary>
    sealed class CalledCode
    {
        static readonly ModuleDefinition pack = ModuleDefinition.ReadModule(typeof(Workshop).Assembly.Location);

        readonly HashSet<IMemberDefinition> known = [];
        readonly Stack<MethodDefinition> unread = [];

        public CalledCode(Type type)
        {
            Make(pack.GetType(type.FullName));
            while (unread.TryPop(out var method)) Read(method);
        }

        public SortedSet<string> Files { get; } = [];

        /// <summary>Adds the code of a class of which an object is created. All methods that the class overrides may be called.</summary>
        void Make(TypeReference? reference)
        {
            if (Own(reference) is not { } type || !known.Add(type)) return;
            Make(type.BaseType);
            foreach (var method in type.Methods.Where(method => method.IsVirtual || method.IsConstructor)) Call(method);
        }

        void Call(MethodReference? reference)
        {
            if (Own(reference?.DeclaringType) is not { } type || reference!.Resolve() is not { HasBody: true } method || !known.Add(method)) return;
            if (method.Name != CountsFrames) unread.Push(method);
            Call(type.GetStaticConstructor());
        }

        void Read(MethodDefinition method)
        {
            if (!method.Module.HasSymbols) method.Module.ReadSymbols();
            if (method.DebugInformation.SequencePoints is [var first, ..]) Files.Add(first.Document.Url);
            foreach (var at in method.Body.Instructions)
            {
                if (at.OpCode.Code == Code.Newobj) Make(((MethodReference)at.Operand).DeclaringType);
                foreach (var argument in (at.Operand as GenericInstanceMethod)?.GenericArguments ?? []) Make(argument);
                if (at.Operand is FieldReference field) Call(Own(field.DeclaringType)?.GetStaticConstructor());
                Call(at.Operand as MethodReference);
            }
        }

        /// <summary>Finds the definition of a type; null for a type of the framework or of a library.</summary>
        static TypeDefinition? Own(TypeReference? type) =>
            type?.GetElementType().Scope.Name.Split('.')[0] is "Pack" or "Engine" or "Rules" ? type.Resolve() : null;
    }
}
