using System.Xml;
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The story's dialogues. The child elements of a row are its steps, numbered from 1.</summary>
sealed class DataReadScenario() : TableReader<Scenario>(columns)
{
    static readonly Columns<Scenario> columns = new()
    {
        { "ID", (row, text) => row.scenarioID = UInt(text) },
        { "TaskID", (row, text) => row.RelateTaskID = UInt(text) },
    };

    static readonly Columns<SubScenario> stepColumns = new()
    {
        { "plotType", (step, text) => step.display = (eDisplayType)Int(text) },
        { "isLeft", (step, text) => step.iconLeft = Int(text) == 1 },
        { "NPC", (step, text) => step.iconID = text == "%p" ? 0 : UInt(text) },
        { "delay", (step, text) => step.delaySecond = Int(text) },
        { "diaCon", (step, text) => step.content = text },
    };

    readonly ScenarioManager manager = ScenarioManager.Instance;

    protected override Scenario Row(int key) => GetOrAdd(manager.ScenarioHash, (uint)key);

    public override void appendChild(int key, XmlElement child)
    {
        int step = Int(child.GetAttribute("ID"));
        foreach (XmlAttribute cell in child.Attributes) appendSubAttri((uint)key, step, cell.Name, cell.Value);
    }

    public void appendSubAttri(uint key, int step, string name, string value)
    {
        var steps = manager.ScenarioHash[key].subScenarios;
        if (steps.Count < step) steps.Add(new());
        stepColumns[name]?.Invoke(steps[step - 1], value);
    }
}

/// <summary>A dialogue and how far it has been played.</summary>
sealed class Scenario
{
    public uint scenarioID;
    public eTriggerType triggerType;
    public readonly List<SubScenario> subScenarios = [];
    public bool hadPlay;
    /// <summary>How many steps have been shown.</summary>
    public int CurrentStep;

    /// <summary>The task to which the dialogue belongs. Setting it also adds the dialogue to the manager's list for the task.</summary>
    public uint RelateTaskID
    {
        get;
        set
        {
            field = value;
            ScenarioManager.Instance.addTaskIndex(value, this);
        }
    }

    /// <summary>True once all steps have been shown. From then on, the dialogue counts as played.</summary>
    public bool playScenarioOver() => CurrentStep >= subScenarios.Count && (hadPlay = true);

    public SubScenario? getSubScenario() => CurrentStep < subScenarios.Count ? subScenarios[CurrentStep++] : null;
}

sealed class SubScenario
{
    public eDisplayType display;
    public bool iconLeft;
    /// <summary>The NPC that speaks; 0 for the player.</summary>
    public uint iconID;
    public int delaySecond;
    /// <summary>What is said. "%p" stands for the player's name.</summary>
    public string content = "";
}

/// <summary>When a dialogue plays.</summary>
enum eTriggerType { notTrigger, acceptTask, finishTask, startGate, finishGate, backToCity, chushiTriggle }

enum eDisplayType { useScenario = 1, blackSceen }
