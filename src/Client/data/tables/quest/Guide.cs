using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The steps of the guide for new players.</summary>
sealed class DataReadGuide() : TableReader<GuideVo>(columns, GuideManager.Instance.Hash)
{
    static readonly Columns<GuideVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "Params", (row, text) => row.TriggerParams = text },
        { "ComplateTrigger", (row, text) => row.ComplateType = (TriggerType)Int(text) },
        { "BindId", (row, text) => row.TipBindId = Int(text) },
        { "SpecialType", (row, text) => row.Special = (SpecialType)Int(text) },
        { "sound", (row, text) => row.Pixie = text },
        { "GhostX", (row, text) => row.gx = Float(text) },
        { "GhostY", (row, text) => row.gy = Float(text) },
    };

    public override void readOver() => GuideManager.Instance.Init();
}

sealed class GuideVo : IComparable<GuideVo>
{
    public int Id, Group, Step, Time, TipBindId, SpecialParams, Elf_address;
    public GuideAnchor Anchor;
    public bool Ignore, CloseUI;
    public TriggerType Trigger, ComplateType;
    public string TriggerParams = "", ComplateParams = "", Tip = "", ItemId = "";
    public SpecialType Special;
    public float gx, gy;
    /// <summary>True if the player can do nothing else during this step.</summary>
    public bool Enforce;
    /// <summary>The voice that is played with this step.</summary>
    public string Pixie = "";
    public GuideStatus Status;

    public int CompareTo(GuideVo? other) => other is null ? 1 : (Id, Step).CompareTo((other.Id, other.Step));
}

/// <summary>How far the player is with a step.</summary>
enum GuideStatus { None, OnTrigger, Success }

/// <summary>What starts or completes a step.</summary>
enum TriggerType
{
    None,
    ButtonClick,
    QuestionCanReceive,
    QuestionComplate,
    LevelTo,
    UIOpen,
    UIClose,
    MonsterArea,
    QuestInProgress,
    TriggerType9_ShowGuide,
}

/// <summary>The side of the widget that the pointer stands at.</summary>
enum GuideAnchor { UpperLeft, Upper, UpperRight, Left, Middle, Right, LowerLeft, Lower, LowerRight }

enum SpecialType { Normal, Bag }
