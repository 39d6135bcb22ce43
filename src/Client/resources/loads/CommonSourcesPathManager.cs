/*
 * Turns a number, or the enum member cast to it, into a template path through one shared table,
 * which must be filled before the first lookup.
 */
namespace Qinglan;

/// <summary>Finds the templates that many features share.</summary>
sealed class CommonSourcesPathManager
{
    public static CommonSourcesPathManager GetInstance() => One<CommonSourcesPathManager>.Instance;

    public Dictionary<int, CommonSourcesPath> PathData { get; } = [];

    /// <summary>
    /// An unlisted number and an entry with a null path both give an empty string, never null.
    /// </summary>
    public string getPath(int id) => PathData.GetValueOrDefault(id)?.path ?? "";
    public string getPath(CommonSourcesPathType kind) => getPath((int)kind);
}

enum CommonSourcesPathType
{
    /// <summary>
    /// Later members count up from here, so XZ is 5; inserting one shifts the keys looked up in
    /// PathData.
    /// </summary>
    CommonSourcesPathType_Shadow = 1,
    CommonSourcesPathType_NameMark,
    CommonSourcesPathType_CollectMark,
    CommonSourcesPathType_ScenceSound,
    CommonSourcesPathType_XZ,
}
