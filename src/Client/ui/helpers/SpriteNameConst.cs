/*
 * Keeps the sprite names of the chapters and the login as constants.
 */
namespace Qinglan;

/// <summary>For scripts: sprites of the chapters and the login.</summary>
static class SpriteNameConst
{
    public const string LOGIN = "login";
    /// <summary>
    /// The full names below already end in a suffix: guanka_pt plus _liang gives
    /// NORMAL_RAID_ACTIVE_SP, so nothing more is appended to them.
    /// </summary>
    public const string RAID_ACTIVE_SUFFIX = "_liang";
    public const string RAID_INACTIVE_SUFFIX = "_an";
    public const string NORMAL_RAID_ACTIVE_SP = "guanka_pt_liang";
    public const string HARD_RAID_ACTIVE_SP = "guanka_jy_liang";
    public const string NORMAL_RAID_INACTIVE_SP = "guanka_pt_an";
    public const string HARD_RAID_INACTIVE_SP = "guanka_jy_an";
    public const string GATE_TAG_ICON = "guanka";
}
