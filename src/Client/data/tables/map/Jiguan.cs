/*
 * Reads how each trap is timed, how it deals damage, and which buff, collider and effect it uses;
 * GetJiGuanData finds a trap by ID.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Traps that a skill lays. Scripts can also let a scene lay them.</summary>
sealed class DataReadJiGuan() : TableReader<JiGuanItem>(columns)
{
    /// <summary>
    /// Template and Prefab set the same field, so when a row has both, the one read last stays.
    /// </summary>
    static readonly Columns<JiGuanItem> columns = new()
    {
        { "ID", (row, text) => row.nID = Int(text) },
        { "Jiguan_type", (row, text) => row.eJiGuanType = (JiGuanItem.EJiGuanType)Int(text) },
        { "Delay", (row, text) => row.fDelay = Float(text) },
        { "LifeTime", (row, text) => row.fLifeTime = Float(text) },
        { "Dam_type", (row, text) => row.eDamageType = (DAMAGE_TIMES)Int(text) },
        { "Cycle", (row, text) => row.fIntervalTime = Float(text) },
        { "EffectID", (row, text) => row.nBuffID = Int(text) },
        { "Template", (row, text) => row.strColliderTemplate = text },
        { "Prefab", (row, text) => row.strColliderTemplate = text },
        { "jiguan_eff", (row, text) => row.strEffect = text },
    };

    public JiGuanItem GetJiGuanData(int key) => RowOrNew(key);
}

sealed class JiGuanItem
{
    public int nID, nBuffID;
    public EJiGuanType eJiGuanType;
    public float fDelay, fLifeTime, fIntervalTime;
    public DAMAGE_TIMES eDamageType;
    public string strColliderTemplate = "", strEffect = "";

    /// <summary>
    /// The cell's number is cast without a check: 1 to 3 name a member, and an unset field holds 0,
    /// which names none.
    /// </summary>
    public enum EJiGuanType { JGT_SKILL_HIT = 1, JGT_SKILL_BEGIN, JGT_SCENE }
}

/// <summary>
/// Starts at 1 as well, so 0 is neither once nor multi.
/// </summary>
enum DAMAGE_TIMES { DT_ONCE = 1, DT_MULTI }
