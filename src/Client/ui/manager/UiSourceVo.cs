using static Qinglan.Cells;

namespace Qinglan;

/// <summary>A row of the window registry: where a window's template lies, where the window hangs, and what happens around
/// it while it is open.</summary>
sealed class UiSourceVo
{
    public static readonly Columns<UiSourceVo> Columns = new()
    {
        { "Name", (window, text) => window.name = text },
        { "Source", (window, text) => window.loadPath = text },
        { "Position", (window, text) => window.localPosition = Vector(text) },
        { "Scale", (window, text) => window.localScale = Vector(text) },
        { "Rotation", (window, text) => window.localRotation = Vector(text) },
        { "Parent", (window, text) => window.parent = text },
        { "Rocker", (window, text) => window.beYaogan = Flag(text) },
        { "openMusice", (window, text) => window.beUiMusic = Flag(text) },
        { "ShowGuide", (window, text) => window.beShowGuide = Flag(text) },
        { "misty", (window, text) => window.beVignet = Flag(text) },
        { "NeedsAnswer", (window, text) => window.needsAnswer = Flag(text) },
        { "ScriptName", (window, text) => window.uiScriptName = text },
    };

    public string? name, loadPath;
    public Vector3 localPosition, localScale, localRotation;
    /// <summary>The node below which the window hangs: another window, or a path below the root. Empty for the root itself.</summary>
    public string? parent;
    /// <summary>Whether the joystick stays usable while the window is open.</summary>
    public bool beYaogan;
    /// <summary>Whether a sound is played when the window opens and closes.</summary>
    public bool beUiMusic;
    /// <summary>Whether the guide may go on pointing at things while the window is open.</summary>
    public bool beShowGuide;
    /// <summary>Whether the world fades behind the window.</summary>
    public bool beVignet;
    /// <summary>Whether the player can close the window only with its own buttons.</summary>
    public bool needsAnswer;
    /// <summary>The component that runs the window.</summary>
    public string? viewClass;
    public string? uiScriptName;
}
