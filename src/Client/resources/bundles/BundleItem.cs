/*
 * Describes one archive for BundleMemManager, which lists it by map, by type and career, or by
 * bundleName, and downloads it by bundleName and bundleVersion.
 */
namespace Qinglan;

/// <summary>An archive that the asset server offers.</summary>
sealed class BundleItem
{
    public uint bundleID;
    public string pathName = "", modelName = "", bundleName = "";
    public CHARACTER_CAREER career;
    public EBundleType bundleType;
    /// <summary>
    /// WebCache names the stored file after bundleVersion, so a changed number causes a new
    /// download.
    /// </summary>
    public int mapID, bundleVersion;
    public List<string> subTemplates = [];

    /// <summary>Adds an asset to those that the archive holds, by its name without the extension.</summary>
    public void AddTemplates(string path) => subTemplates.Add(path.Split('.')[0]);

    /// <summary>
    /// The match is exact and case-sensitive: "tree.prefab" was added as "tree", so only "tree"
    /// finds it.
    /// </summary>
    public bool containBundle(string path) => subTemplates.Contains(path);
}

enum EBundleType
{
    /// <summary>
    /// Being 0, this is also the kind of an item whose bundleType was never set.
    /// </summary>
    eBundleCommon,
    eBundlePicture,
    eBundleMusic,
    eBundleWing,
    eBundleSelectRole,
    eBundleScene,
    eBundleShader,
    eBundleWeapon,
    eBundleWeaponEffect,
    eBundleUI,
    eBundleUIEffect,
    eBundleTaskEffect,
    eBundleNPC,
    eBundleBattleGoBulin,
    eBundleBattleEffect,
    eBundleRoleEffect,
    eBundleMonster,
    eBundleMulti,
    eBundleRaid,
    eBundleGobulin,
    eBundleTower,
    eBundleReward,
    eBundleScenario,
    eBundleBoss,
    eBundlePanduoLa,
    eBundlePet,
    eBundleConfig,
    eBundleCutScene,
    eBundleOther = 1000,
}
