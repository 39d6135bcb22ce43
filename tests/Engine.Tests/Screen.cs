namespace EngineTests;

/// <summary>A stage with a camera and an interface, for windows that the tests write as layouts.</summary>
public sealed class Screen : IDisposable
{
    public Screen(int width = 1334, int height = 750)
    {
        App.ScreenSize = new(width, height);
        new Node("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>(c => c.Touches = true);
        Root = new Node("ui");
        Root.Add<UiRoot>();
    }

    public Stage Stage { get; } = new();
    public Node Root { get; }

    public Node Open(string layout) => TemplateOf(layout).Create(Root);

    internal static Template TemplateOf(string layout, Func<string, string?>? fragments = null) =>
        new(LayoutBuilder.Build(LayoutReader.Read(layout.ReplaceLineEndings("\n"), "test.layout", fragments, out _)));

    public void Dispose() => Stage.Dispose();
}
