namespace Client.Tests;

/// <summary>A new player on the meadow, and the screen that he sees.</summary>
sealed class HudStage : IDisposable
{
    public static readonly string[] HudWindows = ["ui_main_new", "ui_shortcut", "ui_miniMap"];

    /// <summary>Waits until all characters in sight have appeared. They appear one by one, and later messages have to wait for them.</summary>
    public HudStage()
    {
        Wait(0.5f);
        Assert.True(World.Until(() => MessageManager.Instance.Waiting().Length == 0));
    }

    public FightStage Fight { get; } = new();
    public World World => Fight.World;
    public Realm.Player OnRealm => Fight.OnRealm;
    public static CharacterProperty Me => CharacterPlayer.character_property;

    /// <summary>All controls that can be pressed at this moment. Controls that are scaled to nothing, such as the other page of skills, are left
    /// out.</summary>
    public static Node[] Controls => [.. HudWindows.SelectMany(name => Find(name).All<HitBox>())
        .Where(touch => touch.Enabled && ScaleOf(touch.Node) > 0).Select(touch => touch.Node)];

    public void Wait(float seconds) => World.Until(() => false, seconds);

    public bool Told(string key) => World.Texts.Contains(LanguageManager.GetText(key));

    public void Tap(Node node)
    {
        Assert.True(World.Stage.Host.Tap(node), $"something covers {node.Name}");
        Wait(0.1f);
    }

    public void Press(Key key)
    {
        Input.Push(new(InputKind.Down, Key: key));
        World.Stage.Host.Step();
        Input.Push(new(InputKind.Up, Key: key));
        World.Stage.Host.Step();
    }

    /// <summary>Raises the player's level on the realm. Waits until the client knows the level, and has closed the announcements of new
    /// features.</summary>
    public void Rise(int level)
    {
        while (OnRealm.Level < level) OnRealm.GainExperience(OnRealm.Level * OnRealm.Level * 10);
        Assert.True(World.Until(() => Me.getLevel() >= level && !UIManager.Instance.isWindowOpen(NewFunctionView.Window), 60));
    }

    /// <summary>Raises the player's level only on the client.</summary>
    public static void RiseTo(int level)
    {
        Me.setLevel(level);
        EDispatcher.GetInstance().OnPlayerLevel();
    }

    public void AddBuff(int id, int seconds)
    {
        OnRealm.Send(new FrameWriter(eG2CType.GS_GSNotifyBuffAdd).U64(OnRealm.Key).U64(OnRealm.Key).I32(id).I32(30).Zeros(36).U32(1).I32(seconds * 1000));
        Wait(0.1f);
    }

    public void Dispose() => Fight.Dispose();

    public static void Send(int notification, object? body = null) => Gate.instance.sendNotification(notification, body);
    public static Node Find(string path) => Root.Find("Camera/" + path);
    public static string Text(string path) => Find(path).Get<Label>().Text;
    public static bool Shows(string text) => Root.All<Label>().Any(label => label.Text.Contains(text));
    public static Node Root => UIManager.Instance.getRootTrans()!;

    /// <summary>The scale of a node on the screen, which includes the scales of all its parents.</summary>
    public static float ScaleOf(Node node) => ReferenceEquals(node, Root) ? 1 : node.LocalScale.X * ScaleOf(node.Parent!);
}
